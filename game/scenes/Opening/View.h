#pragma once

#include "engine/base/Action.h"
#include "engine/base/fields.h"
#include "engine/canvas/RawImage.h"
#include "engine/device/HttpExchange.h"
#include "engine/media/Movie.h"
#include "game/common/touch/EventTrigger.h"
#include "game/common/ui/View.h"

namespace Ashgrove::Scenes::Opening {

// Plays the movie while it is still being downloaded, as wide as the device is held.
class View : public Utility::MVC::View {
public:
    engine::Action<> onFinished, onSkip, onError;

    static engine::Ref<View> Create();
    void Play() { mpc->play(); }
    void Pause() { mpc->pause(); }
    void End();

protected:
    void update() override;
    void destroyed() override { LoadingEnd(); }

private:
    void Setup();
    void layOut();
    void checkProgress();
    void fail();
    void unload();
    void LoadingStart();
    void LoadingEnd();

    engine::Ref<Utility::EventTrigger> evt;
    engine::Ref<engine::Movie> mpc;
    engine::Ref<engine::RawImage> rimg;
    engine::Ref<engine::Node> goMsg;  // that the device can be turned
    FIELDS(evt, mpc, rimg, goMsg)

    std::optional<engine::HttpExchange> download_;
    int seekPoint_ = 0;         // where the movie was at the last check
    float seekCheckTimer_ = 1;  // seconds to the next one
    int suspendCounter_ = 0;    // checks in a row at which it stood still, once it had begun
    bool isLoading_ = false;
};

}  // namespace Ashgrove::Scenes::Opening
