#pragma once

#include "engine/Graphic.h"

namespace engine {

struct Sprite;

// Shows a sprite, or a plain rectangle of its colour.
class Image : public Graphic {
public:
    enum class Type { Simple, Sliced, Tiled, Filled };
    // From where a filled image grows. The round ones turn clockwise from the top.
    enum class Fill { Left, Right, Bottom, Top, Clockwise, CounterClockwise };

    const std::shared_ptr<Sprite>& sprite() const { return sprite_; }
    void setSprite(std::shared_ptr<Sprite> sprite);
    Type type() const { return type_; }
    void setType(Type type);
    Fill fill() const { return fill_; }
    void setFill(Fill fill);
    float fillAmount() const { return fillAmount_; }
    void setFillAmount(float amount);  // 0 to 1
    // Keeps the sprite's proportions inside the rectangle.
    bool preservesAspect() const { return preservesAspect_; }
    void setPreservesAspect(bool preserves);

    // Makes the rectangle as large as the sprite.
    void setNativeSize();
    glm::vec2 preferredSize() const override;

protected:
    void buildMesh(std::vector<CanvasVertex>& mesh) override;
    Picture picture() const override;

private:
    template <class T>
    void set(T& member, T value);

    std::shared_ptr<Sprite> sprite_;
    Type type_ = Type::Simple;
    Fill fill_ = Fill::Left;
    float fillAmount_ = 1;
    bool preservesAspect_ = false;
};

}  // namespace engine
