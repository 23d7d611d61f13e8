/*
 * Fills the panel for one unit in a single pass, and leaves the skill buttons to
 * SkillItemView::Setup(), which also copes with slots the unit has no skill for.
 */
#include "game/battle/hud/party/CommandView.h"

#include "game/battle/rules/ModelDevil.h"
#include "game/common/labels/prizes.h"
#include "game/common/ui/ImageLoader.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Battle::UI {

void CommandView::Initialize(const ModelDevil& unit) {
    txtName->setText(std::string(unit.Name()));
    txtTribe->setText(Common::Context::FindDevilRaceName(unit.BaseData().race));
    const std::string icon = Common::Context::AttrToIconName(unit.skills().attackAttr);
    // An attribute without an icon name falls back to skl_ic_phy, so a picture is requested either
    // way.
    Common::UI::ImageLoader::Request(rimgAttack, (icon.empty() ? "skl_ic_phy" : icon) + ".png");
    for (size_t slot = 0; slot < skills.size(); ++slot) skills[slot]->Setup(unit, int(slot));
}

}  // namespace Ashgrove::Scenes::Battle::UI
