#pragma once

#include "game/features/growth/Screen.h"

namespace Ashgrove::Scenes::Evolve {

using Game::SCDevil;

// Beside the base: its level now, and its level and stars once it has evolved.
class View : public Game::Growth::View {
public:
    void ShowPreview(const Game::DevilRef& base);

    Ref<Game::Devil::RarityView> evoRarity;

private:
    Ref<Node> goPreview;
    Ref<engine::Text> TxtBaseDevilLv, TxtEvolutionDevilLv;
    FIELDS_BEFORE(Game::Growth::View, evoRarity, goPreview, TxtBaseDevilLv, TxtEvolutionDevilLv)
};

// The stars of a devil that has evolved, over its numbers.
class ResultPanel : public engine::Component {
public:
    void Setup(const SCDevil& before, const SCDevil& after);
    // One after the other, and the new one last.
    Routine lightStars(int rarity);

    Ref<Game::Growth::Stats> stats;

private:
    std::array<Ref<engine::Animator>, 6> rarityAnim;
    Ref<engine::Text> txtLvUp;
    FIELDS(stats, rarityAnim, txtLvUp)
};

}  // namespace Ashgrove::Scenes::Evolve
