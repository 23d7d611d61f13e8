#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/menu/tabs.h"
#include "game/http/game/records.h"

namespace Ashgrove::Game::MainMenu {

enum class MenuType { NORMAL, OPEN_BUTTON };  // spread out, as on Home; folded behind one button

// The row of tabs at the lower edge of most screens. There is one, which stays while the player goes from one of them
// to the next; screens get it with their frame.
class View : public engine::Component {
public:
    enum class Type { Home, Facility, Party, Gacha, Map, Story, Menu, Open };  // the buttons that a tutorial points at

    // Shows it for a user, until that leaves it or is gone. The tab None keeps lit what was lit.
    static Ref<View> Open(Ref<engine::Component> user, MenuType type, Scene tab,
                          const Http::Array<Http::Game::SCMainMenu>& menus);
    static void Leave(const Ref<engine::Component>& user);

    engine::Action<Scene> onClick;

    void ChangeAnimation(Scene tab);  // lights this tab in place of the last
    void OnClickOpen(bool spread);
    void SetState(const Http::Array<Http::Game::SCMainMenu>& menus);
    void UnLockMap() { tabOf(Scene::Map).goLock->setActive(false); }

    Ref<Node> button(Type type) const { return &(type == Type::Open ? btnOpen : tabs.at(size_t(type)).btn)->node(); }
    void SetButtonTag(Type type, const std::string& tag) { button(type)->setTag(tag); }
    void ResetButtonTag(Type type) { SetButtonTag(type, "Untagged"); }

protected:
    void created() override;
    void update() override;
    void destroyed() override;

private:
    struct Tab {
        Ref<engine::Button> btn;
        Ref<engine::Animator> anim;
        Ref<Node> goBadge, goLock;
        FIELDS(btn, anim, goBadge, goLock)
    };
    std::vector<Tab> tabs;  // from Home on, in the order of Scene
    Ref<engine::Animator> animator;
    Ref<engine::Button> btnOpen;
    Ref<Common::UI::Wall> btnWall;
    Ref<Node> goOverlayMap;
    Ref<engine::Text> txtOverlayMap;
    FIELDS(tabs, animator, btnOpen, btnWall, goOverlayMap, txtOverlayMap)
    static constexpr engine::Awaited awaited[] = {{"animator", "entry"},      {"animator", "out"},
                                                  {"animator", "open_entry"}, {"animator", "open_out"},
                                                  {"animator", "open"},       {"animator", "close"}};

    Tab& tabOf(Scene tab) { return tabs.at(size_t(tab) - 1); }
    void play(const char* trigger);
    void SetLockState();
    void Close();

    Ref<engine::Component> user_;
    Scene lit_ = Scene::None;
    bool isSpread_ = false, isClosed_ = false;
    int lockListener_ = 0;
    float updateTime_ = 0;  // seconds since the last look at the login bonus
};

}  // namespace Ashgrove::Game::MainMenu
