#pragma once

#include "engine/canvas/Graphic.h"

namespace engine {

// Shows a texture, or what a camera draws into one; nothing as long as it has none.
class RawImage : public Graphic {
public:
    const Picture& texture() const { return texture_; }
    void setTexture(Picture texture);
    // In pixels; zero without a texture.
    glm::vec2 textureSize() const;

    // The part of the texture that is shown, from 0 to 1 with y up.
    const Rect& uvRect() const { return uvRect_; }
    void setUvRect(Rect rect);

    void setNativeSize();
    float preferredSize(int axis) const override;

protected:
    void buildMesh(std::vector<CanvasVertex>& mesh) override;
    Picture picture() const override { return texture_; }

private:
    Picture texture_;
    Rect uvRect_{{0, 0}, {1, 1}};
};

}  // namespace engine
