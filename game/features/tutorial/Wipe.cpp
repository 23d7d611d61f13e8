/*
 * Puts a spotlight over one thing, keeps it there as the thing moves, and notes whether the player
 * has done what is asked. Create picks the hole, the marker and the event to suit the aim and the
 * wish, and lateUpdate carries the thing's position on to the spot and the marker. The callback
 * sets isAnswered_, Create sets isTouched_, and isDone reads both.
 */
#include "game/features/tutorial/Wipe.h"

#include <glm/common.hpp>

#include "engine/canvas/Canvas.h"
#include "framework/ugui/Manager.h"
#include "game/features/tutorial/places.h"

namespace Ashgrove::Game::Tutorial {

void Marker::pointAt(const engine::Rect& spot, glm::vec2 screen) {
    constexpr float gap = 43, reach = 90;
    const glm::vec2 middle = spot.center(), limit = screen / 2.0f - reach;
    const float side = middle.y > 0 ? -1 : 1;
    // Clamping keeps the marker 90 units inside the screen. On one 640 wide, a spot centred at x
    // 300 gets its marker at 230, and the arrow goes 70 to the right to meet it.
    const glm::vec2 place = glm::clamp(middle + glm::vec2(0, side * (spot.size().y / 2 + gap)), -limit, limit);
    node().rect()->setAnchoredPosition(place);
    arrow->setLocalScale({1, -side, 1});
    arrow->rect()->setAnchoredPosition({middle.x - place.x, 0});
    if (hint) hint->rect()->setAnchoredPosition({0, side * 32});
}

Ref<Wipe> Wipe::Create(const Ref<Node>& root, const Aim& aim, Wish wish) {
    const auto wipe = ZORNFW::uGUI::Manager::Create<Wipe>("Prefabs/Tutorial/wipe", {.root = root});
    wipe->aim_ = aim;
    wipe->wish_ = wish;
    if (aim.size == Size::SP && !(aim.shape && aim.shape->rect())) wipe->aim_.size = Size::S;
    wipe->holes[wipe->aim_.size == Size::SP]->setActive(true);
    constexpr const char* markers[] = {"Prefabs/Drama/point", "Prefabs/Drama/touch", "Prefabs/Drama/long_press"};
    wipe->marker_ = ZORNFW::uGUI::Manager::Create<Marker>(markers[size_t(wish)], {.root = &wipe->node()});
    wipe->wall->raycastTarget = wipe->btn->raycastTarget = wish != Wish::Look;
    wipe->evt->isLongPressView = wish == Wish::LongPress;
    (wish == Wish::LongPress ? wipe->evt->onLongPress : wipe->evt->onClick).add([wipe] {
        // A tap while the light is still opening doesn't count, and a later one can't undo an
        // answer.
        wipe->isAnswered_ |= wipe->isOpen();
    });
    wipe->anim->trigger("entry");
    // The touch is tested against the spot below, which has its place and size only after this.
    wipe->lateUpdate();
    const Node& spot = *wipe->rtrsPoint;
    wipe->isTouched_ =
        aim.touch && spot.rect()->rect().contains(spot.above<engine::Canvas>()->toLocal(*aim.touch, spot));
    return wipe;
}

engine::Rect Wipe::placeOf(const Node& thing) const { return placeOn(node(), thing, aim_.cam); }

void Wipe::lateUpdate() {
    if (!aim_.target) return;
    constexpr float air = 36;
    const glm::vec2 middle = placeOf(*aim_.target).center();
    rtrsPoint->rect()->setAnchoredPosition(middle);
    // S, M and L are 200, 300 and 400 across.
    if (aim_.size != Size::SP)
        rtrsPoint->rect()->setSize(glm::vec2(200 + 100 * int(aim_.size)));
    else if (aim_.shape)
        rtrsPoint->rect()->setSize(placeOf(*aim_.shape).size() + air);

    const glm::vec2 half = rtrsPoint->rect()->size() / 2.0f;
    marker_->pointAt({middle - half, middle + half}, node().rect()->size());
}

}  // namespace Ashgrove::Game::Tutorial
