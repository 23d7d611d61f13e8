#pragma once

#include "engine/world/Node.h"

namespace Ashgrove::Scenes::Battle {

// Takes another node with it when its own is destroyed.
class Sweeper : public engine::Component {
public:
    void Init(engine::Ref<engine::Node> target) { target_ = std::move(target); }

protected:
    void destroyed() override {
        if (target_) target_->destroy();
    }

private:
    engine::Ref<engine::Node> target_;
};

}  // namespace Ashgrove::Scenes::Battle
