#pragma once

namespace Ashgrove::Scenes::Battle {

// Whether the computer plays for the player. The device remembers it, and leaves its screen on meanwhile.
class AutoMode {
public:
    // Only remembered and shown: the computer plays the same in all of them.
    enum AutoType { Normal, Repeat, AI, Max, Invalid = 99 };

    // As the player left it.
    AutoMode();
    ~AutoMode();
    AutoMode(const AutoMode&) = delete;

    bool Enable() const { return enable_; }
    AutoType Type() const { return type_; }
    void setEnable(bool enable) { set(enable, type_); }
    void setType(AutoType type) { set(enable_, type); }

    // Whether it also begins negotiations. Forgotten with the battle.
    bool TalkEnable() const { return talkEnable_ && enable_; }
    void setTalkEnable(bool enable) { talkEnable_ = enable; }

private:
    void set(bool enable, AutoType type);

    bool enable_, talkEnable_ = false;
    AutoType type_;
};

}  // namespace Ashgrove::Scenes::Battle
