#pragma once

#include "game/features/devil/View.h"
#include "game/features/frame/Screen.h"

namespace Ashgrove::Game::Devil {

// A screen that shows devils in full, one at a time: the player pages through them, locks them, and looks into their
// skills, stones and stories. What changes is written into the records that it was given.
class DetailScreen : public Frame::Screen {
protected:
    // In open, before the frame. It begins with the first devil if the selected one isn't among them.
    void openDetails(Devils devils, int64_t selected, View::Style style);
    const Ref<View>& details() const { return details_; }
    // Tells the server that the player has seen the devil on show, if it is new.
    Routine watch();

    // Reviews and stones lie over this screen, and leave what waits below it; else it is made anew after them.
    bool staysBelow = false;

    // Whoever overrides these calls them too.
    void receive(const Handover& result) override;
    Task<bool> load() override { return needs({ModelView::setFile}); }
    void resume() override;
    void end() override;

private:
    DevilRef shown() const { return index_ < devils_.size() ? devils_[index_] : nullptr; }
    void leadOn();
    void lead(const Sys::Scene::Destination& to);
    void turnPage(int step);
    Routine describe();
    Routine toggleLock();

    Ref<View> details_;
    Devils devils_;
    size_t index_ = 0;
    std::map<int, std::string> descriptions_;  // by kind
    std::optional<int64_t> returnsTo_;         // the devil with which another screen has closed
};

}  // namespace Ashgrove::Game::Devil
