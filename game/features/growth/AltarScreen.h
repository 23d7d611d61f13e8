#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/growth/Stage.h"
#include "game/features/infobar/InfoBarView.h"
#include "game/features/tutorial/Course.h"

namespace Ashgrove::Game::Growth {

// A screen before the altar, which opens with what the server has told. When that refuses, the player only goes back,
// and none of the steps after fetch is taken.
template <std::derived_from<Frame::Screen> Base>
class AltarScreen : public Base {
protected:
    using Base::Base;

    const std::shared_ptr<Tutorial::Course> course = Tutorial::Course::ofVisit();

    // In the place of load, open, show and begin
    virtual Task<bool> fetch() = 0;
    virtual Ref<Node> build() = 0;  // gives the view, and calls furnish
    virtual void appear() = 0;
    virtual void start() {}

    virtual void close() { this->leave(); }

    // The frame, with the altar's music and a back button.
    void furnish(Frame::Parts parts) {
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
    Task<bool> load() final {
        if (!co_await fetch()) {
            course->end();
            co_return this->turnsBack();
        }
        co_await this->needs({Stage::file});
        co_return true;
    }
    void turnBack() final { close(); }
    void open() final {
        this->node().template add<Stage>();
        root_ = build();
    }
    void show() final { appear(); }
    Routine begin() final { co_return start(); }

    Ref<Node> root_;
    Ref<Infobar::InfoBarView> hint_;
    std::string hintKey_;
};

}  // namespace Ashgrove::Game::Growth
