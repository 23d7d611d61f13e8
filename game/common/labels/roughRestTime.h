#pragma once

#include "game/common/labels/texts.h"
#include "game/common/words.h"

namespace Ashgrove::Common::Static {

// Milliseconds as days, as hours and minutes, or in the last minute as seconds.
inline std::string RoughRestTime(int64_t rest) {
    if (IsRestTimeOneMin(rest))
        return RestTimeToString(rest, IsRestTimeOneDay(rest) ? TimeFormat::D : TimeFormat::HHMM);
    return GetText("home_notification_sec", RestTimeToString(std::max<int64_t>(rest, 0), TimeFormat::SS));
}

}  // namespace Ashgrove::Common::Static
