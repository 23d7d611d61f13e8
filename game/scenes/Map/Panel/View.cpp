/*
 * Draws the tiles of the panel from the map reply, the menu locks and the running events. Setup()
 * sets the locks before the marks for new lessons, because setNew() reads the lock node that
 * setLocked() has switched. showGate() can be called again alone whenever the gate's state
 * changes, while the arena and the event badges are filled in by Setup().
 */
#include "game/scenes/Map/Panel/View.h"

#include "game/common/session/Session.h"
#include "game/features/event/BadgeView.h"
#include "game/features/event/TickerView.h"
#include "game/features/specialdungeon/kinds.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Map/QuestList/View.h"

namespace Ashgrove::Scenes::Map::Panel {

using Common::Context::IsLock;
namespace LockMenu = Server::Define::LockMenu;

namespace {

// The next quest; or once the story has ended, the next level on which battles are left.
std::string whatIsNext(const Http::Map::MapResponse& map) {
    using namespace Server::Define::Game;
    if (map.qck && map.qck->story && map.qck->story->qst) return GetText("map_story_next", map.qck->story->qst->name);
    // The level is the outer loop: one uncleared hard quest in the last area still comes before
    // every uncleared inferno quest.
    for (const int level : {QUEST_LEVEL_HARD, QUEST_LEVEL_INFERNO})
        for (const auto& area : map.dngs)
            for (const auto& quest : area.qsts)
                if (quest.lv == level && !quest.is_clr)
                    return GetText("map_story_msg", QuestList::View::levelName(level));
    return GetText("map_story_won");
}

}  // namespace

void View::Tile::setLocked(bool isLocked) const {
    btn->setInteractable(!isLocked);
    lock->setActive(isLocked);
}

void View::Tile::setNew(int lesson) const {
    // A locked tile is not marked as new, even when its lesson is still on the list.
    goNew->setActive(!lock->isActiveSelf() && Common::Context::IsInGameTutorialList(lesson));
}

void View::Setup(const Http::Map::MapResponse& map) {
    txtStory->setText(whatIsNext(map));
    special.setLocked(Game::SpecialDungeon::areAllLocked());
    park.setLocked(IsLock(LockMenu::TOWER));
    special.setNew(Server::Define::Tutorial::INGAME_AWAKEN_QUEST);
    park.setNew(Server::Define::Tutorial::INGAME_TOWER);
    showGate(*map.gd);
    showArena(map);
    showEvents();
}

void View::showGate(const Http::Map::SCGateDungeon& state) {
    const bool isLocked = IsLock(LockMenu::GATE_DUNGEON);
    // Behind a locked menu the countdown shows only if the gate is open and GATE_DUNGEON_TUTORIAL
    // is locked too.
    const bool isCounted = !isLocked || (state.is_opn && IsLock(LockMenu::GATE_DUNGEON_TUTORIAL));
    gate.setLocked(isLocked && !state.is_opn);
    // Has to follow setLocked(), which sets the same button. With the menu unlocked and the gate
    // closed, the lock is hidden, yet the button stays disabled.
    gate.btn->setInteractable(state.is_opn);
    btnGDInfo->node().setActive(!isLocked);
    goPlaying->setActive(state.is_ply);
    panelGDInfoAnim->trigger(state.is_opn && !isLocked ? "open" : "close");
    ts_text->setText(GetText(state.is_opn ? "map_open_time_msg" : "map_close_time_msg"));
    restTimeView->Setup(state.is_opn ? state.end_ts : state.stt_ts);
    // isCounting() is asked after Setup() has given the timer its new end, so that it speaks of
    // this countdown and not of the one before.
    timeObj->setActive(isCounted && restTimeView->isCounting());
}

void View::showArena(const Http::Map::MapResponse& map) {
    const bool isLocked = IsLock(LockMenu::PVP), isCounting = map.pvp_end_ts != 0;
    arena.setLocked(isLocked);
    txtPvpBeta->setText(map.pvp_beta ? GetText("map_pvp_ver") : "");
    // A pvp_end_ts other than 0 goes before the season's end. If both are 0 or the arena is
    // locked, the timer is hidden and the method ends below.
    restTimePvp->node().setActive(!isLocked && (isCounting || map.pvp_season_end_ts != 0));
    if (!restTimePvp->node().isActiveSelf()) return;

    txtRestTimePvp->setText(GetText(isCounting ? "map_pvp_aggregate" : "map_pvp_season_end"));
    restTimePvp->EnableDay(!isCounting);
    restTimePvp->Setup(isCounting ? map.pvp_end_ts : map.pvp_season_end_ts);
    if (!isCounting) return;
    // Takes back what setLocked(false) has allowed, until the countdown is over. A locked arena
    // has returned before this, so the timeout cannot enable its button.
    arena.btn->setInteractable(false);
    restTimePvp->onTimeout = [this] {
        restTimePvp->node().setActive(false);
        arena.btn->setInteractable(true);
    };
}

void View::showEvents() {
    using namespace Server::Define::Game;
    using Game::Event::BadgeView;
    const auto events = Game::Event::running();
    // Without a running event neither badges nor ticker are created.
    if (events.empty()) return;
    BadgeView::CreateWithId(
        special.trsEvBdg, events,
        {EVENT_TYPE_LIMITED_SECRET_QUEST_OPEN, EVENT_TYPE_HERO_MISSION_OPEN, EVENT_TYPE_ALL_AWAKEN_QUEST_OPEN,
         EVENT_TYPE_AWAKEN_MATERIAL_DROP_UP, EVENT_TYPE_SECRET_QUEST_OPEN},
        AREA_TYPE_SPECIAL);
    BadgeView::CreateWithId(gate.trsEvBdg, events, {EVENT_TYPE_GD_STAMINA_UP}, AREA_TYPE_GATE);
    BadgeView::CreateWithId(park.trsEvBdg, events, {}, AREA_TYPE_TOWER);
    BadgeView::CreateWithId(arena.trsEvBdg, events, {EVENT_TYPE_PVP_COIN_UP}, AREA_TYPE_PVP);
    BadgeView::CreateWithId(story.trsEvBdg, events, {}, AREA_TYPE_STORY);
    Game::Event::TickerView::CreateWithEvent(trsEvTicker, events)->Play(0);
}

}  // namespace Ashgrove::Scenes::Map::Panel
