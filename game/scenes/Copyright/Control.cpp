#include "game/scenes/Copyright/Control.h"

namespace Ashgrove::Scenes::Copyright {

void Control::open() {
    showPage(Game::WebView::View::CreateHTMLString(GetText("copyright_html_for_android"), "copyright"));
}

}  // namespace Ashgrove::Scenes::Copyright
