#include "framework/ugui/TextFitWidth.h"

#include "engine/canvas/Text.h"
#include "engine/world/Node.h"

namespace ZORNFW::uGUI {

void TextFitWidth::created() {
    const auto text = node().get<engine::Text>();
    engine::TextStyle style = text->style();
    style.wraps = false;
    text->setStyle(std::move(style));
}

float TextFitWidth::ratio() const {
    const float room = node().rect()->size().x, width = node().get<engine::Text>()->preferredWidth();
    return width > 0 && (room < width || extendWidth) ? room / width : 1;
}

glm::vec2 TextFitWidth::place(glm::vec2 point) const {
    // The side by which the text is aligned stays where it is.
    const engine::Rect room = node().rect()->rect();
    const float fixed = room.min.x + room.size().x * engine::share(node().get<engine::Text>()->style().align).x;
    return {fixed + (point.x - fixed) * ratio(), point.y};
}

void TextFitWidth::modify(std::vector<engine::CanvasVertex>& mesh) {
    const float ratio = this->ratio(), shift = place({0, 0}).x;
    if (ratio == 1) return;
    for (auto& vertex : mesh) vertex.position.x = shift + vertex.position.x * ratio;
}

}  // namespace ZORNFW::uGUI
