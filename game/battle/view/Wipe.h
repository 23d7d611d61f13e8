#pragma once

#include "engine/base/fields.h"
#include "framework/scene/ITransition.h"

namespace Ashgrove::Common::UI {
class WipePartsEmitter;
}

namespace Ashgrove::Scenes::Battle {

// Small pieces close over the screen when a battle begins, and fly apart again.
class Wipe : public ZORNFW::Scene::ITransition {
public:
    void Play(bool forward) override;
    bool IsDone() const override { return endCount_ == int(emitters.size()); }
    void SetOrderInLayer(int order);

protected:
    void created() override;

private:
    std::vector<engine::Ref<Common::UI::WipePartsEmitter>> emitters;
    FIELDS(emitters)

    int endCount_ = 0;  // of those that are done
};

}  // namespace Ashgrove::Scenes::Battle
