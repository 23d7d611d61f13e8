#pragma once

#include "framework/touch/Manager.h"

namespace Ashgrove::Utility {

// Whether the player has tapped anywhere, for those who look once a frame.
class TouchPolling {
public:
    TouchPolling() = default;
    TouchPolling(const TouchPolling&) = delete;
    ~TouchPolling() { end(); }

    void begin() {
        end();
        tap_ = ZORNFW::Touch::Manager::RegisterTap([this](const auto&) { touched_ = true; });
    }
    void end() {
        ZORNFW::Touch::Manager::UnRegisterTap(tap_);
        touched_ = false;
    }
    bool IsTouched() const { return touched_; }

private:
    int tap_ = 0;
    bool touched_ = false;
};

}  // namespace Ashgrove::Utility
