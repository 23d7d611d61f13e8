#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "framework/ugui/Manager.h"
#include "game/common/words.h"

namespace Ashgrove::Game::Drama {

class DramaPlayer;

// Lays a story over whatever is on screen, one at a time, and stays when the scene changes. Routines await it through
// game/features/tutorial/steps.h.
class ViewOnDrama : public engine::Component {
public:
    struct Options {
        int igt_id = 0;  // of the in-game tutorial that it is a part of, if any
        // Once, when the story is over, couldn't be had, or was ended. All of it is gone by then.
        engine::Action<> endAction = {};
        engine::Action<> failAction = {};  // before that, when it couldn't be had
        engine::Action<const std::string&> tapAction = {}, longPressAction = {};  // with the target's tag
        engine::Action<const std::vector<std::string>&> eventAction = {};
        engine::Action<bool> onActorChange = {};  // somebody speaks, or nobody is left who could
        bool is_black_bg = false;
        ZORNFW::uGUI::Layer layer = ZORNFW::uGUI::Layer::Overlay;
        bool is_menu = false;                 // with auto, log and skip
        Ref<engine::Camera> wipeCamera = {};  // that sees the targets which aren't on a canvas
    };

    // Quits the one that runs. None, and nothing happens, for a tutorial that the player has seen.
    static Ref<ViewOnDrama> Create(const std::string& path, Options options);
    static Ref<ViewOnDrama> GetInstance();
    static void End();  // the one that runs, if any

    void DramaEnd();
    void DramaQuit();  // without its end action
    int GetCurrentPlayIgtId() const { return options_.igt_id; }
    void BlackBG(bool isShown);

private:
    Routine tell(std::string path);
    void fail();

    Options options_;
    Ref<DramaPlayer> player_;
};

}  // namespace Ashgrove::Game::Drama
