/*
 * Opens the page at CommerceURL() in a web view and leaves its display to the web screen's
 * showPage().
 */
#include "game/scenes/Commerce/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/settings/servers.h"

namespace Ashgrove::Scenes::Commerce {

void Control::open() { showPage(Game::WebView::View::Create(Common::Static::CommerceURL(), "commerce")); }

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Commerce
