/*
 * Shows one hit as a number or word that FieldView places and reuses. create picks the prefab by
 * look, start fills and activates it, and the end of its animation makes it idle again.
 */
#include "game/battle/hud/field/HitPopup.h"

#include "game/battle/Const.h"
#include "game/battle/hud/parts/Panel.h"

namespace Ashgrove::Scenes::Battle::UI {

static std::string_view lookOf(HitPopup::Type type) {
    constexpr std::string_view looks[] = {"normal",    "critical", "gkme",     "miss",     "normal",
                                          "weakpoint", "negative", "negative", "negative", "healing"};
    return looks[type];
}

Ref<HitPopup> HitPopup::create(Type type, const Ref<Node>& root) {
    const auto popUp = createPart<HitPopup>("battle_damage_" + std::string(lookOf(type)), root);
    popUp->type_ = type;
    return popUp;
}

// Looks are compared, not types, so one "negative" pop-up serves all three types that share it.
bool HitPopup::isFor(Type type) const { return isIdle() && lookOf(type_) == lookOf(type); }

void HitPopup::start(const Overlay::Hit& hit, glm::vec2 shift) {
    type_ = hit.type;
    // Types before Invalid give a negative difference and light no face.
    for (size_t i = 0; i < faces.size(); ++i) faces[i]->setActive(int(i) == type_ - Type::Invalid);
    unit_ = &hit.unit;
    point_ = hit.point;
    shift_ = shift;
    // Widened before abs, since the lowest int has no positive counterpart.
    if (txtNumber) txtNumber->setText(std::to_string(std::min<int64_t>(std::abs(int64_t(hit.value)), Const::HPMax)));
    // As the last sibling it is drawn over the older pop-ups.
    node().setSiblingIndex(node().parent()->childCount());
    node().setActive(true);
}

}  // namespace Ashgrove::Scenes::Battle::UI
