#include "game/scenes/Copyright/Control.h"

#include "framework/text/Manager.h"

namespace Ashgrove::Scenes::Copyright {

using Game::WebView::View;

engine::Ref<View> Control::open() {
    return View::CreateHTMLString(ZORNFW::Text::Manager::GetText("copyright_html_for_android"), "copyright");
}

}  // namespace Ashgrove::Scenes::Copyright
