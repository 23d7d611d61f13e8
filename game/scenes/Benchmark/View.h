#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/View.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Ashgrove::Scenes::Benchmark {

// Looks as busy as the device is.
class View : public Utility::MVC::View {
public:
    static engine::Ref<View> Create();

    void SetDisp(float framesPerSecond);
    void SetGaugeTime(float progress);  // from 0 to 1

protected:
    void started() override;
    void update() override;

private:
    void addLine();

    engine::Ref<engine::Text> txt, dummyText;
    engine::Ref<engine::Image> gauge;
    std::vector<engine::Ref<engine::Image>> dummyGauges;
    int dummyTextLines = 68;
    float returnTime = 0.5f;  // seconds between two lines, at most
    FIELDS(txt, dummyText, gauge, dummyGauges, dummyTextLines, returnTime)

    std::vector<float> dummyGaugeValues_;        // how fast each moves
    std::vector<std::string> dummyTextStrings_;  // the newest last
    double nextReturnTime_ = 0;
};

}  // namespace Ashgrove::Scenes::Benchmark
