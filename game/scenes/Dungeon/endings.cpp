// How a run ends, and what the player can pay to keep it going.
#include "game/common/labels/prizes.h"
#include "game/common/session/Session.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/payment/DialogView.h"
#include "game/features/payment/recover.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/http/define/Game.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Dialog/Argument.h"
#include "game/scenes/Dungeon/Dungeon.h"
#include "game/scenes/Dungeon/UI/HealDialog/Argument.h"
#include "game/scenes/Dungeon/hud/effects.h"
#include "game/scenes/Dungeon/ways.h"

namespace Ashgrove::Scenes::Dungeon {

// The flag is set before the change is requested, so it already holds when the scene starts to go.
void Dungeon::leaveFor(const Sys::Scene::AttributeRef& way) {
    sceneChanged_ = true;
    scene_->change(way);
}

// Gives the index of the button pressed, or -1 when the dialog comes back without a result.
// Callers must allow for that value.
Task<int> Dungeon::insist(std::string message, std::vector<Common::UI::Dialog::Button> buttons) {
    const auto result = co_await scene_->visit(Dialog::Argument{{.msg = message, .buttons = buttons}, false});
    co_return result ? result->buttonClickedIndex : -1;
}

// A refusal is shown, but the way to the map is taken all the same, so callers need not expect the
// run to go on.
Routine Dungeon::DungeonExitProc(DungeonResult result) {
    const auto reply = co_await ask(Http::Dungeon::GateDungeonResultRequest::Create(int(result)));
    if (reply.code < 0) co_await onRefusal(reply.code);
    leaveFor(toMap());
}

// The time is up

void Dungeon::OnDungeonClosed() {
    // Only notes the end and stops auto move. Longer routines look at isClosed_ at points of their
    // own, and DungeonCloseProc() does the actual leaving.
    isClosed_ = true;
    SetAutoMove(false);
}

// The answer isn't read, since there is just one button: however the dialog ends, the run ends as
// TimeOver.
Routine Dungeon::DungeonCloseProc() {
    view_->closeMenu();
    co_await insist(GetText("dungeon_closed"), {dialogButton(ButtonColor::Yellow, "dungeon_btn_leave")});
    co_await DungeonExitProc(DungeonResult::TimeOver);
}

// The points are used up

Routine Dungeon::OutOfDungeonPoint() {
    constexpr int lesson = Server::Define::Tutorial::DUNGEON_DP_ZERO;
    SetAutoMove(false);
    holdsClosing_ = false;
    // Each round reports the walk, shows the points and offers a refill. It repeats only while
    // refill() says no and the dungeon is still open, for example after a refused request.
    do {
        co_await report(Event::Walk);
        if (!run_.dungeon->is_tutorial && !Common::Context::IsInGameTutorialList(lesson)) co_await TutorialProc(lesson);
        showPoints();
        const bool refills = co_await offerRefill();
        // Checked before the answer is used, because the time can run out while the offer is on
        // screen. Then neither the refill nor the leave dialog follows.
        if (isClosed_) co_return;
        if (!refills) co_return co_await DungeonLeaveDlgProc();
    } while (!co_await refill() && !isClosed_);
}

// A tutorial puts no question: it plays the first drama in ap_tut, if there is one, and answers
// yes.
Task<bool> Dungeon::offerRefill() {
    if (run_.dungeon->is_tutorial) {
        if (run_.ap_tut.begin() != run_.ap_tut.end()) co_await PlayDrama(*run_.ap_tut.begin(), false);
        co_return true;
    }
    using Game::PlayerInfo::ResourceView;
    const auto offer = Game::Recover::CreateDungeonPoint(run_.recover_dp_cost);
    ResourceView::Create(ResourceView::TrsType::Map, &offer->node());
    // Only button 1 is a yes; closing the offer in another way counts as no.
    co_return co_await answerOf(offer) == 1;
}

// No, when the player is to be asked again.
Task<bool> Dungeon::refill() {
    // Checked before the request, so too little AP costs no call and brings the player back to the
    // offer.
    if (!co_await Game::Recover::hasStamina(Game::PlayerInfo::ResourceType::AP, run_.recover_dp_cost)) co_return false;
    const auto reply = co_await ask(Http::Dungeon::GateDungeonHealStaminaRequest::Create());
    if (!reply) {
        co_await onRefusal(reply.code);
        co_return run_.dungeon->is_tutorial;  // which asks nothing, and so would go round for ever
    }
    // AP and points are taken from the reply and not worked out here, which keeps them in step
    // with the server.
    Rules::takeAp(reply->ap, reply->ap_max, reply->ap_recover_sec, reply->ap_next_recover_ts);
    run_.dp = reply->dp;
    showPoints();
    co_await reads(GetText("game_fail_dp_recover_msg", run_.dp));
    co_return true;
}

Routine Dungeon::DungeonLeaveDlgProc() {
    const int index = co_await choice({.msg = GetText("dungeon_dlg_leave"),
                                       .buttons = {dialogButton(ButtonColor::Blue, "dungeon_btn_stay"),
                                                   dialogButton(ButtonColor::Yellow, "dungeon_btn_leave")}});
    // Set whatever the answer is, so it also holds when the player stays with no points left.
    holdsClosing_ = true;
    if (index == 1) co_await DungeonExitProc(DungeonResult::OutOfPoint);
}

// Devils have fallen

Routine Dungeon::PartyAllDead() {
    SetAutoMove(false);
    // A party that fell in a boss room is put out of it before the question, so a revived party
    // doesn't stand inside.
    if (grid().has(pos_, Flag::BossRoom)) co_await KickOutFromRoom();
    showSight(false);
    const Http::Prize::SCPrize price = run_.heal_dead ? *run_.heal_dead : Http::Prize::SCPrize();
    const std::string question = GetText("dungeon_dlg_all_dead", Common::Context::PrizeToPriceText(price));
    // Goes round until a heal is accepted or the run is left. A refused request brings the same
    // question again, and goesOn() is checked before each round.
    for (;;) {
        if (!goesOn()) co_return;
        const int index = co_await insist(question, {dialogButton(ButtonColor::Blue, "dungeon_btn_leave"),
                                                     dialogButton(ButtonColor::Red, "dungeon_btn_all_heal")});
        if (index == 0) co_return co_await DungeonExitProc(DungeonResult::AllDead);
        // Party 0 with the continue type goes with healAll() below, while PartyHealProc() names
        // the main party and heals just that one.
        const auto reply = co_await ask(
            Http::Dungeon::GateDungeonHealRequest::Create(0, Server::Define::Game::GATE_DUNGEON_HEAL_TYPE_CONTINUE));
        if (reply) {
            Game::PlayerInfo::Model::set(Game::PlayerInfo::ResourceType::CP, reply->cp);
            break;
        }
        co_await onRefusal(reply.code);
    }
    // Reached only through the break above, so the party is healed locally after the server has
    // agreed.
    Rules::healAll(run_);
    showHealedParty();
}

Routine Dungeon::PartyHealProc() {
    const auto answer = co_await scene_->visit(UI::HealDialog::Argument{run_.heal_party});
    // A missing answer and the back key's -1 both count as no.
    const bool heals = answer && answer->index == 1;
    // False only if the player chose to heal after the time ran out; then nothing is requested. A
    // plain no gives true, closed or not.
    holdsClosing_ = !(heals && isClosed_);
    if (!heals || isClosed_) co_return;
    const auto reply = co_await ask(Http::Dungeon::GateDungeonHealRequest::Create(
        model_->mainParty, Server::Define::Game::GATE_DUNGEON_HEAL_TYPE_BUTTON));
    if (!reply) co_return co_await onRefusal(reply.code);
    Game::PlayerInfo::Model::set(Game::PlayerInfo::ResourceType::CP, reply->cp);
    Rules::healParty(run_, model_->mainParty);
    Hud::play(Cue::GD_PARTY_RESPAWN);
    showHealedParty();
    co_await reads(GetText("dungeon_all_revive", run_.dp));
}

}  // namespace Ashgrove::Scenes::Dungeon
