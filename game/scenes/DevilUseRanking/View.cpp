/*
 * Builds one item per devil that was used and lets its bar grow. View takes the first entry's rate
 * as the measure for all bars, and each ItemView scales its own against it. Long presses pass from
 * the icon through the item to the view's action.
 */
#include "game/scenes/DevilUseRanking/View.h"

#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Scenes::DevilUseRanking {

void ItemView::Setup(int rank, float gaugeCriteria, const Http::Quest::SCUseDevil& useDevil) {
    node().setName("rank_" + std::to_string(rank));
    const auto icon = Game::Devil::IconSView::Create(useDevil.dvl, trsDevil);
    icon->levelOff();
    icon->onLongPress = [this](const Game::DevilRef& devil) { onLongPressDevil(devil); };
    txtRank->setText(GetText("special_dungeon_use_ranking_rank", rank));
    imgGauge->setColor(rank == 1 ? clr1st : rank == 2 ? clr2st : rank == 3 ? clr3st : clrOther);
    anim->trigger("entry");

    const bool grows = gaugeCriteria > 0 && useDevil.rate > 0;
    imgGauge->node().setActive(grows);
    // Without a rate or a measure there is no bar, and the figure isn't written either.
    if (!grows) return;
    const float fullHeight = imgGauge->node().rect()->size().y;
    // With a measure of 0.4, a rate of 0.2 gets half the height. The figure is rounded to one
    // decimal: 0.1234 gives 123, then 12.3.
    run(grow(fullHeight * std::min(useDevil.rate / gaugeCriteria, 1.0f), std::nearbyint(useDevil.rate * 1000) / 10));
}

Routine ItemView::grow(float sizeYMax, float percent) {
    engine::RectTransform& gauge = *imgGauge->node().rect();
    // Each frame covers 30% of what is left: towards 100 the heights are 0, 30, 51. The loop stops
    // less than half a unit short, and the exact height is set after it.
    for (float height = 0; sizeYMax - height >= 0.5f; height = std::lerp(height, sizeYMax, 0.3f)) {
        gauge.setSize({gauge.size().x, height});
        co_await engine::nextFrame;
    }
    gauge.setSize({gauge.size().x, sizeYMax});
    txtUseRate->setText(GetText("game_percent", percent));
}

void View::SetupList(const Http::Array<Http::Quest::SCUseDevil>& useDevils) {
    const float gaugeCriteria = !useDevils.empty() && useDevils[0] ? useDevils[0]->rate : 0;
    for (size_t i = 0; i < useDevils.size(); ++i) {
        // A skipped entry still uses up its rank, as that comes from the index.
        if (!useDevils[i] || !useDevils[i]->dvl) continue;
        const auto item = ZORNFW::uGUI::Manager::Create<ItemView>("Prefabs/DevilUseRanking/devil_use_ranking_item",
                                                                  {.root = trsContent});
        item->Setup(int(i) + 1, gaugeCriteria, *useDevils[i]);
        item->onLongPressDevil = [this](const Game::DevilRef& devil) { onLongPressDevil(devil); };
    }
    goEmpty->setActive(trsContent->childCount() == 0);
    anim->trigger("entry");
}

}  // namespace Ashgrove::Scenes::DevilUseRanking
