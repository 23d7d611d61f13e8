#pragma once

#include "game/battle/hud/parts/Panel.h"

namespace Ashgrove::Scenes::Battle::UI {

// A bar for HP or MP. What is lost shrinks away as a band behind it, and what is gained grows into one.
//
// It can have several layers: when the upper one is empty, the next is seen.
class Gauge : public engine::Component {
public:
    static constexpr float Danger = 0.2f;  // below it a bar of one layer turns red

    // From 0 to 1 over all layers. What nobody has struck, as a price, looks less alarming than a blow.
    enum class Change { AtOnce, Hit, Paid };
    void set(float share, Change change);
    bool isMoving() const { return moving_ != goal_; }
    float goal() const { return goal_; }
    float moving() const { return moving_; }  // on its way there

protected:
    void update() override;

private:
    void draw();

    Ref<engine::Image> imgBar, imgBand, imgBelow;
    Ref<Node> tip;                 // glows where the band of a single layer moves
    std::vector<Ref<Panel>> pips;  // one for each layer in reserve
    int layers = 1;
    engine::Color tint, upperTint;
    float time = 0.4f;  // seconds, for any change
    FIELDS(imgBar, imgBand, imgBelow, tip, pips, layers, tint, upperTint, time)

    float goal_ = 0, moving_ = 0, speed_ = 0;
    bool isPaid_ = false;
};

}  // namespace Ashgrove::Scenes::Battle::UI
