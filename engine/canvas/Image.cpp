/*
 * Builds the triangles of a picture, or of a plain rectangle when there is no sprite. buildMesh
 * works out the node's place and the sprite's part of the texture, then hands over to the method
 * for the type. Places have y going up while textures have it going down, so each method turns the
 * picture's vertical axis round.
 */
#include "engine/canvas/Image.h"

#include <numbers>

#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/quads.h"
#include "engine/world/Node.h"

namespace engine {
namespace {

// Where a point of one rectangle lies in another.
glm::vec2 carry(glm::vec2 point, const Rect& from, const Rect& to) {
    // Also works when one rectangle is upside down, since its negative height then turns the
    // direction; from must not have a size of zero.
    return to.min + (point - from.min) / from.size() * to.size();
}

}  // namespace

Graphic::Picture Image::picture() const { return sprite_ ? sprite_->texture : nullptr; }

void Image::setNativeSize() {
    if (sprite_) node().makeRect().setSize(sprite_->size());
}

float Image::preferredSize(int axis) const { return sprite_ ? sprite_->size()[axis] : -1; }

void Image::buildMesh(std::vector<CanvasVertex>& mesh) {
    Rect place = node().makeRect().rect();
    Rect uv{{0, 0}, {1, 1}};
    if (sprite_ && sprite_->texture) {
        const glm::vec2 texture(sprite_->texture->width(), sprite_->texture->height());
        uv = {sprite_->area.min / texture, sprite_->area.max / texture};
        // Slices and tiles need a sprite's measures, so without a sprite these types end up as a
        // plain quad below.
        if (type_ == Type::Sliced) return addSlices(mesh, place);
        if (type_ == Type::Tiled) return addTiles(mesh, place, uv);
        if (preservesAspect_) {
            // The smaller ratio keeps the whole sprite inside: 50 by 50 in a place of 200 by 100
            // has ratios 4 and 2, and becomes 100 by 100 around the middle.
            const glm::vec2 ratio = place.size() / sprite_->size();
            const glm::vec2 half = sprite_->size() * std::min(ratio.x, ratio.y) * 0.5f;
            place = {place.center() - half, place.center() + half};
        }
    }
    if (type_ == Type::Filled) return addFilled(mesh, place, uv);
    addQuad(mesh, place, uv, color().bytes());
}

// The corners keep their size, unless there is too little room for them.
void Image::addSlices(std::vector<CanvasVertex>& mesh, const Rect& place) const {
    const glm::vec2 texture(sprite_->texture->width(), sprite_->texture->height()), size = place.size();
    const glm::vec2 low(sprite_->left, sprite_->bottom), high(sprite_->right, sprite_->top);
    // The scale at which the two borders would just fill the place, for each axis on its own.
    // Borders of 20 and 20 in a width of 30 give 0.75, so each gets 15 and nothing is left between
    // them. The tiny lower limit avoids dividing by zero without borders.
    const glm::vec2 most = size / glm::max(low + high, glm::vec2(1e-6f));
    const glm::vec2 shrink = glm::min(glm::vec2(1 / sprite_->pixelsPerUnit), most);
    const Rect& area = sprite_->area;
    // Each entry holds two cuts, x for the columns and y for the rows, from the lower left on.
    const glm::vec2 x[] = {place.min, place.min + low * shrink, place.max - high * shrink, place.max};
    // The same cuts in the texture's pixels; y begins at area.max because the picture's bottom
    // lies there.
    const glm::vec2 u[] = {{area.min.x, area.max.y},
                           {area.min.x + low.x, area.max.y - low.y},
                           {area.max.x - high.x, area.min.y + high.y},
                           {area.max.x, area.min.y}};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            const Rect piece{{x[column].x, x[row].y}, {x[column + 1].x, x[row + 1].y}};
            // Drops borders that the sprite doesn't have and a middle that has been squeezed away.
            if (piece.size().x <= 0 || piece.size().y <= 0) continue;
            addQuad(mesh, piece,
                    {glm::vec2(u[column].x, u[row + 1].y) / texture, glm::vec2(u[column + 1].x, u[row].y) / texture},
                    color().bytes());
        }
}

// From the lower left on; those at the upper and right edge are cut.
void Image::addTiles(std::vector<CanvasVertex>& mesh, const Rect& place, const Rect& uv) const {
    const glm::vec2 tile = sprite_->size();
    // With a step of zero the loops below would never end.
    if (tile.x <= 0 || tile.y <= 0) return;
    for (float y = place.min.y; y < place.max.y; y += tile.y)
        for (float x = place.min.x; x < place.max.x; x += tile.x) {
            // In a width of 250 with tiles of 100, the third tile gets a part of 0.5 and shows the
            // left half of the picture.
            const glm::vec2 corner(x, y), end = glm::min(corner + tile, place.max), part = (end - corner) / tile;
            addQuad(mesh, {corner, end},
                    {{uv.min.x, uv.max.y - uv.size().y * part.y}, {uv.min.x + uv.size().x * part.x, uv.max.y}},
                    color().bytes());
        }
}

void Image::addFilled(std::vector<CanvasVertex>& mesh, const Rect& place, const Rect& uv) const {
    // An empty place must stop here, since carry() divides by its size.
    if (fillAmount_ <= 0 || place.size().x <= 0 || place.size().y <= 0) return;
    const Rect upright{{uv.min.x, uv.max.y}, {uv.max.x, uv.min.y}};  // y up, like the place
    Rect part = place;
    const glm::vec2 filled = place.size() * fillAmount_;
    switch (fill_) {
        case Fill::Left:
            part.max.x = part.min.x + filled.x;
            break;
        case Fill::Right:
            part.min.x = part.max.x - filled.x;
            break;
        case Fill::Bottom:
            part.max.y = part.min.y + filled.y;
            break;
        case Fill::Top:
            part.min.y = part.max.y - filled.y;
            break;
        case Fill::Clockwise:
        case Fill::CounterClockwise: {
            // A fan around the middle, with a point at each corner that is passed.
            const float direction = fill_ == Fill::Clockwise ? 1 : -1;
            const auto edge = [&](float turn) {
                // Turn 0 points straight up, and a quarter turn points right when clockwise, left
                // otherwise.
                const float angle = turn * 2 * std::numbers::pi_v<float>;
                const glm::vec2 ray(std::sin(angle) * direction, std::cos(angle));
                // Dividing by the longer component puts the ray on the edge of a square, which is
                // then stretched to the place. The corners are therefore at turns 0.125, 0.375,
                // 0.625 and 0.875, whatever the place's proportions.
                return place.center() + ray / std::max(std::abs(ray.x), std::abs(ray.y)) * place.size() * 0.5f;
            };
            const auto vertex = [&](glm::vec2 point) {
                return CanvasVertex{{point, 0}, carry(point, place, upright), color().bytes()};
            };
            for (float from = 0; from < fillAmount_;) {
                // Finds the next corner after from: 0 gives 0.125, and 0.125 gives 0.375. An
                // amount of 0.3 makes two triangles, from 0 to 0.125 and on to 0.3; a full turn
                // makes five, as it begins in the middle of the upper edge.
                const float corner = std::floor(from * 4 + 0.5f) / 4 + 0.125f, to = std::min(corner, fillAmount_);
                mesh.insert(mesh.end(), {vertex(place.center()), vertex(edge(from)), vertex(edge(to))});
                from = to;
            }
            return;
        }
    }
    // The picture is cut along with the place and not squeezed into it; high.y is the smaller
    // value in the texture, so it becomes the upper edge.
    const glm::vec2 low = carry(part.min, place, upright), high = carry(part.max, place, upright);
    addQuad(mesh, part, {{low.x, high.y}, {high.x, low.y}}, color().bytes());
}

}  // namespace engine
