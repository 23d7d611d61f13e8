#pragma once

#include "game/battle/hud/parts/Gauge.h"

namespace Ashgrove::Scenes::Battle::UI {

// The points of MP that are lost, paid or won back: each glows on the gauge until that has passed it.
class MPEffectTips : public engine::Component {
public:
    static constexpr int MpPlusMax = 20;  // on a full gauge, whose layers lie over each other

    void Play(Gauge::Change change);  // of the gauge that it lies on, which has just been set

protected:
    void update() override;

private:
    void show(std::string_view clip);

    std::vector<Ref<engine::Animator>> tips;  // for each point of a layer
    FIELDS(tips)

    Ref<Gauge> gauge_;  // none while nothing glows
};

}  // namespace Ashgrove::Scenes::Battle::UI
