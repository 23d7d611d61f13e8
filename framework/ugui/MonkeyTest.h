#pragma once

#include "engine/base/Event.h"
#include "framework/common/Singleton.h"

namespace ZORNFW::uGUI {

// For developers: taps anywhere on the screen, again and again, while it is switched on.
class MonkeyTest : public Common::Singleton<MonkeyTest> {
public:
    // The span is the real seconds from one tap to the next.
    static void Setup(bool isPlay, float span = 0.2f);
    // One tap, in pixels from the bottom left.
    static void Play(int x, int y);

    engine::Event<int, int> onClick;  // also when nothing was hit

protected:
    void started() override;
    void update() override;

private:
    bool isPlay_ = false;
    float span_ = 0.2f;
    double timer_ = 0;  // the time of the last tap
};

}  // namespace ZORNFW::uGUI
