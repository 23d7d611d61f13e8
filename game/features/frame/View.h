#pragma once

#include "game/common/ui/parts.h"

namespace Ashgrove::Game::Frame {

// What holds a screen's own pieces of the frame, over its view.
class View : public engine::Component {
public:
    // The name of the screen stands at the top, or small below the resource bar.
    void setTitle(const std::string& title, bool isBelowBar) {
        goTitle->setActive(!title.empty() && !isBelowBar);
        goSmallTitle->setActive(!title.empty() && isBelowBar);
        (isBelowBar ? txtSmallTitle : txtTitle)->setText(title);
    }

private:
    Ref<Node> goTitle, goSmallTitle;
    Ref<engine::Text> txtTitle, txtSmallTitle;
    FIELDS(goTitle, goSmallTitle, txtTitle, txtSmallTitle)
};

}  // namespace Ashgrove::Game::Frame
