#pragma once

#include "framework/ugui/Manager.h"
#include "game/common/scene/Base.h"

namespace Ashgrove {

// Stands in for the screens that are still to come, and leads home.
namespace Detour {

class Control;
class Scene : public Common::Scene::Of<Control> {
private:
    void OnOverrideDestroyScene() override { ZORNFW::uGUI::Manager::ClearGroup("load"); }
};
class Control : public Common::Scene::ControlOf<Scene> {
public:
    void StartControl() override { scene_->OnNextScene("Home", Sys::Scene::Attribute::NoReturnFade()); }
};

}  // namespace Detour
}  // namespace Ashgrove
