/*
 * Plays the course of a battle on the stage: entrances, waves, turns, actions, talks, stories and
 * the end, and tells the HUD where units are. It decides what comes when, and leaves the entrances
 * to Entrances, the reactions to hits to Reactions and each action to an ActionPlay of its own.
 * Steps that take time are routines for the caller to wait on. A few members carry over from step
 * to step: isFirstWave_ and isWiped_ steer how a wave starts, lastMoved_ is the unit used to cover
 * the picture, and talking_ is the enemy in a negotiation.
 */
#include "game/battle/StageShow.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/templates/Template.h"
#include "engine/world/together.h"
#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"
#include "game/battle/Const.h"
#include "game/battle/assetNames.h"
#include "game/battle/view/BattleLocation.h"
#include "game/battle/view/StageStory.h"
#include "game/battle/view/WaveWipeControl.h"
#include "game/battle/view/play/ActionPlay.h"
#include "game/battle/view/play/Entrances.h"
#include "game/common/settings/graphics.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/se/Player.h"
#include "game/common/sound/voice/Player.h"
#include "game/common/touch/TouchPolling.h"

namespace Ashgrove::Scenes::Battle {

namespace {

using Music = Sys::Sound::BGM::Player;
using SE = Sys::Sound::SE::Player;

constexpr float musicFade = 1, betweenCoopHits = 0.25f, afterCoopHits = 1.5f;  // seconds
constexpr float musicInTalk = 0.5f;                                            // of its volume

// The first gate below the stage, or null where it has none.
engine::Ref<GatekeeperStageDemo> gateOf(const engine::Node& stage) {
    const auto gates = stage.below<GatekeeperStageDemo>();
    return gates.empty() ? nullptr : gates.front();
}

}  // namespace

StageShow::StageShow(GameManager& battle, const engine::Node& stage, engine::Node& control)
    : draw([&battle](int count) { return battle.random.Range(0, count); }),
      battle_(battle),
      stage_(stage),
      view_(engine::Template::find("Prefabs/Battle/view")->create(&control)->get<Battle::View>()),
      sound_(battle.model, [this](int count) { return draw(count); }),
      reactions_(std::make_unique<Reactions>(*view_)),
      entrances_(std::make_unique<Entrances>(*view_, *reactions_, battle.model, gateOf(stage))) {
    // Gives the reactions an overlay from the start, until another is set.
    setOverlay(none_);
    view_->viewCamera.draw = [this](int count) { return draw(count); };
    view_->setupGroup(battle.model.PlayerGroup());
    view_->setupGroup(battle.model.EnemyGroup());
    if (const auto trimmings = stage.findBelow("omitOptions"))
        trimmings->setActive(Common::Context::GraphicsQuality() != Common::Context::GraphicsQualityLevel::Low);
    // The server says where on the stage; which way the party looks there is left to chance.
    if (const auto location = BattleLocation::choose(stage, battle.model.entry().stage_pos))
        view_->SetBattleLocation(*location, engine::random().range(location->minRotY, location->maxRotY));
}

StageShow::~StageShow() {
    // Routines on the view use this object's members and must stop before those go. The view may
    // already be gone.
    if (view_) view_->stopRoutines();
}

// Only the address is kept, so the overlay must live for as long as it is set here.
void StageShow::setOverlay(Overlay& overlay) { reactions_->overlay = &overlay; }

// What the HUD asks

engine::Ref<engine::Camera> StageShow::camera() const { return view_ ? view_->camera : nullptr; }

Stage::Figure StageShow::figure(const ModelDevil& unit) const {
    const UnitGeometry* body = view_ ? view_->find(&unit) : nullptr;
    // A unit without a body, or a view that is gone, gives an empty figure instead of failing.
    if (!body) return {};
    return {.place = body->place,
            .model = body->model,
            .ground = body->ground,
            .head = body->head,
            .chest = body->chest,
            .aim = body->viewPoint->position(),
            .top = body->top(),
            .radius = body->radius,
            .isShown = body->model->isActive(),
            .isGaugeShown = body->isGaugeShown && body->model->isActive()};
}

ModelDevil* StageShow::enemyNear(glm::vec2 position) const {
    // The view yields a const unit, so its index is used to get the one from the model that can be
    // changed.
    const ModelDevil* enemy = view_->testRayEnemiesFromScreen(position);
    return enemy ? battle_.model.EnemyGroup().getUnitByIndex(enemy->Index()) : nullptr;
}

// The battle and its waves

void StageShow::playMusic() {
    const Model& model = battle_.model;
    sound_.ChangeBGM(model.EnemyGroup().findBossOrGateKeeper() ? model.kind().bossMusic : "bgm_btl_normal");
}

Show::Routine StageShow::loads() {
    battle_.model.IsPark() ? sound_.ChangeBGM("bgm_park") : playMusic();
    return {};
}

// True when the wave has something to show after the party's entrance; a single rare enemy is
// enough. battleStarts and waveStarts both ask, so that the closing cut of the first wave is left
// to the right one: without late enemies battleStarts plays it, and waveStarts just turns to the
// first unit.
bool StageShow::hasLateEnemies() const {
    const Model& model = battle_.model;
    return model.kind().entrance != Kind::Summoned || model.EnemyGroup().findBossOrGateKeeper() ||
           std::ranges::any_of(model.EnemyGroup(), [](const ModelDevil* enemy) { return enemy->Data().is_rare; });
}

Show::Routine StageShow::battleStarts() {
    if (battle_.model.kind().entrance == Kind::Present) co_return;
    say("start");
    view_->viewCamera.setCameraType(CAM_START_BATTLE);
    while (view_->viewCamera.isPlaying()) co_await engine::nextFrame;
    co_await entrances_->summonSide(true);
    isPossibleSkip_ = false;
    if (!hasLateEnemies()) co_await entrances_->lastCut();
}

Show::Routine StageShow::waveStarts() {
    const Model& model = battle_.model;
    // The flag is cleared even when there are late enemies, as the exchange comes first in the
    // condition; later waves thus never take this way out.
    if (std::exchange(isFirstWave_, false) && !hasLateEnemies())
        co_return entrances_->waitOn(model.PlayerGroup().getFirstUnit());
    const ModelDevil* boss = model.EnemyGroup().findBossOrGateKeeper();
    const bool isWiped = std::exchange(isWiped_, false);
    // After turnsToParty the picture has been covered once, so an ordinary wave isn't covered
    // again, while a boss is. Without that step before it, either is covered.
    if (lastMoved_ && (boss || !isWiped)) co_await WaveWipeControl::cover(*lastMoved_);
    // A boss or gatekeeper has an entrance of its own, which replaces the summoning and the cut
    // below.
    if (boss) co_return co_await (boss->IsGateKeeper() ? entrances_->EncountGk(*boss) : entrances_->encountBoss(*boss));
    co_await entrances_->summonSide(false);
    if (battle_.data.Wave.IsPlayerAntecedent) co_await entrances_->lastCut();
}

Show::Routine StageShow::turnsToParty() {
    isWiped_ = true;
    if (lastMoved_) co_await WaveWipeControl::cover(*lastMoved_);
    // Turns to the party only after the cover has been waited for, so that the jump of the camera
    // doesn't show.
    entrances_->face(true, CAM_ENCOUNT_NEXTWAVE);
    co_await engine::seconds(0.2f);  // until the stage is seen again
}

Show::Routine StageShow::waveLoads() {
    const bool hasBoss = battle_.model.EnemyGroup().findBossOrGateKeeper() != nullptr;
    // Where the two agree, the music plays on instead of being chosen again.
    if (hasBoss != battle_.data.Wave.IsBossWave) playMusic();
    view_->setupGroup(battle_.model.EnemyGroup());
    return {};
}

Show::Routine StageShow::enemiesReturn(const std::vector<ModelDevil*>& enemies) {
    return entrances_->summonEnemies(enemies);
}

// Turns

Show::Routine StageShow::turnStarts(bool isPlayer, bool) {
    if (isPlayer)
        entrances_->waitOn(battle_.model.PlayerGroup().getFirstUnit());
    else
        entrances_->face(false, CAM_ENCOUNT_BOSS);
    return {};
}

void StageShow::commandWanted(ModelDevil& unit, bool) { entrances_->waitOn(&unit); }

Show::Routine StageShow::heals(Action& action) {
    // The play lives in the coroutine's frame, which the co_await keeps until it has finished.
    // Returning its routine directly would destroy the play too early.
    ActionPlay play(*view_, *reactions_, action);
    co_await play.playBeforeAction();
}

Show::Routine StageShow::supporterHelps(int summoner, const SummonerSkill&) {
    sound_.sayAsSupporter(summoner);
    return {};
}

Show::Routine StageShow::conditionalSkill(const Conditional&) { return engine::seconds(Const::SpecialSkillWaitTime); }

void StageShow::looksAtEnemies() {
    // A camera that already waits on a unit stays with it, instead of jumping to the first of the
    // party.
    if (!view_->viewCamera.waitingUnit()) entrances_->waitOn(battle_.model.PlayerGroup().getFirstUnit());
}

void StageShow::targetWanted(bool isEnemy, bool) {
    if (isEnemy) looksAtEnemies();
}

// Not a coroutine: picture, camera and sound change at the call itself, and what is returned holds
// only the wait of 1.3 seconds.
Show::Routine StageShow::charmed(ModelDevil& unit) {
    view_->resetUnitPositions(false);
    view_->showAlone(*view_->find(&unit));
    view_->viewCamera.setSkillCast(unit);
    SE::Play(Sound::SE_BTL_SKL_CMN::PARTS_CHARM);
    return engine::seconds(Const::CharmActionWait);
}

Show::Routine StageShow::action(Action& action, Blows& blows) {
    // A unit that can't act because it is bound is heard to be so before its action is played.
    if (action.command.Type == CommandType::NotEnough && action.Unit()->has(Status::Bind))
        SE::Play(Sound::SE_BTL_SKL_CMN::PARTS_BIND);
    ActionPlay play(*view_, *reactions_, action);
    co_await play.play(blows, stage_.findBelow("stageModel"));
}

Show::Routine StageShow::assist(Action& action, Blows& blows, const Http::Battle::SCAssist&) {
    say("assistee");
    ActionPlay play(*view_, *reactions_, action);
    co_await play.playAssist(blows);
}

// Another party

Show::Routine StageShow::partyLeaves(ModelDevil* unit) {
    say("change");
    if (!unit) entrances_->face(false, CAM_ENCOUNT_BOSS);  // the fallen have left an empty picture
    co_await entrances_->actionReturnUnit(unit);
    view_->HideEnemyGauge();
}

Show::Routine StageShow::partyComes() {
    // The view has to know the new party before its units can be summoned.
    view_->setupGroup(battle_.model.PlayerGroup());
    co_await entrances_->summonSide(true);
    co_await entrances_->lastCut();
}

Show::Routine StageShow::partyStandsUp() {
    entrances_->face(true, CAM_CHARACHANGE);
    co_await comesToFront();
    sound_.ResumeBGM();
}

// The other players' turn against a gatekeeper

Show::Routine StageShow::coopTurnStarts() {
    entrances_->face(false, CAM_ENCOUNT_BOSS);
    view_->viewCamera.setCameraType(CAM_HIT_MAGIC_EN_SINGLE_L, battle_.model.EnemyGroup().findBossOrGateKeeper());
    return {};
}

// Each comes while the ones before are still on their way.
Show::Routine StageShow::coopHits(const std::vector<CoopHit>& hits, int64_t damage) {
    // The enemies must include a boss or gatekeeper with a body on the stage.
    const UnitGeometry& gatekeeper = *view_->find(battle_.model.EnemyGroup().findBossOrGateKeeper());
    std::vector<engine::RunningRoutine> coming;
    for (const CoopHit& hit : hits) {
        // The size before the push is the hit's index. Three hits get 0, 1 and 2 and start at
        // about 0, 0.25 and 0.5 seconds.
        coming.push_back(view_->run(coopHit(int(coming.size()), {hit.offsetX, hit.offsetY, 0}, gatekeeper)));
        co_await engine::seconds(betweenCoopHits);
    }
    // Waits for the hits still running, so that the one number for their whole damage appears
    // after the last.
    for (const auto& hit : coming)
        while (hit.isRunning()) co_await engine::nextFrame;
    // Damage is passed as a loss: 500 becomes -500.
    reactions_->setDamagePopup(gatekeeper, Overlay::Hit::Gk, -damage, false);
}

// The gatekeeper's geometry is taken by value, so each running hit has a copy in its own frame and
// doesn't depend on the caller's reference.
Show::Routine StageShow::coopHit(int index, glm::vec3 offset, UnitGeometry gatekeeper) {
    co_await reactions_->overlay->coopHitComes(index);
    if (const auto flash = view_->effects.createEffect(Effect::Coop, gatekeeper).node)
        flash->setLocalPosition(flash->localPosition() + offset);
    SE::Play(Sound::SE_BTL_SKL_CMN::CMN_HIT_KYOUTOU);
    gatekeeper.playAnimation("Damage");
    // Only the first hit draws a cry, or the voices of quick hits would overlap.
    if (index == 0) SoundManager::call(*gatekeeper.unit, Voice::Damage);
}

Show::Routine StageShow::coopTurnEnds() {
    reactions_->overlay->unitChanged(*battle_.model.EnemyGroup().findBossOrGateKeeper());
    co_await engine::seconds(afterCoopHits);
}

// Negotiations and stories

void StageShow::turnsTo(const ModelDevil& enemy) {
    // Further talk with the same enemy changes nothing; otherwise each answer would start the fade
    // from full volume again.
    if (std::exchange(talking_, &enemy) == &enemy) return;
    Music::Fade(1, musicInTalk, musicFade);
    view_->showAlone(*view_->find(&enemy));
    view_->HideEnemyGauge();
    // The size class is the index, so it must be 0 to 2: 0 takes CAM_TALK_S and 2 takes
    // CAM_TALK_L.
    view_->viewCamera.setCameraType(std::array{CAM_TALK_S, CAM_TALK, CAM_TALK_L}[size_t(sizeClass(enemy))], &enemy);
}

Task<Show::TalkAnswer> StageShow::talks(ModelDevil& enemy, const Http::Battle::BattleTalkResponse& reply,
                                        TalkAnswer given) {
    turnsTo(enemy);
    return Show::talks(enemy, reply, given);
}

Show::Routine StageShow::talkEnds(Http::Battle::TalkResult) {
    Music::Fade(musicInTalk, 1, musicFade);
    // Forgetting the enemy lets the next negotiation turn the camera and fade the music again,
    // even with the same one.
    if (const ModelDevil* enemy = std::exchange(talking_, nullptr); enemy && enemy->IsDead())
        co_await entrances_->actionReturnUnit(enemy);
}

std::unique_ptr<StoryPlayer> StageShow::story(const std::string& path, const Http::Drama::DramaResponse& script) {
    return std::make_unique<StageStory>(path, script, view_);
}

Show::Routine StageShow::storyBegins() {
    // The unit is used up by this cover, so a wave that starts afterwards doesn't cover the
    // picture again unless another has been noted.
    if (const ModelDevil* unit = std::exchange(lastMoved_, nullptr)) co_await WaveWipeControl::cover(*unit);
    view_->hideAllUnits();
}

void StageShow::storyEnds() { view_->effects.clearTemporary(); }

// The end

Show::Routine StageShow::victory(const std::vector<ModelDevil*>& bosses) {
    // A gatekeeper may also have fallen to the other players.
    return celebrates(bosses.empty() ? battle_.model.EnemyGroup().findBossOrGateKeeper() : bosses.front());
}

// A tap ends the wait for the summoner's words, and once the banner has gone that for the boss's fall.
Show::Routine StageShow::celebrates(const ModelDevil* boss) {
    co_await comesToFront();
    Music::Stop(true, musicFade);
    SE::Play(Sound::SE_SYS_CMN::BTL_WIN_IN);
    const int voice = say("result");
    // Started on the view without waiting, so the fall goes on beside the banner and the words. A
    // tap below ends only the waiting, not this routine.
    const auto falling = view_->run(entrances_->win(boss));
    Utility::TouchPolling tap;
    tap.begin();
    co_await reactions_->overlay->wins();
    while (Sys::Sound::Voice::Player::IsPlaying(voice) && !tap.IsTouched()) co_await engine::nextFrame;
    tap.begin();
    while (falling.isRunning() && !tap.IsTouched()) co_await engine::nextFrame;
}

Show::Routine StageShow::defeat() {
    co_await comesToFront();
    Music::Fade(1, 0, musicFade);
    SE::Play(Sound::SE_SYS_CMN::BTL_LOSE_IN);
    // A battle that ended in another way than LOSE passes without these words.
    if (battle_.model.Result == Model::LOSE) say("gameover");
    co_await engine::together(entrances_->lose(), reactions_->overlay->loses());
    // The units stay in sight only after a loss that can be continued, since the party may then
    // stand up again.
    if (battle_.model.Result != Model::LOSE || !battle_.model.EnableContinue()) view_->hideAllUnits();
}

}  // namespace Ashgrove::Scenes::Battle
