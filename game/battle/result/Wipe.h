#pragma once

#include "framework/scene/ITransition.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/PartsLocator.h"

namespace Ashgrove::Game::Result {

// Closes over a battle that has ended, and is gone at once when its result is there.
class Wipe : public ZORNFW::Scene::ITransition {
public:
    static engine::Ref<Wipe> Create() { return ZORNFW::uGUI::Manager::Create<Wipe>("Prefabs/Result/result_wipe"); }

    void Play(bool forward) override {
        isCovering_ = forward;
        for (const auto& grid : root) grid->node().setActive(forward);
    }
    bool IsDone() const override {
        return !isCovering_ || std::ranges::all_of(root, [](const auto& grid) { return grid->IsDone(); });
    }

private:
    std::vector<engine::Ref<Common::UI::PartsLocator>> root;
    FIELDS(root)

    bool isCovering_ = false;
};

}  // namespace Ashgrove::Game::Result
