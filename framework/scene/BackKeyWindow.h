#pragma once

#include "framework/scene/BackKey.h"

namespace ZORNFW::Scene {

// A window over which scenes can be added. The back key closes those first.
class BackKeyWindow : public IBackKey {
public:
    void OnBackKey() final;

protected:
    void mount();  // when it comes onto the screen
    virtual void closeByKey() = 0;

private:
    int64_t mounted_ = 0;  // the moment, as holds count
};

}  // namespace ZORNFW::Scene
