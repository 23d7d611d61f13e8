#include "game/features/tutorial/places.h"

#include <glm/common.hpp>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "engine/space/Camera.h"
#include "engine/world/World.h"
#include "game/features/chara/View.h"
#include "game/features/devil/DevilAttributes.h"

namespace Ashgrove::Game::Tutorial {
namespace {

using engine::Rect;

// Something that a note can hide: the more of it, the worse.
struct Sight {
    Rect place;
    float worth;  // of each piece
    bool isText = false;

    float hiddenBy(const Rect& note) const;
};

constexpr float ordinary = 1, vital = 100, spokenOf = 1000;

Rect shared(const Rect& one, const Rect& other) {
    const glm::vec2 min = glm::max(one.min, other.min);
    return {min, glm::max(min, glm::min(one.max, other.max))};
}

float areaOf(const Rect& rect) { return rect.size().x * rect.size().y; }

// Words that are cut off are as good as hidden.
float Sight::hiddenBy(const Rect& note) const {
    const float area = areaOf(shared(place, note));
    return worth * (isText && area > 0 ? areaOf(place) : area);
}

// Of what is read, the titles and questions are vital, and of who is seen, the faces.
Sight sightOf(const engine::Graphic& graphic, Rect place) {
    constexpr float portraitSize = 180;  // smaller pictures are icons
    const bool isSmall = place.size().y < portraitSize;
    if (const auto text = dynamic_cast<const engine::Text*>(&graphic)) {
        const bool isTitle = text->style().font != engine::TextStyle().font;  // the theme sets them in one of their own
        return {place, isTitle || text->text().ends_with("？") ? vital : ordinary, true};
    }
    if (graphic.node().above<Chara::View>()) return {place, isSmall ? vital : 0};  // eyes and mouth lie on the rest
    if (!dynamic_cast<const engine::RawImage*>(&graphic)) return {};
    if (!isSmall) place.min.y = place.center().y;
    return {place, isSmall ? ordinary : vital};
}

// All but the story's own.
std::vector<Sight> sightsAround(const Node& sheet) {
    const auto story = sheet.above<engine::Canvas>();
    const Rect screen = placeOn(sheet, story->node(), {});
    std::vector<Sight> sights;
    const auto stage = engine::Camera::main();
    for (const auto& root : engine::World::current().roots())
        for (const auto& devil : root->below<DevilAttributes>()) {
            constexpr float head = 50;
            const glm::vec2 middle = placeOn(sheet, *DevilAttributes::find(devil->node(), 1), stage).center();
            if (stage && stage->sees(devil->node())) sights.push_back({{middle - head, middle + head}, vital});
        }
    for (const auto& [graphic, area, alpha] : engine::Canvas::visible()) {
        if (graphic->node().isBelow(story->node())) continue;
        const Rect place = shared({story->toLocal(area.min, sheet), story->toLocal(area.max, sheet)}, screen);
        const bool fillsScreen = areaOf(place) > areaOf(screen) * 0.9f;
        if (!fillsScreen) sights.push_back(sightOf(*graphic, place));
        // What lies behind a dark sheet that stops fingers is out of use.
        if (fillsScreen && graphic->raycastTarget && alpha > 0.5f) sights.clear();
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
    std::vector<Sight> sights = sightsAround(sheet);
    if (subject) {
        const glm::vec2 arrow(0, 60);
        const Rect place = placeOn(sheet, *subject, camera);
        sights.push_back({{place.min - arrow, place.max + arrow}, spokenOf});
    }

    const Rect screen = placeOn(sheet, note.above<engine::Canvas>()->node(), {});
    const glm::vec2 half = note.rect()->size() / 2.0f + glm::vec2(0, 4);
    const auto harmAt = [&](float y) {
        float harm = std::abs(y) * 20;
        for (const Sight& sight : sights) harm += sight.hiddenBy({{-half.x, y - half.y}, {half.x, y + half.y}});
        return harm;
    };
    const float edge = half.y + 16;
    float best = 0, least = INFINITY;
    for (float y = screen.min.y + edge; y < screen.max.y - edge; y += 4)
        if (const float harm = harmAt(y); harm < least) std::tie(best, least) = std::pair(y, harm);
    note.rect()->setAnchoredPosition({0, best});
}

}  // namespace Ashgrove::Game::Tutorial
