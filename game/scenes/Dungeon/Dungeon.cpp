/*
 * Runs the party on a floor: it sets up stage and view from the model, turns input into routines,
 * and reports events to the server. alone() holds isBusy_ while a routine runs and then gives the
 * controls back; start() and update() respect that flag, apart from what a tutorial lets run
 * beside it. run_ refers to the model's context, whereas pos_, dir_ and the stage's grid change on
 * their own, so updateModel() has to write them back before the floor is rebuilt. A refused report
 * goes through onRefusal(), which can replace everything under way with an ending.
 */
#include "game/scenes/Dungeon/Dungeon.h"

#include "engine/device/Screen.h"
#include "game/common/labels/prizes.h"
#include "game/common/settings/graphics.h"
#include "game/common/ui/flytext/View.h"
#include "game/common/ui/widgets.h"
#include "game/common/ways/returns.h"
#include "game/features/dungeon/times.h"
#include "game/features/setting/Connect.h"
#include "game/features/setting/options.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Devil/Argument.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/Dungeon/Floor/Argument.h"
#include "game/scenes/Dungeon/hud/RankingView.h"

namespace Ashgrove::Scenes::Dungeon {

namespace {

// What a floor's designer gets in place of the server's reply; none for what is reported all the same.
std::shared_ptr<Http::Dungeon::GateDungeonFloorUpdateResponse> madeUpReply(Http::Dungeon::DungeonEventType event) {
    using enum Http::Dungeon::DungeonEventType;
    // For any other event the result is null, and report() then asks the server even in debug
    // mode.
    if (event != Walk && event != BoxInfo && event != BoxOpen && event != TrapStart && event != Trap) return {};
    const auto reply = std::make_shared<Http::Dungeon::GateDungeonFloorUpdateResponse>();
    reply->box_info = std::make_shared<Http::Dungeon::SCSocialBoxInfo>(nullptr, nullptr, 8, 0xff);
    reply->box_result = std::make_shared<Http::Dungeon::SCSocialBoxResult>();
    reply->update.entries();
    return reply;
}

}  // namespace

void Dungeon::Initialize(const Ref<Game::DungeonStage::Stage>& stage, const Ref<Hud::View>& view) {
    stage_ = stage;
    view_ = view;
    pos_ = run_.map_pos;
    dir_ = Direction(run_.map_dir);
    // A dead main party gives way only to a sub party that can still walk; if both are dead, the
    // order stays.
    if (model_->isMainPartyDead() && !Rules::IsPartyDead(run_, model_->subParty)) model_->swapParties();

    Rules::Grid words(run_.floor->size_x, run_.floor->size_y, run_.floor->unit.entries());
    // The cell is marked again after a social battle, and before the words are moved into the
    // stage.
    if (comesFrom(Battle::Argument::Social)) words.SetUnitFlag(pos_, Flag::SocialBattle);
    stage->Initialize({.unit_len = grid_size,
                       .grid = std::move(words),
                       .heal_used = run_.heal_used,
                       .init_pos = pos_,
                       .avoid_dark = model_->SkillAvoidDarkZone(),
                       .gk_id = model_->gatekeeperId(),
                       .bat_sym = run_.bat_symb},
                      view->mapView);
    // grid() belongs to the stage, so the path can only be made once the stage is initialized.
    path_.emplace(grid());
    stage->CullingCheck(pos_);
    model_->addStep(pos_);
    stamp(pos_);
    SetCam();
    UpdateTrailEffect();

    bindControls();
    view->Setup(*model_);
    view->SetMoveMode(Rules::Model::MoveMode());
    // Whoever has only just come gives the first step themselves.
    if (entry_.floor_change_type == Server::Define::Game::GATE_DUNGEON_ENTRY_TYPE_NEW) model_->setAutoMode(false);
    view->SetAutoMove(model_->AutoMode());
    showPoints();
    showParty();
    // Going through alone() makes the floor busy from the start, so update() begins nothing until
    // beginFloor() is over.
    run(alone(beginFloor()));
}

void Dungeon::bindControls() {
    Hud::View& view = *view_;
    view.onClick = [this](Way way) { move(way); };
    view.onSwipe = [this](Way way) { swipe(way); };
    view.onClickMoveMode = [this] { start(MoveSettingProc()); };
    view.onClickAutoMove = [this] {
        if (!refusesInTutorial("dungeon_tutorial_auto_ng")) SetAutoMove(!model_->AutoMode());
    };
    view.onClickFloor = [this] {
        if (!refusesInTutorial("dungeon_tutorial_floor_ng")) start(chooseFloor());
    };
    view.onClickRanking = [this] {
        if (!refusesInTutorial("dungeon_tutorial_ranking_ng")) start(showRanking());
    };
    view.onSetting = [this] {
        if (!refusesInTutorial("dungeon_tutorial_setting_ng")) start(SettingProc());
    };
    view.onClickPartyChange = [this] { OnClickPartyChange(); };
    view.onClickPartyHeal = [this] { start(PartyHealProc()); };
    view.party->onClickDevil = [this](int64_t uniq) {
        if (view_->takesInput()) start(showDevil(uniq, false));
    };
    view.party->onLongPressDevil = [this](int64_t uniq) {
        if (view_->takesInput()) start(showDevil(uniq, true));
    };
    view.onClickMoon = [this](const auto& age) {
        if (view_->takesInput()) start(Rules::explain(age));
    };
    // Only kept here; update() shows it when the party is free, and a newer age replaces one still
    // waiting.
    view.onMoonEffect = [this](const auto& age) { moonEffect_ = age; };
    if (stage_->debugMode)
        hearingKeys_ = engine::screen().onKey.add([this](const engine::KeyInput& input) {
            // The fight starts when the key is released, not when it is pressed.
            if (input.key == engine::Key::Space && !input.down) start(fight(Battle::Argument::Normal));
        });
    view.onDungeonClosed = [this] { OnDungeonClosed(); };
    view.onDungeonLimitTime = [this](int64_t limit) {
        // The limit is divided by 1000 for the message, so 90000 is shown as 90.
        model_->hlnews_queue->add({.floor = model_->currentFloor, .news = GetText("dungeon_close_msg", limit / 1000)});
    };
}

// The key handler captures this, so it must not outlive the component. hearingKeys_ is still 0 if
// none was added.
void Dungeon::destroyed() { engine::screen().onKey.remove(hearingKeys_); }

// One thing at a time

void Dungeon::update() {
    // The order below is one of priority: closing comes before a dead party, that before the moon,
    // and the automatic walk comes last. At most one of them starts in an update.
    if (isBusy_ || sceneChanged_ || !scene_->isInControl()) return;
    if (isClosed_ && (!holdsClosing_ || Rules::PartyAllDead(run_)))  // who can't take another step
        start(DungeonCloseProc());
    else if (model_->isMainPartyDead())
        return;
    else if (moonEffect_)
        start(showMoonEffect(std::exchange(moonEffect_, {})));
    else if (model_->AutoMode())
        start(AutoMove());
}

// Work that comes while the party is busy is dropped, not queued. The exception is a tutorial step
// under way, beside which one routine at a time may run as aside_, without touching isBusy_.
void Dungeon::start(Routine work) {
    if (!isBusy_ && !sceneChanged_ && scene_->isInControl())
        run(alone(std::move(work)));
    else if (!view_->currentTutorial().empty() && !aside_.isRunning())
        aside_ = run(std::move(work));
}

Routine Dungeon::alone(Routine work) {
    isBusy_ = true;
    view_->StopUI();
    co_await std::move(work);
    isBusy_ = false;
    // After a scene change the controls stay stopped, since this floor is about to go.
    if (!sceneChanged_) giveControls();
}

// The awaiting routine is among those stopped, and so is the alone() around it, which never gets
// to clear isBusy_. The new alone() sets the flag again and clears it at its own end.
Routine Dungeon::interrupt(Routine instead) {
    stopRoutines();
    run(alone(std::move(instead)));
    // Suspending here keeps control from falling back into the caller's next statement.
    co_await engine::nextFrame;
}

void Dungeon::giveControls() {
    showPoints();
    showSight();
    model_->isMainPartyDead() ? view_->showDeadParty() : view_->Restart();
}

void Dungeon::showSight(bool withMap) {
    // A dark zone hides both the camera's picture and the map, unless the party's skill lifts it.
    // Without withMap the map stays hidden in the light too.
    const bool sees = !grid().meets(pos_, Flag::DarkZone) || model_->SkillAvoidDarkZone();
    camera().CameraVisible(sees);
    view_->mapView->setShown(sees && withMap);
}

void Dungeon::hideControls() {
    view_->HideUI();
    showSight(false);
}

void Dungeon::showParty(Hud::PartyPanel::Effects effects) {
    view_->party->RefreshParty(model_->floorCtx, model_->mainParty, std::move(effects));
}

void Dungeon::showHealedParty() {
    showParty([](int64_t) { return Hud::PartyPanel::EffectType::EffectHeal; });
}

// Controls

bool Dungeon::refusesInTutorial(const char* key) const {
    // Tells the player why as it answers, so call it once for each attempt, and only for something
    // the player tried.
    if (run_.dungeon->is_tutorial) Common::UI::FlyText::View::Add(GetText(key));
    return run_.dungeon->is_tutorial;
}

void Dungeon::SetAutoMove(bool isOn) {
    model_->setAutoMode(isOn);
    view_->SetAutoMove(isOn);
}

void Dungeon::OnSetMoveMode(int mode) {
    Rules::Model::setMoveMode(mode);
    view_->SetMoveMode(Rules::Model::MoveMode());
}

void Dungeon::OnClickPartyChange() {
    // The tutorial's refusal is tested first, so its text appears even while the party is busy.
    if (refusesInTutorial("dungeon_tutorial_party_ng") || isBusy_) return;
    if (!model_->swapParties()) return Common::UI::FlyText::View::Add(GetText("dungeon_no_sub_party"));
    showParty();
    giveControls();
}

void Dungeon::move(Way way) {
    // In turn mode every way but Up only rotates the camera. In the other modes the way is taken
    // relative to dir_, and the party steps there at once.
    const bool turns = way != Way::Up && Rules::Model::MoveMode() == Rules::Model::MOVE_MODE_TURN;
    start(turns ? RotateCamProc(int(way)) : MoveStart(Rules::turned(dir_, int(way))));
}

void Dungeon::swipe(Way way) {
    if (Rules::Model::MoveMode() != Rules::Model::MOVE_MODE_FLICK) return;
    const bool isVertical = way == Way::Up || way == Way::Down;
    // The two settings work in opposite senses: a vertical swipe is reversed when its setting is
    // off, a horizontal one when its setting is on.
    const bool isReversed = isVertical ? !Rules::Model::SwipeSettingV() : Rules::Model::SwipeSettingH();
    // Flipping the bit of value 2 gives the opposite way: 0 and 2 change places, as do 1 and 3.
    move(isReversed ? Way(int(way) ^ 2) : way);
}

// What lies over the floor

Routine Dungeon::showDevil(int64_t uniq, bool inFull) {
    const auto devil = Rules::findDevil(run_, uniq);
    if (!devil) co_return;
    if (!inFull) co_return void(co_await scene_->visit(DevilSimple::Argument{devil}));
    scene_->showFloor(false);
    co_await scene_->visit(
        Devil::Argument{.selected = uniq, .devils = run_.devils, .mainMenu = false, .leadsOn = false});
    scene_->showFloor(true);
    showParty();
}

Routine Dungeon::chooseFloor() {
    view_->closeMenu();
    co_await scene_->visit(Floor::Argument{.dungeon = run_.dungeon,
                                           .nowFloor = model_->currentFloor,
                                           .mainParty = model_->mainParty,
                                           .subParty = model_->subParty,
                                           .dungeonId = entry_.dungeon,
                                           .up_info = {pos_, int(dir_), run_.dp, model_->getSteps()}});
}

Routine Dungeon::showRanking() {
    view_->closeMenu();
    const auto reply = co_await ask(Http::Dungeon::GateDungeonRankingRequest::Create());
    if (!reply) co_return;
    // The index counts from 0 and the ranking from 1, so index 2 asks for stage 3.
    const int stage = int(Rules::stageIndex(*run_.dungeon, model_->currentFloor)) + 1;
    co_await showPanel(Hud::RankingView::Create(reply->ranking, stage), "dungeon_menu_info_ranking");
}

Routine Dungeon::showPanel(Ref<Hud::Panel> panel, std::string banner) {
    view_->closeMenu();
    co_await panel->closed(banner);
}

Routine Dungeon::SettingProc() {
    const auto before = Common::Static::CreateFromPrefs();
    co_await showPanel(Hud::SettingView::Create(), "dungeon_menu_info_setting");
    view_->SetMoveMode(Rules::Model::MoveMode());  // flicks may go the other way now
    // The scene runs the saving, because this component is destroyed if the floor is reloaded
    // below.
    scene_->act(Game::Setting::Connect::saveChanges(before));
    // Only a change of graphics quality needs the floor built anew; other settings end here.
    if (int(Common::Context::GraphicsQuality()) == before.quality) co_return;
    updateModel();
    // Set before the reload so that neither update() nor start() begins anything while the wipe
    // closes.
    sceneChanged_ = true;
    scene_->Reload();
}

Routine Dungeon::MoveSettingProc() {
    const auto panel = Hud::MoveSettingView::Create(Rules::Model::MoveMode(), view_->currentTutorial());
    panel->onMoveModeChanged = [this](int mode) { OnSetMoveMode(mode); };
    co_await showPanel(panel, "dungeon_menu_info_move");
}

Routine Dungeon::showMoonEffect(Rules::MoonView::Age age) {
    constexpr int MOON_AGE_FULL = 8;
    // The moon may have moved on while this waited its turn, and an age that has passed isn't
    // announced.
    if (age != view_->currentMoonAge()) co_return;
    if (!run_.dungeon->is_tutorial && age->num == MOON_AGE_FULL)
        co_await teachOnce(Server::Define::Tutorial::DUNGEON_MOON);
    const auto& effect = *Rules::effectOf(*age);
    co_await events().MoonTextDisp(Common::Context::GetMoonName(age->num),
                                   ZORNFW::Text::Format(effect.eff_desc, {effect.eff_param}));
}

// The server

Task<Dungeon::Reply> Dungeon::report(Event event, Report about) {
    // A made-up reply returns at once, so no steps are confirmed and neither news nor map changes
    // are applied.
    if (const Reply madeUp = stage_->debugMode ? madeUpReply(event) : nullptr) co_return madeUp;
    const auto reply = co_await ask(Http::Dungeon::GateDungeonFloorUpdateRequest::Create(
                                        about.pos.value_or(pos_), int(dir_), run_.dp, int(event), model_->getSteps(),
                                        model_->mainParty, about.key, about.trapResult),
                                    {.indicator = false, .isDisableDialog = true});
    if (!reply) {
        // The request has its own dialog disabled, so the error is shown here. The end of the
        // dungeon is left out because onRefusal() starts its own closing routine.
        if (reply.code != Server::Define::ResCode::GATE_DUNGEON_END)
            co_await Common::UI::showError(reply.message, reply.code);
        co_await onRefusal(reply.code);
        // Reached only for codes that onRefusal() doesn't handle; callers must be ready for null.
        co_return nullptr;
    }
    // Steps are confirmed only once the server has accepted the report that carried them.
    model_->confirmSteps();
    for (const auto& news : reply->hlnews) model_->hlnews_queue->add(news);
    for (const auto& news : reply->gknews) model_->gknews_queue->add(news);
    if (about.updatesMap) MapUpdate(*reply);
    // When the event is the trap itself, the effect is passed as false.
    if (reply->trap_eff) co_await TrapEffect(*reply->trap_eff, event != Event::Trap);
    if (reply->soc_recv) co_await SocialBattleReceiveProc(*reply->soc_recv);
    co_return reply;
}

void Dungeon::MapUpdate(const Http::Dungeon::GateDungeonFloorUpdateResponse& reply) {
    // Without an update the battle symbol is left alone as well, not just the cells.
    if (!reply.update) return;
    run_.bat_symb = reply.bat_symb;
    for (const auto& cell : reply.update) stage_->MapUpdate(cell.pos, cell.unit, run_.bat_symb);
}

Routine Dungeon::onRefusal(int code) {
    if (code < 0) {
        // Keeps the floor from starting anything more while the title screen takes over.
        sceneChanged_ = true;
        Common::Static::ReturnTitle();
        co_await interrupt({});
    } else if (code == Server::Define::ResCode::GATE_DUNGEON_END) {
        OnDungeonClosed();
        co_await interrupt(DungeonCloseProc());
    } else if (code == Server::Define::ResCode::GATE_DUNGEON_PLAYING_DATA_EMPTY) {
        co_await interrupt(DungeonExitProc(DungeonResult::None));
    }
}

// The counterpart of what Initialize() reads: position, direction and the cells' words go back
// into the model's context. It has to run before Reload(), or the new floor would begin from the
// old values.
void Dungeon::updateModel() {
    run_.map_pos = pos_;
    run_.map_dir = int(dir_);
    run_.floor->unit.entries() = grid().GetUnitFlag();
}

}  // namespace Ashgrove::Scenes::Dungeon
