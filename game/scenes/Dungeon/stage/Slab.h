#pragma once

#include <glm/mat4x4.hpp>

#include "engine/base/Color.h"
#include "engine/base/fields.h"
#include "engine/space/Mesh.h"
#include "engine/space/MeshRenderer.h"
#include "game/common/words.h"

namespace Ashgrove::Game::DungeonStage {

// The corners of rectangles, four for each.
using Faces = std::vector<engine::MeshVertex>;

// A block of stone or wood, of which walls, floors and doors are put together. Each of its faces shows a square of the
// floor's one picture, so that any number of slabs is drawn at once.
//
//     <Slab at="0,0.18,0" size="0.3,0.36,0.02" picture="1,0" faces="front back"/>
class Slab : public engine::Component {
public:
    // Those of all slabs on a node.
    static Faces facesOn(const Node& node);

private:
    void addTo(Faces& all) const;

    glm::vec3 at{0}, size{0};
    glm::vec2 picture{0};         // column and row
    glm::vec2 from{0}, to{1};     // the part of that square, from its top left
    std::string faces = "front";  // also back, left, right, top and bottom; the front looks towards -z
    engine::Color color = engine::white;
    FIELDS(at, size, picture, from, to, faces, color)
};

// Shows rectangles as one mesh; by itself those of the slabs on its node, for what moves or comes and goes.
class Masonry : public engine::MeshRenderer {
public:
    void show(Faces faces);

protected:
    void created() override { show(Slab::facesOn(node())); }

private:
    std::shared_ptr<engine::Mesh> own_ = std::make_shared<engine::Mesh>();
};

}  // namespace Ashgrove::Game::DungeonStage
