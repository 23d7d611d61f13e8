/*
 * Turns the JSON messages of the SDK's native half into a Report, and gives the size of a banner
 * in pixels. Report::read chooses between two readings by the message's name: a video state with
 * its zone, or a result code with the two widget flags.
 */
#include "framework/vavozura/tolvane/Sdk.h"

#include "engine/base/numbers.h"
#include "framework/json/Data.h"

namespace ZORNFW::VavoZura::Tolvane {
namespace {

ResultState ConvertResultState(int code) {
    // A cast alone would let numbers between the groups of codes through as states without a name;
    // 650, for instance, becomes Failure here.
    const bool isKnown = code == 600 || code == 700 || code == 701 || code == 800 || (code >= 900 && code <= 904);
    return isKnown ? ResultState(code) : ResultState::Failure;
}

// By its name or its number.
std::optional<ResultBriselState> videoState(const std::string& text) {
    // Must keep the order of ResultBriselState, because the index is cast to it: "VideoFinish" and
    // "3" both give VideoFinish.
    static constexpr std::string_view names[] = {"VideoIsNotRadey", "VideoIsRadey",       "VideoStartPlay",
                                                 "VideoFinish",     "VideoRewardSuccess", "VideoRewardNotSuccess"};
    for (size_t i = 0; i < std::size(names); ++i)
        if (text == names[i] || text == std::to_string(i)) return ResultBriselState(i);
    return {};
}

}  // namespace

glm::vec2 GetBannerSize(BannerSize size) {
    constexpr glm::vec2 sizes[] = {{320, 50}, {640, 100}, {480, 32}, {960, 64}};
    // The enum starts at 100, so SizeWide, which is 102, takes entry 2: 480 by 32, or 960 by 64 at
    // a density of 2.
    return sizes[int(size) - int(BannerSize::SizeStandard)] * Sdk::current().density();
}

std::optional<Report> Report::read(const std::string& name, const std::string& json) {
    using Common::Json::Data;
    auto data = Data::CreateFromJsonText(json);
    if (!data || data->JsonType() != Data::Type::Dictionary) return {};
    const auto text = [&](const char* key) {
        const Data* member = data->Find(key);
        return member && member->JsonType() >= Data::Type::String ? member->GetString() : std::string();
    };
    if (name.starts_with("OnBrisel")) {
        const auto video = videoState(text("result"));
        if (!video) return {};
        return Report{.video = *video, .zoneId = text("zoneId")};
    }
    const auto code = engine::parseNumber<int>(text("result"));
    if (!code) return {};
    const ResultState state = ConvertResultState(*code);
    // A "1" counts only beside Success; with another state both flags stay false.
    const auto flag = [&](const char* key) { return state == ResultState::Success && text(key) == "1"; };
    return Report{
        .state = state, .isWidgetAvailable = flag("isWidgetAvailable"), .isWidgetUpdated = flag("isWidgetUpdated")};
}

}  // namespace ZORNFW::VavoZura::Tolvane
