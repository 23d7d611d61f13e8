/*
 * Shows the rules in a web view at their configured URL, and enters the screen in the catalogue.
 */
#include "game/scenes/Rule/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/settings/servers.h"

namespace Ashgrove::Scenes::Rule {

void Control::open() { showPage(Game::WebView::View::Create(Common::Static::RuleURL(), "rule")); }

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Rule
