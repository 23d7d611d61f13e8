#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/growth/Stage.h"
#include "game/features/tutorial/Course.h"

namespace Ashgrove::Game::Growth {

// A screen before the altar. Its `load` ends with `co_return co_await AltarScreen::load();`, and its `open` calls
// furnish. When the server refuses what it loads, the lesson is over, too.
template <std::derived_from<Frame::Screen> Base>
class AltarScreen : public Base {
protected:
    using Base::Base;

    const std::shared_ptr<Tutorial::Course> course = Tutorial::Course::ofVisit();

    Task<bool> load() override {
        co_await this->needs({Stage::file});
        co_return true;
    }
    void turnBack() override {
        course->end();
        close();
    }
    virtual void close() { this->leave(); }

    // A frame with the altar behind it and a back button.
    void furnish(Frame::Parts parts) {
        this->node().template add<Stage>();
        parts.back = true;
        this->frame(std::move(parts));
    }
};

}  // namespace Ashgrove::Game::Growth
