#pragma once

#include "engine/canvas/Graphic.h"

namespace engine {

struct Sprite;

// Shows a sprite, or a plain rectangle of its colour.
class Image : public Graphic {
public:
    enum class Type { Simple, Sliced, Tiled, Filled };
    // From where a filled image grows. The round ones turn from the top.
    enum class Fill { Left, Right, Bottom, Top, Clockwise, CounterClockwise };

    const std::shared_ptr<Sprite>& sprite() const { return sprite_; }
    void setSprite(std::shared_ptr<Sprite> sprite) { set(sprite_, std::move(sprite)); }
    Type type() const { return type_; }
    void setType(Type type) { set(type_, type); }
    Fill fill() const { return fill_; }
    void setFill(Fill fill) { set(fill_, fill); }
    float fillAmount() const { return fillAmount_; }
    void setFillAmount(float amount) { set(fillAmount_, std::clamp(amount, 0.0f, 1.0f)); }
    // Whether the sprite keeps its proportions inside the rectangle.
    bool preservesAspect() const { return preservesAspect_; }
    void setPreservesAspect(bool preserves) { set(preservesAspect_, preserves); }

    // Makes the rectangle as large as the sprite.
    void setNativeSize();
    float preferredSize(int axis) const override;

protected:
    void buildMesh(std::vector<CanvasVertex>& mesh) override;
    Picture picture() const override;

private:
    template <class T>
    void set(T& member, T value) {
        if (member == value) return;
        member = std::move(value);
        markMesh();
    }
    void addSlices(std::vector<CanvasVertex>& mesh, const Rect& place) const;
    void addTiles(std::vector<CanvasVertex>& mesh, const Rect& place, const Rect& uv) const;
    void addFilled(std::vector<CanvasVertex>& mesh, const Rect& place, const Rect& uv) const;

    std::shared_ptr<Sprite> sprite_;
    Type type_ = Type::Simple;
    Fill fill_ = Fill::Left;
    float fillAmount_ = 1;
    bool preservesAspect_ = false;
};

}  // namespace engine
