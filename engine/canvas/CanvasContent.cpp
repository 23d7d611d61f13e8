/*
 * Flattens the tree below a canvas into a list of items and keeps their triangles in one mesh,
 * rewriting as little of it as it can. knowTree gathers items, layouts and contexts; draw then
 * weighs the contexts, places the items that changed, and either overwrites their old stretches or
 * arranges the whole mesh anew. A context always comes after its outer one, so one pass forwards
 * hands down alpha, clip and mask depth. Touches go through the same list backwards. Items hold
 * plain pointers, so treeKnown must be cleared when graphics, groups or masks come or go.
 */
#include "engine/canvas/CanvasContent.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/LayoutPart.h"
#include "engine/canvas/Mask.h"
#include "engine/world/Node.h"

namespace engine {
namespace {

Rect overlap(const Rect& a, const Rect& b) { return {glm::max(a.min, b.min), glm::min(a.max, b.max)}; }
Rect both(const Rect& a, const Rect& b) { return {glm::min(a.min, b.min), glm::max(a.max, b.max)}; }
// Rectangles that don't meet overlap in one turned inside out, which counts as empty: 0 to 2 and 5
// to 7 give 5 to 2. The negation makes NaN count as empty too.
bool isEmpty(const Rect& rect) { return !(rect.min.x < rect.max.x && rect.min.y < rect.max.y); }

// The upright rectangle around a rectangle that was moved and turned.
Rect around(const glm::mat4& matrix, const Rect& rect) {
    const glm::vec2 center = matrix * glm::vec4(rect.center(), 0, 1);
    const glm::vec2 half = rect.size() * 0.5f;
    // Each half side adds its share to both directions: a square with sides of 2, turned by 45
    // degrees, reaches 0.707 + 0.707 = 1.414 from its center.
    const glm::vec2 reach = glm::abs(glm::vec2(matrix[0])) * half.x + glm::abs(glm::vec2(matrix[1])) * half.y;
    return {center - reach, center + reach};
}

bool isDrawnAlike(const CanvasBatch& a, const CanvasBatch& b) {
    return a.texture == b.texture && a.material == b.material && a.clip == b.clip && a.mask == b.mask &&
           a.maskDepth == b.maskDepth;
}

// A scale without what rounding left over.
float even(float scale) { return std::round(scale * 4096) / 4096; }

uint32_t fade(uint32_t color, float alpha) {
    // Alpha is the top byte, and the half rounds it: 0xff at 0.5 gives 128.
    return (color & 0xffffff) | uint32_t(float(color >> 24) * alpha + 0.5f) << 24;
}

}  // namespace

glm::vec2 meet(const Node& node, glm::vec3 near, glm::vec3 far) {
    const glm::mat4 toLocal = glm::inverse(node.worldMatrix());
    near = toLocal * glm::vec4(near, 1);
    far = toLocal * glm::vec4(far, 1);
    // In the node's space its plane is z = 0. With near at z = -1 and far at z = 3 the factor is
    // -1 / -4, a quarter of the way. The two points must differ in z.
    return near + (far - near) * (near.z / (near.z - far.z));
}

// The tree

int CanvasContent::enter(Context context) {
    contexts_.push_back(context);
    // Contexts are known by their index, since pointers into the vector wouldn't survive its
    // growth.
    return int(contexts_.size()) - 1;
}

void CanvasContent::knowTree() {
    if (treeKnown) return;
    treeKnown = true;
    // New items have no stretch of the mesh yet, so the next drawing must arrange it.
    isArranged_ = false;
    items_.clear();
    layouts_.clear();
    // Context 0 changes nothing and has no outer one; walks outwards end there.
    contexts_.assign(1, {});
    // Groups and rectangles around the canvas hold for it too.
    std::vector<Node*> around;
    for (Node* node = canvas_.node().parent().get(); node; node = node->parent().get()) around.push_back(node);
    int context = 0;
    // From the root inwards, so that each context finds its outer one already entered.
    for (size_t i = around.size(); i-- > 0;)
        for (const auto& component : around[i]->components()) {
            auto* part = dynamic_cast<CanvasPart*>(component.get());
            if (!part || !part->isLive()) continue;
            if (part->role_ == CanvasPart::Role::Group) {
                context = enter({.outer = context, .group = static_cast<CanvasGroup*>(part)});
            } else if (part->role_ == CanvasPart::Role::RectMask) {
                context = enter({.outer = context, .rectMask = part});
            }
        }
    collect(canvas_.node(), context);
}

void CanvasContent::collect(Node& node, int context) {
    if (!node.isActive()) return;
    Graphic* graphic = nullptr;
    RectMask* rectMask = nullptr;
    Mask* mask = nullptr;
    for (const auto& component : node.components()) {
        auto* part = dynamic_cast<CanvasPart*>(component.get());
        if (!part) {
            const auto* inner = &node == &canvas_.node() ? nullptr : dynamic_cast<Canvas*>(component.get());
            // Such a canvas ends the walk here: it draws what is below it itself, or hides it by
            // being disabled.
            if (inner && (inner->hasOwnOrder() || !inner->isLive())) return;
            continue;
        }
        if (!part->isLive()) continue;
        switch (part->role_) {
            case CanvasPart::Role::Graphic:
                graphic = static_cast<Graphic*>(part);
                break;
            case CanvasPart::Role::Group:
                context = enter({.outer = context, .group = static_cast<CanvasGroup*>(part)});
                break;
            case CanvasPart::Role::RectMask:
                rectMask = static_cast<RectMask*>(part);
                break;
            case CanvasPart::Role::Mask:
                mask = static_cast<Mask*>(part);
                break;
            case CanvasPart::Role::Layout:
                layouts_.push_back(static_cast<LayoutPart*>(part));
                break;
        }
    }
    // The node's own graphic is subject to its group but not to its masks, which hold for the
    // nodes below.
    const int outside = context;
    if (graphic && (!mask || mask->showsShape())) items_.push_back({graphic, outside, CanvasBatch::Mask::Cut});
    if (rectMask) context = enter({.outer = context, .rectMask = rectMask});
    if (graphic && mask) {
        // A mask with one child graphic gives the items Cut for its own look (if it shows), Write,
        // the child's Cut, and Erase. The children must stay between Write and Erase.
        items_.push_back({graphic, outside, CanvasBatch::Mask::Write});
        context = enter({.outer = context, .shape = graphic});
    }
    for (int i = 0; i < node.childCount(); ++i) collect(*node.child(i), context);
    if (graphic && mask) items_.push_back({graphic, outside, CanvasBatch::Mask::Erase});
}

// Layout

void CanvasContent::layOut() {
    // Set before the layouts run, so that one which marks this canvas again gets it another round
    // in Canvas::layOut.
    laidOut = true;
    knowTree();
    // Widths first: heights of texts follow from them.
    for (const int axis : {0, 1})
        for (LayoutPart* layout : layouts_) layout->arrange(axis);
}

// Drawing

void CanvasContent::weigh() {
    for (Context& context : contexts_) {
        const auto before = std::pair(context.alpha, context.clip);
        const Context* outer = context.outer >= 0 ? &contexts_[context.outer] : nullptr;
        context.alpha = outer ? outer->alpha : 1;
        context.clip = outer ? outer->clip : std::nullopt;
        context.maskDepth = outer ? outer->maskDepth : 0;
        if (context.group)
            context.alpha = (context.group->ignoresParentGroups ? 1 : context.alpha) * context.group->alpha();
        if (context.shape) ++context.maskDepth;
        if (context.rectMask) {
            Node& node = context.rectMask->node();
            const Rect rect = around(toCanvas_ * node.worldMatrix(), node.makeRect().rect());
            context.clip = context.clip ? overlap(*context.clip, rect) : rect;
        }
        // The mask depth needn't be compared, as it changes only with the tree, and then
        // everything is arranged anew.
        context.hasChanged = before != std::pair(context.alpha, context.clip);
    }
}

CanvasContent::PixelGrid CanvasContent::PixelGrid::of(const Canvas& canvas) {
    const Canvas& outermost = canvas.outermost();
    const glm::mat4 toOutermost = glm::inverse(outermost.node().worldMatrix()) * canvas.node().worldMatrix();
    return {canvas.pixelsPerUnit() * even(toOutermost[0][0]),
            (glm::vec2(toOutermost[3]) + outermost.node().rect()->size() / 2.0f) * canvas.pixelsPerUnit()};
}

glm::vec2 CanvasContent::PixelGrid::round(glm::vec2 point) const {
    // Rounds on the screen rather than on the canvas. With 2 pixels per unit and an origin of 0.5,
    // a point at 1.1 moves to 1.25, which is pixel 3.
    return (glm::floor(point * pixelsPerUnit + origin + 0.5f) - origin) / pixelsPerUnit;
}

// Puts a text that rests on whole pixels, and has it drawn for the size at which it is seen. No while it may yet come
// to rest.
bool CanvasContent::settle(Item& item) {
    Graphic& graphic = *item.graphic;
    const glm::vec3 seen(item.matrix[3].x, item.matrix[3].y, even(glm::length(glm::vec2(item.matrix[0]))));
    const glm::vec3 before = std::exchange(graphic.seen_, seen);
    const bool isNew = before.z < 0;
    // A text counts as resting when two drawings in a row find it at the same place and scale.
    // Until then it isn't moved onto the grid.
    if (!isNew && seen != before) return false;
    // A new text is prepared as if its scale were 1, and passes as settled right away only if that
    // is so.
    graphic.seenAt(grid_.pixelsPerUnit * (isNew ? 1 : seen.z));
    const bool isUpright = even(item.matrix[0].y) == 0 && even(item.matrix[1].x) == 0;
    if (isUpright && grid_.pixelsPerUnit > 0)
        item.matrix[3] = glm::vec4(grid_.round(item.matrix[3]), item.matrix[3].z, 1);
    return !isNew || seen.z == 1;
}

void CanvasContent::place(Item& item) {
    Graphic& graphic = *item.graphic;
    const Context& context = contexts_[item.context];
    const bool isMask = item.mask != CanvasBatch::Mask::Cut;
    item.vertexCount = 0;
    item.version = graphic.version_;
    // Without vertices a graphic that can't be seen costs nothing. Mask shapes go on, since they
    // cut out what is below them however transparent they are.
    if (!isMask && graphic.color_.a * context.alpha <= 0) return;
    item.matrix = toCanvas_ * graphic.node().worldMatrix();
    const bool isAtRest = !graphic.wantsWholePixels() || settle(item);
    // Asked for before version_ and bounds_ are read, as working out the mesh may change them.
    const int count = int(graphic.mesh().size());
    item.version = isAtRest ? graphic.version_ : 0;
    // Brings the canvas back in the next frame to look at a moving text again.
    drawn &= isAtRest;
    item.area = around(item.matrix, graphic.bounds_);
    if (isMask || !context.clip || !isEmpty(overlap(item.area, *context.clip))) item.vertexCount = count;
}

CanvasBatch CanvasContent::batchFor(const Item& item) const {
    const Context& context = contexts_[item.context];
    // Erase stands in the context outside the mask but has to match the depth that Write left. For
    // an outermost mask Write has depth 0, the children 1 and Erase 1.
    return {.texture = item.graphic->picture(),
            .material = item.graphic->material_,
            .clip = context.clip,
            .mask = item.mask,
            .maskDepth = context.maskDepth + (item.mask == CanvasBatch::Mask::Erase)};
}

bool CanvasContent::keepsItsPlace(const Item& item, const CanvasMesh& mesh) const {
    // An item with vertices that fit its room has been given a batch, so the index is valid by the
    // time it is used. The rectangle test asks whether the area lies within the room.
    return item.vertexCount == 0 || (item.vertexCount <= item.vertexRoom && both(item.room, item.area) == item.room &&
                                     isDrawnAlike(mesh.batches[item.batch], batchFor(item)));
}

// Joins a batch drawn earlier when nothing that was drawn since lies in the way.
int CanvasContent::findBatch(std::vector<CanvasBatch>& batches, CanvasBatch wanted, const Rect& area) {
    constexpr int farthest = 24;
    const int last = int(batches.size()) - 1;
    for (int i = last; i >= 0 && i > last - farthest; --i) {
        const CanvasBatch& batch = batches[i];
        if (isDrawnAlike(batch, wanted)) {
            covered_[i] = both(covered_[i], area);
            return i;
        }
        // Drawing ahead of this batch would change the picture if the areas overlap, and a batch
        // that writes or erases a mask can't be passed at all. Otherwise A, B, A becomes two
        // batches.
        if (batch.mask != CanvasBatch::Mask::Cut || !isEmpty(overlap(covered_[i], area))) break;
    }
    batches.push_back(std::move(wanted));
    covered_.push_back(area);
    return last + 1;
}

// What changes while the rest stands still is likely to go on so: it may keep the room that it has had.
void CanvasContent::arrange(CanvasMesh& mesh, bool leavesRoom) {
    isArranged_ = true;
    mesh.batches.clear();
    covered_.clear();
    for (Item& item : items_) {
        const bool keepsRoom = leavesRoom && item.vertexRoom > 0;
        item.room = keepsRoom ? both(item.room, item.area) : item.area;
        // An item out of sight gives up its room here. One in sight may keep more than it needs,
        // so that it can grow without another arrangement.
        item.vertexRoom = item.vertexCount == 0 ? 0 : std::max(item.vertexCount, keepsRoom ? item.vertexRoom : 0);
        if (item.vertexRoom == 0) continue;
        item.batch = findBatch(mesh.batches, batchFor(item), item.room);
        // Counted from the start of its batch, since earlier batches may still grow.
        item.firstVertex = mesh.batches[item.batch].vertexCount;
        mesh.batches[item.batch].vertexCount += item.vertexRoom;
    }
    int total = 0;
    // Turns counts into starts: batches of 6 and 12 vertices begin at 0 and 6, and the total is
    // 18.
    for (CanvasBatch& batch : mesh.batches) batch.firstVertex = std::exchange(total, total + batch.vertexCount);
    mesh.vertices.resize(total);
}

void CanvasContent::write(const Item& item, CanvasMesh& mesh) const {
    if (item.vertexRoom == 0) return;
    const float alpha = contexts_[item.context].alpha;
    CanvasVertex* out = &mesh.vertices[mesh.batches[item.batch].firstVertex + item.firstVertex];
    for (const CanvasVertex& vertex : std::span(item.graphic->mesh_).first(item.vertexCount))
        *out++ = {item.matrix * glm::vec4(vertex.position, 1), vertex.uv, fade(vertex.color, alpha)};
    std::fill_n(out, item.vertexRoom - item.vertexCount, CanvasVertex{});  // triangles without an area
}

void CanvasContent::draw(CanvasMesh& mesh) {
    // Set first, because place() clears it again for texts that aren't at rest.
    drawn = true;
    knowTree();
    const auto view = std::pair(glm::inverse(canvas_.node().worldMatrix()), PixelGrid::of(canvas_));
    // A new view moves every item. The zero matrix that toCanvas_ starts with can't equal an
    // inverse, so the first drawing counts as one.
    const bool allHasChanged = !isArranged_ || view != std::pair(toCanvas_, grid_);
    std::tie(toCanvas_, grid_) = view;
    weigh();

    bool allKeepTheirPlaces = isArranged_;
    size_t changes = 0;
    for (Item& item : items_) {
        item.hasChanged = allHasChanged || item.version != item.graphic->version_ || contexts_[item.context].hasChanged;
        if (!item.hasChanged) continue;
        ++changes;
        place(item);
        allKeepTheirPlaces = allKeepTheirPlaces && keepsItsPlace(item, mesh);
    }
    // Room is left when less than a quarter of the items changed: with 20 items, 4 changes leave
    // it and 5 don't.
    if (!allKeepTheirPlaces) arrange(mesh, changes * 4 < items_.size());
    // After an arrangement even unchanged items are written, as their stretches may have moved.
    for (const Item& item : items_)
        if (item.hasChanged || !allKeepTheirPlaces) write(item, mesh);
    if (changes > 0 || !allKeepTheirPlaces) ++mesh.version;
}

void CanvasContent::forgetTexts() {
    // The items' pointers are followed below, so they must match the tree as it is now.
    knowTree();
    drawn = false;
    for (const Item& item : items_)
        if (item.graphic->wantsWholePixels()) item.graphic->forgetMesh();
}

// Touches

bool CanvasContent::isHit(const Item& item, glm::vec3 near, glm::vec3 far) const {
    const auto holds = [&](Graphic& shape) {
        const glm::vec2 point = meet(shape.node(), near, far);
        return shape.node().makeRect().rect().contains(point) && shape.isHit(point);
    };
    if (!item.graphic->raycastTarget || !holds(*item.graphic)) return false;
    bool groupsCount = true;
    for (const Context* context = &contexts_[item.context];; context = &contexts_[context->outer]) {
        if (context->group && groupsCount) {
            if (!context->group->blocksRaycasts) return false;
            // A group that ignores its parents ends the say of groups farther out, but masks
            // farther out still count.
            groupsCount = !context->group->ignoresParentGroups;
        }
        if (context->rectMask) {
            Node& node = context->rectMask->node();
            if (!node.makeRect().rect().contains(meet(node, near, far))) return false;
        }
        if (context->shape && !holds(*context->shape)) return false;
        if (context->outer < 0) return true;
    }
}

void CanvasContent::hit(glm::vec3 near, glm::vec3 far, std::vector<Ref<Graphic>>& hits) {
    knowTree();
    for (size_t i = items_.size(); i-- > 0;) {
        const Item& item = items_[i];
        // The Write and Cut items of a mask name the same graphic one after the other, so
        // comparing with the last hit keeps it from being listed twice.
        if (item.mask != CanvasBatch::Mask::Erase && (hits.empty() || hits.back().get() != item.graphic) &&
            isHit(item, near, far))
            hits.emplace_back(item.graphic);
    }
}

std::vector<Canvas::Visible> CanvasContent::visible() const {
    std::vector<Canvas::Visible> all;
    for (const Item& item : items_) {
        // Leaves out what had no vertices at the last drawing, and the mask passes, which show
        // nothing themselves.
        if (item.vertexCount == 0 || item.mask != CanvasBatch::Mask::Cut) continue;
        const Context& context = contexts_[item.context];
        all.push_back({item.graphic, context.clip ? overlap(item.area, *context.clip) : item.area,
                       item.graphic->color().a * context.alpha});
    }
    return all;
}

}  // namespace engine
