/*
 * Starts the title music and then opens the page at CreditURL() in a web view through the web
 * screen's showPage().
 */
#include "game/scenes/Credit/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/settings/servers.h"
#include "game/common/sound/bgm/Player.h"

namespace Ashgrove::Scenes::Credit {

void Control::open() {
    Sys::Sound::BGM::Player::Play("bgm_title", false);
    showPage(Game::WebView::View::Create(Common::Static::CreditURL(), "credit"));
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Credit
