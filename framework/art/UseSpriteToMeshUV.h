#pragma once

#include <memory>

#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace engine {
struct Mesh;
struct Sprite;
}  // namespace engine

namespace ZORNFW::Art::GUI {

// Puts a picture of the canvas on the models at its node and below it, even if it is only a part of its texture.
class UseSpriteToMeshUV : public engine::Component {
public:
    std::shared_ptr<engine::Sprite> sprite;
    FIELDS(sprite)

protected:
    void started() override;
};

}  // namespace ZORNFW::Art::GUI
