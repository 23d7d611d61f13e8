#pragma once

#include "framework/scene/Manager.h"
#include "game/features/frame/Screen.h"
#include "game/features/growth/Stage.h"
#include "game/features/infobar/InfoBarView.h"

namespace Ashgrove::Game::Growth {

// A screen before the altar, which opens with what the server has told. When that refuses, the player only goes back,
// and none of the steps after fetch is taken.
template <std::derived_from<Frame::Screen> Base>
class AltarScreen : public Base {
protected:
    using Base::Base;

    // In the place of load, open, show and begin
    virtual Task<bool> fetch() = 0;
    virtual Ref<Node> build() = 0;  // gives the view, and calls furnish
    virtual void appear() = 0;
    virtual void start() { this->resume(); }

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
        if (!co_await fetch()) co_return ZORNFW::Scene::Manager::IsBackScene();
        stage_ = co_await Stage::load(&this->node());
        co_return true;
    }
    void open() final {
        if (!stage_) return;
        stage_->enter();
        root_ = build();
    }
    void show() final {
        if (stage_) appear();
    }
    Routine begin() final { co_return stage_ ? start() : close(); }

    Ref<Stage> stage_;
    Ref<Node> root_;
    Ref<Infobar::InfoBarView> hint_;
    std::string hintKey_;
};

}  // namespace Ashgrove::Game::Growth
