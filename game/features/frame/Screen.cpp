/*
 * Puts the shared pieces of the frame around a screen and takes them off again. frame() keeps the
 * Parts and creates what isn't there yet, then showFrame() sets music, chat and menu bar by those
 * Parts; hideFrame() closes the chat and gives up the bar. The back button and the tabs end in
 * leave() or change(), which a locked tab or mayLeaveByMenu() can prevent.
 */
#include "game/features/frame/Screen.h"

#include "framework/scene/Manager.h"
#include "game/common/session/Session.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/ui/lockMessage.h"
#include "game/features/chat/Control.h"
#include "game/features/frame/View.h"

namespace Ashgrove::Game::Frame {

void Screen::frame(Parts parts) {
    parts_ = std::move(parts);
    if (!frame_) frame_ = create<View>("Prefabs/Frame/frame");
    const Ref<Node> root = &frame_->node();
    // The new Background is made before the old one is let go, so the same path keeps its picture.
    if (!parts_.background.empty()) background_ = Common::Background(parts_.background);
    // This comes before the title, which setTitle places by whether there is a resource bar.
    if (parts_.resources && !resources_)
        resources_ = PlayerInfo::ResourceView::Create(*parts_.resources, root, Layer::Overlay);
    if (parts_.back && !back_) {
        back_ = Common::UI::ButtonBack::Create(root);
        back_->onClick = [this] { back(); };
    }
    if (!parts_.title.empty()) setTitle(GetText(parts_.title));
    if (!parts_.banner.empty()) setBanner(GetText(parts_.banner));
    if (!parts_.hint.empty()) setHint(parts_.hint);
    showFrame();
}

void Screen::setTitle(const std::string& text) { frame_->setTitle(text, bool(resources_)); }

void Screen::setBanner(const std::string& text) {
    if (banner_) return banner_->UpdateText(text);
    banner_ = own(Common::UI::InfoView::Create(text, {}));
}

void Screen::setHint(const std::string& key) {
    // The same key changes nothing, so a hint that pause() has closed doesn't come back by being
    // set again.
    if (std::exchange(hintKey_, key) == key) return;
    if (hint_) hint_->Close();
    hint_ = key.empty() ? Ref<Infobar::InfoBarView>() : Infobar::InfoBarView::Create(GetText(key), &frame_->node());
}

void Screen::pause() {
    if (!hint_) return;
    if (hintKey_ == parts_.hint) return hint_->Close();
    hint_->node().setActive(false);
}

void Screen::back() {
    if (ZORNFW::Scene::Manager::IsBackScene() || !parts_.tab) return leave();
    change(MainMenu::wayOf(Tab::Home));
}

void Screen::showFrame() {
    if (hint_) hint_->node().setActive(true);
    if (!parts_.music.empty()) Sys::Sound::BGM::Player::Play(parts_.music, false);
    if (parts_.chat)
        Game::Chat::Control::Create(*parts_.chat, this);
    else
        Game::Chat::Control::Close(this);
    menuBar_ = {};
    if (!parts_.tab) return MainMenu::View::Leave(this);
    menuBar_ = MainMenu::View::Open(this, parts_.menuType, *parts_.tab, parts_.menus);
    menuBar_->onClick = [this](Tab tab) {
        if (isInControl()) act(followTab(tab));
    };
}

void Screen::hideFrame() {
    Game::Chat::Control::Close(this);
    MainMenu::View::Leave(this);
    menuBar_ = {};
}

Routine Screen::chooseOrder(SortFilter::Choices choices, std::function<void(const SortFilter::Choice&)> follow,
                            const char* picker) {
    auto argument = choices.argument();
    argument.scene = picker;
    const auto chosen = co_await visit(argument);
    // Without a choice nothing is remembered, and the list stays as it is.
    if (!chosen) co_return;
    choices.set(*chosen);
    follow(*chosen);
}

Routine Screen::followTab(Tab tab) {
    if (MainMenu::isShown(tab)) co_return;
    if (MainMenu::isLocked(tab)) co_return Common::Context::DispLockMsg();
    // The screen is asked only once the tab could really open. The bar may be gone by the time it
    // answers, hence the test that follows.
    if (!co_await mayLeaveByMenu()) co_return;
    if (menuBar_ && tab != Tab::Shop)
        menuBar_->ChangeAnimation(tab == Tab::Story ? Tab::Map : tab == Tab::Menu ? Tab::None : tab);
    change(MainMenu::wayOf(tab));
}

}  // namespace Ashgrove::Game::Frame
