/*
 * Builds nodes from templates below a root and gives them draw orders by layer. Create puts a
 * Group on each new node; nextOrder reads the orders in use from the list of these groups, and
 * ClearGroup finds in it what to destroy. The default root, the camera and the current group name
 * are kept per world in Screen, so Initialize has to come before a Create that relies on them.
 */
#include "framework/ugui/Manager.h"

#include "engine/canvas/Canvas.h"
#include "engine/space/Camera.h"
#include "engine/templates/Template.h"
#include "engine/world/Listed.h"
#include "framework/common/gates.h"

namespace ZORNFW::uGUI {
namespace {

using engine::Node;
using engine::Ref;

// On everything that the manager has made
struct Group : engine::Component {
    std::string label;
    Layer layer = Layer::None;
    int order = 0;
    engine::Listed<Group> listed{this};
};

struct Screen {
    Ref<Node> root;
    Ref<engine::Camera> camera;
    std::string group;  // of what names none itself
};
Screen& screen() { return engine::World::current().part<Screen>(); }

// One above the highest that is there now
int nextOrder(Layer layer) {
    // Indexed by Layer, so the rows must keep the order of the enum. With 0 and 4 in use, UI gives
    // 5; once 999 is taken, later ones share 999 rather than reach into Overlay.
    static constexpr std::pair<int, int> ranges[] = {{0, 0},       {-1000, -1},    {0, 999},
                                                     {1000, 1999}, {10000, 10999}, {20000, 20999}};
    const auto [lowest, highest] = ranges[int(layer)];
    int next = lowest;
    for (const Group* group : engine::Listed<Group>::all())
        if (group->layer == layer) next = std::max(next, group->order + 1);
    return std::min(next, highest);
}

}  // namespace

void Manager::Initialize(const Ref<Node>& root, const Ref<engine::Camera>& camera) {
    screen().root = root;
    screen().camera = camera;
}
const Ref<Node>& Manager::Root() { return screen().root; }
const Ref<engine::Camera>& Manager::CameraUI() { return screen().camera; }

Ref<Node> Manager::Create(const std::string& path, const Where& where) {
    Verbose::Log("template ", path);
    return Create(engine::Template::find(path), where);
}

Ref<Node> Manager::Create(const std::shared_ptr<const engine::Template>& layout, const Where& where) {
    if (!layout) return {};
    const Ref<Node> root = where.root ? where.root : Root();
    const Ref<Node> node = layout->create(root);
    if (!where.name.empty()) node->setName(where.name);

    const Ref<Group> group = node->add<Group>();
    // Settled here, so a later BeginGroup or EndGroup doesn't move the node to another group.
    group->label = where.group.empty() ? screen().group : where.group;
    // Inside a canvas things lie where that does; the layer orders the others. A template's own order stays.
    const Ref<engine::Canvas> around = root ? root->above<engine::Canvas>() : nullptr;
    const int order = around ? around->sortingOrder() : nextOrder(where.layer);
    for (const Ref<engine::Renderable>& part : node->below<engine::Renderable>(true)) {
        // A canvas that already has a camera keeps it.
        if (const Ref canvas = dynamic_cast<engine::Canvas*>(part.get()); canvas && !canvas->camera())
            canvas->setCamera(CameraUI());
        if (where.layer == Layer::None || part->sortingOrder() != 0) continue;
        part->setSortingOrder(order);
        // The group then stays at Layer::None, so nextOrder doesn't count an order that was
        // borrowed from the surrounding canvas.
        if (around) continue;
        group->layer = where.layer;
        group->order = order;
    }
    return node;
}

void Manager::BeginGroup(const std::string& group) { screen().group = group; }

void Manager::ClearGroup(const std::string& group) {
    for (const Group* member : engine::Listed<Group>::all())
        if (member->label == group) member->node().destroy();
}

void Manager::Clear() {
    for (const Ref<Node>& child : Root()->children()) child->destroy();
}

}  // namespace ZORNFW::uGUI
