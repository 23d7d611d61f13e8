/*
 * Shows the measured speed and progress amid made-up gauges and scrolling text. SetDisp() and
 * SetGaugeTime() take real values from the caller, while update() feeds the rest with random ones.
 * started() must run first, as it sizes the lists that update() and addLine() index and shift.
 */
#include "game/scenes/Benchmark/View.h"

#include "engine/base/Random.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/world/World.h"
#include "framework/text/Manager.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Scenes::Benchmark {
namespace {

constexpr const char* dummyWords[] = {"in  ",
                                      "the  ",
                                      "simple  ",
                                      "slightly  ",
                                      "conformance  HMSO  teaching  ",
                                      "property  ",
                                      "implementation  connect  ",
                                      "premairleague  "};

float random(float low, float high) { return engine::random().range(low, high); }

}  // namespace

engine::Ref<View> View::Create() {
    return ZORNFW::uGUI::Manager::Create<View>("Prefabs/Benchmark/benchmark_ui", {.group = "benchmark"});
}

void View::SetDisp(float framesPerSecond) {
    // A speed of 30 frames per second is shown as 300000 points.
    txt->setText(ZORNFW::Text::Manager::GetText("benchmark_pt", framesPerSecond * 10000));
}

void View::SetGaugeTime(float progress) { gauge->setFillAmount(progress); }

void View::started() {
    for (size_t i = 0; i < dummyGauges.size(); ++i) dummyGaugeValues_.push_back(random(0.5f, 2));
    dummyTextStrings_.resize(size_t(dummyTextLines));
}

void View::update() {
    const double time = engine::frameTime().time;
    for (size_t i = 0; i < dummyGauges.size(); ++i) {
        // The random phase is drawn anew in each frame, so a gauge trembles around its wave
        // instead of gliding along it.
        const double wave = std::sin(random(-1, 1) + time * dummyGaugeValues_[i] * 10);
        dummyGauges[i]->setFillAmount(random(0, 0.5f) + float(wave) * 0.5f + 0.5f);
    }
    if (time < nextReturnTime_) return;
    nextReturnTime_ = time + random(0, returnTime);
    addLine();
}

void View::addLine() {
    std::string line;
    for (int words = engine::random().range(0, 5); words > 0; --words)
        line += dummyWords[engine::random().range(0, int(std::size(dummyWords)))];
    // One line leaves for each that comes, so the text keeps its height. The list must not be
    // empty here, which started() ensures with its blank lines.
    dummyTextStrings_.erase(dummyTextStrings_.begin());
    dummyTextStrings_.push_back(line);
    std::string all;
    for (const std::string& one : dummyTextStrings_) (all += one) += '\n';
    dummyText->setText(all);
}

}  // namespace Ashgrove::Scenes::Benchmark
