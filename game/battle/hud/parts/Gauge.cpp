/*
 * Draws a share of 0 to 1 as a bar with a band between the value on its way and its goal. Calling
 * set fixes goal and speed, and update moves the value until both are equal.
 */
#include "game/battle/hud/parts/Gauge.h"

#include "engine/world/World.h"

namespace Ashgrove::Scenes::Battle::UI {

void Gauge::set(float share, Change change) {
    share = std::clamp(share, 0.0f, 1.0f);
    if (change == Change::AtOnce || !node().isActive()) moving_ = share;
    goal_ = share;
    // Speed follows from the distance, so a small change takes as long as a large one.
    speed_ = std::abs(goal_ - moving_) / time;
    isPaid_ = change == Change::Paid;
    draw();
}

void Gauge::update() {
    if (!isMoving()) return;
    const float step = speed_ * engine::frameTime().delta;
    // Clamping lands exactly on the goal, which isMoving relies on when it compares the two.
    moving_ = moving_ < goal_ ? std::min(moving_ + step, goal_) : std::max(moving_ - step, goal_);
    draw();
}

void Gauge::draw() {
    // With 2 layers, 0.75 lies in layer 1 and fills half of it; a full 1 would give layer 2 and is
    // held at 1.
    const int layer = std::clamp(int(moving_ * float(layers)), 0, layers - 1);
    const auto inLayer = [&](float share) { return std::clamp(share * float(layers) - float(layer), 0.0f, 1.0f); };
    const auto tintOf = [&](int which) {
        return tint + (upperTint - tint) * (float(which) / std::max(float(layers - 1), 1.0f));
    };
    const float least = std::min(moving_, goal_);
    imgBar->setFillAmount(inLayer(least));
    imgBar->setColor(layers == 1 && least < Danger ? colorOf("alarm") : tintOf(layer));
    imgBand->setFillAmount(isMoving() ? inLayer(std::max(moving_, goal_)) : 0);
    imgBand->setColor(colorOf(moving_ < goal_ ? "ink" : isPaid_ ? "pale" : "alarm"));
    imgBelow->node().setActive(layer > 0);
    if (layer > 0) imgBelow->setColor(tintOf(layer - 1));
    for (size_t i = 0; i < pips.size(); ++i) pips[i]->show(int(i) < layer);
    tip->setActive(layers == 1 && isMoving());
    tip->rect()->setAnchors({inLayer(moving_), 0.5f}, {inLayer(moving_), 0.5f});
}

}  // namespace Ashgrove::Scenes::Battle::UI
