#include "game/battle/hud/field/HitPopup.h"

#include "game/battle/Const.h"
#include "game/battle/hud/parts/Panel.h"

namespace Ashgrove::Scenes::Battle::UI {

Ref<HitPopup> HitPopup::create(Type type, const Ref<Node>& root) {
    constexpr const char* looks[] = {"normal",    "critical", "gkme",  "miss",  "resist",
                                     "weakpoint", "void",     "drain", "repel", "healing"};
    const auto popUp = createPart<HitPopup>(std::string("battle_damage_") + looks[type], root);
    popUp->type_ = type;
    return popUp;
}

void HitPopup::start(const Overlay::Hit& hit, glm::vec2 shift) {
    unit_ = &hit.unit;
    point_ = hit.point;
    shift_ = shift;
    if (txtNumber) txtNumber->setText(std::to_string(std::min<int64_t>(std::abs(int64_t(hit.value)), Const::HPMax)));
    node().setSiblingIndex(node().parent()->childCount());
    node().setActive(true);
}

}  // namespace Ashgrove::Scenes::Battle::UI
