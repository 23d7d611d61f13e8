#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/devil/skills.h"

// A devil's numbers. Each widget goes into another template as it is. Without a devil they are blank.
namespace Ashgrove::Game::Devil {

// "+12" beside a value; hidden for 0.
void showBonus(engine::Text& text, int bonus);

// Strength, magic, vitality, agility and luck as gauges: 270 by 140.
class StatusView : public engine::Component {
public:
    void Setup(const DevilRef& devil);
    void Refresh(const DevilRef& devil);  // without the entry
    void Restart() { anim->trigger("entry"); }

private:
    struct Status {
        Ref<engine::Image> gauge, gaugeEx;  // the second begins where the first is full
        Ref<engine::Text> value;
        FIELDS(gauge, gaugeEx, value)
    };
    std::array<Status, 5> status;
    Ref<engine::Animator> anim;
    FIELDS(status, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

// How it takes each of the seven attributes; what a passive skill has changed is red. 560 by 72.
class ResistView : public engine::Component {
public:
    // See knownAttributes.
    void Setup(const DevilRef& devil, int analyzeAttr = 0);
    // Another player's in a duel: only what was analysed, and for the attributes of fakeAlz without its skills.
    void SetupFake(const SCDevil& devil, int analyzeAttr, int fakeAlz);
    void Refresh(const Http::Devil::SCBD& kind);
    void Restart() { anim->trigger("entry"); }

private:
    void show(const Resistances& resistances, const Resistances& own, int known);

    std::array<Ref<engine::Text>, 7> txtResist;
    std::array<Ref<engine::Image>, 7> imgResist;
    std::array<Ref<engine::RawImage>, 7> rimgAttribute;
    Ref<engine::Animator> anim;
    engine::Color sklColor{1, 0, 0, 1}, weakGlow, strongGlow;
    FIELDS(txtResist, imgResist, rimgAttribute, anim, sklColor, weakGlow, strongGlow)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

// Physical and magical attack and defence: 270 by 140.
class PowerView : public engine::Component {
public:
    void Setup(const DevilRef& devil, bool isBonus);

protected:
    void enabled() override { anim->trigger("entry"); }

private:
    std::array<Ref<engine::Text>, 4> txtValue, txtBonus;
    Ref<engine::Animator> anim;
    FIELDS(txtValue, txtBonus, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Game::Devil
