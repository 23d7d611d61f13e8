#include "game/scenes/Rule/Control.h"

#include "game/common/static/session.h"

namespace Ashgrove::Scenes::Rule {

using Game::WebView::View;

engine::Ref<View> Control::open() { return View::Create(Common::Static::RuleURL(), "rule"); }

}  // namespace Ashgrove::Scenes::Rule
