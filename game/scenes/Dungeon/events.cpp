// What the party finds without a fight: the heal spot, dropped items, and other players' boxes and traps.
#include "game/features/devillist/DevilBox.h"
#include "game/features/facility/Serif.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Dungeon/Dungeon.h"
#include "game/scenes/Dungeon/hud/SocialBoxView.h"
#include "game/scenes/Dungeon/hud/TrapMiniGame.h"
#include "game/scenes/Dungeon/hud/effects.h"

namespace Ashgrove::Scenes::Dungeon {

// The heal spot

Routine Dungeon::MoveToHeal(Direction way) {
    // Opens the heal spot from the cell in front of it. The party never stays there: pos_ is the
    // old cell again at the end, and the camera returns to it.
    const int from = pos_, spot = ahead(way);
    const bool wasUsed = run_.heal_used;
    co_await TurnTo(way);
    co_await DoorOpen(way);
    // The point is spent and the step noted in both cases, even if the spot was used before.
    model_->decActionPoint();
    stamp(spot);
    model_->addStep(spot);
    if (wasUsed) {
        co_await HalfMoveCam(way);
        view_->HideUI();
        co_await events().say(GetText("dungeon_heal_spot_used"));
    } else {
        // pos_ points at the spot only while HealSpotProc() runs, because the drama check and the
        // marker's removal look there.
        pos_ = spot;
        co_await HealSpotProc(!run_.dungeon->is_tutorial);
        pos_ = from;
    }
    Hud::play(Cue::GD_GATE_CLOSE);
    co_await MoveCam();
    // Emptying door_ in the same step as closing it keeps later code from closing the same door
    // twice.
    if (const auto door = std::exchange(door_, {})) door->Close();
}

// Shows the keeper, has two lines spoken, each until a tap, and then runs either the drama or the
// question. The background goes off on both paths.
Routine Dungeon::HealSpotProc(bool isAnnounced) {
    const std::string keeper = GetText("dungeon_heal_name");
    events().HealBGDisp();
    co_await MoveCam();
    hideControls();
    if (isAnnounced) co_await events().TextDisp(GetText("dungeon_heal_spot"));
    for (const int number : {0, 1}) {
        const auto line = Game::Facility::Serif::GetHeal(number);
        line.play();
        events().Description(line.text, keeper);
        co_await events().TouchWait();
    }
    if (grid().meets(pos_, Flag::Drama)) {
        events().EndDescription();
        co_await DramaProc();  // which may ask the question itself
    } else if (co_await events().HealQuestion(run_.heal_makka)) {
        // Having exactly the price is enough: at a price of 100, 99 makka gets the refusal and 100
        // heals.
        co_await (run_.makka < run_.heal_makka ? events().say(GetText("dungeon_heal_not_enough"), keeper) : HealProc());
    }
    events().HealBGOff();
}

Routine Dungeon::HealProc() {
    // Without the server's yes nothing changes: the spot stays unused and its marker remains.
    if (!co_await report(Event::HealSpot)) co_return;
    Rules::useHealSpot(run_);
    stage_->destroyMarker(Marker::Heal, pos_);
    Hud::play(Cue::GD_FOUNTAIN_CURE);
    showHealedParty();
    co_await view_->party->refreshed();
    showPoints();
    co_await events().say(GetText("dungeon_heal_done"));
}

Routine Dungeon::PickupProc() {
    const Reply reply = co_await report(Event::Treasure);
    // A failed report or an empty list leaves the marker where it is.
    if (!reply || reply->prize_info.empty()) co_return;
    stage_->destroyMarker(Marker::Drop, pos_);
    model_->OnPickupItem(reply->prize_info);
    Hud::play(Cue::GD_ITEM_GET);
    showPoints();
    // Each banner is awaited, so several prizes are shown one after another.
    for (const auto& prize : reply->prize_info)
        co_await events().TextDisp(GetText("dungeon_pickup_msg", Hud::prizeName(prize), prize.num));
}

// Boxes

Routine Dungeon::MoveToSocialBox(Direction way) {
    // Asked before the step, with the position ahead, so that the contents are known once the
    // party is inside.
    const Reply reply = co_await report(Event::BoxInfo, {.pos = ahead(way), .updatesMap = false});
    co_await TurnTo(way);
    co_await DoorOpen(way);
    // The optional lets the hum end at a chosen moment, by reset() before the party is put out,
    // instead of at the end of the routine.
    std::optional<Sys::Sound::SE::Held> hum(Cue::GD_MAG_STAY_LOOP);
    co_await goIn(way, {.isFree = true, .mindsDark = true});
    co_await teachOnce(Server::Define::Tutorial::DUNGEON_SOCIAL_BOX);
    if (const auto box = reply ? reply->box_info : nullptr) {
        hideControls();
        // The question comes first, and canBeOpened() is tried only after a yes. If either fails,
        // the box is left alone.
        const bool opens = co_await events().ConfirmSocialBox(*box) && Hud::SocialBoxView::canBeOpened(*box);
        co_await (opens ? SocialBoxOpenProc(*box) : events().say(GetText("dungeon_soc_box_ignore")));
    }
    hum.reset();
    // The party is put out of the room whether the box was opened, ignored or not described at
    // all.
    co_await KickOutFromRoom();
}

Routine Dungeon::SocialBoxOpenProc(Http::Dungeon::SCSocialBoxInfo info) {
    const auto box = stage_->marker(Marker::Box, pos_);
    const auto wheel = Hud::SocialBoxView::Create(info, &view_->node());
    // Turns the box on the floor against the wheel, frame by frame, until a key is chosen: an
    // angle of 30 gives -30. The loop's end also guarantees the key that is dereferenced below.
    for (; !wheel->chosenKey(); co_await engine::nextFrame)
        if (box) box->SetRot(-wheel->ModelAngle());
    const Reply reply = co_await report(Event::BoxOpen, {.updatesMap = false, .key = *wheel->chosenKey()});
    // Taken down before the checks, so that a failed reply doesn't leave the wheel on screen.
    wheel->node().destroy();
    if (!reply || !reply->box_result || !reply->update) co_return;
    const auto& result = *reply->box_result;
    if (result.reward) model_->OnPickupItem({result.reward});
    if (box) box->SocialBoxResult(result.result);
    // Anything but a hit or a jackpot costs points, by the share that the server sent.
    if (result.result != result.Hit && result.result != result.Jackpot) {
        Rules::loseDungeonPoints(run_, result.dp_dmg_per);
        showPoints();
        view_->ActionPointDamage();
    }
    co_await events().SocialBoxResult(result);
    // The report was told not to update the map, so this is done by hand, after the player has
    // seen the result.
    MapUpdate(*reply);
}

// Traps

Routine Dungeon::MoveToTrap(Direction way) {
    co_await enter(way, {});
    co_await report(Event::TrapStart, {.updatesMap = false});
    hideControls();
    // Party and moon are hidden for the card game and must be shown again after it, as below.
    view_->showPartyAndMoon(false);
    const auto cards = Hud::TrapMiniGame::Create(&view_->node());
    const auto devil = stage_->CreateTrapModel(pos_, Rules::turned(dir_, 2));
    co_await cards->begin(devil);
    co_await teachOnce(Server::Define::Tutorial::DUNGEON_SOCIAL_TRAP);
    const int result = co_await cards->game(devil);
    cards->node().destroy();
    view_->showPartyAndMoon(true);
    // Unlike the report at the start, this one doesn't turn off the map update.
    co_await report(Event::Trap, {.trapResult = result});
}

// Applies the trap to the run before redrawing points and party, so the panels show the new
// values.
Routine Dungeon::TrapEffect(Http::Dungeon::SCSocialTrapInfo trap, bool withEffect) {
    const bool hurts = trap.type == trap.Hurts;
    if (withEffect) co_await Hud::TrapMiniGame::ResultEffect(!hurts && trap.type != trap.Curses, &view_->node());
    Rules::applyTrap(run_, trap);
    showPoints();
    if (trap.type == trap.Heals) showHealedParty();
    if (hurts) {
        showParty();
        // Not awaited, so the camera effect plays while the text below comes up.
        camera().run(camera().DamageEffect());
    }
    // Level 5 gives bad_lv3 and level 4 gives bad_lv2; other levels leave the text key empty.
    const char* wound = trap.res_lv == 5 ? "bad_lv3" : trap.res_lv == 4 ? "bad_lv2" : "";
    // The order matters, as trap.type is the index: 0 picks good_lv1, 3 the wound from above and 4
    // bad_lv1.
    const std::string_view outcomes[] = {"good_lv1", "good_lv2", "good_lv3", wound, "bad_lv1"};
    // The cast turns a negative type into a huge number, so one comparison catches both ends: -1
    // and 5 each give an empty outcome.
    const std::string outcome(size_t(trap.type) < std::size(outcomes) ? outcomes[trap.type] : "");
    co_await events().TextDisp(outcome.empty() ? "" : GetText("dungeon_trap_result_" + outcome),
                               Hud::EventView::TextStyle::TapWait);
}

}  // namespace Ashgrove::Scenes::Dungeon
