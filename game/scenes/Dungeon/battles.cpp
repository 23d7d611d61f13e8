// Whom the party fights: what roams the floor, its boss, the gatekeeper, and the souls of other players' devils.
#include "engine/world/waits.h"
#include "game/battle/view/FadeWipe.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/load/toBattle.h"
#include "game/http/battle/messages.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/friend/messages.h"
#include "game/scenes/Dungeon/Dungeon.h"
#include "game/scenes/Dungeon/hud/effects.h"
#include "game/scenes/Dungeon/ways.h"

namespace Ashgrove::Scenes::Dungeon {

// Stops auto move first, then plays the effects one after the other: 0.5 goes to the camera's
// effect and 0.2 to the white-out, which leaves the screen white for the wipe in fight().
Routine Dungeon::showEncounter(Battle::Argument::DungeonBattle kind) {
    constexpr float effectWait = 0.5f, whiteWait = 0.2f;
    view_->AutoMoveEnable(false);
    if (const auto soul = stage_->marker(Marker::Soul, pos_)) soul->SocialBattleEffect();
    co_await camera().EncounterEffect(kind, effectWait);
    co_await events().ScreenWhiteOut(whiteWait);
}

// Reports the battle, asks the server for entry and leaves for the battle scene. The order differs
// by kind: a boss is reported after its effect, a gatekeeper's effect waits for the entry, and a
// soul was already reported by MoveToSocialBattle().
Routine Dungeon::fight(Battle::Argument::DungeonBattle kind, Soul soul) {
    using enum Battle::Argument::DungeonBattle;
    namespace Code = Server::Define::ResCode;
    if (kind == Normal || kind == GateKeeper) co_await report(kind == Normal ? Event::Battle : Event::GateKeeper);
    if (kind != GateKeeper) co_await showEncounter(kind);  // that one may be gone
    if (kind == FloorBoss) co_await report(Event::BossRoom);

    // Must come before the request and the attribute, since both read mainParty and subParty. If
    // the main party has fallen, the other one takes its place for all but roaming enemies.
    if (kind != Normal && model_->isMainPartyDead()) model_->swapParties();
    const auto entry =
        co_await ask(Http::Battle::GateDungeonBattleEntryRequest::Create(pos_, model_->mainParty, model_->subParty));
    // The gatekeeper can be gone by the time of entry. Then its mark is taken off the floor and
    // the party stays in the dungeon.
    if (kind == GateKeeper && entry.code == Code::GATE_DUNGEON_GATEKEEPER_NOT_EXIST) {
        stage_->remove(pos_, Flag::RaidBoss);
        co_await events().say(GetText("dungeon_gk_not_exists"));
        co_return co_await engine::seconds(1);
    }
    // Only the code for an ended dungeon is passed on as it is; other failures go to onRefusal()
    // as -1.
    if (!entry) co_return co_await onRefusal(entry.code == Code::GATE_DUNGEON_END ? entry.code : -1);
    if (kind == GateKeeper) co_await showEncounter(kind);

    const auto& dungeon = *run_.dungeon;
    // A floor boss gives 3, a roaming enemy the stored type, and the others 0. The value counts
    // only in a tutorial dungeon; elsewhere 0 is sent.
    const int tutorialType = kind == Normal ? tutorialBattleType_ : kind == FloorBoss ? 3 : 0;
    // Carries the place, direction and points along with the battle data. Auto is enabled only
    // below cur_floor: with cur_floor at 5, floor 4 allows it and floor 5 does not.
    const auto attribute = Game::Load::ToBattle({.type = Battle::Argument::Dungeon,
                                                 .response = entry,
                                                 .id = pos_,
                                                 .main = model_->mainParty,
                                                 .sub = model_->subParty,
                                                 .dungeonId = entry_.dungeon,
                                                 .dungeonFloor = model_->currentFloor,
                                                 .dungeonPos = pos_,
                                                 .dungeonDir = int(dir_),
                                                 .dungeonBattleType = kind,
                                                 .dungeonTutorialType = dungeon.is_tutorial ? tutorialType : 0,
                                                 .dungeonAutoEnable = model_->currentFloor < dungeon.cur_floor,
                                                 .socBattleInfo = soul,
                                                 .dungeonAutoHeal = dungeon.auto_heal,
                                                 .dungeonLoseHeal = dungeon.gk_lose_heal,
                                                 .dungeonActionPoint = run_.dp,
                                                 .dungeon_tutorial_path = tutorialBattleDrama_,
                                                 .dungeon_tutorial_suffix = tutorialBattleDrama_.empty() ? "" : "C",
                                                 .dungeon_tutorial_id = tutorialBattleId_});
    // White carries on from the white-out of showEncounter(). Colour and time are set before
    // leaveFor() starts the change of scene.
    Battle::FadeWipe::SetFadeColor(engine::white);
    Battle::FadeWipe::SetFadeTime(0.5f);
    attribute->wipe = Sys::Scene::Wipe::BattleFade;
    leaveFor(attribute);
}

// Asks at the door, with the camera half way in, so the party has not entered when the player
// answers.
Routine Dungeon::MoveToBossRoom(Direction way) {
    co_await TurnTo(way);
    co_await HalfMoveCam(way);
    hideControls();
    if (!co_await events().ConfirmBossRoom()) {
        // On a no, pos_ is left as it was, yet the room is noted as a step and marked as reached.
        co_await MoveCam();
        model_->addStep(ahead(way));
        path_->SetReachFlag(ahead(way), true);
        holdsClosing_ = true;
        co_return;
    }
    // The drama in the room runs to its end before the battle is reported.
    co_await enter(way, {});
    co_await DramaProc();
    co_await fight(Battle::Argument::FloorBoss);
}

Routine Dungeon::MoveToRaidBattle(Direction way) {
    co_await enter(way, {.mindsDark = true});
    co_await RaidBattleProc();
}

// Saying no removes nothing here, so the gatekeeper's mark stays on the floor, unlike that of a
// soul in SocialBattleProc().
Routine Dungeon::RaidBattleProc() {
    co_await teachOnce(Server::Define::Tutorial::DUNGEON_GATEKEEPER);
    hideControls();
    const bool fights = co_await events().ConfirmRaidBattle();
    co_await (fights ? fight(Battle::Argument::GateKeeper) : events().say(GetText("dungeon_raid_ignore")));
}

Routine Dungeon::MoveToSocialBattle(Direction way) {
    // Reported before the step, hence the position ahead instead of pos_. The reply is kept, as it
    // holds the soul that SocialBattleProc() asks about.
    const Reply told = co_await report(Event::SocialBattle, {.pos = ahead(way), .updatesMap = false});
    co_await enter(way, {.mindsDark = true});
    co_await SocialBattleProc(told);
}

// Copes with a failed report: an empty reply gives a null soul, which skips the question.
Routine Dungeon::SocialBattleProc(Reply told) {
    const Soul soul = told ? told->soc_info : nullptr;
    co_await teachOnce(Server::Define::Tutorial::DUNGEON_SOCIAL_BATTLE);
    Hud::play(Cue::GD_SCL_BTL_FIND);
    hideControls();
    if (soul && soul->user && co_await events().ConfirmSocialBattle(*soul))
        co_return co_await fight(Battle::Argument::Social, soul);
    // Reached by a no and also when there is no soul or no user to show. In each case the mark
    // goes and the party walks on.
    stage_->remove(pos_, Flag::SocialBattle);
    co_await events().say(GetText("dungeon_soc_battle_ignore"));
    holdsClosing_ = true;
}

// Tells the outcome after the return from a battle with a soul, and does nothing after other
// battles. Both branches take the mark off, a win before its text and the other after it.
Routine Dungeon::afterSocialBattle() {
    if (!comesFrom(Battle::Argument::Social)) co_return;
    const auto& soul = entry_.socialBattleInfo;
    if (entry_.battleResult == Argument::BattleResult::Win && soul) {
        stage_->remove(pos_, Flag::SocialBattle);
        co_await engine::seconds(1.5f);
        co_await events().say(GetText("dungeon_soc_battle_released", Hud::devilName(soul->dvl_id)));
    } else {
        co_await events().say(GetText("dungeon_soc_battle_failed"));
        stage_->remove(pos_, Flag::SocialBattle);
    }
}

// Shows that another player has sent back a devil of this run. It ends quietly if the devil is not
// found in the run or the user is missing.
Routine Dungeon::SocialBattleReceiveProc(Http::Dungeon::SCSocialBattleReceive received) {
    using enum Hud::PartyPanel::EffectType;
    const auto devil = Rules::findDevil(run_, received.dvl_uniq);
    if (!devil || !received.user) co_return;
    // Hit points are filled before showParty(), so that the panel draws the healed value. The
    // function passed there gives the effect to this one devil.
    devil->hp = devil->hptotal;
    showParty([devil](int64_t uniq) { return uniq == devil->uniq ? EffectHeal : EffectNone; });
    co_await events().SocialReceive(*received.user, devil);
    std::vector buttons{dialogButton(ButtonColor::Blue, "game_close_j")};
    // The offer button exists only for someone who isn't a friend yet, so index 1 below can only
    // mean that button.
    if (!received.user->is_friend) buttons.push_back(dialogButton(ButtonColor::Yellow, "dungeon_friend_offer"));
    const int index = co_await choice(
        {.msg = GetText("dungeon_soc_battle_receive", Literal(received.user->name), Hud::devilName(devil->id)),
         .buttons = buttons});
    // The request is sent only for index 1, and the message appears only if the server accepts it.
    if (index == 1 && co_await ask(Http::Friend::FriendOfferRequest::Create(
                          received.user->user_id, Server::Define::Game::FRIEND_OFFER_ROUTE_UNKNOWN)))
        Common::UI::FlyText::View::Add(GetText("dungeon_friend_offered"));
    co_await events().EndSocialReceive();
}

}  // namespace Ashgrove::Scenes::Dungeon
