#include "game/scenes/Commerce/Control.h"

#include "game/common/static/session.h"

namespace Ashgrove::Scenes::Commerce {

using Game::WebView::View;

engine::Ref<View> Control::open() { return View::Create(Common::Static::CommerceURL(), "commerce"); }

}  // namespace Ashgrove::Scenes::Commerce
