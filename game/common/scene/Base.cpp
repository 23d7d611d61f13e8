/*
 * Forwards the scene manager's start and stop of control to controller_, and sends the scene's
 * ways out through Sys::Scene::Manager. controller_ is used there untested, so it must be set
 * before control starts.
 */
#include "game/common/scene/Base.h"

#include "engine/device/Preferences.h"
#include "framework/scene/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/ways/Manager.h"

namespace Ashgrove::Common::Scene {

using Facade = Sys::Scene::Manager;

void Base::OnNextScene(const Sys::Scene::AttributeRef& way) {
    way ? Facade::Change(way) : Facade::Leave(*this, resultToReturn_);
}

void Base::OnAddScene(const Sys::Scene::Destination& to) { Facade::Add(to); }

void Base::ChangeBackOrPrevScene() {
    // Without a way back and without a prevSceneId, nothing happens and the player stays here.
    if (ZORNFW::Scene::Manager::IsBackScene())
        Facade::Leave(*this);
    else if (prevSceneId)
        Facade::Change(Sys::Scene::Attribute::NoReturn(Sys::Scene::Destination::named(prevSceneId->name)));
}

void Base::OnStartControl() {
    enableBack = takesBackKey;
    controller_->StartControl();
}

void Base::OnStopControl() {
    enableBack = false;
    controller_->StopControl();
}

void Base::OnDestroyScene() {
    // Both take effect at the end of the frame.
    if (controller_) controller_->node().destroy();
    if (!uiGroup.empty()) ZORNFW::uGUI::Manager::ClearGroup(uiGroup);
    OnOverrideDestroyScene();
    // Saved last, so that preferences changed in OnOverrideDestroyScene are written too.
    engine::Preferences::current().save();
}

}  // namespace Ashgrove::Common::Scene
