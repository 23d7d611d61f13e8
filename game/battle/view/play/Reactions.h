#pragma once

#include <functional>
#include <memory>

#include "game/battle/rules/Action.h"
#include "game/battle/view/Overlay.h"
#include "game/battle/view/View.h"

namespace Ashgrove::Scenes::Battle {

// How a devil takes a blow: the number over its head, and whether it staggers, steps aside, crumbles or rises again.
// Each goes on by itself once it has begun.
class Reactions {
public:
    explicit Reactions(View& view) : view_(view) {}
    Overlay* overlay = nullptr;

    struct Landing {
        EffectSet effect;  // says when
        bool isPhysical = false;
        std::string_view sound;
        // As soon as it is seen, with the hit if that is one that changes the press turns.
        std::function<void(const Overlay::Hit*)> onSeen;
    };
    // Gives the seconds for which it should be watched.
    float playReaction(const UnitGeometry& unit, Action::Effect& effect, Landing landing);
    // Poison and the like: it stiffens and trembles. Another ailment bites as soon as it has, without the time after
    // it.
    static constexpr float ActionConditionEndWait = 0.8f;
    float playConditionEffect(const UnitGeometry& unit, Action::Effect& effect);
    engine::Routine playResurrect(UnitGeometry unit);
    // From whole to nothing in so many seconds, or the other way, in the light of this effect.
    engine::Routine dissolve(UnitGeometry unit, std::string_view effect, float seconds, bool returns = false);

    Overlay::Hit setDamagePopup(const UnitGeometry& unit, Overlay::Hit::Type type, int64_t value, bool isPhysical);
    // A number is still to come, or somebody is still dying.
    bool isBusy() const { return busy_.use_count() > 1; }

private:
    // Held by whatever isBusy waits for, however that ends.
    using Busy = std::shared_ptr<const bool>;

    engine::Routine procDamagePopup(UnitGeometry unit, Action::Effect effect, Landing landing, Busy busy);
    engine::Routine playDie(UnitGeometry unit, float staggers, float crumbles, bool playAnim, Busy busy);
    static engine::Routine procPlayDamage(UnitGeometry unit, float delay, float pause, float resume);
    static engine::Routine stiffen(UnitGeometry unit);
    static engine::Routine playDuck(UnitGeometry unit);
    static bool falls(const UnitGeometry& unit);

    View& view_;
    const Busy busy_ = std::make_shared<bool>();
};

}  // namespace Ashgrove::Scenes::Battle
