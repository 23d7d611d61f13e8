/*
 * Writes a devil's values, resistances and powers into widgets, and blanks the texts when there is
 * no devil. StatusView and PowerView walk arrays of member pointers whose order must match that of
 * their widgets. In ResistView the public methods differ in which resistances they pass and how
 * much counts as known, and show draws them all. StatusView::Setup and show end by replaying the
 * entry animation, while PowerView plays it when enabled.
 */
#include "game/features/devil/statViews.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/features/devil/badges.h"

namespace Ashgrove::Game::Devil {

void showBonus(engine::Text& text, int bonus) {
    text.node().setActive(bonus != 0);
    // The plus is added by hand, since to_string gives a sign to negative numbers only.
    text.setText(GetText("game_bonus_value", (bonus > 0 ? "+" : "") + std::to_string(bonus)));
}

void StatusView::Setup(const DevilRef& devil) {
    Refresh(devil);
    Restart();
}

void StatusView::Refresh(const DevilRef& devil) {
    constexpr std::array values{&SCDevil::str, &SCDevil::mag, &SCDevil::vit, &SCDevil::agi, &SCDevil::luk};
    constexpr float full = 256;
    for (size_t i = 0; i < status.size(); ++i) {
        const int value = devil ? *devil.*values[i] : 0;
        status[i].gauge->setFillAmount(float(value) / full);
        // For 320 the two amounts are 1.25 and 0.25, for 128 they are 0.5 and -0.5; nothing here
        // limits them to the range from 0 to 1.
        status[i].gaugeEx->setFillAmount(float(value) / full - 1);
        status[i].value->setText(devil ? std::to_string(value) : "");
    }
}

void ResistView::Setup(const DevilRef& devil, int analyzeAttr) {
    if (devil) return show(ApplySkillResist(*devil), resistancesOf(*devil), knownAttributes(*devil, analyzeAttr));
    show({}, {}, 0);
    // Has to follow show, which has just written the text for an unknown resistance into all of
    // them.
    for (const auto& text : txtResist) text->setText("");
}

void ResistView::SetupFake(const SCDevil& devil, int analyzeAttr, int fakeAlz) {
    const Resistances own = resistancesOf(devil);
    Resistances shown = ApplySkillResist(devil);
    // For the bits in fakeAlz the record's own value takes the place of the one changed by skills.
    // If a skill makes a weak attribute void, it is shown as weak again, and in white, since it
    // then agrees with own.
    for (size_t kind = 0; kind < shown.size(); ++kind) shown[kind] = (shown[kind] & ~fakeAlz) | (own[kind] & fakeAlz);
    show(shown, own, analyzeAttr);
}

void ResistView::Refresh(const Http::Devil::SCBD& kind) {
    const Resistances own = resistancesOf(SCDevil(kind));
    // Passing the same resistances twice means that none is marked as changed by a skill.
    show(own, own, allKnown);
}

void ResistView::show(const Resistances& resistances, const Resistances& own, int known) {
    constexpr std::array keys{"devil_resist_weak",  "devil_resist_strong", "devil_resist_void",
                              "devil_resist_repel", "devil_resist_drain",  "devil_resist_none"};
    constexpr std::array icons{"phy", "fire", "ice", "elec", "force", "light", "dark"};
    for (size_t i = 0; i < txtResist.size(); ++i) {
        Common::UI::showPicture(rimgAttribute[i], GetImageFilePath(Common::Static::Icon::Skill, icons[i]));
        // The search below stops at the first kind that has this bit. If none has it, kind ends at
        // 5, which picks the last key, "devil_resist_none".
        const int attribute = 1 << i;
        size_t kind = 0;
        while (kind < resistances.size() && !(resistances[kind] & attribute)) ++kind;
        const bool isKnown = known & attribute, isSpecial = isKnown && kind < resistances.size();
        txtResist[i]->setText(GetText(isKnown ? keys[kind] : "devil_resist_unknown"));
        // isSpecial must be tested first: with kind at 5, own[kind] would read past the end.
        txtResist[i]->setColor(isSpecial && !(own[kind] & attribute) ? sklColor : engine::white);
        imgResist[i]->setColor(!isSpecial ? engine::clear : kind == 0 ? weakGlow : strongGlow);
    }
    Restart();
}

void PowerView::Setup(const DevilRef& devil, bool isBonus) {
    constexpr std::array values{&SCDevil::patk, &SCDevil::pdef, &SCDevil::matk, &SCDevil::mdef};
    constexpr std::array bonuses{&SCDevil::patk_bns, &SCDevil::pdef_bns, &SCDevil::matk_bns, &SCDevil::mdef_bns};
    for (size_t i = 0; i < values.size(); ++i) {
        txtValue[i]->setText(devil ? std::to_string(*devil.*values[i]) : "");
        // A 0 hides the text, so this also clears a bonus left from the devil shown before.
        showBonus(*txtBonus[i], devil && isBonus ? *devil.*bonuses[i] : 0);
    }
}

}  // namespace Ashgrove::Game::Devil
