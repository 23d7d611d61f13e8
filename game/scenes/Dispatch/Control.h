#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/Dispatch/Model.h"
#include "game/scenes/Dispatch/View.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Dispatch {

// Where the player sends devils away, to grow and to work for a prize.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

private:
    Task<bool> fetch();
    void dress();
    void showDevil(const Game::DevilRef& devil);
    Routine watchSlots();
    Routine refresh(int64_t uniq);
    Routine collect();
    Routine raise();

    std::shared_ptr<Model> model_ = std::make_shared<Model>();
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Dispatch
