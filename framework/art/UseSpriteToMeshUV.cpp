/*
 * Gives each model its own mesh, with coordinates that cover only the sprite's area of the
 * texture.
 */
#include "framework/art/UseSpriteToMeshUV.h"

#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/space/Material.h"
#include "engine/space/Mesh.h"
#include "engine/space/MeshRenderer.h"
#include "engine/world/Node.h"

namespace ZORNFW::Art::GUI {

void UseSpriteToMeshUV::started() {
    const glm::vec2 texture(sprite->texture->width(), sprite->texture->height());
    for (const auto& shown : node().below<engine::MeshRenderer>(true)) {
        // Copied because other models may share the mesh; the copy must not keep the old one's
        // device data.
        const auto mesh = std::make_shared<engine::Mesh>(*shown->mesh);
        mesh->device = nullptr;
        // With an area from 64 to 96 on a texture 128 wide, 0.5 becomes (64 + 16) / 128 = 0.625.
        for (engine::MeshVertex& vertex : mesh->vertices)
            vertex.uv = (sprite->area.min + sprite->area.size() * vertex.uv) / texture;
        shown->mesh = mesh;
        for (const auto& material : shown->materials) material->set("_MainTex", sprite->texture);
    }
}

}  // namespace ZORNFW::Art::GUI
