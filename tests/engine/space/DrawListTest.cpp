#include "engine/space/DrawList.h"

#include <gmock/gmock.h>

#include "engine/canvas/CanvasMesh.h"
#include "engine/space/Camera.h"
#include "engine/space/Material.h"
#include "engine/space/Renderable.h"
#include "engine/world/Node.h"

using namespace engine;

namespace {

// Something in space, solid or see-through, or a canvas.
struct Thing : Renderable {
    CanvasMesh sheet;
    Mesh shape;
    std::shared_ptr<Material> material;

    void paint(Painter& painter) override {
        if (!material) return painter.canvas(sheet, node().worldMatrix());
        painter.mesh(shape, std::span(&material, 1), node().worldMatrix());
    }
};

Ref<Thing> make(const std::string& name, int order, int queue, float distance = 0) {
    const auto node = Node::create(name);
    node->setPosition({0, 0, distance});
    const auto thing = node->add<Thing>();
    thing->setSortingOrder(order);
    thing->shape.parts = {{0, 3}};
    if (queue == 0) return thing;
    thing->material = std::make_shared<Material>(name);
    thing->material->queue = queue;
    return thing;
}

TEST(DrawList, PutsThingsBetweenCanvasesWhereTheirOrderSaysAndFarOnesFirst) {
    World world;
    const auto camera = Node::create("camera")->add<Camera>();
    make("flame", 0, 3000, 5);
    make("smoke", 0, 3000, 9);
    make("figure", 0, 2000, 7);
    make("ground", 0, 2000, 3);
    make("glow", 0, 3100, 20);
    make("halo", 1, 3000, 50);
    make("popup", 5, 0);
    make("menu", 2, 0);
    make("sparks", 3, 3000, 1);
    make("hero", 3, 2000, 2);
    make("other menu", 2, 0);
    make("hidden", 0, 2000)->node().setActive(false);
    make("elsewhere", 0, 2000)->node().setLayer(7);
    camera->layers = ~(1u << 7);

    DrawList list([](const Material& material) { return material.queue; });
    std::vector<std::string> names;
    for (const DrawList::Draw& draw : list.see(*camera)) {
        for (const Renderable* one : Listed<Renderable>::all()) {
            const auto* thing = static_cast<const Thing*>(one);
            if (draw.canvas ? draw.canvas == &thing->sheet : draw.mesh == &thing->shape)
                names.push_back(one->node().name());
        }
    }
    EXPECT_THAT(names, testing::ElementsAre("figure", "ground", "smoke", "flame", "glow", "halo", "menu", "other menu",
                                            "hero", "sparks", "popup"));
}

}  // namespace
