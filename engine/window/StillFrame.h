#pragma once

#include <string>

#include "engine/space/Painter.h"

namespace engine {

// Notices when a frame would look like the one before, so that a screen at rest costs nothing. Only plain canvases come
// to rest: models, particles and whatever has a shader of its own count as moving.
class StillFrame : public Painter {
public:
    // Whether the cameras see what they saw at the last call.
    bool isSame();
    void forget() { before_.clear(); }

    const Camera* camera() const override { return camera_; }
    const glm::mat4& view() const override { return none_; }
    const glm::mat4& projection() const override { return none_; }
    void canvas(const CanvasMesh& mesh, const glm::mat4& world) override;
    void mesh(const Mesh&, std::span<const std::shared_ptr<Material>>, const glm::mat4&,
              std::span<const glm::mat4>) override {
        moves_ = true;
    }

private:
    void look(const Camera* camera);
    template <class... Values>
    void note(const Values&... values) {
        (now_.append(reinterpret_cast<const char*>(&values), sizeof values), ...);
    }

    const Camera* camera_ = nullptr;
    glm::mat4 none_{1};
    bool moves_ = false;
    std::string now_, before_;  // all that is seen, as bytes
};

}  // namespace engine
