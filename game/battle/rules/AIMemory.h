#pragma once

#include <algorithm>
#include <array>

// What a unit remembers of the actions that a computer player has chosen for it.
namespace Ashgrove::Scenes::Battle::Devil {

// How often the same choice came in a row, so that no skill is used for ever.
class AutoInfo {
public:
    void AddUsedSkillId(int id) {
        if (id != id_) *this = {};
        id_ = id;
        ++count_;
    }
    void AddUsedAttack() {
        if (!isAttack_) *this = {};
        isAttack_ = true;
        ++count_;
    }
    bool IsAISkillAvailable(int id, int maxRepeats) const { return id != id_ || count_ < maxRepeats; }
    void Refresh() { *this = {}; }

private:
    int id_ = 0;  // 0 for an attack
    int count_ = 0;
    bool isAttack_ = false;
};

// The last actions, for priorities that hold once in a number of them.
class LogInfo {
public:
    static constexpr size_t MaxNum = 10;

    void DoAttack() { add(Attack); }
    void DoSkill(int id) { add(id); }
    void DoPass() { add(Pass); }
    // Whether it is among the newest num - 1.
    bool IsLimitAttack(int num) const { return has(Attack, num); }
    bool IsLimitSkill(int id, int num) const { return has(id, num); }
    void ClearWithLimit() { actions_ = {}; }

private:
    enum { Attack = -1, Pass = -2 };  // beside the ids of skills

    void add(int action) {
        std::copy_backward(actions_.begin(), actions_.end() - 1, actions_.end());
        actions_.front() = action;
    }
    bool has(int action, int num) const {
        const auto last = actions_.begin() + std::clamp<int>(num - 1, 0, MaxNum);
        return std::find(actions_.begin(), last, action) != last;
    }

    std::array<int, MaxNum> actions_{};  // the newest first
};

}  // namespace Ashgrove::Scenes::Battle::Devil
