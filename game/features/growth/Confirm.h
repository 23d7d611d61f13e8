#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/growth/stepViews.h"
#include "game/features/tutorial/Course.h"

namespace Ashgrove::Game::Growth {

// The guide asks once more before anything is done at the altar, over the screen that it was chosen on. From yes on,
// all input waits until that is through.
class Confirm : public Frame::Screen {
protected:
    Confirm() { isPopUp = true; }

    // Fills the view, and ends with present.
    virtual void describe() = 0;
    // What speaks against yes, which is grey then.
    virtual Refusal refusal() const { return {}; }
    virtual Routine carryOut() = 0;
    // Its share in the lesson.
    virtual Routine explain() { return {}; }

    void present(const Facility::Serif::Data& line, Frame::Parts parts);
    // A part of the lesson in which the player taps 0 for yes.
    Routine leadToYes(int part);
    void show() override { view->SetBlocked(refusal().has_value()); }
    Routine begin() override { co_return act(course->share(*this, explain())); }

    Ref<ConfirmView> view;
    const std::shared_ptr<Tutorial::Course> course = Tutorial::Course::ofVisit();

private:
    void open() final;
    Routine agree();
};

}  // namespace Ashgrove::Game::Growth
