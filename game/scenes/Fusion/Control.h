#pragma once

#include "game/features/facility/CharaView.h"
#include "game/features/frame/Screen.h"
#include "game/scenes/Fusion/Argument.h"
#include "game/scenes/Fusion/View.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Fusion {

// The hall of fusion, where the player chooses how to fuse. All its other screens lie over this one.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    Task<bool> load() override;
    void open() override;
    void show() override;
    Routine begin() override;
    void back() override;
    void end() override;

private:
    Routine unfold();
    Routine follow(View::Way way, Sys::Scene::Destination to);
    Routine explainLock();
    Routine teach();
    Routine explain();
    Routine raise();

    Hall hall_;
    Ref<View> view_;
    Ref<Game::Facility::CharaView> master_;
};

}  // namespace Ashgrove::Scenes::Fusion
