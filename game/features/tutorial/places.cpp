#include "game/features/tutorial/places.h"

#include <glm/common.hpp>

#include "engine/assets/Resources.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "engine/space/Camera.h"
#include "engine/world/World.h"
#include "game/features/chara/View.h"
#include "game/features/devil/DevilAttributes.h"
#include "game/features/frame/View.h"

namespace Ashgrove::Game::Tutorial {
namespace {

using engine::Rect;

// What lies between two heights, and how bad it is for a note to hide some of it.
struct Sight {
    float bottom, top, worth;
};

constexpr float vital = 100;  // times as much as others of its size

// Titles, which have a font of their own, names, which stand on ribbons, and questions are vital.
float worthOf(const engine::Text& text) {
    if (text.node().above<Frame::View>()) return 5;  // what the screen is called, as the player has read before
    const auto plate = text.node().above<engine::Image>();
    const bool isName = plate && plate->sprite() == engine::Resources::sprite("ui/ribbon");
    return isName || text.style().font != engine::TextStyle().font || text.text().ends_with("？") ? vital : 0.5f;
}

// Of who is seen, the faces are vital.
Sight sightOf(const engine::Graphic& graphic, Rect place) {
    constexpr float portraitSize = 180;  // smaller pictures are icons
    const bool isSmall = place.size().y < portraitSize;
    float worth = 0;
    if (const auto text = dynamic_cast<const engine::Text*>(&graphic)) {
        worth = worthOf(*text);
    } else if (graphic.node().above<Chara::View>()) {
        worth = isSmall ? vital : 0;  // eyes and mouth lie on the rest
    } else if (dynamic_cast<const engine::RawImage*>(&graphic)) {
        worth = isSmall ? 1 : vital;
        if (!isSmall) place.min.y = place.center().y;
    } else if (isSmall && graphic.raycastTarget) {
        worth = 1;  // a button, or a slot to be filled
    }
    return {place.min.y, place.max.y, worth * place.size().x * place.size().y};
}

// All but the story's own.
std::vector<Sight> sightsAround(const Node& sheet) {
    std::vector<Sight> sights;
    const auto stage = engine::Camera::main();
    for (const auto& root : engine::World::current().roots())
        for (const auto& devil : root->below<DevilAttributes>()) {
            const float head = placeOn(sheet, *DevilAttributes::find(devil->node(), 1), stage).center().y;
            if (stage && stage->sees(devil->node())) sights.push_back({head - 50, head + 50, vital * 100 * 100});
        }
    const auto story = sheet.above<engine::Canvas>();
    for (const auto& [graphic, area, alpha] : engine::Canvas::visible()) {
        if (graphic->node().isBelow(story->node())) continue;
        const Rect place{story->toLocal(area.min, sheet), story->toLocal(area.max, sheet)};
        const glm::vec2 share = place.size() / story->node().rect()->size();
        if (share.x * share.y < 0.9f)
            sights.push_back(sightOf(*graphic, place));
        else if (graphic->raycastTarget && alpha > 0.5f)
            sights.clear();  // a dialog's dark sheet: what lies behind it is out of use
    }
    return sights;
}

}  // namespace

Rect placeOn(const Node& sheet, const Node& thing, const Ref<engine::Camera>& camera) {
    const auto own = sheet.above<engine::Canvas>(), theirs = thing.above<engine::Canvas>();
    const auto seen = [&](glm::vec2 point) {
        const glm::vec3 world = thing.toWorld({point, 0});
        const bool isInSpace = !theirs && camera;
        return own->toLocal(isInSpace ? glm::vec2(camera->toScreen(world)) : (theirs ? theirs : own)->toScreen(world),
                            sheet);
    };
    const Rect rect = thing.rect() ? thing.rect()->rect() : Rect();
    const glm::vec2 one = seen(rect.min), other = seen(rect.max);
    return {glm::min(one, other), glm::max(one, other)};
}

void stepAside(Node& note, const Ref<Node>& subject, const Ref<engine::Camera>& camera) {
    const Node& sheet = *note.parent();
    const Rect screen = placeOn(sheet, note.above<engine::Canvas>()->node(), {});
    std::vector<Sight> sights = sightsAround(sheet);
    if (subject) {
        constexpr float arrow = 52;  // which points at it from where there is more room
        const Rect place = placeOn(sheet, *subject, camera);
        const float from = place.center().y > screen.center().y ? place.min.y - arrow : place.max.y;
        sights.push_back({place.min.y, place.max.y, vital * 1'000'000});
        sights.push_back({from, from + arrow, vital * 1000});
    }
    const float half = note.rect()->size().y / 2 + 4, badge = 14, edge = half + 16;
    float best = 0, least = INFINITY;
    for (float y = screen.min.y + edge; y < screen.max.y - edge; y += 4) {
        float harm = std::abs(y) * 10;
        for (const Sight& sight : sights)
            if (sight.bottom < y + half + badge && sight.top > y - half) harm += sight.worth;
        if (harm < least) std::tie(best, least) = std::pair(y, harm);
    }
    note.rect()->setAnchoredPosition({0, best});
}

}  // namespace Ashgrove::Game::Tutorial
