/*
 * Creates things through the interface manager and checks where they end up: their sorting order
 * within a layer, their parent and their group. Further tests cover creation spread over frames by
 * a coroutine, and the scaling of screens to other proportions. The fixture registers the
 * components and initializes the manager with a root and a camera before anything is made.
 */
#include <gmock/gmock.h>

#include "engine/assets/Resources.h"
#include "engine/canvas/Canvas.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "engine/space/ParticleSystem.h"
#include "engine/templates/Template.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"
#include "framework/components.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/ScreenAdjuster.h"
#include "framework/ugui/createAsync.h"

using namespace ZORNFW::uGUI;
using engine::Node;
using engine::Ref;

namespace {

struct UiManagerTest : testing::Test {
    UiManagerTest() {
        ZORNFW::addComponents(engine::ComponentTable::shared());
        Manager::Initialize(Node::create("ui"), Node::create("camera")->add<engine::Camera>());
    }
    static Ref<Node> make(const Where& where = {}, const char* xml = "<canvas/>") {
        return Manager::Create(engine::Template::read("screen", xml), where);
    }
    static int order(const Ref<Node>& node) { return node->below<engine::Renderable>().front()->sortingOrder(); }
    void destroy(const Ref<Node>& node) {
        node->destroy();
        // Gives the world a frame to carry the destruction out before the next thing is made.
        world.step(0.1f);
    }

    engine::World world;
};

TEST_F(UiManagerTest, PutsNewThingsOnTopOfTheirLayer) {
    const auto first = make(), second = make(), third = make(), dialog = make({.layer = Layer::System});
    EXPECT_EQ(order(first), 0);
    EXPECT_EQ(order(third), 2);
    EXPECT_EQ(order(dialog), 10000);
    EXPECT_EQ(order(make({.layer = Layer::System})), 10001);
    EXPECT_EQ(first->get<engine::Canvas>()->camera(), Manager::CameraUI());
    destroy(third);
    // The highest one left has order 1, so this gets 2 again.
    EXPECT_EQ(order(make({.name = "top"})), 2);
    destroy(first);
    destroy(second);
    // Orders 0 and 1 are free now, but the new canvas goes above the highest, which is 2; gaps
    // below aren't filled.
    EXPECT_EQ(order(make()), 3);
    EXPECT_EQ(order(make({}, "<canvas order='7'/>")), 7);
    EXPECT_EQ(order(make({.layer = Layer::None})), 0);
    // The canvas that brought its own order 7 didn't count: this follows the 3.
    EXPECT_EQ(order(make()), 4);

    world.clear();
    world.step(0.1f);
    EXPECT_EQ(order(make()), 0);
    for (int i = 0; i < 1000; ++i) make();
    // Orders in this layer stop at 999, however many canvases there are, so they stay below the
    // 10000 of the system layer.
    EXPECT_EQ(order(make()), 999);
}

TEST_F(UiManagerTest, PutsWhatLiesOnACanvasIntoItsOrder) {
    make();
    const auto screen = make();
    const auto effect = make({.root = screen}, "<group><particles/></group>");
    EXPECT_EQ(order(effect), 1);
    EXPECT_EQ(effect->parent(), screen);
    // The effect took over its canvas's order 1 and used up none itself, so the next canvas gets
    // 2.
    EXPECT_EQ(order(make()), 2);
}

TEST_F(UiManagerTest, ClearsAGroup) {
    const auto shop = make({.group = "shop", .name = "counter"}), home = make({.group = "home"});
    EXPECT_EQ(shop->name(), "counter");
    EXPECT_EQ(shop->parent(), Manager::Root());
    Manager::BeginGroup("shop");
    // Without a group of its own, this joins the one that is open.
    const auto also = make();
    Manager::EndGroup();
    const auto other = make();
    Manager::ClearGroup("shop");
    world.step(0.1f);
    EXPECT_FALSE(shop || also);
    EXPECT_TRUE(home && other);
    EXPECT_FALSE(Manager::Create("Prefabs/missing"));
}

// The place is taken by value because the coroutine goes on after this call has returned; what the
// pointer leads to must live until then.
engine::Routine makeLater(Where where, Ref<Node>* made) { *made = co_await createAsync("Prefabs/large", where); }

TEST_F(UiManagerTest, MakesLargeThingsInTheNextFrame) {
    engine::Resources::mount([](std::string_view name) {
        return name == "Prefabs/large.xml" ? std::optional<std::string>("<canvas/>") : std::nullopt;
    });
    const auto root = make();
    Ref<Node> first, second;
    auto one = makeLater({.root = root}, &first), other = makeLater({.root = root}, &second);
    // The first step of each routine just begins the wait; the second creates the thing and ends.
    EXPECT_TRUE(one.next() && other.next());
    EXPECT_FALSE(first);
    EXPECT_FALSE(one.next());
    EXPECT_EQ(first->parent(), root);
    destroy(root);
    // The root went away during the wait, so the routine ends without making anything.
    EXPECT_FALSE(other.next());
    EXPECT_FALSE(second);
}

TEST_F(UiManagerTest, StretchesScreensToOtherProportions) {
    const auto scale = [this](const char* mode) {
        const auto node = make(
            {}, (std::string("<canvas><group><ScreenAdjuster scaleMode='") + mode + "'/></group></canvas>").c_str());
        world.step(0.1f);
        world.step(0.1f);
        return node->child(0)->localScale().x;
    };
    world.screen().size = {640, 1420};
    // Measured against 640 by 1136: 1420 / 1136 is 1.25, and below 1280 / 640 is 2. The modes tall
    // and wide each answer to one of these cases and leave the scale at 1 in the other.
    EXPECT_FLOAT_EQ(scale("both"), 1.25f);
    EXPECT_FLOAT_EQ(scale("tall"), 1.25f);
    EXPECT_FLOAT_EQ(scale("wide"), 1);
    world.screen().size = {1280, 1136};
    EXPECT_FLOAT_EQ(scale("both"), 2);
    EXPECT_FLOAT_EQ(scale("tall"), 1);
}

}  // namespace
