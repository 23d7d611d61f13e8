#pragma once

#include "game/common/labels/texts.h"
#include "game/common/words.h"

namespace Ashgrove::Common::Static {

// Milliseconds as days, as hours and minutes, or in the last minute as seconds. Each has its unit, since "00:59" could
// be minutes or seconds, too.
inline std::string RoughRestTime(int64_t rest) {
    const int64_t minutes = rest / 60'000;
    if (!IsRestTimeOneMin(rest))
        return GetText("home_notification_sec", RestTimeToString(std::max<int64_t>(rest, 0), TimeFormat::SS));
    if (IsRestTimeOneDay(rest)) return RestTimeToString(rest, TimeFormat::D);
    return minutes < 60 ? GetText("game_num_minute", minutes)
                        : GetText("game_num_hour_minute", minutes / 60, minutes % 60);
}

}  // namespace Ashgrove::Common::Static
