/*
 * Takes the player from the result screen to whatever comes next. finish() chooses the way by the
 * type of battle, while tryAgain() looks for a place from which to start once more. Both sell the
 * chosen stones first and stay on the screen if that fails. Where Manager::Rewind() finds one of
 * the scenes it is given, leave() is used; otherwise change() opens a new one, with the map as the
 * usual last resort.
 */
#include "game/battle/rules/Model.h"
#include "game/common/session/Session.h"
#include "game/common/settings/preferences.h"
#include "game/common/ways/Manager.h"
#include "game/features/payment/recover.h"
#include "game/http/define/LockMenu.h"
#include "game/http/magatama/messages.h"
#include "game/scenes/BattleQuestParty/Argument.h"
#include "game/scenes/BattleSpecialDungeonParty/Argument.h"
#include "game/scenes/Drama/Argument.h"
#include "game/scenes/Dungeon/Argument.h"
#include "game/scenes/Helper/Argument.h"
#include "game/scenes/Map/Argument.h"
#include "game/scenes/Opening/Argument.h"
#include "game/scenes/Park/Argument.h"
#include "game/scenes/Pvp/Argument.h"
#include "game/scenes/Result/Argument.h"
#include "game/scenes/Result/Control.h"
#include "game/scenes/SpecialDungeonHelper/Argument.h"
#include "game/scenes/SpecialDungeonQuest/Argument.h"

namespace Ashgrove::Scenes::Result {

using Sys::Scene::Manager;

namespace {

// Makes a way without return that also unloads. The story and the dungeon are both entered like
// this.
Sys::Scene::AttributeRef onward(Sys::Scene::Destination to) {
    const auto way = Sys::Scene::Attribute::NoReturn(std::move(to));
    way->unload = true;
    return way;
}
Sys::Scene::AttributeRef toMap() { return Sys::Scene::anew(Map::Argument(), true); }

}  // namespace

// The gatekeeper's time has run out.
void Control::turnBack() { change(toMap()); }

// True means that the caller may go on, which includes having nothing to sell. False means that
// the sale got no reply, and the callers then stop.
Task<bool> Control::sellStones() {
    if (sellMagatamaList_.empty()) co_return true;
    const auto reply = co_await ask(
        Http::Magatama::MagatamaSellRequest::Create(Http::Array<int64_t>(sellMagatamaList_)), {.indicator = false});
    if (!reply) co_return false;
    Game::PlayerInfo::Model::add(Game::PlayerInfo::ResourceType::Gold, reply->price);
    // Cleared only after a sale. A failed one keeps its list for the next press, and a finished
    // one can't be sent or paid out twice.
    sellMagatamaList_.clear();
    co_return true;
}

Routine Control::finish() {
    if (!co_await sellStones()) co_return;
    switch (battle().argument.type) {
        case Battle::Argument::Quest:
            co_return returnFromQuest();
        case Battle::Argument::Dungeon:
            co_return returnToDungeon();
        // When no Pvp scene is found to go back to, a new one is made and told that it follows a
        // battle.
        case Battle::Argument::Pvp:
            co_return Manager::Rewind({Pvp::Argument()})
                ? leave(Result{})
                : change(Sys::Scene::anew(Pvp::Argument{.isFromBattle = true}, true));
        // The opening comes first and is handed the tutorial map as its next scene.
        case Battle::Argument::Tutorial:
            change(Attribute::NoReturnFade(
                Opening::Argument{.next = Sys::Scene::Attribute::NoReturnNoAnim(Map::Argument{.is_tutorial = true})}));
    }
}

// The AP check comes before the sale, so a player who is turned down there has not yet sold
// anything.
Routine Control::tryAgain() {
    if (!co_await Game::Recover::hasStamina(Game::PlayerInfo::ResourceType::AP, battle().argument.use_ap)) co_return;
    if (!co_await sellStones()) co_return;
    const bool choosesHelper = !Common::Context::IsLock(Server::Define::LockMenu::COOP_SELECT);
    // The order matters: the helper scenes are tried first, but only if choosing a helper isn't
    // locked. If it is, or neither is found, the party scenes are tried, and then the map is
    // opened.
    if ((choosesHelper && Manager::Rewind({SpecialDungeonHelper::Argument(), Helper::Argument()})) ||
        Manager::Rewind({BattleQuestParty::Argument(), BattleSpecialDungeonParty::Argument()}))
        co_return leave();
    change(toMap());
}

void Control::returnFromQuest() {
    // Asked before the story is considered, because both ways on depend on the answer.
    const bool hasWayBack = Manager::Rewind({SpecialDungeonQuest::Argument(), Map::Argument(), Park::Argument()});
    // The story is passed over if there is none, or if it has been read and the player's skip
    // option is on. One already read is still shown while that option is off.
    if (outcome_.drama.empty() || (outcome_.is_read && Common::Static::DramaSkip.get()))
        return hasWayBack ? leave(Result{}) : change(toMap());
    Drama::Argument story{.path = outcome_.drama, .awake_summoner = outcome_.awake_summoner};
    // The story is given the map as its next scene only when there is nowhere to go back to.
    if (!hasWayBack) story.next = toMap();
    change(onward(story));
}

// Needs the floorCtx that report() sets for a gate dungeon. The direction is written into that
// shared record before it is passed on. Only a group of enemies that are all dead counts as a win;
// any other end is a loss.
void Control::returnToDungeon() {
    using Ending = Dungeon::Argument::BattleResult;
    const Battle::Argument& fought = battle().argument;
    outcome_.floorCtx->map_dir = fought.dungeonDir;
    change(onward(Dungeon::Argument{.main = fought.main,
                                    .sub = fought.sub,
                                    .dungeon = fought.dungeonId,
                                    .floor = fought.dungeonFloor,
                                    .floor_change_type = -1,
                                    .floorCtx = outcome_.floorCtx,
                                    .battleResult = battle().EnemyGroup().isAllDead() ? Ending::Win : Ending::Lose,
                                    .fromBattle = true,
                                    .dungeonBattleType = fought.dungeonBattleType,
                                    .socialBattleInfo = fought.socBattleInfo}));
}

}  // namespace Ashgrove::Scenes::Result
