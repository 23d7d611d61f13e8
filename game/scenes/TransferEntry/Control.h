#pragma once

#include "game/common/ui/dialog/View.h"
#include "game/scenes/TransferEntry/Scene.h"

namespace Ashgrove::Common::UI {
class ButtonBack;
}

namespace Ashgrove::Scenes::TransferEntry {

class View;

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnStart() override;
    void StartControl() override;
    void StopControl() override;

protected:
    void destroyed() override;

private:
    void regist(const std::string& id, const std::string& password);
    void linkFacebook();
    void tell(Common::UI::Dialog::Content content, void (Control::*then)());
    void leave() { scene_->OnNextScene(""); }

    engine::Ref<View> view_;
    engine::Ref<Common::UI::ButtonBack> btnBack_;
};

}  // namespace Ashgrove::Scenes::TransferEntry
