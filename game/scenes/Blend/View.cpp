/*
 * Lays out the player's items in lists of three, and below them the recipes that make the chosen
 * item. View::Show() hands each list its stretch of the stock and each row a recipe. Clicks travel
 * back up through onItem and onBlend to whoever owns the View, which must call Show() again to
 * change what is seen.
 */
#include "game/scenes/Blend/View.h"

#include "game/features/payment/Price.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"

namespace Ashgrove::Scenes::Blend {
namespace {

std::string familyName(int firstId) {
    using namespace Server::Define::Item;
    constexpr std::pair<int, const char*> families[] = {{AWAKEN_NEUTRAL_1, "blend_item_neutral"},
                                                        {AWAKEN_LAW_1, "blend_item_law"},
                                                        {AWAKEN_CHAOS_1, "blend_item_chaos"},
                                                        {AWAKEN_LIGHT_1, "blend_item_light"},
                                                        {AWAKEN_DARK_1, "blend_item_dark"}};
    for (const auto& [id, key] : families)
        if (id == firstId) return GetText(key);
    // An id that begins no family gives an empty title.
    return {};
}

}  // namespace

int countOf(const Stock& stock, int itemId) {
    const auto owned = stock.items.find(&Http::Item::SCItem::id, itemId);
    return owned ? owned->num : 0;
}

Http::Prize::SCPrize itemPrize(int id, int num) { return {Server::Define::Game::PRIZE_TYPE_ITEM, id, num, {}}; }

void ListView::Setup(const Stock& stock, size_t first, int selected) {
    const auto at = [&](size_t place) { return place < stock.items.size() ? stock.items[place] : nullptr; };
    // A list that would start past the end of the stock is hidden whole; with 7 items the third
    // list, from 6, shows one and the fourth is hidden.
    node().setActive(first < stock.items.size());
    txtTitle->setText(at(first) ? familyName(at(first)->id) : "");
    for (size_t place = first; const Item& item : items) {
        const auto held = at(place++);
        item.root->setActive(held != nullptr);
        if (!held) continue;
        item.goSelected->setActive(held->id == selected);
        item.txtNum->setText(std::to_string(held->num));
        item.icon->Setup(itemPrize(held->id, held->num), {.numDisp = false});
        item.icon->onClick = [this](const Http::Prize::SCPrize& prize) { onItem(prize.id); };
    }
}

void RawView::Setup(const SCBlendBase& recipe, const Stock& stock, std::function<void()> onBlend) {
    const auto price = Game::Payment::Price::macca(recipe.cost);
    const bool lacksItems = countOf(stock, recipe.mat_id) < recipe.mat_num;
    // Three for one is the upper title, one for three the lower; equal numbers count as lower.
    txtTitle->setText(GetText(recipe.mat_num > recipe.create_num ? "blend_upper" : "blend_lower"));
    for (const auto& [icon, prize] : {std::pair(material, itemPrize(recipe.mat_id, recipe.mat_num)),
                                      {product, itemPrize(recipe.create_id, recipe.create_num)}})
        icon->Setup(prize, {.isAnim = !icon->shows(prize)});
    btnBlend->SetTextLabel(GetText("blend_create"));
    btnBlend->onClick = std::move(onBlend);
    // The lack of items is named only when the price can be paid.
    price.showOn(*btnBlend, price.canBePaid() && lacksItems ? GetText("game_less_item") : "");
}

void View::Show(const Stock& stock, int selected) {
    for (size_t index = 0; index < lists.size(); ++index) {
        // The stock must be ordered by family, three to each, because a list takes its items by
        // position alone: the second starts at 3.
        lists[index]->Setup(stock, index * ListView::item_max_num, selected);
        lists[index]->onItem = [this](int id) { onItem(id); };
    }
    std::vector<SCBlendBase> recipes;
    for (const SCBlendBase& recipe : stock.blend_data)
        if (recipe.create_id == selected) recipes.push_back(recipe);
    // Recipes beyond the number of rows aren't shown, and rows without a recipe are hidden.
    for (size_t index = 0; index < rows.size(); ++index) {
        rows[index]->node().setActive(index < recipes.size());
        if (index < recipes.size())
            rows[index]->Setup(recipes[index], stock, [this, recipe = recipes[index]] { onBlend(recipe); });
    }
    goNoRecipe->setActive(recipes.empty());
}

}  // namespace Ashgrove::Scenes::Blend
