#include "engine/media/WebView.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/RawImage.h"
#include "engine/device/Screen.h"
#include "engine/world/PointerEvent.h"

namespace engine {

// Shows the page and passes on the touches.
class WebView::Sheet : public RawImage, public PressHandler, public DragHandler, public WheelHandler {
public:
    explicit Sheet(WebPage& page) : page_(page) {}

    void pointerDown(PointerEvent& event) override { touch(event, PointerInput::Phase::Down); }
    void pointerUp(PointerEvent& event) override { touch(event, PointerInput::Phase::Up); }
    void dragReady(PointerEvent& event) override { event.slack = 0; }
    void drag(PointerEvent& event) override { touch(event, PointerInput::Phase::Moved); }
    void wheel(PointerEvent& event) override { page_.scroll(onPage(event), event.lines * 48.0f); }

private:
    glm::vec2 onPage(const PointerEvent& event) const {
        const Ref<Canvas> canvas = node().above<Canvas>();
        const Rect rect = node().rect()->rect();
        const glm::vec2 place = canvas->toLocal(event.position, node());
        return glm::vec2(place.x - rect.min.x, rect.max.y - place.y) * canvas->pixelsPerUnit();
    }
    void touch(const PointerEvent& event, PointerInput::Phase phase) {
        page_.touch(event.finger, phase, onPage(event));
    }

    WebPage& page_;
};

int WebView::pixelsPerPoint() {
    const glm::ivec2 size = screen().size;
    return std::max(1, (std::min(size.x, size.y) + 180) / 360);
}

bool WebView::open(WebPage::Settings settings) {
    settings.pixelsPerPoint = pixelsPerPoint();
    page_ = WebPage::open(1, 1, settings);
    if (!page_) return false;
    const Ref<Node> node = Node::create("page", &this->node());
    node->setActive(false);
    node->makeRect().setAnchors({0, 0}, {0, 0});
    node->rect()->setPivot({0, 0});
    sheet_ = node->add<Sheet>(*page_);
    layOut();
    return true;
}

void WebView::show() { sheet_->node().setActive(true); }
void WebView::hide() { sheet_->node().setActive(false); }

void WebView::layOut() {
    const Insets free = insets ? insets() : Insets();
    const int point = pixelsPerPoint();
    const glm::ivec2 from = glm::ivec2(free.left, free.bottom) * point,
                     to = glm::max(screen().size - glm::ivec2(free.right, free.top) * point, from + point);
    const Ref<Canvas> canvas = node().above<Canvas>();
    const glm::vec2 min = canvas->toLocal(from, node()), max = canvas->toLocal(to, node());
    RectTransform& place = *sheet_->node().rect();
    place.setAnchoredPosition(min - node().rect()->rect().min);
    place.setSizeDelta(max - min);
    if (size_ == to - from) return;
    size_ = to - from;
    page_->resize(size_.x, size_.y);
}

void WebView::update() {
    if (!page_) return;
    layOut();
    page_->step();
    sheet_->setTexture(page_->picture());
}

void WebView::destroyed() {
    if (sheet_) sheet_->node().destroy();
    page_ = nullptr;
}

}  // namespace engine
