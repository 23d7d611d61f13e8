/*
 * Keeps the placements of pictures in named lists: EntryDevilIllust parses and stores a list,
 * GetDevilIllust finds a picture in it, and Apply moves a node accordingly. The pointer from
 * GetDevilIllust leads into the stored list, so it is dead once that list is replaced or all are
 * cleared.
 */
#include "game/features/devil/illustrations.h"

#include "engine/base/angles.h"
#include "engine/base/numbers.h"
#include "engine/world/Node.h"

namespace Ashgrove::Common::Context {

namespace {

std::map<std::string, std::vector<DevilIllust>, std::less<>> lists;

}  // namespace

// Everything is relative to the node's present state, so a second call adds up: a scl of 2 applied
// twice gives 4.
void DevilIllust::Apply(engine::Node& picture) const {
    engine::RectTransform& rect = picture.makeRect();
    rect.setAnchoredPosition(rect.anchoredPosition() + glm::vec2(posX, posY));
    picture.setLocalRotation(engine::fromDegrees(engine::toDegrees(picture.localRotation()) + glm::vec3(0, 0, rot)));
    picture.setLocalScale(picture.localScale() * glm::vec3(scl, scl, 1));
}

void ClearDevilIllust() { lists.clear(); }

void EntryDevilIllust(std::string_view list, std::string_view lines) {
    std::vector<DevilIllust> pictures;
    for (const std::string_view line : engine::split(lines, '\n')) {
        const auto fields = engine::split(line, ',');
        // Lines with fewer than five fields, blank ones among them, are skipped. A number that
        // can't be parsed falls back to its neutral value, 1 for the scale and 0 for the others.
        if (fields.size() < 5) continue;
        const auto number = [&fields](size_t field, float otherwise) {
            return engine::parseNumber<float>(fields[field]).value_or(otherwise);
        };
        pictures.push_back({std::string(fields[0]), number(1, 0), number(2, 0), number(3, 1), number(4, 0)});
    }
    lists.insert_or_assign(std::string(list), std::move(pictures));
}

const DevilIllust* GetDevilIllust(std::string_view list, std::string_view name) {
    const auto pictures = lists.find(list);
    if (pictures == lists.end()) return nullptr;
    const auto picture = std::ranges::find(pictures->second, name, &DevilIllust::name);
    return picture != pictures->second.end() ? &*picture : nullptr;
}

}  // namespace Ashgrove::Common::Context
