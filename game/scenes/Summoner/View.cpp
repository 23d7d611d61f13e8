/*
 * Draws the summoner and the three pages below, and passes taps on through the callbacks its owner
 * sets. setPages() must come first, as it makes the tab bar that the show methods mark. Each show
 * method switches the page by turnTo() and then fills it, rebuilding lists from nothing. Page
 * values index both the page nodes and the tab names, while tabTable_ translates a place on the
 * bar into a page.
 */
#include "game/scenes/Summoner/View.h"

#include "framework/ugui/Manager.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/chara/View.h"
#include "game/features/summoner/progress.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Summoner {

namespace {

void emptyOut(const Ref<Node>& root) { Utility::ObjectUtil::destroyChildrenNow(*root); }

}  // namespace

void View::setPages(std::vector<Page> shown) {
    using Common::UI::Tab;
    constexpr const char* names[] = {"summoner_info_tab_skill", "summoner_info_tab_awaken", "summoner_info_tab_desc"};
    // Place and page differ once a page is left out: with Skill and Desc, place 1 is Desc, whose
    // own value is 2. The names go by the value, so their order must follow the enum.
    tabTable_ = std::move(shown);
    tab_ = Tab::Create(tabTable_.size() == 2 ? Tab::Num::Two : Tab::Num::Three, trsTab);
    for (int place = 0; const Page page : tabTable_) tab_->SetText(place++, GetText(names[int(page)]));
}

// The callback is off while the bar moves, or the owner would take this for a tap and load the
// page again. It is also first attached here. The page must be among those given to setPages().
void View::markTab(Page page) {
    tab_->onChangeTab = {};
    tab_->SetOn(int(std::ranges::find(tabTable_, page) - tabTable_.begin()));
    tab_->onChangeTab = [this](int place) { onChangeTab(tabTable_.at(size_t(place))); };
}

void View::showSummoner(const Http::Summoner::SCSummoner& summoner) {
    const auto& person = Common::Context::FindSummoner(summoner.id);
    summonerName->setText(person ? person->name : "");
    summonerHN->setText(person ? person->HN() : "");
    levelNum->setText(std::to_string(summoner.level));
    levelNumMax->setText(GetText("summoner_level_max", person ? person->max_lv : 0));
    expNextNum->setText(std::to_string(Game::Summoner::expToNextLevel(summoner)));
    expGauge->setFillAmount(Game::Summoner::levelProgress(summoner));
    iconAwakenRoot->setActive(summoner.is_awaken);
    anim->trigger("entry");

    // A figure that is still on its way goes with the place that it was meant for.
    emptyOut(trsSummonerRoot);
    // A summoner that isn't in the master data has blank names and a maximum level of 0, and no
    // figure.
    if (!person) return;
    const auto place = ZORNFW::uGUI::Manager::Create("Prefabs/Summoner/figure_place", {.root = trsSummonerRoot});
    Game::Chara::View::Load(person->img, place, "idle", [this](const auto&) { onCharaLoaded(); });
}

// Does nothing while no figure has loaded, so the owner calls it again when one has.
void View::say(const std::string& line, const std::string& sheet) {
    for (const auto& figure : trsSummonerRoot->below<Game::Chara::View>()) {
        figure->StopVoice();
        figure->SetVoice(line, sheet);
    }
}

void View::turnTo(Page page) {
    for (size_t each = 0; each < pages.size(); ++each) pages[each]->setActive(each == size_t(page));
    markTab(page);
    pageAnim->trigger("entry");
}

void View::showSkills(const Http::Summoner::SCSummoner& summoner) {
    turnTo(Page::Skill);
    txtSpNum->setText(std::to_string(summoner.skl_p));
    emptyOut(trsSkillListRoot);
    // The old lines are destroyed, so item() must not find them any more.
    items_.clear();
    for (const BoardSkill& skill : summoner.lineup) {
        const auto line = items_[skill.id] = ItemSpView::Create(skill, trsSkillListRoot);
        // The skill is captured by value: learning replaces the summoner's record, and a reference
        // into its lineup would dangle.
        line->btnLearn->onClick.add([this, skill] { onLearnSp(skill); });
        line->btnSkill->onClick.add([this, skill] { onSkillClick(skill); });
        line->btnSkill->onLongPress.add([this, skill] { onSkillClick(skill); });
    }
}

void View::showAwakening(const Http::Array<Condition>& conditions, const Http::Array<std::string>& effects) {
    turnTo(Page::Awaken);
    emptyOut(trsAwakenListRoot);
    for (const Condition& condition : conditions)
        ItemAwakenView::Create(condition, trsAwakenListRoot)->btnQuest->onClick.add([this, condition] {
            onClickAwaken(condition);
        });
    // Comes after the conditions, so that what they lead to closes the list.
    ItemAwakenEndView::Create(effects, trsAwakenListRoot);
}

void View::showProfile(const std::string& profile) {
    turnTo(Page::Desc);
    txtDesc->setText(profile);
}

}  // namespace Ashgrove::Scenes::Summoner
