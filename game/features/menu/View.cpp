/*
 * Keeps one row of tabs alive in the current world while screens come and go. Open creates it or
 * takes it over for a new user, then sets its animation, badges and locks. From then on update
 * watches that user: when it is gone, the bar plays its exit, and it is destroyed once scene
 * loading is done. Clicks pass to the user through onClick.
 */
#include "game/features/menu/View.h"

#include "engine/canvas/Canvas.h"
#include "engine/world/World.h"
#include "framework/scene/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/session/Session.h"
#include "game/common/ui/widgets.h"

namespace Ashgrove::Game::MainMenu {
namespace {

struct TheBar {
    Ref<View> view;
};
Ref<View>& theBar() { return engine::World::current().part<TheBar>().view; }

}  // namespace

Ref<View> View::Open(Ref<engine::Component> user, MenuType type, Scene tab,
                     const Http::Array<Http::Game::SCMainMenu>& menus) {
    Ref<View>& bar = theBar();
    if (!bar) bar = ZORNFW::uGUI::Manager::Create<View>("Prefabs/MainMenu/main_menu", {.group = "main_menu"});
    // While the bar is open, a second call by the same user returns here, so its type, tab and
    // menus have no effect.
    if (bar->user_ == user && !bar->isClosed_) return bar;
    bar->user_ = user;
    bar->isClosed_ = false;
    bar->isSpread_ = type == MenuType::NORMAL;
    bar->node().get<engine::Canvas>()->renew();
    bar->btnWall->node().setActive(false);
    bar->play(bar->isSpread_ ? "open_entry" : "entry");
    if (tab != Scene::None) bar->ChangeAnimation(tab);
    bar->SetState(menus);
    // Drops tags that were set on the buttons under an earlier user.
    for (int button = 0; button <= int(Type::Open); ++button) bar->ResetButtonTag(Type(button));
    return bar;
}

// A screen that leaves late, after the next one has called Open, does not match user_ and so
// cannot take the bar from it.
void View::Leave(const Ref<engine::Component>& user) {
    if (theBar() && theBar()->user_ == user) theBar()->user_ = {};
}

void View::created() {
    for (size_t i = 0; i < tabs.size(); ++i)
        tabs[i].btn->onClick.add([this, i] {
            // The vector starts at 0 and Home is 1, so tabs[0] reports Scene(1); tabOf subtracts
            // the same 1.
            if (user_) onClick(Scene(i + 1));
        });
    btnOpen->onClick.add([this] { OnClickOpen(true); });
    btnWall->onClick = [this] { OnClickOpen(false); };
    // Returns true if there was a spread bar to fold, so the caller can tell whether anything
    // happened. The wall is active just while OnClickOpen(true) is in force.
    Common::UI::foldMenuBar = [] {
        const Ref<View>& bar = theBar();
        if (!bar || !bar->btnWall->node().isActiveSelf()) return false;
        bar->OnClickOpen(false);
        return true;
    };
    lockListener_ = Connect::onLock.add([this] { SetLockState(); });
}

void View::destroyed() { Connect::onLock.remove(lockListener_); }

void View::update() {
    using SceneManager = ZORNFW::Scene::Manager;
    if (!SceneManager::Instance()) return;
    const auto& next = SceneManager::NextScene();
    // This may hold for many frames; Close does its work on the first of them.
    if (!user_ || (next && next->attr && next->attr->currentEndAnim)) Close();
    // Until loading is done the closed bar stays, so that the next screen's Open can revive it.
    if (!user_ && SceneManager::IsDone()) {
        theBar() = {};
        return node().destroy();
    }
    updateTime_ += engine::frameTime().delta;
    if (updateTime_ < 1) return;
    // Taking off 1 instead of setting 0 keeps the remainder: 1.02 leaves 0.02 for the next second.
    updateTime_ -= 1;
    if (Common::Context::CanGetLoginBonus()) tabOf(Scene::Home).goBadge->setActive(true);
}

void View::play(const char* trigger) {
    // Clears triggers that the animator has not used yet, or an old one could still fire after the
    // new.
    for (const auto& other : awaited) animator->resetTrigger(other.trigger);
    animator->trigger(trigger);
}

void View::Close() {
    if (std::exchange(isClosed_, true)) return;
    btnWall->node().setActive(false);
    play(isSpread_ ? "open_out" : "out");
}

void View::OnClickOpen(bool spread) {
    // The closed test comes first, so a closed bar keeps the isSpread_ that its exit was chosen
    // by.
    if (isClosed_ || std::exchange(isSpread_, spread) == spread) return;
    btnWall->node().setActive(spread);
    play(spread ? "open" : "close");
}

void View::ChangeAnimation(Scene tab) {
    if (tab == lit_) return;
    if (lit_ != Scene::None) tabOf(lit_).anim->set("lit", false);
    lit_ = tab;
    if (lit_ != Scene::None) tabOf(lit_).anim->set("lit", true);
}

void View::SetState(const Http::Array<Http::Game::SCMainMenu>& menus) {
    // The reply may leave tabs out, so badges and overlay start from off.
    for (const Tab& tab : tabs) tab.goBadge->setActive(false);
    goOverlayMap->setActive(false);
    for (const auto& menu : menus) {
        if (menu.id < int(Scene::Home) || menu.id > int(Scene::Map)) continue;
        tabOf(Scene(menu.id)).goBadge->setActive(menu.badge != 0);
        if (Scene(menu.id) != Scene::Map || menu.overlay.empty()) continue;
        goOverlayMap->setActive(true);
        txtOverlayMap->setText(menu.overlay);
    }
    SetLockState();
}

void View::SetLockState() {
    for (size_t i = 0; i < tabs.size(); ++i) tabs[i].goLock->setActive(isLocked(Scene(i + 1)));
}

}  // namespace Ashgrove::Game::MainMenu
