#pragma once

#include "game/common/Files.h"

namespace Ashgrove::Game::Growth {

class View3D;

constexpr const char* CharacterName = "lunetta";  // the guide of all growth screens
constexpr const char* music = "bgm_fusion";

// A screen's share in the altar behind it and in the guide's voice, which stay as long as any screen has one.
//
//     stage_ = co_await Growth::Stage::load(&node());   // in load
//     stage_->enter();                                  // in open
class Stage : public engine::Component {
public:
    static Task<Ref<Stage>> load(Ref<Node> screen);
    void enter();

    // None when no screen has entered it, or when it couldn't be loaded: screens then do without.
    static Ref<View3D> view();

protected:
    void destroyed() override;

private:
    Common::Files files_;
    bool hasEntered_ = false;
};

}  // namespace Ashgrove::Game::Growth
