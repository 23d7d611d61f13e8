#pragma once

#include "game/common/scene/Screen.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/InfoView.h"
#include "game/features/chat/Scene.h"
#include "game/features/frame/Background.h"
#include "game/features/infobar/InfoBarView.h"
#include "game/features/menu/View.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/features/sortfilter/Choices.h"

namespace Ashgrove::Game::Frame {

class View;

// What a screen has around its own view. It leaves out what it doesn't have.
struct Parts {
    std::optional<MainMenu::Scene> tab = {};  // the menu bar, with this tab lit; None leaves lit what was
    MainMenu::MenuType menuType = MainMenu::MenuType::OPEN_BUTTON;
    Http::Array<Http::Game::SCMainMenu> menus = {};  // the bar's badges
    std::string music = {};                          // a piece that plays already plays on
    std::string background = {};                     // a template, such as Common::Background::menu
    std::string title = {}, banner = {}, hint = {};  // keys of texts: its name, what it is for, and how to begin
    bool back = false;                               // a button that does what the back key does
    std::optional<PlayerInfo::ResourceView::TrsType> resources = {};
    std::optional<Chat::Scene> chat = {};
};

// A screen in the usual frame, which goes with it and is hidden while anything but a pop-up lies over it.
//
//     void Control::open() {
//         frame({.tab = Tab::Map, .music = "bgm_home", .background = Common::Background::party,
//                .title = "greeting_title", .banner = "greeting_msg", .back = true,
//                .resources = Resources::Normal, .chat = Chat::Normal});
//         view_ = create<View>("Prefabs/Greeting/greeting_ui");
//     }
//
//     | resources             |   The top 120 units and the bottom 190 are the frame's. The screen has what lies
//     | title        banner i |   between them, which its template gets as <workArea>. At the bottom it may put a
//     |-----------------------|   ButtonNext, and beside the chat button something small of its own.
//     |       workArea        |
//     |-----------------------|   The frame lies over all of the UI layer, so what must cover it belongs in the overlay
//     | chat  hint            |   layer.
//     | back     menu   (next)|
class Screen : public Common::Scene::Screen {
protected:
    using Tab = MainMenu::Scene;
    using Resources = PlayerInfo::ResourceView::TrsType;
    using Chat = Game::Chat::Scene;

    // Once, in open. A later call adds what the screen didn't have so far, and says anew whether it has menu bar and
    // chat: for tutorials that begin without them.
    void frame(Parts parts);

    void setTitle(const std::string& text);
    void setBanner(const std::string& text);
    // What to do next, in the bar beside the chat button, which goes for an empty key, and while another scene lies
    // over the screen. How to begin, as the parts have it, then goes for good.
    void setHint(const std::string& key);
    // None when the screen has none; the menu bar also while the screen is covered.
    const Ref<Common::UI::ButtonBack>& backButton() const { return back_; }
    const Ref<PlayerInfo::ResourceView>& resourceBar() const { return resources_; }
    const Ref<MainMenu::View>& menuBar() const { return menuBar_; }

    // Has the player choose how a list is sorted and filtered, remembers it, and lets the list follow.
    Routine chooseOrder(SortFilter::Choices choices, std::function<void(const SortFilter::Choice&)> follow,
                        const char* picker = Scenes::SortFilter::Argument::anyList);

    // What must be done before a tab of the menu bar leads away, such as saving. With no the player stays.
    virtual Task<bool> mayLeaveByMenu() { co_return true; }
    // Does what a tap on the tab does.
    Routine followTab(Tab tab);

    // A tab of the menu bar leaves no way back, so it leads Home.
    void back() override;
    void showFrame() override;
    void hideFrame() override;

private:
    void pause() final;

    Parts parts_;
    Ref<Frame::View> frame_;
    Common::Background background_;
    Ref<Common::UI::InfoView> banner_;
    Ref<Infobar::InfoBarView> hint_;
    std::string hintKey_;
    Ref<Common::UI::ButtonBack> back_;
    Ref<PlayerInfo::ResourceView> resources_;
    Ref<MainMenu::View> menuBar_;
};

}  // namespace Ashgrove::Game::Frame
