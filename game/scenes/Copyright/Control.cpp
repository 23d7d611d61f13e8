/*
 * Shows a page whose HTML comes from the game's own texts, so no address is needed.
 */
#include "game/scenes/Copyright/Control.h"

#include "game/common/scene/Catalogue.h"

namespace Ashgrove::Scenes::Copyright {

void Control::open() {
    showPage(Game::WebView::View::CreateHTMLString(GetText("copyright_html_for_android"), "copyright"));
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Copyright
