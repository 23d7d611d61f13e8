#include "game/battle/Scene.h"

#include "engine/base/log.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/battle/hud/HudShow.h"
#include "game/battle/result/Wipe.h"
#include "game/battle/skip.h"
#include "game/common/connect/Manager.h"
#include "game/common/settings/preferences.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/returns.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/load/battleBundles.h"
#include "game/scenes/Result/Argument.h"

namespace Ashgrove::Scenes::Battle {

using Files = ZORNFW::Ab::Manager;
using Sys::Scene::Attribute;

void Scene::ReceiveArgument(std::shared_ptr<Argument> argument) {
    argument_ = std::move(argument);
    // Those that the page before has loaded stay.
    if (argument_->response) Files::Load(Game::Load::GetBattleAssetBundle(*argument_->response), {});
    control_->begin(*argument_);
}
void Scene::ReceiveResult(std::shared_ptr<BattleItem::Result> result) { control_->OnItemUse(result->itemID); }
void Scene::OnBackScene() { control_->OnBackKey(); }

// Whichever way the player leaves.
void Scene::OnOverrideDestroyScene() {
    engine::World::current().clear();
    if (argument_ && argument_->response) Files::Unload(Game::Load::GetBattleAssetBundle(*argument_->response));
}

void SceneControl::begin(const Argument& argument) {
    Common::RandomWELL::shared().srandUTC();  // which the screens use, too, and which begins alike at each start
    try {
        const auto battle = std::make_shared<GameManager>(argument);
        if (fixedSeed) {
            for (auto* dice : {&battle->random, &Common::RandomWELL::shared()}) dice->srand(*fixedSeed);
            battle->chance.seed(uint32_t(*fixedSeed));
        }
        const Model& model = battle->model;
        if (model.PlayerGroup().isAllDead() || model.EnemyGroup().isAllDead())
            throw std::runtime_error("there is nobody to fight");
        for (const auto& party : model.PlayerGroups())
            if (!party->Summoner.SCSummoner()) throw std::runtime_error("a party has no summoner");
        battle_ = battle;
    } catch (const std::runtime_error& error) {
        engine::logError(error.what());
    }
}

void SceneControl::OnStart() {
    if (battle_ && !flow_) setUp();
    if (flow_) Common::Context::SetEnableClearCamera(false);
}

void SceneControl::OnEnd() { Common::Context::SetEnableClearCamera(true); }

Routine SceneControl::giveUp() {
    co_await choice({.msg = GetText("common_connect_failed"),
                     .buttons = {Common::UI::Dialog::Button::Ok()},
                     .size = Common::UI::Dialog::Size::S});
    Common::Static::ReturnTitle();
}

void SceneControl::setUp() {
    const std::string& name = battle_->model.entry().stage_name;
    const auto stage = Files::LoadScene(name);
    if (!stage) return engine::logError("there is no battle stage " + name);
    battle_->events.AddListener<EventTimeScale>(
        this, [](EventTimeScale& event) { engine::World::current().setTimeScale(event.scale); });
    show_ = std::make_shared<HudShow>(*battle_, *scene_, *stage, node());
    flow_ = std::make_unique<Control>(*battle_, *show_, connect_, computer_);
    flow_->isDramaSkip = Common::Static::DramaSkip.get();
    flow_->hasRoom = [] { return Game::devilBox().room() > 0; };
    flow_->onReturnTitle = Common::Static::ReturnTitle;
    flow_->onDamagedReply = [this] { run(giveUp()); };
    flow_->onResult = [this] { showResult(); };
    flow_->start();
    input_ = std::make_unique<InputBinding>(*flow_, *battle_, *show_);
    show_->attach(*flow_, input_->input);
}

void SceneControl::StartControl() {
    isOnScreen_ = true;
    if (flow_) return input_->StartControl();
    ZORNFW::uGUI::Manager::ClearGroup("load");
    run(giveUp());
}

void SceneControl::StopControl() {
    if (flow_) input_->StopControl();
}

void SceneControl::OnItemUse(int itemID) {
    if (flow_) flow_->OnItemUse(itemID);
}

void SceneControl::OnBackKey() {
    if (flow_) show_->opensMenu();
}

bool SceneControl::skip() {
    if (!flow_ || (flow_->state() != Flow::State::BattleStart && !flow_->commandedUnit())) return false;
    battle_->model.Result = Model::WIN;
    flow_->skip();
    return true;
}

bool skipBattle() {
    const auto control = engine::World::current().find<SceneControl>();
    return control && control->skip();
}

void SceneControl::update() {
    if (!flow_ || !isOnScreen_ || Common::Static::isReturning()) return;
    input_->step();
    flow_->step();
    show_->step();
}

void SceneControl::showResult() {
    Sys::Sound::BGM::Player::Stop(true);
    ZORNFW::uGUI::Manager::ClearGroup("load");  // of a battle that was skipped before it began
    const auto attribute = Attribute::NoReturn(Result::Argument{battle_});
    attribute->wipe = Sys::Scene::Wipe::None;
    attribute->transition = Game::Result::Wipe::Create();
    attribute->unload = true;
    scene_->OnNextScene(attribute);
}

void SceneControl::destroyed() {
    engine::World::current().setTimeScale(1);
    if (battle_) battle_->events.AllRemove(this);
}

}  // namespace Ashgrove::Scenes::Battle
