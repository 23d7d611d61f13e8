#include "game/scenes/Benchmark/Control.h"

#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "game/common/static/preferences.h"
#include "game/common/sys/sound/bgm/Player.h"
#include "game/common/sys/sound/se/Player.h"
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
    co_return !isPossible_ || co_await needs(files);
}

void Control::open() {
    if (!isPossible_) return;
    engine::World::current().framesPerSecond = fullRate;
    Sys::Sound::BGM::Player::Play("bgm_btl_normal", false);
    Speaker::AddCueSheet(Speaker::CUE_SHEET_BATTLE, false);
    stage_ = engine::Template::find(Model::STAGE)->create(&node());
    view_ = own(View::Create());
    mode_.set(State::Init);
}

// A server that doesn't have all the files keeps nobody here. The next start tries again.
Routine Control::begin() {
    if (!isPossible_) change("Title", Attribute::NoReturnFade());
    co_return;
}

void Control::hide() {
    engine::World::current().framesPerSecond = usualRate;
    Speaker::RemoveCueSheet(Speaker::CUE_SHEET_BATTLE);
}

// The measurement

void Control::Init_Init() {
    mv_ = ModelView::Create(stage_);
    mv_->onFinished = [this] { run(finish()); };
}

void Control::Init_Proc() {
    if (mv_->Ready()) mode_.set(State::Calc);
}

void Control::Calc_Proc() {
    const float fps = 1 / std::max(engine::frameTime().unscaledDelta, 0.001f);
    score_.add(fps);
    view_->SetDisp(fps);
    view_->SetGaugeTime(mv_->DemoTime());
}

Routine Control::finish() {
    mode_.set(State::None);
    stage_->setActive(false);  // it is covered, and would only keep a slow device busy
    const auto level = score_.level();
    Context::SetGraphicsQuality(level);
    Static::GraphicSettingResult.set(int(Context::GraphicsQuality()));
    Static::Benchmark.set(true);

    static constexpr const char* names[] = {"setting_quality_low", "setting_quality_mid", "setting_quality_high"};
    co_await reads(GetText("benchmark_end_msg", GetText(names[int(level)])));
    change("Title", Attribute::NoReturnFade());
}

}  // namespace Ashgrove::Scenes::Benchmark
