/*
 * Runs the menu screen: it puts up the frame and the tiles, and sends the player on from the tile
 * they tap. The place of a button in the view's list becomes a NextScene, and choose() turns that
 * into a change of scene, a scene added on top, a routine or a call outside the game. Inviting and
 * watching the opening are routines because they wait for the server or for the player's answer.
 */
#include "game/scenes/Menu/Control.h"

#include <cmath>
#include "engine/device/Device.h"
#include "framework/ab/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/settings/servers.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/returns.h"
#include "game/http/services/messages.h"
#include "game/scenes/Help/Argument.h"
#include "game/scenes/Menu/View.h"
#include "game/scenes/Notice/Argument.h"
#include "game/scenes/Opening/Argument.h"

namespace Ashgrove::Scenes::Menu {

void Control::open() {
    frame({.music = "bgm_home",
           .background = Common::Background::menu,
           .title = "menu_title",
           .banner = "menu_msg",
           .back = true});
    const auto view = create<View>("Prefabs/Menu/menu_ui");
    // The index is cast straight to NextScene, so the buttons in the prefab must keep the order of
    // the enumerators: button 5 is Invite, button 11 is Title. An index past the last enumerator
    // would match no case in choose() and do nothing.
    for (size_t i = 0; i < view->btn.size(); ++i) view->btn[i]->onClick.add([this, i] { choose(NextScene(i)); });
}

void Control::choose(NextScene entry) {
    switch (entry) {
        case NextScene::Profile:
            return go(Profile::Argument());
        case NextScene::Option:
            return go(Setting::Argument());
        case NextScene::Help:
            return add(Help::Argument());
        case NextScene::Transfer:
            return go(TransferEntry::Argument());
        case NextScene::Notice:
            return add(Notice::Argument());
        case NextScene::Invite:
            return act(invite());
        case NextScene::Credit:
            return add(Credit::Argument());
        case NextScene::Copyright:
            return add(Copyright::Argument());
        case NextScene::Rule:
            return add(Rule::Argument());
        case NextScene::Opening:
            return act(watchOpening());
        case NextScene::Support:
            // The cast drops whatever open() gives back, so that the case can return from a void
            // method like the others.
            return void(engine::Device::current().open(Common::Static::SupportURL()));
        case NextScene::Title:
            return Common::Static::ReturnTitle(Sys::Scene::Wipe::Random);
    }
}

Routine Control::invite() {
    const auto reply = co_await ask(Http::Services::QuarvelInviteRequest::Create());
    // Without a reply, or with an address of another scheme or an empty one, nothing is opened.
    if (reply && reply->invite_url.starts_with("https://")) engine::Device::current().open(reply->invite_url);
}

Routine Control::watchOpening() {
    const auto movie = ZORNFW::Ab::Manager::GetData("opening.mp4");
    // Dividing by 100,000 counts tenths of a megabyte, which are rounded up before the last
    // division: 12,340,000 bytes give 123.4, then 124, then 12.4. A movie that isn't found counts
    // as 0.
    const double megabytes = std::ceil((movie ? movie->size : 0) / 100'000.0) / 10;
    // Refusing ends the routine here, before any change of scene.
    if (!co_await agrees(GetText("load_confirm_msg", GetText("load_confirm_msg_all"), megabytes))) co_return;
    const auto way = Sys::Scene::Attribute::BackableNoAnim(Opening::Argument());
    way->unload = true;
    change(way);
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Menu
