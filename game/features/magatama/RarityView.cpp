/*
 * Makes a stone's row of stars and switches on as many as its rarity.
 */
#include "game/features/magatama/RarityView.h"

#include "framework/ugui/Manager.h"

namespace Ashgrove::Game::Magatama {

Ref<RarityView> RarityView::Create(int rarity, const Ref<Node>& root) {
    const auto view = ZORNFW::uGUI::Manager::Create<RarityView>("Prefabs/Magatama/magatama_rarity", {.root = root});
    view->Setup(rarity);
    return view;
}

void RarityView::Setup(int rarity) {
    rarity_ = rarity;
    // Rarity 3 shows the first three and hides the rest; 0 hides them all.
    for (int i = 0; const auto& star : imgs) star->setActive(i++ < rarity);
}

}  // namespace Ashgrove::Game::Magatama
