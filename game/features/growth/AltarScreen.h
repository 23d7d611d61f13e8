#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/growth/Stage.h"
#include "game/features/infobar/InfoBarView.h"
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

    // The frame around the view, with the altar behind it, its music and a back button.
    void furnish(Node& view, Frame::Parts parts) {
        this->node().template add<Stage>();
        root_ = &view;
        parts.music = music;
        parts.back = true;
        this->frame(std::move(parts));
    }
    // In the bar below the list, which goes for an empty key.
    void setHint(const std::string& key) {
        if (std::exchange(hintKey_, key) == key) return;
        if (hint_) hint_->Close();
        hint_ = key.empty() ? Ref<Infobar::InfoBarView>() : Infobar::InfoBarView::Create(GetText(key), root_);
    }

private:
    Ref<Node> root_;
    Ref<Infobar::InfoBarView> hint_;
    std::string hintKey_;
};

}  // namespace Ashgrove::Game::Growth
