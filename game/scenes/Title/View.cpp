/*
 * Builds the title's view and passes taps on to the actions that its owner sets. Create makes it
 * from the prefab and runs Setup, which picks the start button, connects the buttons and starts
 * the entry animation.
 */
#include "game/scenes/Title/View.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Text.h"
#include "framework/text/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/settings/preferences.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Scenes::Title {

engine::Ref<View> View::Create() {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Title/title_ui", {.group = "title"});
    view->Setup();
    return view;
}

void View::Setup() {
    // The stored version is written at login, so a change of the rules brings the permit button
    // back until the next login.
    const bool isPermitted = Common::Static::RuleVersion.get() == ZORNFW::Text::Manager::GetText("rule_ver");
    (isPermitted ? btnStart : btnPermitStart)->node().setActive(true);

    // The member pointer is resolved at the tap, not here, because the owner fills onClick only
    // after Create has returned.
    const auto hook = [this](const engine::Ref<engine::Button>& button, engine::Action<> Actions::*action) {
        button->onClick.add([this, action] { (onClick.*action)(); });
    };
    hook(btnStart, &Actions::start);
    hook(btnPermitStart, &Actions::start);
    hook(btnAccountTransfer, &Actions::accountTransfer);
    hook(btnCacheDelete, &Actions::cacheClear);
    hook(btnRule, &Actions::rule);
    hook(btnSetting, &Actions::setting);
    hook(btnDownload, &Actions::download);

    Common::UI::ImageLoader::Request(rimgTitle, "title_logo.png");
    anim->trigger("entry");
}

void View::showAccount(const std::string& account) {
    goAccount->setActive(!account.empty());
    txtAccount->setText("ID: " + account);
}

}  // namespace Ashgrove::Scenes::Title
