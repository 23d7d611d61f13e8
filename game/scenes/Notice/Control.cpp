/*
 * Shows the notices as a web page and lets that page send the player to the gacha.
 */
#include "game/scenes/Notice/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/features/menu/Transition.h"
#include "game/http/define/Menu.h"
#include "game/http/game/records.h"
#include "game/scenes/Notice/View.h"

namespace Ashgrove::Scenes::Notice {

void Control::open() {
    const auto view = View::Create(argument()->url);
    showPage(view);
    view->onReceiveMessage = [this](const engine::WebPage::Message& message) {
        // Messages with another path are ignored, and so is one that comes while this screen isn't
        // in control, so it can't change scenes behind another.
        if (message.path != "Gacha" || !isInControl()) return;
        const auto gacha = std::make_shared<Http::Game::SCTransition>();
        gacha->id = Server::Define::Menu::GACHA;
        Game::Transition::Change(gacha);
    };
}

void Control::back() { leave(Result()); }

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Notice
