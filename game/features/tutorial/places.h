#pragma once

#include "game/common/words.h"

namespace engine {
class Camera;
}

namespace Ashgrove::Game::Tutorial {

// Where a thing is seen, in the units of a node on a canvas; a point for what isn't on a canvas itself, but before this
// camera.
engine::Rect placeOn(const Node& sheet, const Node& thing, const Ref<engine::Camera>& camera);

// Moves a note up or down so that it hides no face, name, title or question and not what it speaks of, and little of
// the rest.
void stepAside(Node& note, const Ref<Node>& subject, const Ref<engine::Camera>& camera);

}  // namespace Ashgrove::Game::Tutorial
