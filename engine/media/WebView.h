#pragma once

#include "engine/media/WebPage.h"
#include "engine/world/Component.h"

namespace engine {

// A web page over a part of the screen, on the canvas of its node.
class WebView : public Component {
public:
    // Kept free at the edges of the screen, in points.
    struct Insets {
        int top = 0, left = 0, bottom = 0, right = 0;
    };
    std::function<Insets()> insets;  // asked whenever the page is laid out

    // Pages are laid out in points, so that they look alike on all phones.
    static int pixelsPerPoint();

    // Says no when this machine has no browser engine.
    bool open(WebPage::Settings settings);
    WebPage& page() { return *page_; }
    // At first nothing is to be seen.
    void show();
    void hide();

protected:
    void update() override;
    void destroyed() override;

private:
    class Sheet;
    void layOut();

    std::unique_ptr<WebPage> page_;
    Ref<Sheet> sheet_;
    glm::ivec2 size_{0};  // in pixels
};

}  // namespace engine
