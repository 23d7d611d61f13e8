/*
 * Offers the sorts for helpers and puts a list in the chosen order. The choice holds only an
 * index, which keyOf turns into a field of the lent devil, so its fields and the names in
 * sortChoices must stay in the same order.
 */
#include "game/features/helper/order.h"

namespace Ashgrove::Game::Helper {

namespace {

constexpr int societyHelper = -1;

int64_t keyOf(const Http::Party::SCHelper& helper, int sort) {
    using Lent = Http::Devil::SCDevilSimple;
    static constexpr std::array fields{&Lent::lv,   &Lent::rarity, &Lent::patk, &Lent::pdef,
                                       &Lent::matk, &Lent::mdef,   &Lent::hp};
    // Without a lent devil the key is 0. A negative index becomes a huge size_t, so this check
    // catches it too.
    if (!helper.friend_ || !helper.friend_->helper || size_t(sort) >= fields.size()) return 0;
    return (*helper.friend_->helper).*fields[size_t(sort)];
}

}  // namespace

SortFilter::Choices sortChoices() {
    return {
        {"HelperSort", "HelperOrder"},
        {.sorts = SortFilter::textsOf({"devil_sort_lv", "devil_sort_rarity", "devil_param_phyatk", "devil_param_phydef",
                                       "devil_param_magatk", "devil_param_magdef", "devil_sort_hp"})},
        {.ascend = true}};
}

Helpers sorted(Helpers helpers, const SortFilter::Choice& choice) {
    // Must come first, as the sort and the search below look into each helper.
    std::erase(helpers, nullptr);
    std::ranges::stable_sort(helpers, {}, [&choice](const HelperRef& helper) {
        // The lock is compared first, and only the key is negated. Descending, levels 30 and 50
        // become -30 and -50, so 50 leads, while locked ones stay last either way.
        return std::pair(helper->is_lock, keyOf(*helper, choice.sortIndex) * (choice.ascend ? 1 : -1));
    });
    const auto first = std::ranges::find_if(
        helpers, [](const HelperRef& helper) { return helper->friend_ && helper->friend_->user_id == societyHelper; });
    // Moves that one helper to the front, even a locked one, and shifts those before it back by
    // one without reordering them.
    if (first != helpers.end()) std::rotate(helpers.begin(), first, first + 1);
    return helpers;
}

}  // namespace Ashgrove::Game::Helper
