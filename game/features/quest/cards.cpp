/*
 * Fills quest cards from server records and passes taps on to whoever set the callbacks. For story
 * quests, a ListView keeps one card and reuses it, working out its state from the list's level
 * before each Setup. A special dungeon card is built for one quest and checks its closing time
 * again at each update and tap. Both kinds share showEnemy for their devil icons.
 */
#include "game/features/quest/cards.h"

#include "framework/time/Manager.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/roughRestTime.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/common/ui/flytext/View.h"
#include "game/common/ways/Manager.h"
#include "game/features/event/BadgeView.h"
#include "game/features/event/balloons.h"
#include "game/http/define/Game.h"
#include "game/scenes/DevilSimple/Argument.h"

namespace Ashgrove::Game::QuestList {

using namespace Server::Define::Game;

namespace {

// Without an enemy the icon is hidden and keeps its old content. Otherwise it gets its own SCDevil
// made from the simple record, and a long press opens the details by that devil's uniq.
void showEnemy(Devil::IconSView& icon, const std::shared_ptr<Http::Devil::SCDevilSimple>& enemy) {
    icon.node().setActive(enemy != nullptr);
    if (!enemy) return;
    icon.Setup(std::make_shared<SCDevil>(*enemy));
    icon.onLongPress = [](const DevilRef& devil) {
        Sys::Scene::Manager::Add(Scenes::DevilSimple::Argument{.isAnalyze = true, .uniqId = devil->uniq});
    };
}

std::string questCategoryName(int category) {
    static const std::map<int, std::string> words = {
        {QUEST_CATEGORY_STORY_MAIN, "main"},   {QUEST_CATEGORY_DRAMA, "main"},        {QUEST_CATEGORY_STORY_SUB, "sub"},
        {QUEST_CATEGORY_STORY_CHARA, "chara"}, {QUEST_CATEGORY_STORY_EVENT, "event"}, {QUEST_CATEGORY_TOWER, "tower"},
        {QUEST_CATEGORY_LEVELING, "leveling"}};
    const std::string key = "quest_category_";
    // Drama shares the word of the main story, and a category that isn't in the map falls back to
    // the bare key.
    return GetText(words.contains(category) ? key + words.at(category) : key);
}

}  // namespace

namespace Normal {

ItemView::State ItemView::stateOf(const Http::Quest::SCQuestStory& quest, int level) {
    // Must be tested before the mismatch below, which would also catch these quests and make them
    // Unknown. A normal sub quest in a list of another level is NormalOnly; a main story quest
    // there is Unknown.
    if (level != QUEST_LEVEL_NORMAL && quest.lv == QUEST_LEVEL_NORMAL && quest.ctgr != QUEST_CATEGORY_STORY_MAIN)
        return State::NormalOnly;
    if (quest.lv != level) return State::Unknown;
    return quest.is_opn ? State::Unlock : State::Lock;
}

// Handlers are added here and not in Setup, which runs again on a reused card and would stack
// them. They read quest_ and state_ at the time of the tap, so they follow the latest Setup.
void ItemView::created() {
    btnQuest->onClick.add([this] { tapped(); });
    for (const auto& icon : devils) icon->onClick = [this](const DevilRef&) { tapped(); };
    clear_prize->onClick = [this](const Prize::SCPrize&) { tapped(); };
    ev_lock->onClick = [this] {
        // Only a quest marked is_lck explains itself, and a drama stays silent.
        if (quest_->is_lck && quest_->ctgr != QUEST_CATEGORY_DRAMA)
            Common::UI::FlyText::View::Add(GetText("map_lock_order"));
    };
}

void ItemView::tapped() {
    // The devils, the prize and the button all end here, so this one test keeps the other three
    // states from starting a quest.
    if (state_ == State::Unlock) onQuest(quest_);
}

void ItemView::Setup(const StoryQuest& quest, State state, bool is_story) {
    quest_ = quest;
    state_ = state;
    node().setName("quest_" + std::to_string(quest->id));
    txtTitle->setText(quest->name);
    ZORNFW::uGUI::TextManager::SetText(txtAp, "game_icon_num", "item_ic_ap", quest->ap);
    txtCategory->setText(questCategoryName(quest->ctgr));
    // Unknown and NormalOnly show the lock as well, not just Lock.
    goLock->setActive(state != State::Unlock);
    goNormalOnly->setActive(state == State::NormalOnly);
    goClear->setActive(quest->is_clr);
    goStory->setActive(is_story);

    trsItemRoot->setActive(quest->rwd != nullptr);
    if (quest->rwd) clear_prize->Setup(*quest->rwd, {.isAnim = true});
    // Icons beyond the quest's devils get null and are hidden, which also clears what a former
    // quest left. With three icons and one devil, the last two disappear.
    for (size_t i = 0; i < devils.size(); ++i) showEnemy(*devils[i], i < quest->dvls.size() ? quest->dvls[i] : nullptr);
    if (trsEvtRoot) {
        // A reused card may still hold the balloon of its former quest.
        Utility::ObjectUtil::destroyChildren(*trsEvtRoot);
        if (quest->per_ap > 0) EventBonusBalloon::DiscountView::Create(quest->per_ap, trsEvtRoot);
    }
    anim->trigger("entry");
}

Ref<ListView> ListView::Create(const Ref<Node>& root) {
    return ZORNFW::uGUI::Manager::Create<ListView>("Prefabs/Map/QuestList/quest_list_list", {.root = root});
}

void ListView::Setup(const StoryQuest& quest, int level, bool is_story) {
    const bool isDrama = quest->ctgr == QUEST_CATEGORY_DRAMA;
    // The two kinds use different prefabs, so a change of kind discards the card. The block below
    // counts on card_ testing as empty after that, and builds the right one.
    if (std::exchange(isDrama_, isDrama) != isDrama && card_) card_->node().destroyNow();
    if (!card_) {
        card_ = ZORNFW::uGUI::Manager::Create<ItemView>(
            isDrama ? "Prefabs/Map/QuestList/quest_list_drama_item" : "Prefabs/Map/QuestList/quest_list_item",
            {.root = &node()});
        // Looks up the row's onQuest at each tap, so the owner may set it after Setup.
        card_->onQuest = [this](const StoryQuest& chosen) { onQuest(chosen); };
    }
    card_->Setup(quest, ItemView::stateOf(*quest, level), is_story);
}

}  // namespace Normal

namespace SpecialDungeon {

Ref<ItemView> ItemView::Create(const SpecialQuest& quest, bool is_quick, const Ref<Node>& root) {
    const auto card =
        ZORNFW::uGUI::Manager::Create<ItemView>("Prefabs/SpecialDungeonQuest/special_dungeon_quest_item",
                                                {.root = root, .name = "quest_" + std::to_string(quest->id)});
    // Must be set before Setup, which reads quest_ throughout.
    card->quest_ = quest;
    card->Setup(is_quick);
    return card;
}

void ItemView::Setup(bool is_quick) {
    // Whether the quest is open is decided at the tap, so one that runs out while on show goes to
    // onClosed.
    const auto tapped = [this] { (isOpen() ? onQuest : onClosed)(quest_); };
    btnQuest->onClick.add(tapped);
    btnUsage->onClick.add([this] { onUseRanking(quest_); });
    btnUsage->node().setActive(!is_quick);
    showEnemy(*devil, quest_->dvl);
    devil->onClick = [tapped](const DevilRef&) { tapped(); };

    txtTitle->setText(quest_->name);
    ZORNFW::uGUI::TextManager::SetText(txtAp, "quest_ap", quest_->ap);
    // The finder is named only while is_opn holds and the name isn't empty; otherwise the text is
    // blanked.
    const bool wasFound = quest_->is_opn && !quest_->finder.empty();
    found_name->setText(wasFound ? GetText("special_dungeon_find", Literal(quest_->finder)) : "");
    goNew->setActive(quest_->is_new);
    goClear->setActive(quest_->is_clr);
    if (quest_->is_evt) Event::BadgeView::Create(trsEvBdgQuest);
    SetTime();
    anim->trigger("entry");
}

bool ItemView::isOpen() const {
    // An end_ts of 0 means no end. With an end_ts of 1000 the quest is open at 999 and closed at
    // 1000.
    return quest_->is_opn && (quest_->end_ts == 0 || quest_->end_ts > ZORNFW::Common::Time::Manager::clientTime());
}

// Runs at each update, so the lock appears and the countdown goes as soon as the time is over. A
// quest without an end shows no countdown.
void ItemView::SetTime() {
    if (!quest_) return;
    goLock->setActive(!isOpen());
    goTime->setActive(isOpen() && quest_->end_ts != 0);
    if (goTime->isActiveSelf())
        txtTime->setText(Common::Static::RoughRestTime(quest_->end_ts - ZORNFW::Common::Time::Manager::clientTime()));
}

}  // namespace SpecialDungeon
}  // namespace Ashgrove::Game::QuestList
