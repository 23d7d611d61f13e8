/*
 * Shows what one more star brings: first as a preview of the level limits, then as a result whose
 * stars light up in turn. Setup() must come before lightStars(), since it switches the needed
 * stars on.
 */
#include "game/scenes/Evolve/views.h"

#include "engine/animation/waits.h"
#include "game/http/master/growth.h"

namespace Ashgrove::Scenes::Evolve {

using Common::Context::GetDevilMaxLevel;

void View::ShowPreview(const Game::DevilRef& base) {
    goPreview->setActive(bool(base));
    if (!base) return;
    TxtBaseDevilLv->setText(GetText("game_num_slash_max", base->lv, GetDevilMaxLevel(base->rarity)));
    // The preview puts the evolved devil at level 1, under the limit of the next rarity.
    TxtEvolutionDevilLv->setText(GetText("game_num_slash_max", 1, GetDevilMaxLevel(base->rarity + 1)));
    evoRarity->Setup(base->rarity + 1, base->is_awk);
}

void ResultPanel::Setup(const SCDevil& before, const SCDevil& after) {
    stats->ShowBefore(before, after);
    txtLvUp->setText(GetText("evolve_result_lv_up", GetDevilMaxLevel(after.rarity) - GetDevilMaxLevel(before.rarity)));
    for (int star = 0; star < std::ssize(rarityAnim); ++star)
        rarityAnim[size_t(star)]->node().setActive(star < after.rarity);
}

Routine ResultPanel::lightStars(int rarity) {
    const int count = std::min(rarity, int(rarityAnim.size()));
    // For rarity 4, three stars play entry and the fourth, the new one, slide_entry.
    for (int star = 0; star < count; ++star)
        co_await engine::played(rarityAnim[size_t(star)], star + 1 < count ? "entry" : "slide_entry");
}

}  // namespace Ashgrove::Scenes::Evolve
