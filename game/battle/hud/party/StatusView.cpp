/*
 * Keeps a row of cards that matches a group's units. Refresh() updates the cards in place while
 * the units and their order are the same, and otherwise builds the row again. rotate() leaves
 * items_ in its order and changes first_, from which placeOf() works out where a card stands.
 */
#include "game/battle/hud/party/StatusView.h"

#include "game/battle/rules/ModelGroup.h"

namespace Ashgrove::Scenes::Battle::UI {

void StatusView::Refresh(const ModelGroup& group, Gauge::Change change) {
    if (std::ranges::equal(items_, group.units(), {}, [](const auto& item) { return &item->Devil(); })) {
        for (const auto& item : items_) item->Refresh(change);
        return;
    }
    for (const auto& item : std::exchange(items_, {})) item->node().destroy();
    first_ = 0;
    for (ModelDevil* unit : group) {
        items_.push_back(StatusItemView::Create(*unit, &node()));
        items_.back()->onClicked = [this](ModelDevil& unit) { onClicked(unit); };
        items_.back()->onPressed = [this](ModelDevil& unit) { onPressed(unit); };
    }
    // A second pass, because placeOf() needs the final number of cards.
    for (size_t i = 0; i < items_.size(); ++i) {
        Node& card = items_[i]->node();
        card.rect()->setAnchoredPosition(placeOf(i));
        if (node().isActive()) continue;
        // The cards start at 0.5, 0.65, 0.8 seconds and so on.
        const float delay = 0.5f + 0.15f * float(i);
        card.getOrAdd<engine::CanvasGroup>()->setAlpha(0);
        engine::AlphaTween::begin(card, 0.2f, 1, delay);
        engine::PositionTween::begin(card, 0.2f, placeOf(i), delay)->from.y -= 30;
    }
}

glm::vec3 StatusView::placeOf(size_t index) const {
    // With four cards and first_ at 1, card 1 gets slot 0 and stands at -189, and card 0 gets slot
    // 3 at +189. Adding the size first keeps the unsigned difference from wrapping below zero.
    const size_t slot = (index + items_.size() - first_) % items_.size();
    return {(float(slot) - float(items_.size() - 1) / 2) * pitch, 0, 0};
}

void StatusView::rotate(int first) {
    // A negative index becomes a huge size_t and is turned away here, as is any index while the
    // row is empty.
    if (size_t(first) >= items_.size() || std::exchange(first_, size_t(first)) == size_t(first)) return;
    for (size_t i = 0; i < items_.size(); ++i)
        engine::PositionTween::begin(items_[i]->node(), 0.2f, placeOf(i))->realTime = true;
}

Ref<StatusItemView> StatusView::itemOf(const ModelDevil& unit) const {
    for (const auto& item : items_)
        if (&item->Devil() == &unit) return item;
    return {};
}

}  // namespace Ashgrove::Scenes::Battle::UI
