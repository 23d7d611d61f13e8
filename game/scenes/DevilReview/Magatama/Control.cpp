/*
 * Lists the stone series that a kind of devil wears, in the order that UsagePage gives them. Each
 * row shows the share, the name and, where the series has one, the effect of a set with its icon.
 */
#include "game/scenes/DevilReview/Magatama/Control.h"

#include "game/common/labels/prizes.h"
#include "game/http/define/Game.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::DevilReview::Magatama {

ItemView::SpriteType ItemView::spriteOf(int effectType) {
    // In the order of MAGATAMA_EFFECT_..., where each value has one that adds and one that multiplies.
    constexpr SpriteType sprites[] = {Other,  Hp,     Hp,     PhyAtk, PhyAtk, PhyDef, PhyDef, MagAtk,
                                      MagAtk, MagDef, MagDef, Hit,    Eva,    Hit,    Eva,    Speed};
    // Speed stands only at the end, at 15, so a shift in the effect numbers stops the build.
    static_assert(sprites[Server::Define::Game::MAGATAMA_EFFECT_PARTY_SPD_MUL] == Speed);
    // A negative type becomes a huge size_t and gets Other, as 16 and above do. Type 3 gives
    // PhyAtk.
    return size_t(effectType) < std::size(sprites) ? sprites[effectType] : Other;
}

void ItemView::Setup(const Http::Devil::SCMagatamaRank& record) {
    const auto& series = Common::Context::FindMagatamaSeries(record.series_id);
    if (!series) return;
    showShare(record.rank, record.percent);
    txtName->setText(series->name);

    const auto& effect = series->set_eff;
    // Icons are only switched on here, never off, so a row is meant for a single Setup, as list
    // does it.
    icons[effect ? spriteOf(effect->type) : Other]->setActive(true);
    if (!effect) return;
    goSet->setActive(true);
    txtNum->setText(std::to_string(effect->num));
    txtEffect->setText(Common::Context::GetMagatamaEffectName(effect->type));
    txtValue->setText(Common::Context::GetMagatamaEffectValue(*effect));
}

void Control::open() {
    list<ItemView>("devil_review_magatama_ranking_title", "Prefabs/DevilReview/Magatama/magatama_item",
                   argument()->mgtms);
}

}  // namespace Ashgrove::Scenes::DevilReview::Magatama
