#pragma once

#include "game/features/devillist/View.h"
#include "game/features/frame/Screen.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Game::DevilList {

// A screen on which the player picks from their devils. Sorting, filtering, the details behind a long press and a
// larger box are taken care of; the screen says what a tap does and how icons are marked.
//
//     Control::Control() : With("HelperSelect") {}   // on With<Argument, ListScreen>
//     void Control::open() {
//         frame({.tab = Tab::Party, .background = Common::Background::party, .title = "helper_title", .back = true});
//         openList();
//     }
//     void Control::dress(Icon& icon) {
//         if (icon.Devil()->uniq == helper_) icon.SetHelper();
//         if (icon.Devil()->is_lck) icon.Refuse("helper_because_lock");
//     }
//     void Control::tapped(const DevilRef& devil) { act(lend(devil)); }   // and redress() when marks have changed
class ListScreen : public Frame::Screen {
protected:
    using Icon = DevilList::Icon;
    using Sort = DevilList::Sort;
    using DevilRef = Game::DevilRef;

    explicit ListScreen(const std::string& identifier, Sort defaultSort = Sort::Order)
        : model(identifier, defaultSort) {}

    // In open, once the box is filled: the list over the whole work area, or in the panel of the screen's own template.
    void openList(Ref<View> panel = {});
    const Ref<View>& listView() const { return listView_; }

    // Marks an icon, which always has a devil, by the screen's state.
    virtual void dress(Icon&) {}
    virtual void tapped(const DevilRef& devil) = 0;  // not one that was refused
    virtual void pressed(const DevilRef& devil) { showDetails(devil); }
    // What is in the list, for screens that keep chosen devils in it whatever the filter, or leave some out.
    virtual Devils listed() { return model.Devils(); }

    // The screen's state has changed; the box has, too. Either leaves the list scrolled as it is.
    void redress() { listView_->Show(model, listed()); }
    void resort(std::optional<int> focus = {});

    // The player pages through the list there, and comes back to this devil's row. A devil item is explained instead.
    void showDetails(const DevilRef& devil, std::shared_ptr<const Http::Tutorial::SCInGameTutorial> lesson = {});

    // Whoever overrides these calls them too.
    void receive(const Handover& result) override;
    void resume() override { redress(); }

    Model model;
    int focusIndex = 0;  // where openList scrolls to
    // The details lie over this screen, which keeps what the player has chosen; else it is made anew after them.
    bool staysUnderDetails = false;

private:
    Routine enlargeBox();

    Ref<View> listView_;
};

}  // namespace Ashgrove::Game::DevilList
