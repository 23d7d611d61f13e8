#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>

#include "engine/space/Compositor.h"
#include "engine/space/DrawList.h"
#include "engine/space/Material.h"
#include "engine/window/StillFrame.h"
#include "engine/window/gl/Object.h"
#include "engine/window/gl/ShadowMap.h"

namespace engine {
class Light;
}

namespace engine::gl {

class Program;

// Puts the current world on the screen with OpenGL ES 3. Made when the context is there, and gone before it.
class Renderer : public Compositor {
public:
    Renderer();
    ~Renderer() override;

    // What each camera sees, and on top of it what needs none. Says whether there was anything new.
    bool draw();
    // The window has lost its picture.
    void forget() { still_.forget(); }

    void fill(const RenderTexture* target, const Material& material) override;
    void draw(const Camera& camera, const std::string& shader) override;

private:
    struct Lamp {
        glm::vec3 place;
        float reach;
        glm::vec3 light;
    };

    void drawOverlays();
    void findLights(const Camera* camera);
    void castShadows(const Camera& camera, const std::vector<DrawList::Draw>& draws);
    void setScene(const Camera* camera, bool upsideDown);
    void fill(const Material& material);
    void draw(const std::vector<DrawList::Draw>& draws);
    void drawCanvas(const DrawList::Draw& draw);
    void drawMesh(const DrawList::Draw& draw);

    void setLamps(const Program& program, glm::vec3 place);

    // A shader is another program in each kind of light. None when neither it nor the one that stands in for it can be
    // used.
    const Program* program(const std::string& name, const std::string& standIn, int lit = 0);
    const Program* programOf(const Material& material, const std::string& standIn);
    void use(const Program& program, const Material& material, const std::optional<Material::Value>& picture = {});
    void bind(const Material::Value* picture);

    Lifetime lifetime_;
    StillFrame still_;
    enum Lit { ByLamps = 1, WithHardShadows = 2, WithSoftShadows = 4, Casting = 8 };
    std::map<std::string, std::unique_ptr<Program>> programs_[Casting + 1];
    DrawList list_;
    int lit_ = 0;  // all that there is of it in what the camera sees
    const Light* sun_ = nullptr;
    std::vector<Lamp> lamps_;
    ShadowMap shadows_;
    Object scene_ = Object::buffer(), bones_ = Object::buffer(), nothing_ = Object::vertices();
    const glm::mat4* boundBones_ = nullptr;
    std::string shaderForAll_;  // none: each material's own
    std::shared_ptr<Texture> white_;
    // What a camera with smooth edges draws into before it goes on the screen.
    std::shared_ptr<RenderTexture> smoothed_;
};

}  // namespace engine::gl
