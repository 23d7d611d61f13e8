#pragma once

#include "engine/world/Node.h"

namespace Ashgrove::Scenes::Battle {

// Keeps a part of an effect at a devil's head or chest, wherever that goes.
class LinkPosition : public engine::Component {
public:
    void Init(engine::Ref<engine::Node> source) {
        source_ = std::move(source);
        lateUpdate();
    }

protected:
    void lateUpdate() override {
        if (source_) node().setPosition(source_->position());
    }

private:
    engine::Ref<engine::Node> source_;
};

}  // namespace Ashgrove::Scenes::Battle
