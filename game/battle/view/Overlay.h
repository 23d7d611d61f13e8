#pragma once

#include <glm/vec3.hpp>
#include <string_view>

#include "engine/base/Routine.h"

namespace Ashgrove::Scenes::Battle {

class Action;
class ModelDevil;

// What the stage tells the HUD in the middle of its sequences. This one shows nothing.
//
// Whatever comes before or after a sequence is left to the show that has the HUD, and the lines of the log, the
// summoners' skills and the banner of a repelled hit come as the battle's events.
class Overlay {
public:
    virtual ~Overlay() = default;

    // A number or a word over a unit.
    struct Hit {
        enum Type { Normal, Critical, Gk, Miss, Resist, Weak, Invalid, Absorb, Mirror, Heal };
        const ModelDevil& unit;
        Type type;
        int value;        // the change of its HP, below 0 for damage; of its MP where the HP stay
        glm::vec3 point;  // in the world
        bool isPhysical = false;
    };
    virtual void popsUp(const Hit&) {}
    // What a blow did to a unit has been seen: its gauge, its panel, its buffs and its analysis follow.
    virtual void unitChanged(const ModelDevil&) {}
    virtual void unitRevived(const ModelDevil&) {}

    // Once for each action: its icons are used up. With a hit, which has just popped up, they hear of it from there:
    // for the better after a weak or critical one, for the worse after one that missed or did no harm.
    virtual void pressTurnsChange(const Action&, const Hit* /*from*/) {}
    // The name of a counter, in the action's banner.
    virtual void announces(std::string_view /*name*/) {}
    // An action doesn't end while icons fly or change, an analysis is revealed or a gauge fades.
    virtual bool isBusy() const { return false; }

    // The gate is about to open.
    virtual void gatekeeperComes() {}
    // The hit of this other player comes next, as soon as the routine has ended.
    virtual engine::Routine coopHitComes(int /*index*/) { return {}; }
    // The banners of the end, beside the stage's music, voice and falling boss.
    virtual engine::Routine wins() { return {}; }
    virtual engine::Routine loses() { return {}; }
};

}  // namespace Ashgrove::Scenes::Battle
