/*
 * Plays a demo fight, measures its frame rate and sets the graphics quality from the score. open
 * raises the frame rate and builds the stage; begin runs measure beside the fight until that is
 * over, stores the result and goes on to the title. hide puts back the usual rate and removes the
 * battle sounds.
 */
#include "game/scenes/Benchmark/Control.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/space/Camera.h"
#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "game/common/animation/EventReceiver.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/settings/preferences.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/scenes/Benchmark/Model.h"
#include "game/scenes/Benchmark/ModelView.h"
#include "game/scenes/Benchmark/View.h"

namespace Ashgrove::Scenes::Benchmark {

using Sys::Scene::Attribute;
using Speaker = Sys::Sound::SE::Player;
namespace Context = Common::Context;
namespace Static = Common::Static;

namespace {

constexpr int usualRate = 30, fullRate = 60;  // frames a second

}  // namespace

Task<bool> Control::load() {
    const auto files = Model::files();
    isPossible_ = ZORNFW::Ab::Manager::GetData(files).size() == files.size();
    // Missing files still count as loaded, since begin has to run to move on to the title.
    co_return !isPossible_ || co_await needs(files);
}

void Control::open() {
    if (!isPossible_) return;
    // At the usual 30 a fast device couldn't show what it can do.
    engine::World::current().framesPerSecond = fullRate;
    Sys::Sound::BGM::Player::Play("bgm_btl_normal", false);
    Speaker::AddCueSheet(Speaker::CUE_SHEET_BATTLE, false);
    stage_ = engine::Template::find(Model::STAGE)->create(&node());
    view_ = own(View::Create());
}

Routine Control::begin() {
    // A server that doesn't have all the files keeps nobody here. The next start tries again.
    if (!isPossible_) co_return change(Attribute::NoReturnFade(Title::Argument()));
    const auto fight = ModelView::Create(stage_);
    const engine::Signal<> isOver;
    fight->onFinished = isOver;
    auto measurement = run(measure(fight));
    co_await isOver.wait();
    // measure never ends by itself, and would go on adding frames to the score after the fight.
    measurement.stop();
    stage_->setActive(false);  // it is covered, and would only keep a slow device busy

    const auto level = score_.level();
    Context::SetGraphicsQuality(level);
    Static::GraphicSettingResult.set(int(Context::GraphicsQuality()));
    Static::Benchmark.set(true);
    // Indexed by the level, so the order has to follow its values: 0 is low, 2 is high.
    static constexpr const char* names[] = {"setting_quality_low", "setting_quality_mid", "setting_quality_high"};
    co_await reads(GetText("benchmark_end_msg", GetText(names[int(level)])));
    change(Attribute::NoReturnFade(Title::Argument()));
}

Routine Control::measure(engine::Ref<ModelView> fight) {
    while (!fight->Ready()) co_await engine::nextFrame;
    for (;;) {
        co_await engine::nextFrame;
        // Unscaled, so a change of the game's speed doesn't count. 0.02 s gives 50; the floor of
        // 0.001 s prevents a division by 0 and limits a frame to 1000.
        const float fps = 1 / std::max(engine::frameTime().unscaledDelta, 0.001f);
        score_.add(fps);
        view_->SetDisp(fps);
        view_->SetGaugeTime(fight->DemoTime());
    }
}

void Control::hide() {
    engine::World::current().framesPerSecond = usualRate;
    Speaker::RemoveCueSheet(Speaker::CUE_SHEET_BATTLE);
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<ModelView, View>();
}

}  // namespace Ashgrove::Scenes::Benchmark
