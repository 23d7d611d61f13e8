/*
 * Builds the address of the server's lineup page from the summoning's id and the language code,
 * and opens it in a web view; closing that view leads back from the screen.
 */
#include "game/scenes/GachaLineup/Control.h"

#include "framework/http/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/settings/language.h"
#include "game/features/webview/View.h"

namespace Ashgrove::Scenes::GachaLineup {

std::string GetGachaLineupURL(int gacha) {
    return ZORNFW::Http::Manager::ServerRoot("sim") + "webview/GachaLineupView.do?id=" + std::to_string(gacha) +
           "&lang=" + std::to_string(Common::Static::LanguageServerCode());
}

void Control::open() {
    const auto gacha = argument()->gacha;
    // Without a summoning the page is asked for with id=0.
    const auto page = own(Game::WebView::View::Create(GetGachaLineupURL(gacha ? gacha->id : 0), "gacha_lineup"));
    page->onClose = [this] { back(); };
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::GachaLineup
