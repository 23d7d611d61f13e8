/*
 * Fills the pages of a devil's details from its record and its kind. Each Setup can be called
 * again for another devil: texts are overwritten, and children made for the previous one are
 * destroyed before new ones are created. The skill page passes taps on through onSkill and onItem,
 * which its owner sets. Apart from the resistances, which can do without a devil, the pages that
 * read the record need one.
 */
#include "game/features/devil/tabs.h"

#include "game/common/labels/icons.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/prize/View.h"
#include "game/http/define/Game.h"
#include "game/http/master/growth.h"

namespace Ashgrove::Game::Devil {
namespace {

template <class Effects>
void listEffects(const Effects& effects, const Ref<Node>& root, Node& none) {
    Utility::ObjectUtil::destroyChildrenNow(*root);
    for (const auto& effect : effects) Magatama::EffectItemView::Create(root)->Setup(effect);
    none.setActive(effects.empty());
}

}  // namespace

void TabStatusView::Setup(const DevilRef& devil, const Http::Devil::SCBD& kind) {
    showLevel(*txtLv, *txtLvLabel, devil->lv, devil->rarity);
    txtLvMax->setText("/" + std::to_string(Common::Context::GetDevilMaxLevel(devil->rarity)));
    txtHp->setText(std::to_string(devil->hp));
    showBonus(*txtHpBonus, devil->hp_bns);
    expView->Setup(*devil);
    aiTypeView->Setup(kind.ai_type);
    statusView->Setup(devil);
    powerView->Setup(devil, true);
    // Leaves analyzeAttr at 0, so all resistances are shown as known.
    resistView->Setup(devil);
}

void TabSkillView::Setup(const DevilRef& devil, const Http::Devil::SCBD& kind) {
    txtSkillPoint->setText(std::to_string(devil->spt));
    std::vector<SkillSlot> slots = slotsOf(*devil);
    // Pads with empty slots, or cuts off surplus ones, so that each view below has a slot to read.
    slots.resize(skills.size());
    for (size_t i = 0; i < skills.size(); ++i) {
        skills[i]->Setup(slots[i]);
        skills[i]->SetEntry();
        // Assigned and not added, so another Setup leaves one handler per view. It looks up
        // onSkill when the tap comes, so the owner may set that later.
        skills[i]->onClick = skills[i]->onLongPress = [this](const SkillRef& skill) {
            if (skill) onSkill(skill);
        };
    }

    for (const auto& root : trsItemArray) Utility::ObjectUtil::destroyChildrenNow(*root);
    size_t shown = 0;
    for (const auto& item : kind.awake_items) {
        // Items beyond the places in the template are left out: with three places, a fourth item
        // isn't shown.
        if (shown == trsItemArray.size()) break;
        const Http::Prize::SCPrize prize{.type = Server::Define::Game::PRIZE_TYPE_ITEM, .id = item.id, .num = item.num};
        const auto icon = Prize::View::Create(prize, trsItemArray[shown++], {.isAnim = true});
        // The prize is captured by value because the local one is gone when the tap comes.
        icon->onClick = icon->onLongPress = [this, prize](const auto&) { onItem(prize); };
    }
    goNoItems->setActive(shown == 0);
}

void TabMagatamaView::Setup(const DevilRef& devil, const Http::Devil::SCBD&) {
    magatamaView->Setup(devil);
    std::vector<Http::Magatama::SCMagatamaEffect> totals;
    // Each call adds one stone's effects to the same totals, so the list below shows sums over all
    // stones.
    for (const auto& stone : devil->mgtms) Common::Context::CalcMagatamaEffectValue(totals, stone.effs);
    listEffects(totals, trsEffects, *goNoEffect);
    listEffects(devil->getMgtmSetEffects(), trsSetEffects, *goNoSeries);
}

void TabDescView::Setup(const DevilRef&, const Http::Devil::SCBD& kind) {
    Common::UI::showPicture(rimgDevil, GetImageFilePath(Common::Static::Icon::DevilLarge, kind.img));
    // Removes the previous devil's story until the owner supplies the new one through SetDesc.
    SetDesc("");
}

}  // namespace Ashgrove::Game::Devil
