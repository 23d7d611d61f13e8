#include "game/scenes/Benchmark/Control.h"

#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "framework/text/Manager.h"
#include "game/common/AbInitLoader.h"
#include "game/common/static/preferences.h"
#include "game/common/sys/sound/bgm/Player.h"
#include "game/common/sys/sound/se/Player.h"
#include "game/common/ui/dialog/Control.h"
#include "game/scenes/Benchmark/Model.h"
#include "game/scenes/Benchmark/ModelView.h"
#include "game/scenes/Benchmark/View.h"

namespace Ashgrove::Scenes::Benchmark {

using Files = ZORNFW::Ab::Manager;
using Sys::Scene::Attribute;
using ZORNFW::Text::Manager;
using Speaker = Sys::Sound::SE::Player;
namespace Context = Common::Context;
namespace Dialog = Common::UI::Dialog;
namespace Static = Common::Static;

namespace {

constexpr int usualRate = 30, fullRate = 60;  // frames a second

}  // namespace

Task<bool> Control::load() {
    const auto names = Model::files();
    files_ = Files::GetData(names);
    Files::Load(files_, {});
    const engine::Signal<bool> loaded;
    Common::AbInitLoader::Setup(loaded, true);
    isLoaded_ = co_await loaded.wait();
    co_return true;
}

void Control::open() {
    if (!isLoaded_ || files_.size() < Model::files().size()) return;
    engine::World::current().framesPerSecond = fullRate;
    Sys::Sound::BGM::Player::Play("bgm_btl_normal", false);
    Speaker::AddCueSheet(Speaker::CUE_SHEET_BATTLE, false);
    stage_ = engine::Template::find(Model::STAGE)->create(&node());
    view_ = own(View::Create());
    mode_.set(State::Init);
}

// A server that doesn't have all the files keeps nobody here. The next start tries again.
Routine Control::begin() {
    if (isLoaded_ && !view_) change("Title", Attribute::NoReturnFade());
    co_return;
}

void Control::hide() {
    engine::World::current().framesPerSecond = usualRate;
    Speaker::RemoveCueSheet(Speaker::CUE_SHEET_BATTLE);
}

void Control::destroyed() { Files::Unload(files_); }

// The measurement

void Control::Init_Init() {
    mv_ = ModelView::Create(stage_);
    mv_->onFinished = [this] { finish(); };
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

void Control::finish() {
    mode_.set(State::None);
    stage_->setActive(false);  // it is covered, and would only keep a slow device busy
    const auto level = score_.level();
    Context::SetGraphicsQuality(level);
    Static::GraphicSettingResult.set(int(Context::GraphicsQuality()));
    Static::Benchmark.set(true);

    static constexpr const char* names[] = {"setting_quality_low", "setting_quality_mid", "setting_quality_high"};
    Dialog::Control::Open(
        {.msg = Manager::GetText("benchmark_end_msg", Manager::GetText(names[int(level)])),
         .buttons = {Dialog::Button::Close()},
         .size = Dialog::Size::S,
         .closed = engine::whileThere(this, [this](int) { change("Title", Attribute::NoReturnFade()); })});
}

}  // namespace Ashgrove::Scenes::Benchmark
