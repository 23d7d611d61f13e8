#pragma once

#include <glm/vec2.hpp>
#include <optional>

#include "framework/vavozura/Bridge.h"

// What the offer SDK's native half says and understands. The values are its codes.
namespace ZORNFW::VavoZura::Tolvane {

using Sdk = Bridge<class Manager>;

enum class ResultState {
    CommitOver = 600,
    LackOfPoint = 700,
    Mismatching,
    Unconnected = 800,
    Success = 900,
    Failure,
    Ok,
    Close,
    Change
};
enum class ResultBriselState {
    VideoIsNotRadey,
    VideoIsRadey,
    VideoStartPlay,
    VideoFinish,
    VideoRewardSuccess,
    VideoRewardNotSuccess
};
enum class Orientation {
    Portrait,
    Landscape,
    ReversePortrait,
    ReverseLandscape,
    SensorPortrait,
    SensorLandscape,
    Sensor
};
enum class Effect { EffectDown = 400, EffectUp };  // from which side a banner or a reward slides in
enum class BannerSize { SizeStandard = 100, SizeStandard2x, SizeWide, SizeWide2x };

glm::vec2 GetBannerSize(BannerSize size);  // in pixels

// One of its messages, which carries a JSON object.
struct Report {
    ResultState state = ResultState::Failure;
    ResultBriselState video = ResultBriselState::VideoIsNotRadey;  // of the messages about videos
    std::string zoneId;
    bool isWidgetAvailable = false, isWidgetUpdated = false;

    // None when it has no result that can be read.
    static std::optional<Report> read(const std::string& name, const std::string& json);
};

}  // namespace ZORNFW::VavoZura::Tolvane
