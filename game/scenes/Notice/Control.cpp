#include "game/scenes/Notice/Control.h"

#include "game/features/menu/Transition.h"
#include "game/http/define/Menu.h"
#include "game/http/game/records.h"

namespace Ashgrove::Scenes::Notice {

void Control::StartControl() {
    PageControl::StartControl();
    view_->onReceiveMessage = [](const engine::WebPage::Message& message) {
        if (message.path != "Gacha") return;
        const auto gacha = std::make_shared<Http::Game::SCTransition>();
        gacha->id = Server::Define::Menu::GACHA;
        Game::Transition::Change(gacha);
    };
}

void Control::StopControl() {
    PageControl::StopControl();
    view_->onReceiveMessage = {};
}

}  // namespace Ashgrove::Scenes::Notice
