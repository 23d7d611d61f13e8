// How the party gets about: the start of a floor, steps and turns, zones, and the stairs.
#include "engine/base/Random.h"
#include "engine/world/waits.h"
#include "game/http/define/Game.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Dungeon/Dungeon.h"
#include "game/scenes/Dungeon/hud/effects.h"

namespace Ashgrove::Scenes::Dungeon {

using Game::DungeonStage::Rot;
using Ease = Game::DungeonStage::CameraControl::Ease;

// Opens the floor from behind a cover and waits until the scene has control. Each later step asks
// goesOn again, because the one before it may have ended the run. A party that starts on the
// stairs goes straight to the question of the next floor.
Routine Dungeon::beginFloor() {
    hideControls();
    const auto cover = scene_->createWipe();
    cover->PreActive();
    co_await engine::nextFrame;
    co_await wipe(cover, false);
    while (!scene_->isInControl()) co_await engine::nextFrame;
    if (stage_->debugMode) co_return;
    if (goesOn() && run_.dp < 1) co_await OutOfDungeonPoint();
    if (goesOn() && Rules::PartyAllDead(run_)) co_await PartyAllDead();
    if (goesOn()) co_await (grid().has(pos_, Flag::Stairs) ? FloorTransition() : FloorStart());
}

Routine Dungeon::FloorStart() {
    co_await DramaProc();
    // Back from the boss, the party must leave his room before the check further down, or the
    // fight would begin again.
    if (comesFrom(Battle::Argument::FloorBoss) && grid().has(pos_, Flag::BossRoom)) co_await KickOutFromRoom();
    co_await afterSocialBattle();
    if (grid().has(pos_, Flag::HealSpot)) {
        co_await (run_.heal_used ? events().say(GetText("dungeon_heal_spot_used")) : HealSpotProc(true));
        // Used or not, the heal spot is no place to stay: the party is moved out before the floor
        // begins.
        co_await KickOutFromRoom();
    }
    // Whom the party had come to when the client was closed.
    if (entry_.is_restart && grid().meets(pos_, Flag::SocialBattle))
        co_await SocialBattleProc(co_await report(Event::SocialBattle, {.updatesMap = false}));
    if (entry_.is_restart && grid().meets(pos_, Flag::RaidBoss)) co_await RaidBattleProc();
    if (sceneChanged_) co_return;
    // Not awaited, so the floor's name shows while the checks for a battle go on.
    events().run(events().TextDisp(GetText("dungeon_floor_start_txt", run_.dungeon->name, model_->currentFloor)));
    if (grid().has(pos_, Flag::BossRoom))
        co_await fight(Battle::Argument::FloorBoss);
    else if (grid().IsBattle(pos_, run_.battle_avoid--))
        co_await fight(Battle::Argument::Normal);
}

// Steps

Routine Dungeon::MoveStart(Direction way) {
    view_->mapView->InitMapMove();
    if (run_.dp < 1) co_return co_await OutOfDungeonPoint();
    if (!grid().CanMove(pos_, way)) co_return co_await CantMoveProc(way);
    holdsClosing_ = false;
    const int to = ahead(way);
    // Done before the first step, so that what can be seen from the next cell is there when the
    // camera gets to it.
    stage_->CullingCheck(to);
    if (!stage_->debugMode) Hud::play(Cue::GD_MOVE_DEC);
    // The first match decides, so the order counts: a boss room or stairs win over a box or trap
    // on the same cell. A cell with none of these is a plain step.
    if (grid().has(to, Flag::BossRoom)) co_return co_await MoveToBossRoom(way);
    if (grid().has(to, Flag::Stairs)) co_return co_await MoveToGate(way);
    if (grid().has(to, Flag::HealSpot)) co_return co_await MoveToHeal(way);
    if (grid().meets(to, Flag::SocialBattle)) co_return co_await MoveToSocialBattle(way);
    if (grid().meets(to, Flag::RaidBoss)) co_return co_await MoveToRaidBattle(way);
    if (grid().meets(to, Flag::SocialBox)) co_return co_await MoveToSocialBox(way);
    co_await (grid().meets(to, Flag::SocialTrap) ? MoveToTrap(way) : MoveProc(way, false));
}

// Takes one plain step, or backs the party out of a room. The order matters: drop and darkness are
// read from the target cell before arrival, while everything after it goes by pos_.
Routine Dungeon::MoveProc(Direction way, bool kickedout) {
    const int to = ahead(way);
    view_->AutoMoveEnable(true);
    // Only a door makes the party turn first; one that is kicked out walks backwards and keeps its
    // eyes on the room.
    if (!kickedout && grid().doorway(pos_, way)) co_await TurnTo(way);
    co_await DoorOpen(way);
    model_->decActionPoint();
    const bool hasDrop = grid().meets(to, Flag::Drop);
    if (grid().meets(to, Flag::DarkZone)) {
        model_->onDarkZone();
        // pos_ is still the old cell here, so the target is named. If a drop lies there, this
        // report is left out and PickupProc follows after arrival.
        if (!hasDrop) co_await report(Event::Walk, {.pos = to});
        if (!model_->SkillAvoidDarkZone()) co_await teachOnce(Server::Define::Tutorial::DUNGEON_DARK_ZONE);
        view_->OnDarkZone(model_->SkillAvoidDarkZone());
    }
    co_await arrive(to);
    if (hasDrop) co_await PickupProc();
    co_await DramaProc();
    // Taking the door out of door_ makes sure that it is closed only once.
    if (const auto door = std::exchange(door_, {})) kickedout ? door->Close() : door->CloseImmidiate();
    if (sceneChanged_) co_return;
    // A warp may move the party, so the checks for gatekeeper and battle below concern the cell it
    // ends up on.
    co_await sufferZone();
    // Every fifth step is reported, unless a gatekeeper or a battle takes its place: with a battle
    // on step 5, the next such report comes at step 10 at the earliest.
    ++steps_;
    if (grid().meets(pos_, Flag::RaidBoss))
        co_await RaidBattleProc();
    else if (grid().IsBattle(pos_, run_.battle_avoid--))
        co_await fight(Battle::Argument::Normal);
    else if (steps_ % 5 == 0)
        co_await report(Event::Walk);
}

// A bump against the wall: halfway forward and back again, each with half the walking time.
Routine Dungeon::CantMoveProc(Direction way) {
    co_await HalfMoveCam(way);
    co_await camera().MoveTo(eyes(), Rot(dir_), walkSpeed / 2, easeFrom, Ease::Damp);
}

Routine Dungeon::RotateCamProc(int quarters) {
    dir_ = Rules::turned(dir_, quarters);
    RaidRotate();
    // Half a turn gets twice the time of a quarter, so both look equally fast.
    co_await camera().MoveTo(eyes(), Rot(dir_), quarters == 2 ? 2 * rotSpeed : rotSpeed, 0, Ease::InOut);
    if (grid().CanMove(pos_, dir_)) co_await MoveStart(dir_);
}

Routine Dungeon::AutoMove() {
    // The next cell of the route counts only if one open step leads there. After a warp it usually
    // doesn't, and the route is worked out anew from where the party stands.
    const auto nextWay = [this]() -> std::optional<Direction> {
        if (route_.empty()) return {};
        const auto way = grid().towards(pos_, grid().x(route_.front()), grid().y(route_.front()));
        return way && grid().CanMove(pos_, *way) && ahead(*way) == route_.front() ? way : std::nullopt;
    };
    if (!nextWay()) route_ = path_->CalcPath(pos_);
    const auto way = nextWay();
    if (!way) co_return SetAutoMove(false);
    // Taken off before the step, because the step may clear the whole route, as KickOutFromRoom
    // does.
    route_.erase(route_.begin());
    dir_ = *way;
    SetCam();
    co_await MoveStart(*way);
}

// Moves the party out through the open side while it faces the other way: if the way out is south,
// it looks north and steps back. With no open side it stays.
Routine Dungeon::KickOutFromRoom() {
    co_await engine::nextFrame;
    const auto way = grid().GetOpenDirection(pos_);
    if (!way) co_return;
    dir_ = Rules::turned(*way, 2);
    route_.clear();
    holdsClosing_ = false;
    Hud::play(Cue::GD_GATE_CLOSE);
    co_await MoveProc(*way, true);
}

// Zones

Routine Dungeon::sufferZone() {
    // At most one zone acts per step: damage comes before warp, and warp before rotation.
    if (grid().meets(pos_, Flag::DamageZone_Any)) {
        co_await sufferDamage();
    } else if (grid().meets(pos_, Flag::WarpZone)) {
        co_await warp();
    } else if (grid().meets(pos_, Flag::RotateZone)) {
        // One quarter or three, that is, a quarter to either side; the party never keeps its
        // direction here.
        dir_ = Rules::turned(dir_, engine::random().range(0, 2) == 0 ? 1 : 3);
        co_await MoveCam();
    }
}

Routine Dungeon::sufferDamage() {
    using enum Rules::PassiveSkillType;
    const Reply reply = co_await report(Event::Damage);
    if (!reply) co_return;
    // The zone is reported even if nothing hurts. With a cut of 30 the two PoisonLv effects show
    // and the damage is applied with that cut; from 100 on PoisonInvalid shows too and the method
    // ends without damage.
    const float cut = model_->skills().reduceDamagePerCent;
    if (cut >= 100) view_->skills->OnPassiveSkill(PoisonInvalid);
    if (cut > 0)
        for (const auto skill : {PoisonLv1, PoisonLv2}) view_->skills->OnPassiveSkill(skill);
    if (cut >= 100) co_return;
    Rules::SetDamage(run_, model_->mainParty, reply->damage_ratio, cut);
    showParty();
    Hud::play(Cue::GD_DAMAGEBOARD_DAMAGE);
    co_await camera().DamageEffect();
    co_await teachOnce(Server::Define::Tutorial::DUNGEON_DAMAGE_ZONE);
}

Routine Dungeon::warp() {
    const auto cover = scene_->createWipe();
    co_await wipe(cover, true);
    const Reply reply = co_await report(Event::Warp);
    // Without a reply, or with a target outside the grid, the party stays where it is, and the
    // cover opens all the same. SetCam places the camera at once, since nobody sees it move.
    if (reply && grid().contains(reply->warp_to)) {
        pos_ = reply->warp_to;
        stage_->CullingCheck(pos_);
        stamp(pos_);
        model_->addStep(pos_);
        SetCam();
        showSight();
        UpdateTrailEffect();
    }
    co_await wipe(cover, false);
}

// Stairs

Routine Dungeon::MoveToGate(Direction way) {
    co_await enter(way, {});
    co_await FloorTransition();
}

// Asks whether to go down, then either leaves for the next floor or sends the party back off the
// stairs. Auto move is switched off first, so it doesn't walk on meanwhile.
Routine Dungeon::FloorTransition() {
    const int nextFloor = model_->currentFloor + 1;
    SetAutoMove(false);
    std::optional<Sys::Sound::SE::Held> hum(Cue::GD_PRE_NEXT_FLOOR_LOOP);
    co_await DramaProc();
    hideControls();
    const bool goesDown = skipsGateQuestion_ || co_await events().ConfirmGate();
    // Wanting to go down isn't enough: on floor 3 with an open_floor of 3, floor 4 is closed, so
    // the dungeon's limit_drama plays, if it has one, and the party steps back.
    if (goesDown && nextFloor <= run_.dungeon->open_floor) {
        co_await report(Event::Gate);
        const auto attribute =
            Sys::Scene::Attribute::NoReturn(Argument{model_->mainParty, model_->subParty, entry_.dungeon, nextFloor,
                                                     Server::Define::Game::GATE_DUNGEON_ENTRY_TYPE_STAIRS});
        attribute->wipe = Sys::Scene::Wipe::RandomReverse;
        co_return leaveFor(attribute);
    }
    if (goesDown && run_.dungeon->limit_drama) co_await PlayDrama(*run_.dungeon->limit_drama, false);
    hum.reset();
    Hud::play(Cue::STOP_ANM_SE);
    co_await KickOutFromRoom();
}

// What steps are made of

Routine Dungeon::TurnTo(std::optional<Direction> way) {
    if (!way || way == dir_) co_return;
    dir_ = *way;
    co_await MoveCam();
}

Routine Dungeon::DoorOpen(Direction way) {
    const auto doorway = grid().doorway(pos_, way);
    const auto door = stage_->door(doorway);
    if (!door) co_return;
    Hud::play(Cue::GD_GATE_OPEN);
    // Kept so that MoveProc can close it once the party is through.
    door_ = door;
    door->Open(doorway->inout);
    co_await engine::seconds(doorWait);
}

Routine Dungeon::enter(Direction way, Entering how) {
    co_await TurnTo(way);
    co_await DoorOpen(way);
    co_await goIn(way, how);
}

Routine Dungeon::goIn(Direction way, Entering how) {
    const int to = ahead(way);
    if (!how.isFree) model_->decActionPoint();
    if (how.mindsDark && grid().meets(to, Flag::DarkZone)) {
        model_->onDarkZone();
        view_->OnDarkZone(model_->SkillAvoidDarkZone());
    }
    co_await arrive(to);
}

// pos_ changes first, because MoveCam stamps the cell it names and moves the camera to the party's
// new place.
Routine Dungeon::arrive(int to) {
    pos_ = to;
    showSight();
    co_await MoveCam();
    model_->addStep(to);
    showPoints();
}

Routine Dungeon::MoveCam() {
    stamp(pos_);
    RaidRotate();
    co_await camera().MoveTo(eyes(), Rot(dir_), walkSpeed, easeFrom, Ease::InOut);
    UpdateTrailEffect();
}

Routine Dungeon::HalfMoveCam(Direction way) {
    // The push goes towards the blocked way, while the camera keeps looking along dir_.
    const glm::vec3 bump = Rot(way) * glm::vec3(0, 0, grid_size * camera().cam_bump_rate);
    return camera().MoveTo(eyes() + bump, Rot(dir_), walkSpeed / 2, easeFrom, Ease::Damp);
}

void Dungeon::SetCam() {
    camera().SetCam(eyes(), Rot(dir_));
    RaidRotate();
}

void Dungeon::stamp(int pos) {
    stage_->SetFootPrint(pos);
    path_->SetReachFlag(pos, true);
}

void Dungeon::UpdateTrailEffect() {
    for (const Direction axis : {Direction::North, Direction::East})
        camera().SetTrailEffect(axis, path_->trail(pos_, axis));
}

// The gatekeeper has his eyes on the player, and on his own cell he stands before them, whichever way they look.
void Dungeon::RaidRotate() {
    if (const auto gatekeeper = stage_->marker(Marker::Raid, pos_))
        return gatekeeper->turnTo(Rot(Rules::turned(dir_, 2)));
    // Looks at the neighbours in this order and turns only the first gatekeeper it finds. He faces
    // against the way that leads to him: one to the east looks west.
    for (const Direction way : {Direction::North, Direction::East, Direction::South, Direction::West})
        if (const auto beside = grid().neighbour(pos_, way))
            if (const auto gatekeeper = stage_->marker(Marker::Raid, *beside))
                return gatekeeper->turnTo(Rot(Rules::turned(way, 2)));
}

}  // namespace Ashgrove::Scenes::Dungeon
