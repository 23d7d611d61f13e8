#pragma once

#include "game/battle/rules/forward.h"
#include "game/common/ways/Destination.h"
#include "game/common/words.h"

namespace Ashgrove::Sound {
enum class SE_SYS_CMN;
}
namespace Ashgrove::Common::Context {
struct RepeatAutoSkill;
}
namespace Ashgrove::Common::UI::Dialog {
struct Content;
}

namespace Ashgrove::Scenes::Battle {

enum class GameSpeed;

// The game around a battle, as far as the player reaches it from there: sounds, what opens over the battle, and the
// choices that hold for later ones. Here there is none of it.
class Surroundings {
public:
    virtual ~Surroundings() = default;

    virtual void play(Sound::SE_SYS_CMN) {}
    // Lays a scene over the battle.
    virtual void open(const Sys::Scene::Destination&) {}

    // The answer is the number of the button, from the left, or -1.
    virtual Task<int> ask(Common::UI::Dialog::Content question) = 0;
    // The player can't use this yet.
    virtual void refuse() {}

    virtual void keepAuto(bool /*isAuto*/) {}
    virtual void keepTalkAuto(bool /*isOn*/) {}
    virtual void keepSpeed(GameSpeed) {}
    virtual void keepCommand(const Common::Context::RepeatAutoSkill&) {}
};

}  // namespace Ashgrove::Scenes::Battle
