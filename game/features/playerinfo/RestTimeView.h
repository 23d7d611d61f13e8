#pragma once

#include <vector>

#include "engine/base/Action.h"
#include "engine/base/fields.h"
#include "engine/canvas/Text.h"
#include "game/common/labels/texts.h"
#include "game/common/words.h"

namespace Ashgrove::Game {

// Counts down to the end of something that is there for a while only. Times are in milliseconds.
//
//     <group view="Ashgrove.Game.RestTimeView" name="restTime" without="txtDay"><text name="txtTime"/></group>
class RestTimeView : public engine::Component {
public:
    using TimeFormat = Common::Static::TimeFormat;

    engine::Action<> onTimeout;
    engine::Action<int64_t> onLimitTime;

    // An end that has passed leaves it idle and empty. With largeFlag it pulses as the time left falls below one of the
    // limits.
    void Setup(int64_t time, std::vector<int64_t> restTimeLimitTbl = {}, bool largeFlag = false, int64_t maxClamp = -1,
               TimeFormat timeFormat = TimeFormat::HHMMSS);
    // Whether a day or more is told in days.
    void EnableDay(bool isDay) { isDay_ = isDay; }
    void MakeLarge();
    bool isCounting() const { return time_ != 0; }

protected:
    void update() override;
    void enabled() override { settle(); }

private:
    void show(int64_t rest);
    Routine pulse();
    void settle();

    Ref<engine::Text> txtTime, txtDay;
    FIELDS(txtTime, txtDay)

    int64_t time_ = 0, maxClamp_ = -1, restTimeLast_ = 0;
    std::vector<int64_t> limits_;
    TimeFormat timeFormat_ = TimeFormat::HHMMSS;
    bool isDay_ = true;
    std::optional<glm::vec3> home_;  // where it stood before its first pulse
};

}  // namespace Ashgrove::Game
