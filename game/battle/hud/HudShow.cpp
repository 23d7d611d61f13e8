/*
 * Surrounds the moments of the stage's show with banners, sounds and changes to the HUD. Most
 * overrides call the StageShow method of the same name and add their part before it, after it or
 * alongside it through engine::together. The stage in turn reaches the HUD through the overlay
 * that the constructor sets, so hits, wins and losses arrive at StagedHud. Banners are held by Ref
 * and can vanish while a routine waits, which is why they are checked again before use.
 */
#include "game/battle/hud/HudShow.h"

#include "engine/canvas/Canvas.h"
#include "engine/world/together.h"
#include "engine/world/waits.h"
#include "game/battle/Const.h"
#include "game/common/sound/se/Player.h"
#include "game/common/touch/TouchPolling.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/chat/Control.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Battle {

namespace {

using Cue = Sound::SE_SYS_CMN;
using UI::Banner;

void playCue(Cue cue) { Sys::Sound::SE::Player::Play(cue); }

// Ends when the banner is gone or the screen is touched, whichever comes first. A null banner ends
// it at once.
Routine untilGoneOrTapped(Ref<Banner> banner) {
    Utility::TouchPolling tap;
    tap.begin();
    while (banner && !tap.IsTouched()) co_await engine::nextFrame;
}

}  // namespace

// The base is built before hud_, so it cannot be given the overlay as an argument and gets it
// here, once the HUD exists.
HudShow::HudShow(GameManager& battle, const engine::Node& stage, engine::Node& control)
    : StageShow(battle, stage, control), battle_(battle), hud_(battle, *this) {
    setOverlay(hud_);
}

Routine HudShow::battleStarts() {
    const bool isPresent = battle_.model.kind().entrance == Kind::Present;
    view().banner("battle_fade", {.clip = isPresent ? "short" : "entry"});
    // A Present entrance skips both the stage's opening and the summoner's call. announceWave
    // shows a short banner in the first wave instead.
    if (!isPresent) co_await engine::together(StageShow::battleStarts(), summonerCalls(true));
}

Routine HudShow::summonerCalls(bool isStart) {
    const auto* own = battle_.model.PlayerGroup().Summoner.SCSummoner();
    const auto summoner = own ? Common::Context::FindSummoner(own->id) : nullptr;
    // Either lookup may fail: the group may have no summoner, or the context may not find the id.
    // There is then no banner and no sound.
    if (!summoner) co_return;
    playCue(Cue::BTL_SUMMON_ANM01);
    const std::string name = summoner->HN();
    const auto cutIn = view().banner(
        "battle_start", {.main = isStart ? "" : name, .sub = isStart ? name : "", .summoner = summoner->id});
    // At the start the camera flies over the stage meanwhile. Later there is nothing else to see.
    co_await (isStart ? Banner::gone(cutIn) : engine::seconds(0.6f));
    playCue(Cue::BTL_SUMMON_ANM02);
}

Routine HudShow::waveStarts() {
    // The player may have skipped it.
    if (const auto cutIn = view().banners->find("battle_start")) {
        cutIn->destroy();
        // The fade goes along with a cut-in that was still running. Without one it is left alone.
        if (const auto fade = view().banners->find("battle_fade")) fade->destroy();
    }
    // The callback captures this and uses the HUD's input, so attach has to come before it can
    // run.
    if (!battle_.model.IsTutorial())
        Game::Chat::Control::Create(Game::Chat::Scene::Battle, &view(), [this] {
            view().situation->Hide();
            hud_.input().goSlowly();
        });
    // Comes before the stage's part, so that the analysis has the new enemies and the old icons
    // are hidden when they enter.
    hud_.waveStarts();
    co_await engine::together(StageShow::waveStarts(), announceWave());
}

// A secret dungeon shows its title and nothing else. Otherwise a boss goes before a rare enemy,
// and a rare one before a social battle. A gatekeeper gets at most the short start banner.
Routine HudShow::announceWave() {
    const Model& model = battle_.model;
    const ModelGroup& enemies = model.EnemyGroup();
    // The title takes the first enemy's name, so the group must not be empty.
    if (model.IsSecretDungeon())
        co_return co_await Banner::gone(
            view().banner("secret_title", {.sub = std::string(enemies.units().front()->Name())}));
    // The party is there already, and a gatekeeper comes with these words.
    Ref<Banner> start;
    if (model.kind().entrance == Kind::Present && model.wave().wave == 1) {
        // Waits until the gatekeeper's figure is shown, so that the words appear with it. Without
        // a gatekeeper the banner comes at once.
        const ModelDevil* gatekeeper = model.IsGateKeeper() ? enemies.findBossOrGateKeeper() : nullptr;
        while (gatekeeper && !figure(*gatekeeper).isShown) co_await engine::nextFrame;
        start = view().banner("battle_start_short");
    }
    if (model.IsGateKeeper()) co_return;
    const bool isRare = std::ranges::any_of(enemies, [](const ModelDevil* enemy) { return enemy->Data().is_rare; });
    const ModelDevil* boss = enemies.FindBoss();
    if (!boss && !isRare && !model.IsSocial()) co_return;
    co_await engine::seconds(Const::WaveEffWaitTime);
    // The short start banner has to be off the screen before the next one appears.
    co_await Banner::gone(start);
    // A wave with both a boss and a rare enemy gets the boss's sound and name. The same sound
    // serves a social battle that has neither.
    playCue(!boss && isRare ? Cue::BTL_RARE_DVL_APR : Cue::BTL_BOSS_DVL_APR);
    co_await Banner::gone(boss ? view().banner("battle_wave_move_boss", {.sub = std::string(boss->Name())})
                               : view().banner(isRare ? "battle_wave_move_rare" : "battle_wave_move_social_battle"));
}

Routine HudShow::enemiesReturn(const std::vector<ModelDevil*>& enemies) {
    return engine::together(StageShow::enemiesReturn(enemies), announceLevels(enemies));
}

// The list is a copy, since the caller's is gone before the first step.
Routine HudShow::announceLevels(std::vector<ModelDevil*> enemies) {
    Common::UI::FlyText::View::Add(GetText("battle_secret_add_fly"));
    // Each pass waits a frame and announces at most one enemy whose figure has appeared, so two
    // that appear together are told one frame apart. Every enemy in the list has to appear for the
    // routine to end.
    while (!enemies.empty()) {
        co_await engine::nextFrame;
        const auto come = std::ranges::find_if(enemies, [this](const auto* enemy) { return figure(*enemy).isShown; });
        if (come == enemies.end()) continue;
        const std::string level = GetText("battle_lv_prefix") + std::to_string((*come)->Data().lv);
        view().field->follow(view().banner("secret_enemylvup", {.main = level})->node(), **come);
        // Done last, since erasing makes come invalid.
        enemies.erase(come);
    }
}

Routine HudShow::turnStarts(bool isPlayer, bool isFirst) {
    Ref<Banner> caption;
    if (isPlayer && battle_.model.IsGateKeeper()) {
        // Nobody waits for this one.
        const int turnsLeft = battle_.consts.gk_limit_turn - battle_.data.Wave.PlayerTurnCount + 1;
        view().banner("gk_turn_telop", {.main = std::to_string(std::max(turnsLeft, 1))});
    } else {
        caption = view().banner(
            "battle_turn_telop",
            {.main = GetText(isPlayer ? "battle_turn_player" : "battle_turn_enemy") + GetText("battle_turn"),
             .sub = isFirst ? GetText(isPlayer ? "battle_antecedent_p" : "battle_antecedent_e") : "",
             .clip = isPlayer ? "player" : "enemy"});
    }
    co_await engine::together(StageShow::turnStarts(isPlayer, isFirst), Banner::gone(caption));
}

void HudShow::unitTurnStarts(ModelDevil& unit, bool hasBonus) {
    StageShow::unitTurnStarts(unit, hasBonus);
    if (unit.IsHelper) {
        view().banner("battle_turn_telop",
                      {.main = GetText("battle_turn_coop") + GetText("battle_turn"), .clip = "helper"});
        playCue(Cue::BTL_HELPER_TURN_IN);
    }
    // Independent of the check above: a helper with a bonus gets both banners and both sounds.
    if (hasBonus) {
        view().banner("battle_bonus_telop");
        playCue(Cue::BTL_BONUS_TURN_IN);
    }
}

// The name is cleared by hand, as no Hud::Acting is created here to do it.
Routine HudShow::heals(Action& action) {
    view().action->initialize(GetText("battle_redia"));
    co_await StageShow::heals(action);
    view().action->clear();
}

void HudShow::regainsMP(ModelDevil& own, int mp) {
    view().UpdateUnit(own, UI::Gauge::Change::Hit);
    // A unit without a status card gets its gauges updated but no pop-up.
    if (const auto card = view().status->itemOf(own)) card->mpPop->Show(mp);
}

// skill is used after several waits and held by reference, so the caller has to keep it until the
// routine ends.
Routine HudShow::supporterHelps(int summoner, const SummonerSkill& skill) {
    co_await engine::seconds(Const::SpecialSkillWaitTime);
    // If the supporter is not found, the text goes without a name and the banner still appears.
    const auto record = Common::Context::FindSummoner(summoner);
    const auto cutIn = view().banner("battle_summoner_support_skill",
                                     {.main = skill.name,
                                      .sub = GetText("battle_smn_support_txt", record ? record->HN() : ""),
                                      .note = skill.desc,
                                      .summoner = summoner});
    playCue(Cue::BTL_CHEER_SKILL_IN);
    co_await engine::together(StageShow::supporterHelps(summoner, skill), Banner::gone(cutIn));
}

void HudShow::commandWanted(ModelDevil& unit, bool canTalk) {
    StageShow::commandWanted(unit, canTalk);
    hud_.commandWanted(unit, canTalk);
}

void HudShow::targetWanted(bool isEnemy, bool isDead) {
    StageShow::targetWanted(isEnemy, isDead);
    // The HUD is not given isEnemy, because it reads the side from the flow's state.
    hud_.targetWanted(isDead);
}

// Both are told, so that the HUD's marks and analysis agree with the stage's aim.
void HudShow::aims(int enemy) {
    StageShow::aims(enemy);
    hud_.aims(enemy);
}

// A finger on a button is none on what stands behind it.
ModelDevil* HudShow::enemyAt(glm::vec2 position) {
    return engine::Canvas::hits(position).empty() ? StageShow::enemyAt(position) : nullptr;
}

bool HudShow::isStageCovered() {
    return view().menu->node().isActive() || view().situation->node().isActive() ||
           Game::Drama::ViewOnDrama::GetInstance();
}

Routine HudShow::action(Action& action, Blows& blows) {
    // Has to be a named local: it lives in the coroutine's frame across the wait, and its
    // destructor ends the display after the last blow. A temporary would be gone before the first.
    const UI::Hud::Acting acting(hud_, action);
    co_await StageShow::action(action, blows);
}

Routine HudShow::partyLeaves(ModelDevil* unit) {
    const auto words = view().banner("battle_chara_change");
    co_await StageShow::partyLeaves(unit);
    if (!unit) co_await engine::seconds(0.7f);  // to read them
    // The banner may have gone during the waits.
    if (words) words->leave();
}

Routine HudShow::partyComes() {
    // One after the other, unlike at the battle's start: the party comes once the call has ended.
    co_await summonerCalls(false);
    co_await StageShow::partyComes();
}

void HudShow::StagedHud::popsUp(const Hit& hit) {
    Hud::popsUp(hit);
    // onNextHit is emptied before it is called, so it runs for one hit and can set a successor
    // without losing it.
    if (hit.unit.IsEnemy()) std::exchange(onNextHit, {})();
}

Routine HudShow::StagedHud::wins() {
    const auto banner = view().banner("battle_win");
    co_await untilGoneOrTapped(banner);
    if (banner) banner->leave();
    // leave starts the exit, and this waits for its end.
    co_await Banner::gone(banner);
}

// It stays when the player has taken note.
Routine HudShow::StagedHud::loses() {
    view().thanks->expire();  // the party may stand up again much later
    // Any result other than LOSE reads as ESCAPE.
    co_await untilGoneOrTapped(view().banner("battle_fail", {.main = model.Result == Model::LOSE ? "LOSE" : "ESCAPE"}));
}

}  // namespace Ashgrove::Scenes::Battle
