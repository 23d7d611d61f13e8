/*
 * Lets the player choose a devil and others to feed to it, shows the skill points this would
 * bring, and carries it out. The overrides hand each question, who may be chosen and what the
 * total becomes, to the functions in Rules, along with the tables and supply kept here. draw and
 * operation both take the total from afterSkillPoint, so the confirm step promises the figure that
 * the player saw.
 */
#include "game/scenes/SkillPoint/Control.h"

#include "engine/world/waits.h"
#include "game/common/labels/prizes.h"
#include "game/common/scene/Catalogue.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::SkillPoint {
namespace {

namespace Growth = Game::Growth;
namespace Rules = Growth::SkillPoints;

std::string pointIcon() { return Common::Context::ItemToLocalizeIconTag(Rules::ITEM_LEARN_SKILL_POINT); }

// One feeding, from the confirm step to the result. The promised total is fixed when it is made
// and only shown for confirmation; the result compares the totals before and after sending.
class PointFeeding : public Growth::Operation {
public:
    explicit PointFeeding(int promised) : promised_(promised) {}

private:
    void describe(Growth::ConfirmView& view) override {
        const auto line = view.showMaterials(selection, stock->duties, GetText("learn_get_num"))->valueRoot;
        ZORNFW::uGUI::Manager::Create<Growth::PointsView>("Prefabs/SkillPoint/points", {.root = line})
            ->Show(before.spt, promised_);
    }

    Task<bool> send() override { co_return grow(co_await feed<Http::Learn::LearnPointGetExecRequest>()); }

    Routine present(Ref<Growth::ResultView> view) override {
        view->fill<ResultPanel>("Prefabs/SkillPoint/skill_point_result_ui")->Setup(before.spt, after().spt);
        co_await view->entry();
        co_await engine::seconds(0.15f);
        view->announce("learn_point_get");
    }

    int promised_;
};

}  // namespace

Task<bool> Control::load() {
    const auto reply = co_await ask(Http::Learn::LearnPointGetRequest::Create());
    if (!reply) co_return turnsBack();
    // The base screen gets its share of the reply, with this feature's item type and lesson,
    // before its own load runs.
    take(*reply, Rules::ITEM_TYPE, Server::Define::Tutorial::INGAME_BUILDUP_LEARN);
    tables_ = *reply;
    co_return co_await Screen::load();
}

void Control::open() {
    view_ = create<View>("Prefabs/SkillPoint/learn_point_ui");
    view_->skillView->onClickSkill = showsSkill();
    openView(view_,
             {.title = "buildup_point_btn_name", .banner = "learn_point_info_msg", .hint = "learn_point_info_1"});
}

// The list is another, and the best materials are at its top.
void Control::setBase(const DevilRef& base) {
    // A base opens SLOTS empty places for materials; without one there are none.
    selection = {base, std::vector<DevilRef>(base ? Rules::SLOTS : 0)};
    refresh(0);
}

Growth::Refusal Control::refuseBase(const SCDevil& entry) const {
    return Rules::refuseBase(stock->duties, supply_, entry);
}

Growth::Refusal Control::refuseMaterial(const SCDevil& entry) const {
    return Rules::refuseMaterial(stock->duties, supply_, selection, entry);
}

Growth::Refusal Control::refuseOk() const { return Rules::refuseOk(selection); }

void Control::tag(Icon& icon) const {
    using enum Growth::Duty;
    icon.SetDuty(stock->duties, {Dungeon, Defence, Helper, Party});
    const SCDevil& entry = *icon.Devil();
    if (entry.isItem) return;
    // Before a base is chosen, and on the base itself, an icon shows the devil's own points; on
    // the rest, what feeding it to the base would give. Items have returned above without either.
    if (!selection.base || selection.isBase(entry)) return Growth::showOwnPoints(icon);
    icon.SetSkillPointText(std::to_string(Rules::GetSkillPoint(tables_, *selection.base, entry)));
}

void Control::arrange(std::vector<DevilRef>& devils) const {
    if (selection.base) Rules::keepCandidates(devils, *selection.base);
}

// What the filter hides can still be fed.
Game::Devils Control::listed() {
    // Made anew for each listing, as refuseBase and refuseMaterial read it.
    supply_ = {*stock, Game::devilBox().OrgDevils()};
    return Screen::listed();
}

int Control::afterSkillPoint() const { return Rules::AfterSkillPoint(tables_, *stock, selection); }

void Control::draw() {
    view_->Show(selection.base, afterSkillPoint());
    // The rise over the base's present points: from 12 to 15 it is 3. Without a base it is 0, as
    // there is nothing to subtract from.
    const int gain = selection.base ? afterSkillPoint() - selection.base->spt : 0;
    view_->ok->SetValue(pointIcon() + GetText("game_plus_num", gain));
    askFor("learn_point_info_1", "learn_point_info_2");
}

Growth::OperationRef Control::operation() { return std::make_shared<PointFeeding>(afterSkillPoint()); }

void list(Catalogue& all) {
    all.screen<Control>();
    Game::Growth::listSteps(all, feature);
    all.components<View, ResultPanel>();
}

}  // namespace Ashgrove::Scenes::SkillPoint
