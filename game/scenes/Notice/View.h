/*
 * Gives the shared site view a way to be created for the notices.
 */
#pragma once

#include "game/features/webview/SiteView.h"

namespace Ashgrove::Scenes::Notice {

class View : public Game::WebView::SiteView {
public:
    static engine::Ref<View> Create(const std::string& page);
};

}  // namespace Ashgrove::Scenes::Notice
