/*
 * Throws random spots onto the map and keeps those where a figure is clear of everything taken and
 * at least one of its balloons fits. Each figure kept is added to what is taken, so figures never
 * overlap each other. Balloons must lie on the screen and off the dungeons, but may cover other
 * figures.
 */
#include "game/features/social/PlacePeople.h"

#include <algorithm>
#include <optional>

namespace Ashgrove::Game::Social {
namespace {

using engine::Rect;

Rect movedBy(const Rect& rect, glm::vec2 way) { return {rect.min + way, rect.max + way}; }

bool overlapsAny(const Rect& one, const std::vector<Rect>& others) {
    return std::ranges::any_of(others, [&](const Rect& other) {
        // Strict comparisons: rectangles that only touch do not overlap.
        return one.min.x < other.max.x && other.min.x < one.max.x && one.min.y < other.max.y && other.min.y < one.max.y;
    });
}

bool liesInside(const Rect& one, const Rect& around) {
    return one.min.x >= around.min.x && one.min.y >= around.min.y && one.max.x <= around.max.x &&
           one.max.y <= around.max.y;
}

std::optional<BalloonPosType> balloonThatFits(const PlacePeople& map, glm::vec2 place, engine::Random& random) {
    std::array<size_t, 4> order{0, 1, 2, 3};
    // Mixes the order, or the first type would win wherever several fit.
    for (size_t& entry : order) std::swap(entry, order[size_t(random.range(0, int(order.size())))]);
    for (const size_t type : order) {
        const Rect balloon = movedBy(map.rectBalloon[type], place);
        if (liesInside(balloon, map.screenRect) && !overlapsAny(balloon, map.dungeonsRect)) return BalloonPosType(type);
    }
    return {};
}

}  // namespace

std::vector<PlacePeople::TriManPos> PlacePeople::SetPeople(int num, engine::Random& random) const {
    std::vector<TriManPos> places;
    std::vector<Rect> taken = dungeonsRect;
    for (int tries = 0; int(places.size()) < num && tries < RETRY_NUM; ++tries) {
        const glm::vec2 place{random.range(screenRect.min.x, screenRect.max.x),
                              random.range(screenRect.min.y, screenRect.max.y)};
        const Rect figure = movedBy(rectTriMan, place);
        if (overlapsAny(figure, taken)) continue;
        if (const auto type = balloonThatFits(*this, place, random)) {
            places.push_back({place, *type});
            taken.push_back(figure);
            // The loop's ++ makes this 0. The search thus gives up after 100 misses in a row, not
            // 100 in all.
            tries = -1;
        }
    }
    return places;
}

}  // namespace Ashgrove::Game::Social
