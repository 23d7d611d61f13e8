#pragma once

#include "engine/world/Node.h"
#include "game/common/words.h"

namespace Ashgrove::Game::Growth {

class View3D;

constexpr const char* CharacterName = "lunetta";  // the guide of all growth screens
constexpr const char* music = "bgm_fusion";

// A screen's share in the altar behind it and in the guide's voice, which stay as long as any screen has one.
//
//     co_await needs({Growth::Stage::file});   // in load
//     node().add<Growth::Stage>();             // in open
class Stage : public engine::Component {
public:
    static constexpr const char* file = "buildup.scene";

    // None when no screen has one, or when its file can't be had: devils grow without it.
    static Ref<View3D> view();

protected:
    void created() override;
    void destroyed() override;

private:
    bool wasHidden_ = false;  // by a screen below this one
};

}  // namespace Ashgrove::Game::Growth
