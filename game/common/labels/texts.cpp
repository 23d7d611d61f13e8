/*
 * Formats times, looks up names of body parts and converts colors, without keeping any state.
 * Remaining times are cut down to whole seconds, and the format then picks the units to show.
 */
#include "game/common/labels/texts.h"

#include "framework/text/Manager.h"
#include "framework/time/UnixTime.h"

namespace Ashgrove::Common::Static {

using ZORNFW::Text::Manager;

std::string TimeToString(int64_t time, std::string_view format) {
    return ZORNFW::Common::Time::UnixTime::ConvertDateTimeString(time, format);
}

std::string RestTimeToString(int64_t time, TimeFormat format) {
    const auto twoDigits = [](int64_t number) { return (number < 10 ? "0" : "") + std::to_string(number); };
    // A time that has run out counts as 0. Hours are the total, not those of the last day:
    // 90,000,000 ms are "25:00:00" as HHMMSS, while DHHMMSS shows one day and "01:00:00".
    const int64_t seconds = std::max<int64_t>(time, 0) / 1000, minutes = seconds / 60, hours = minutes / 60,
                  days = hours / 24;
    const std::string mm = twoDigits(minutes % 60), ss = twoDigits(seconds % 60);
    const auto dayText = [&] { return Manager::GetText("game_num_day", days); };
    switch (format) {
        case TimeFormat::DHHMMSS:
            return dayText() + ' ' + twoDigits(hours % 24) + ':' + mm + ':' + ss;
        case TimeFormat::HHMMSS:
            return twoDigits(hours) + ':' + mm + ':' + ss;
        case TimeFormat::MMSS:
            // Drops full hours, so 3,661 seconds show as "01:01".
            return mm + ':' + ss;
        case TimeFormat::HHMM:
            return twoDigits(hours) + ':' + mm;
        case TimeFormat::D:
            return dayText();
        case TimeFormat::SS:
            // Has no leading zero, unlike the other formats.
            return std::to_string(seconds % 60);
    }
    return {};
}

std::string GetMagatamaPartName(int part) {
    static constexpr const char* keys[] = {"magatama_part_head", "magatama_part_right_arm", "magatama_part_left_arm",
                                           "magatama_part_body", "magatama_part_leg"};
    return part >= 1 && part <= 5 ? Manager::GetText(keys[part - 1]) : std::string();
}

std::string GetDevilModelPath(std::string_view name) { return "dvl_mdl_" + std::string(name) + ".prefab"; }

// Reverses the bytes, which puts red into the lowest: 0x11223344 becomes 0x44332211.
engine::Color IntToColor(uint32_t value) { return engine::Color::fromBytes(__builtin_bswap32(value)); }

}  // namespace Ashgrove::Common::Static
