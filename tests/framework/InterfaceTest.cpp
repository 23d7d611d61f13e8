/*
 * Checks how Manager puts sheets on the screen: the sorting order they get within a layer, and how
 * a group is cleared. The fixture serves two tiny sheets from memory and starts Manager on a new
 * root and camera in a world of its own, so that the numbering begins at 0 again.
 */
#include <gmock/gmock.h>

#include "engine/assets/Resources.h"
#include "engine/canvas/Canvas.h"
#include "engine/space/Camera.h"
#include "engine/templates/Template.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"
#include "framework/components.h"
#include "framework/ugui/Manager.h"

using engine::Node;
using engine::Ref;
using ZORNFW::uGUI::Layer;
using ZORNFW::uGUI::Manager;
using ZORNFW::uGUI::Where;

namespace {

struct InterfaceTest : testing::Test {
    InterfaceTest() {
        ZORNFW::addComponents(engine::ComponentTable::shared());
        Manager::Initialize(Node::create("ui"), Node::create("camera")->add<engine::Camera>());
    }
    ~InterfaceTest() override {
        // Templates read from the source are dropped together with it, so that later tests do not
        // get them.
        engine::Resources::unmount(source);
        engine::Template::forgetAll();
    }

    static Ref<engine::Canvas> make(const Where& where = {}, const char* path = "sheet") {
        return Manager::Create<engine::Canvas>(path, where);
    }
    static int order(const Where& where = {}, const char* path = "sheet") { return make(where, path)->sortingOrder(); }

    int source = engine::Resources::mount([](std::string_view name) -> std::optional<std::string> {
        if (name == "sheet.xml") return "<canvas/>";
        if (name == "fixed.xml") return "<canvas order=\"50\"/>";
        return {};
    });
    engine::World world;
};

TEST_F(InterfaceTest, LaysWhatIsNewerOnTopWithinItsLayer) {
    const auto first = make();
    const auto second = make(), third = make();
    // One number checks both: orders 1 and 2 make 1 * 10 + 2 = 12.
    EXPECT_EQ(second->sortingOrder() * 10 + third->sortingOrder(), 12);
    EXPECT_EQ(first->camera(), Manager::CameraUI());
    EXPECT_EQ(order({.layer = Layer::System}), 10000);
    EXPECT_EQ(order({.layer = Layer::System}), 10001);
    EXPECT_EQ(order({}, "fixed"), 50);
    EXPECT_EQ(order({.root = &second->node()}), 1);
    EXPECT_EQ(order({.layer = Layer::None}), 0);

    first->node().destroyNow();
    // Follows the 2 of the third: neither the freed 0 nor the fixed 50 counts.
    EXPECT_EQ(order(), 3);
    world.clear();
    world.step(0.1f);
    EXPECT_EQ(order(), 0);
    // Counting on from 0, the next order would be 1001; it stays at 999, well below those of
    // System.
    for (int i = 0; i < 1000; ++i) make();
    EXPECT_EQ(order(), 999);
}

TEST_F(InterfaceTest, ClearsWhatBelongsTogether) {
    const Ref<Node> a = Manager::Create("sheet", {.group = "shop", .name = "a"}), b = Manager::Create("sheet");
    EXPECT_EQ(a->name(), "a");
    EXPECT_EQ(a->parent(), Manager::Root());
    Manager::ClearGroup("shop");
    EXPECT_TRUE(a);
    // Clearing takes effect with the next step; until then the reference still holds.
    world.step(0.1f);
    EXPECT_FALSE(a);
    EXPECT_TRUE(b);
    EXPECT_FALSE(Manager::Create("missing"));
}

}  // namespace
