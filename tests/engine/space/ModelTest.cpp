#include "engine/space/Model.h"

#include <gmock/gmock.h>

#include "engine/assets/Resources.h"
#include "engine/assets/Texture.h"
#include "engine/space/Camera.h"
#include "engine/space/Mesh.h"
#include "engine/space/clay/Figure.h"
#include "engine/window/Application.h"

using namespace engine;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

// An arm of two bones that points up, and a motion that bends it to the right.
constexpr char arm[] = R"(<figure detail="0.05"><surface name="skin" blend="0.05" glow="#ffffff"/>
    <bone name="lower"><limb surface="skin" from="0,0,0" to="0,1,0" width="0.3"/>
    <bone name="upper" at="0,1,0"><limb surface="skin" from="0,0,0" to="0,1,0" width="0.3"/>
    <bone name="finger" side="both" at="0.1,1,0"/></bone></bone>
    <motion name="bend" length="1"><turn bone="upper" keys="0 0,0,0; 1 0,0,-90"/></motion>
    <motion name="rest" length="2"><turn bone="finger" keys="0 10,20,0"/></motion></figure>)";

TEST(Model, BendsWithItsBonesOnTheScreen) {
    Resources::mountContent("content");
    Application application("test", {64, 64});
    const auto camera = Node::create("camera");
    camera->setPosition({0, 1, -5});
    const auto lens = camera->add<Camera>();
    lens->orthographic = true;
    lens->halfHeight = 1.6f;
    const auto node = Node::create("arm");
    const auto model = node->add<Model>(ModelFile::read(clay::model(clay::Figure::read(arm))));

    const auto isSeen = [&](glm::vec3 place) {
        const glm::ivec2 pixel(lens->toScreen(place));
        return application.picture()->pixels()[size_t(((63 - pixel.y) * 64 + pixel.x) * 4)] > 128;
    };
    application.step(0.1f);
    EXPECT_TRUE(isSeen({0, 0.5f, 0}));
    EXPECT_TRUE(isSeen({0, 1.8f, 0}));
    EXPECT_FALSE(isSeen({0.8f, 1, 0}));

    EXPECT_EQ(model->motionLength("bend"), 1);
    EXPECT_LT(model->motionLength("nothing"), 0);
    model->pose("bend", 1, 1);
    application.step(0.1f);
    EXPECT_TRUE(isSeen({0, 0.5f, 0}));
    EXPECT_FALSE(isSeen({0, 1.8f, 0}));
    EXPECT_TRUE(isSeen({0.8f, 1, 0}));

    // What hangs on a bone goes with it, and half a pose is half-way.
    const auto ring = Node::create("ring", node->findBelow("finger_r"));
    EXPECT_NEAR(ring->position().x, 1, 0.01f);
    EXPECT_NEAR(ring->position().y, 0.9f, 0.01f);
    model->pose("rest", 0, 0.5f);
    EXPECT_NEAR(node->findBelow("upper")->toWorld({0, 1, 0}).x, std::sqrt(0.5f), 0.01f);
}

// A straight pole that is red at its foot and can bend further up. Only there it needs corners.
TEST(Model, NeedsFewTrianglesWhenItIsSmall) {
    const auto file = ModelFile::read(clay::model(clay::Figure::read(R"(<figure detail="0.03"><surface name="wood"/>
        <bone name="lower"><limb surface="wood" from="0,0,0" to="0,0.5,0" width="0.2" color="#ff0000"/>
        <limb surface="wood" from="0,0.5,0" to="0,2,0" width="0.2" color="#0000ff"/>
        <bone name="upper" at="0,2,0"><limb surface="wood" from="0,0,0" to="0,1,0" width="0.2" color="#0000ff"/></bone>
        </bone></figure>)")));
    const Mesh& mesh = *file->parts.back().mesh;
    ASSERT_EQ(mesh.coarse.size(), 1u);
    EXPECT_LT(mesh.coarse[0].indexCount * 3, mesh.parts[0].indexCount);
    for (int i = 0; i < mesh.coarse[0].indexCount; i += 3) {
        const auto height = [&](int corner) {
            return mesh.vertices[mesh.indices[size_t(mesh.coarse[0].firstIndex + i + corner)]].position.y;
        };
        const auto [low, high] = std::minmax({height(0), height(1), height(2)});
        EXPECT_FALSE(low < 0.45f && high > 0.8f) << "the red runs upwards";
        EXPECT_FALSE(low < 1.9f && high > 2.1f) << "it can't bend";
    }
}

// One triangle that a key moves a metre along x within a second.
std::string triangle(const std::string& between, const std::string& index = "AAABAAIA") {
    // Indices 0 1 2; three corners; times 0 and 1; two places, and twice as many slopes around them.
    return R"({"asset":{"version":"2.0"},"scene":0,"scenes":[{"nodes":[0]}],
        "nodes":[{"name":"sail","mesh":0,"translation":[2,0,0]}],
        "meshes":[{"primitives":[{"attributes":{"POSITION":1},"indices":0}]}],
        "animations":[{"name":"sway","samplers":[{"input":2,"output":3,"interpolation":")" +
           between + R"("}],"channels":[{"sampler":0,"target":{"node":0,"path":"translation"}}]}],
        "accessors":[{"bufferView":0,"componentType":5123,"count":3,"type":"SCALAR"},
            {"bufferView":1,"componentType":5126,"count":3,"type":"VEC3","min":[0,0,0],"max":[1,1,0]},
            {"bufferView":1,"byteOffset":8,"componentType":5126,"count":2,"type":"SCALAR"},
            {"bufferView":1,"componentType":5126,"count":2,"type":"VEC3"}],
        "bufferViews":[{"buffer":0,"byteLength":6},{"buffer":1,"byteLength":36}],
        "buffers":[{"byteLength":6,"uri":"data:application/octet-stream;base64,)" +
           index + R"("},{"byteLength":36,
            "uri":"data:application/octet-stream;base64,AAAAAAAAAAAAAAAAAACAPwAAAAAAAAAAAAAAAAAAgD8AAAAA"}]})";
}

TEST(Model, ReadsFilesOfOtherMakersAndRefusesBrokenOnes) {
    const auto file = ModelFile::read(triangle("LINEAR"));
    ASSERT_EQ(file->parts.size(), 1u);
    const Mesh& mesh = *file->parts[0].mesh;
    EXPECT_EQ(file->parts[0].position, glm::vec3(-2, 0, 0));
    EXPECT_EQ(mesh.vertices[1].position, glm::vec3(-1, 0, 0));
    EXPECT_GT(mesh.vertices[0].normal.z, 0);
    const ModelFile::Track& track = file->motions.at(0).tracks.at(0);
    EXPECT_FLOAT_EQ(track.at(0.25f).x, -0.25f);
    EXPECT_EQ(ModelFile::read(triangle("STEP"))->motions[0].tracks[0].at(0.9f).x, 0);

    const auto broken = [](const std::string& text) { return [text] { ModelFile::read(text); }; };
    EXPECT_THAT(broken(triangle("LINEAR", "AAABAAkA")), ThrowsMessage<std::runtime_error>(HasSubstr("corner")));
    std::string cut = triangle("LINEAR");
    cut.replace(cut.find("\"count\":3"), 9, "\"count\":9");
    EXPECT_THAT(broken(cut), ThrowsMessage<std::runtime_error>(HasSubstr("cut off")));
    EXPECT_THROW(ModelFile::read("a picture"), std::runtime_error);
}

}  // namespace
