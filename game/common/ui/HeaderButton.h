#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/canvas/Button.h"

namespace Ashgrove::Common::UI {

// A round button at the lower edge of a screen, which a lock can cover.
class HeaderButton : public engine::Component {
public:
    engine::Action<> onClick;

    void SetLock(bool locked) { goLock->setActive(locked); }
    engine::Ref<engine::Node> ButtonObj() const { return &btn->node(); }

protected:
    void created() override {
        btn->onClick.add([this] { onClick(); });
    }

private:
    engine::Ref<engine::Button> btn;
    engine::Ref<engine::Node> goLock;
    FIELDS(btn, goLock)
};

// Back to where the player came from: at the left.
class ButtonBack : public HeaderButton {
public:
    static engine::Ref<ButtonBack> Create(const engine::Ref<engine::Node>& root = {}, const std::string& group = {});
};

// On to what follows: at the right.
class ButtonNext : public HeaderButton {
public:
    static engine::Ref<ButtonNext> Create(const engine::Ref<engine::Node>& root = {}, const std::string& group = {});
};

}  // namespace Ashgrove::Common::UI
