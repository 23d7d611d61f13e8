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
        tap_ = ZORNFW::Touch::Manager::RegisterTap([this](const auto&) { status_ = Touched; });
    }
    void end() {
        ZORNFW::Touch::Manager::UnRegisterTap(tap_);
        status_ = None;
    }
    bool IsTouched() const { return status_ == Touched; }

    // For a dialog's callbacks, where the player may answer in either way.
    void onClose() { status_ = Close; }
    void onClosed(int) { status_ = Closed; }
    void onClick0() { status_ = Button0; }
    bool IsClose() const { return status_ == Close; }
    bool IsClosed() const { return status_ == Closed; }
    bool IsClick0() const { return status_ == Button0; }

private:
    int tap_ = 0;
    enum { None, Touched, Close, Closed, Button0 } status_ = None;
};

}  // namespace Ashgrove::Utility
