/*
 * Lays pictures over the room that a text leaves for them. show() sets the text and renews the
 * pictures, each a child node named after its icon; arrange() finds the free places, pairs them
 * with the pictures by order, and sizes and moves each one. Both share icons_, and text_ tells
 * whether the text is still the one shown.
 */
#include "framework/ugui/InlineIcons.h"

#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/base/utf8.h"
#include "engine/canvas/Text.h"
#include "engine/world/Node.h"
#include "framework/ugui/Icon.h"
#include "framework/ugui/Italic.h"
#include "framework/ugui/TextFitWidth.h"
#include "framework/ugui/TextManager.h"

namespace ZORNFW::uGUI {
namespace {

using engine::Node;
using engine::Rect;
using engine::Ref;

// Where the text leaves room, in the node's space; without a size where the line itself was left out.
std::vector<Rect> findFreePlaces(const engine::Text& text) {
    static const std::u32string mark = engine::decodeUtf8(InlineIcons::freePlace);
    static const size_t first = mark.find(U'['), last = mark.find(U']');
    const std::u32string characters = engine::decodeUtf8(text.text());
    const std::vector<Rect> places = text.places();
    const float bottom = text.node().rect()->rect().min.y - 0.1f;
    std::vector<Rect> free;
    for (size_t at = characters.find(mark); at != characters.npos; at = characters.find(mark, at + 1)) {
        // The room reaches from the mark's opening bracket to its closing one, both included.
        const Rect place{places[at + first].min, places[at + last].max};
        // The first line is kept even when it lies below the rectangle.
        const bool isLeftOut =
            text.style().truncates && place.min.y < bottom && place.min.y < places.front().min.y - 0.1f;
        // An empty place is still added, or later pictures would slip into the wrong gaps.
        free.push_back(isLeftOut ? Rect{} : place);
    }
    return free;
}

void dress(const Ref<engine::RawImage>& image, const Icon& icon) {
    const glm::vec2 whole(icon.sprite->texture->width(), icon.sprite->texture->height());
    const glm::vec2 upperLeft = icon.sprite->area.min / whole, lowerRight = icon.sprite->area.max / whole;
    image->setTexture(icon.sprite->texture);
    // The area counts from the top and UV from the bottom: in a 100 by 100 texture, (0, 0) to (50,
    // 25) becomes (0, 0.75) to (0.5, 1).
    image->setUvRect({{upperLeft.x, 1 - lowerRight.y}, {lowerRight.x, 1 - upperLeft.y}});
    if (icon.material) image->setMaterial(icon.material);
    image->node().setLocalScale({icon.scale, icon.scale, 1});
    if (Icon::onCreateImage) Icon::onCreateImage(image, icon);
}

}  // namespace

void InlineIcons::show(const std::string& text, const std::vector<std::string>& names) {
    text_ = text;
    node().get<engine::Text>()->setText(text);
    // Only the common start is reused: from a, b, c to a, x, c, just the first stays.
    size_t same = 0;
    while (same < std::min(icons_.size(), names.size()) && icons_[same] && icons_[same]->node().name() == names[same])
        ++same;
    for (size_t i = same; i < icons_.size(); ++i)
        if (icons_[i]) icons_[i]->node().destroy();
    icons_.resize(same);
    for (size_t i = same; i < names.size(); ++i) icons_.push_back(makeIcon(names[i]));
    markCanvas();
}

std::vector<std::string> InlineIcons::names() const {
    std::vector<std::string> names;
    for (const auto& icon : icons_)
        if (icon) names.push_back(icon->node().name());
    return names;
}

Ref<engine::RawImage> InlineIcons::makeIcon(const std::string& name) const {
    const Ref<Node> icon = Node::create(name, &node());
    icon->makeRect().setSizeDelta({0, 0});
    const auto image = icon->add<engine::RawImage>();
    image->raycastTarget = false;
    image->setUvRect({{uvRect.x, uvRect.y}, {uvRect.x + uvRect.z, uvRect.y + uvRect.w}});
    if (material) image->setMaterial(material);
    // The theme comes first; dress() then replaces the UV rectangle and perhaps the material set
    // above.
    if (const auto known = Icon::find(name))
        dress(image, *known);
    else if (TextManager::onCreateRawImage && !name.empty())
        TextManager::onCreateRawImage(image, name);
    return image;
}

void InlineIcons::arrange(int axis) {
    if (axis == 0 || icons_.empty()) return;
    const auto text = node().get<engine::Text>();
    std::vector<Rect> places;
    // If the text was changed elsewhere, the places stay empty and the pictures get size 0.
    if (text->text() == text_) places = findFreePlaces(*text);
    places.resize(icons_.size());
    const auto squeeze = node().get<TextFitWidth>();
    const auto slant = node().get<Italic>();
    for (size_t i = 0; i < icons_.size(); ++i) {
        if (!icons_[i]) continue;
        const glm::vec2 picture = icons_[i]->textureSize() * icons_[i]->uvRect().size();
        const float width = picture.x > 0 ? places[i].size().x * iconScale : 0;
        // Height follows the picture's shape: 64 by 32 in a width of 20 gives 20 by 10. The max
        // avoids dividing by zero without a picture.
        glm::vec2 center = places[i].center(), size(width, width * picture.y / std::max(picture.x, 1.0f));
        if (squeeze) {
            center = squeeze->place(center);
            size.x *= squeeze->ratio();
        }
        if (slant) center = slant->transform(glm::vec3(center, 0));
        engine::RectTransform& rect = *icons_[i]->node().rect();
        rect.setAnchoredPosition(center - node().rect()->rect().center());
        rect.setSizeDelta(size);
        if (Icon::onUpdateImage) Icon::onUpdateImage(icons_[i]);
    }
}

}  // namespace ZORNFW::uGUI
