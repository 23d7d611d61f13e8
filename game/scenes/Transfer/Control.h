#pragma once

#include "game/scenes/Transfer/Scene.h"

namespace Ashgrove::Common::UI {
class ButtonBack;
}

namespace Ashgrove::Scenes::Transfer {

class View;

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnStart() override;
    void StartControl() override;
    void StopControl() override;

private:
    void transfer(const std::string& id, const std::string& password);
    void transferByFacebook();
    // Both replies name the account in the same way.
    template <class Reply>
    void takeOver(const Reply& reply, const char* text);
    void tell(const char* text, bool leaves);

    engine::Ref<View> view_;
    engine::Ref<Common::UI::ButtonBack> btnBack_;
};

}  // namespace Ashgrove::Scenes::Transfer
