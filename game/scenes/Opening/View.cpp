/*
 * Plays the movie from a file that the download is still filling. Setup starts both on one
 * GrowingFile; update then adjusts the layout and, once a second, looks whether playback has
 * moved. End and fail first let go of movie, download and indicator through unload, and only then
 * tell the owner, whose handler may leave the scene.
 */
#include "game/scenes/Opening/View.h"

#include "engine/canvas/Canvas.h"
#include "engine/device/GrowingFile.h"
#include "engine/device/Screen.h"
#include "framework/ab/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/settings/preferences.h"
#include "game/common/ui/Indicator.h"

namespace Ashgrove::Scenes::Opening {
namespace {

constexpr float ASPECT = 9 / 16.0f;
constexpr float SEEK_CHECK_TIME = 1;  // seconds
constexpr int ERROR_SUSPEND_COUNT = 10;

}  // namespace

engine::Ref<View> View::Create() {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Opening/opening", {.group = "opening"});
    view->Setup();
    return view;
}

void View::Setup() {
    evt->onClick = [this] { onSkip(); };
    mpc->onReady = [this] {
        rimg->setTexture(mpc->texture());
        mpc->setVolume(Common::Static::VolumeBGM.get() / 10);
    };
    mpc->onEnd = [this] { End(); };
    mpc->onError = [this](int, int) { fail(); };
    layOut();

    const auto file = std::make_shared<engine::GrowingFile>();
    download_.emplace(engine::HttpExchange::Question{.url = ZORNFW::Ab::Manager::DownloadUrl() + "assets/opening.mp4",
                                                     .stream = file});
    mpc->load(file);
    mpc->play();
}

void View::End() {
    unload();
    onFinished();
}

void View::fail() {
    unload();
    onError();
}

void View::unload() {
    mpc->unload();
    download_.reset();
    LoadingEnd();
}

void View::update() {
    layOut();
    // A paused movie is not checked, so the wait at the skip question does not count as a stall.
    if (!mpc->isPaused()) checkProgress();
}

void View::layOut() {
    const glm::vec2 screen = engine::screen().size, room = rimg->node().above<engine::Canvas>()->node().rect()->size();
    // At 2400 by 1080 the ratio 0.45 is below 0.5625, so a room of that size gets a picture of
    // 1920 by 1080; at 2048 by 1536 (0.75) the width decides, giving 2048 by 1152.
    const bool isUpright = screen.x <= screen.y, isLong = screen.y / screen.x < ASPECT;
    rimg->node().rect()->setSize(isLong ? glm::vec2(room.y / ASPECT, room.y) : glm::vec2(room.x, room.x * ASPECT));
    goMsg->setActive(isUpright);
}

void View::checkProgress() {
    seekCheckTimer_ -= engine::frameTime().unscaledDelta;
    if (seekCheckTimer_ > 0) return;
    seekCheckTimer_ = SEEK_CHECK_TIME;
    if (std::exchange(seekPoint_, mpc->position()) != mpc->position()) {
        LoadingEnd();
        suspendCounter_ = 0;
    } else {
        LoadingStart();
        // Standstills count only once there is a texture, so a slow start does not fail here. Ten
        // in a row, about ten seconds, do; the test for equality keeps the eleventh from failing
        // again.
        if (mpc->texture() && ++suspendCounter_ == ERROR_SUSPEND_COUNT) fail();
    }
}

void View::LoadingStart() {
    // The flag pairs each Start with one Stop, however often the two methods are called.
    if (!std::exchange(isLoading_, true)) Common::UI::Indicator::Start(false);
}

void View::LoadingEnd() {
    if (std::exchange(isLoading_, false)) Common::UI::Indicator::Stop();
}

}  // namespace Ashgrove::Scenes::Opening
