#pragma once

#include <string_view>

namespace Ashgrove::Scenes::Battle {

// Hears how the computer player rates its commands. Only a developer's client has one.
class PointLog {
public:
    static inline thread_local PointLog* installed = nullptr;
    virtual ~PointLog() = default;

    virtual void Create(int wave, int turn, std::string_view devilName) = 0;
    virtual void New(std::string_view command) = 0;
    // One that follows is a child of the last that doesn't.
    virtual void AddAction(std::string_view skillName, bool follows) = 0;
    virtual void AddTarget(std::string_view name) = 0;
    virtual void AddPoint(int condition, int refValue, int point) = 0;
    virtual void SetOtherInfo(std::string_view note) = 0;
    virtual void Write() = 0;
};

}  // namespace Ashgrove::Scenes::Battle
