#pragma once

#include <array>
#include <deque>

#include "game/battle/rules/forward.h"
#include "game/common/words.h"

namespace Ashgrove::Scenes::Battle {

class View;

// What the developer's panel posts in a battle. It ends the battle and its units itself; no part of the battle listens,
// nor reads the panel's settings.
struct EventAddRateLog {
    std::string log;
    bool isEnd = false;  // the last line of an action
};
struct EventDeath {
    bool isPlayer = false;
    const ModelDevil* target = nullptr;
};
struct EventNearDeath {
    bool isPlayer = false;
};
struct EventPress {
    bool isUp = false, isDown = false;
    int set = 0;
};
struct EventSkip {};

namespace Config {

// Where the rules would tell the steps of their sums.
inline void EventTriggerRateLog(std::string_view, bool) {}

// The last ten actions' lines, the newest first.
struct RateLog {
    void add(const EventAddRateLog& event);
    std::deque<std::string> pages;
    std::string filling;
};

struct DevilInfo {
    bool IsForceDrain = false, IsForceRepel = false, IsForceVoid = false, IsForceMiss = false;
    int ForceSkillInput = 0, ForceSkillDrop = 0;  // typed, and chosen from its own
    int ForceSkillId() const;                     // the first of them that is an active skill, or 0
};

struct Settings {
    bool IsForce = false;
    std::array<bool, 16> statuses{};  // by their number
    bool ForceCounter = false, ForceRandomMax = false, IsCondSkillConf = false, IsForceFocusSash = false;
    float CounterPower = 1, CorrectPower = 1, Speed = 1;
    bool ForceAssist = false, IgnoreAssist = false, EnemyDamageZero = false, PlayerDamageZero = false,
         ForceSupport = false;
    std::map<std::pair<bool, int64_t>, DevilInfo> devils;  // by side and uniq
};

// The developer's window over a running battle: its units, a pause, a free camera, and switches.
class Manager : public engine::Component {
public:
    explicit Manager(std::weak_ptr<GameManager> battle) : battle_(std::move(battle)) {}

    Settings settings;
    RateLog rates;
    void togglePause();
    void showHud(bool isShown);

protected:
    void created() override;
    void destroyed() override;

private:
    void draw();
    void drawUnit(GameManager& battle, const ModelDevil& unit);
    void drawStatuses();
    void drawFlags(GameManager& battle);
    void drawDeaths(GameManager& battle);
    void drawCamera(View& view);
    void drawShots(View& view);

    std::weak_ptr<GameManager> battle_;
    float alpha_ = 0.85f, prevTimeScale_ = 0;
    bool isScrollLocked_ = false, isDragging_ = false, isHudShown_ = true;
    float acceleration_ = 1;
    int shot_ = 0, moment_ = 0;  // a CameraType, and milliseconds
    std::optional<glm::vec2> finger_;
};

}  // namespace Config
}  // namespace Ashgrove::Scenes::Battle
