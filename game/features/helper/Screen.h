#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/helper/View.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Game::Helper {

// Before a quest the player picks somebody to take along, or nobody. The screen says where that leads.
class Screen : public Frame::Screen {
protected:
    using HelperRef = Game::Helper::HelperRef;

    Task<bool> fetch(int quest);                   // for load
    void openHelpers(Tab tab, std::string music);  // for open
    virtual void chosen(const HelperRef& helper) = 0;

    Helpers helpers;             // as they are listed
    Tutorial::Lesson dueLesson;  // that came with them
    Ref<View> view;

private:
    void arrange();

    SortFilter::Choices choices_ = sortChoices();
    int helperMax_ = 0;
};

}  // namespace Ashgrove::Game::Helper
