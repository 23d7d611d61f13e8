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

// A part of the screen's height, and how much it matters.
struct Sight {
    float bottom, top, worth;
};

constexpr float headingSize = 40;                      // of its letters
constexpr float portraitSize = 180, sceneSize = 1000;  // smaller pictures are icons, larger ones backgrounds

// Also not under another screen.
bool isSeen(const engine::Graphic& graphic) {
    const auto canvas = graphic.node().above<engine::Canvas>();
    return graphic.isLive() && canvas && canvas->isLive();
}

}  // namespace

engine::Rect placeOn(const Node& sheet, const Node& thing, const Ref<engine::Camera>& camera) {
    const auto own = sheet.above<engine::Canvas>(), theirs = thing.above<engine::Canvas>();
    const auto seen = [&](glm::vec2 point) {
        const glm::vec3 world = thing.toWorld({point, 0});
        const bool isInSpace = !theirs && camera;
        return own->toLocal(isInSpace ? glm::vec2(camera->toScreen(world)) : (theirs ? theirs : own)->toScreen(world),
                            sheet);
    };
    const engine::Rect rect = thing.rect() ? thing.rect()->rect() : engine::Rect();
    const glm::vec2 one = seen(rect.min), other = seen(rect.max);
    return {glm::min(one, other), glm::max(one, other)};
}

void stepAside(Node& note, const Ref<Node>& subject, const Ref<engine::Camera>& camera) {
    const Node& sheet = *note.parent();
    const Node& story = note.above<engine::Canvas>()->node();
    std::vector<Sight> sights;
    const auto add = [&](const engine::Rect& place, float air = 0, float worth = 1) {
        sights.push_back({place.min.y - air, place.max.y + air, worth});
    };
    const auto addFigure = [&](engine::Rect place) {
        place.min.y = place.center().y;
        add(place);
    };

    if (subject) add(placeOn(sheet, *subject, camera), 60, 5);  // with the arrow that points at it
    const auto stage = engine::Camera::main();
    for (const auto& root : engine::World::current().roots()) {
        for (const auto& graphic : root->below<engine::Graphic>()) {
            if (!isSeen(*graphic) || graphic->node().isBelow(story)) continue;
            const engine::Rect place = placeOn(sheet, graphic->node(), {});
            const auto text = dynamic_cast<const engine::Text*>(graphic.get());
            if (text && text->style().size >= headingSize) add(place);
            const bool isPicture = dynamic_cast<const engine::RawImage*>(graphic.get());
            if (isPicture && place.size().y > portraitSize && place.size().y < sceneSize) addFigure(place);
        }
        for (const auto& somebody : root->below<Chara::View>())
            if (!somebody->node().isBelow(story) && isSeen(*somebody->node().below<engine::Graphic>().front()))
                addFigure(placeOn(sheet, somebody->node(), {}));
        for (const auto& devil : root->below<DevilAttributes>())
            if (stage && stage->sees(devil->node()))
                add(placeOn(sheet, *DevilAttributes::find(devil->node(), 1), stage), 50);
    }

    const engine::Rect screen = placeOn(sheet, story, {});
    const float half = note.rect()->size().y / 2 + 20;
    const auto harmAt = [&](float y) {
        float harm = std::abs(y) / 20;
        for (const Sight& sight : sights)
            harm += sight.worth * std::max(0.0f, std::min(sight.top, y + half) - std::max(sight.bottom, y - half));
        return harm;
    };
    float best = 0;
    for (float y = screen.min.y + half; y < screen.max.y - half; y += 4)
        if (harmAt(y) < harmAt(best)) best = y;
    note.rect()->setAnchoredPosition({0, best});
}

}  // namespace Ashgrove::Game::Tutorial
