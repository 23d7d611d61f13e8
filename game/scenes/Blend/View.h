#pragma once

#include "game/common/ui/ButtonResource.h"
#include "game/features/prize/View.h"
#include "game/http/blend/messages.h"

namespace Ashgrove::Scenes::Blend {

using Http::Blend::SCBlendBase;
using Stock = Http::Blend::BlendResponse;

// How many of an item the player has; 0 of one that isn't listed.
int countOf(const Stock& stock, int itemId);
Http::Prize::SCPrize itemPrize(int id, int num);

// A family of items, from the smallest to the largest.
class ListView : public engine::Component {
public:
    static constexpr size_t item_max_num = 3;
    engine::Action<int> onItem;

    void Setup(const Stock& stock, size_t first, int selected);
    Ref<Node> firstItem() const { return &items[0].icon->node(); }

private:
    struct Item {
        Ref<Node> root, goSelected;
        Ref<Game::Prize::View> icon;
        Ref<engine::Text> txtNum;
        FIELDS(root, goSelected, icon, txtNum)
    };
    Ref<engine::Text> txtTitle;
    std::array<Item, item_max_num> items;
    FIELDS(txtTitle, items)
};

// A recipe, with its price.
class RawView : public engine::Component {
public:
    void Setup(const SCBlendBase& recipe, const Stock& stock, std::function<void()> onBlend);

private:
    Ref<engine::Text> txtTitle;
    Ref<Game::Prize::View> material, product;
    Ref<Common::UI::ButtonResource> btnBlend;
    FIELDS(txtTitle, material, product, btnBlend)
};

// The player's items, and below them the ways to make the chosen one.
class View : public engine::Component {
public:
    engine::Action<int> onItem;
    engine::Action<const SCBlendBase&> onBlend;

    void Show(const Stock& stock, int selected);
    Ref<Node> firstItem() const { return lists.front()->firstItem(); }

    Ref<Node> trsPurse;

private:
    std::vector<Ref<ListView>> lists;
    std::array<Ref<RawView>, 2> rows;
    Ref<Node> goNoRecipe;
    FIELDS(trsPurse, lists, rows, goNoRecipe)
};

}  // namespace Ashgrove::Scenes::Blend
