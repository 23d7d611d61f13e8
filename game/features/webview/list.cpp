/*
 * Hands the page view's type to the catalogue as a component.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/webview/View.h"

namespace Ashgrove::Game::WebView {

void list(Catalogue& all) { all.components<View>(); }

}  // namespace Ashgrove::Game::WebView
