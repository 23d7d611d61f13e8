/*
 * Shows a rarity as stars: Setup switches them and keeps the number for Rarity, which gives 0
 * before that.
 */
#pragma once

#include "game/common/ui/parts.h"

namespace Ashgrove::Game::Magatama {

// A stone's stars: 96 by 18.
class RarityView : public engine::Component {
public:
    static Ref<RarityView> Create(int rarity, const Ref<Node>& root);
    void Setup(int rarity);
    int Rarity() const { return rarity_; }

private:
    std::vector<Ref<Node>> imgs;
    FIELDS(imgs)

    int rarity_ = 0;
};

}  // namespace Ashgrove::Game::Magatama
