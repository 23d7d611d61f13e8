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
bool isEmpty(const Rect& rect) { return !(rect.min.x < rect.max.x && rect.min.y < rect.max.y); }

// The upright rectangle around a rectangle that was moved and turned.
Rect around(const glm::mat4& matrix, const Rect& rect) {
    const glm::vec2 center = matrix * glm::vec4(rect.center(), 0, 1);
    const glm::vec2 half = rect.size() * 0.5f;
    const glm::vec2 reach = glm::abs(glm::vec2(matrix[0])) * half.x + glm::abs(glm::vec2(matrix[1])) * half.y;
    return {center - reach, center + reach};
}

// A scale without what rounding left over.
float even(float scale) { return std::round(scale * 4096) / 4096; }

uint32_t fade(uint32_t color, float alpha) {
    return (color & 0xffffff) | uint32_t(float(color >> 24) * alpha + 0.5f) << 24;
}

}  // namespace

glm::vec2 meet(const Node& node, glm::vec3 near, glm::vec3 far) {
    const glm::mat4 toLocal = glm::inverse(node.worldMatrix());
    near = toLocal * glm::vec4(near, 1);
    far = toLocal * glm::vec4(far, 1);
    return near + (far - near) * (near.z / (near.z - far.z));
}

// The tree

int CanvasContent::enter(Context context) {
    contexts_.push_back(context);
    return int(contexts_.size()) - 1;
}

void CanvasContent::knowTree() {
    if (treeKnown) return;
    treeKnown = true;
    items_.clear();
    layouts_.clear();
    contexts_.assign(1, {});
    // Groups and rectangles around the canvas hold for it too.
    std::vector<Node*> around;
    for (Node* node = canvas_.node().parent().get(); node; node = node->parent().get()) around.push_back(node);
    int context = 0;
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
    const int outside = context;
    if (graphic && (!mask || mask->showsShape())) items_.push_back({graphic, outside, CanvasBatch::Mask::Cut});
    if (rectMask) context = enter({.outer = context, .rectMask = rectMask});
    if (graphic && mask) {
        items_.push_back({graphic, outside, CanvasBatch::Mask::Write});
        context = enter({.outer = context, .shape = graphic});
    }
    for (int i = 0; i < node.childCount(); ++i) collect(*node.child(i), context);
    if (graphic && mask) items_.push_back({graphic, outside, CanvasBatch::Mask::Erase});
}

// Layout

void CanvasContent::layOut() {
    laidOut = true;
    knowTree();
    // Widths first: heights of texts follow from them.
    for (const int axis : {0, 1})
        for (LayoutPart* layout : layouts_) layout->arrange(axis);
}

// Drawing

void CanvasContent::weigh(const glm::mat4& toCanvas) {
    for (Context& context : contexts_) {
        const Context* outer = context.outer >= 0 ? &contexts_[context.outer] : nullptr;
        context.alpha = outer ? outer->alpha : 1;
        context.clip = outer ? outer->clip : std::nullopt;
        context.maskDepth = outer ? outer->maskDepth : 0;
        if (context.group)
            context.alpha = (context.group->ignoresParentGroups ? 1 : context.alpha) * context.group->alpha();
        if (context.shape) ++context.maskDepth;
        if (context.rectMask) {
            Node& node = context.rectMask->node();
            const Rect rect = around(toCanvas * node.worldMatrix(), node.makeRect().rect());
            context.clip = context.clip ? overlap(*context.clip, rect) : rect;
        }
    }
}

// The pixels of the screen, as a canvas sees them.
class CanvasContent::PixelGrid {
public:
    explicit PixelGrid(const Canvas& canvas) {
        const Canvas& outermost = canvas.outermost();
        const glm::mat4 toOutermost = glm::inverse(outermost.node().worldMatrix()) * canvas.node().worldMatrix();
        pixelsPerUnit = canvas.pixelsPerUnit() * even(toOutermost[0][0]);
        origin_ = (glm::vec2(toOutermost[3]) + outermost.node().rect()->size() / 2.0f) * canvas.pixelsPerUnit();
    }
    glm::vec2 round(glm::vec2 point) const {
        return (glm::floor(point * pixelsPerUnit + origin_ + 0.5f) - origin_) / pixelsPerUnit;
    }

    float pixelsPerUnit;

private:
    glm::vec2 origin_;
};

// Puts a text that rests on whole pixels, and has it drawn for the size at which it is seen.
void CanvasContent::settle(Item& item, const PixelGrid& grid) {
    Graphic& graphic = *item.graphic;
    const glm::vec3 seen(item.matrix[3].x, item.matrix[3].y, even(glm::length(glm::vec2(item.matrix[0]))));
    const bool isNew = graphic.seen_.z < 0;
    if (!isNew && seen != graphic.seen_) {
        drawn = false;  // it may have come to rest in the next frame
    } else {
        graphic.seenAt(grid.pixelsPerUnit * (isNew ? 1 : seen.z));
        if (isNew && seen.z != 1) drawn = false;
        const bool isUpright = even(item.matrix[0].y) == 0 && even(item.matrix[1].x) == 0;
        if (isUpright && grid.pixelsPerUnit > 0)
            item.matrix[3] = glm::vec4(grid.round(item.matrix[3]), item.matrix[3].z, 1);
    }
    graphic.seen_ = seen;
}

// Joins a batch drawn earlier when nothing that was drawn since lies in the way.
int CanvasContent::findBatch(std::vector<CanvasBatch>& batches, CanvasBatch wanted, const Rect& area) {
    constexpr int farthest = 24;
    const int last = int(batches.size()) - 1;
    for (int i = last; i >= 0 && i > last - farthest; --i) {
        const CanvasBatch& batch = batches[i];
        if (batch.texture == wanted.texture && batch.material == wanted.material && batch.clip == wanted.clip &&
            batch.mask == wanted.mask && batch.maskDepth == wanted.maskDepth) {
            covered_[i] = {glm::min(covered_[i].min, area.min), glm::max(covered_[i].max, area.max)};
            return i;
        }
        if (batch.mask != CanvasBatch::Mask::Cut || !isEmpty(overlap(covered_[i], area))) break;
    }
    batches.push_back(std::move(wanted));
    covered_.push_back(area);
    return last + 1;
}

void CanvasContent::draw(CanvasMesh& mesh) {
    drawn = true;
    knowTree();
    const glm::mat4 toCanvas = glm::inverse(canvas_.node().worldMatrix());
    weigh(toCanvas);
    const PixelGrid grid(canvas_);
    mesh.batches.clear();
    covered_.clear();
    for (Item& item : items_) {
        item.batch = -1;
        Graphic& graphic = *item.graphic;
        const Context& context = contexts_[item.context];
        const bool isMask = item.mask != CanvasBatch::Mask::Cut;
        if (!isMask && graphic.color_.a * context.alpha <= 0) continue;
        item.matrix = toCanvas * graphic.node().worldMatrix();
        if (graphic.wantsWholePixels()) settle(item, grid);
        const int count = int(graphic.mesh().size());
        const Rect area = around(item.matrix, graphic.bounds_);
        if (count == 0 || (context.clip && !isMask && isEmpty(overlap(area, *context.clip)))) continue;
        item.batch = findBatch(mesh.batches,
                               {.texture = graphic.picture(),
                                .material = graphic.material_,
                                .clip = context.clip,
                                .mask = item.mask,
                                .maskDepth = context.maskDepth + (item.mask == CanvasBatch::Mask::Erase)},
                               area);
        mesh.batches[item.batch].vertexCount += count;
    }

    int total = 0;
    std::vector<int> next;  // vertex of each batch
    for (CanvasBatch& batch : mesh.batches) {
        next.push_back(batch.firstVertex = total);
        total += batch.vertexCount;
    }
    mesh.vertices.resize(total);
    for (const Item& item : items_) {
        if (item.batch < 0) continue;
        const float alpha = contexts_[item.context].alpha;
        CanvasVertex* out = &mesh.vertices[next[item.batch]];
        next[item.batch] += int(item.graphic->mesh_.size());
        for (const CanvasVertex& vertex : item.graphic->mesh_)
            *out++ = {item.matrix * glm::vec4(vertex.position, 1), vertex.uv, fade(vertex.color, alpha)};
    }
    ++mesh.version;
}

void CanvasContent::forgetTexts() {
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
        if (item.mask != CanvasBatch::Mask::Erase && (hits.empty() || hits.back().get() != item.graphic) &&
            isHit(item, near, far))
            hits.emplace_back(item.graphic);
    }
}

}  // namespace engine
