#include "game/battle/Scene.h"

#include "engine/World.h"
#include "engine/log.h"
#include "framework/text/Manager.h"
#include "game/common/static/returns.h"
#include "game/common/ui/dialog/Control.h"
#include "game/scenes/Result/Argument.h"

namespace Ashgrove::Scenes::Battle {

using Sys::Scene::Attribute;

void Scene::ReceiveArgument(std::shared_ptr<Argument> argument) { control_->begin(*argument); }
void Scene::ReceiveResult(std::shared_ptr<BattleItem::Result> result) { control_->OnItemUse(result->itemID); }
void Scene::OnBackScene() { control_->OnBackKey(); }

void SceneControl::begin(const Argument& argument) {
    try {
        battle_ = std::make_shared<GameManager>(argument);
    } catch (const std::runtime_error& error) {
        engine::logError(error.what());
        return;
    }
    battle_->events.AddListener<EventTimeScale>(
        this, [](EventTimeScale& event) { engine::World::current().setTimeScale(event.scale); });
    flow_ = std::make_unique<Control>(*battle_, show_, connect_, computer_);
    flow_->onReturnTitle = Common::Static::ReturnTitle;
    flow_->onResult = [this] { showResult(); };
    flow_->start();
    input_ = std::make_unique<InputBinding>(*flow_, *battle_, show_);
}

void SceneControl::OnItemUse(int itemID) {
    if (flow_) flow_->OnItemUse(itemID);
}

void SceneControl::OnStart() {
    if (flow_) return;
    Common::UI::Dialog::Control::Open({.msg = ZORNFW::Text::Manager::GetText("common_connect_clienterror"),
                                       .buttons = {Common::UI::Dialog::Button::Ok()},
                                       .size = Common::UI::Dialog::Size::S,
                                       .closed = [](int) { Common::Static::ReturnTitle(); }});
}

void SceneControl::StartControl() {
    isOnScreen_ = true;
    if (input_) input_->StartControl();
}

void SceneControl::StopControl() {
    if (input_) input_->StopControl();
}

// Also while another scene lies over the battle.
void SceneControl::update() {
    if (!flow_ || !isOnScreen_) return;
    input_->step();
    flow_->step();
}

void SceneControl::showResult() { scene_->OnNextScene("Result", Attribute::NoReturnNoAnim(Result::Argument{battle_})); }

void SceneControl::destroyed() {
    engine::World::current().setTimeScale(1);
    if (battle_) battle_->events.AllRemove(this);
}

}  // namespace Ashgrove::Scenes::Battle
