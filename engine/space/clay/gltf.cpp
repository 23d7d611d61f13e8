/*
 * Turns a Figure into the bytes of a binary glTF file. model runs one Writer, whose write fills a
 * tinygltf model in a fixed order: a node per bone and the skin, then the body node with its mesh,
 * then the animations. Bone nodes must come first, because joints, scene roots and animation
 * targets use a bone's index as its node index. Numeric data goes through add, which appends it to
 * one shared buffer and returns an accessor number. Clay shapes the surfaces on parallel threads,
 * while the calling thread alone fills the model.
 */
#include <tiny_gltf.h>

#include <future>
#include <glm/gtc/matrix_transform.hpp>
#include <sstream>

#include "engine/base/angles.h"
#include "engine/space/clay/Clay.h"

namespace engine::clay {
namespace {

// glTF is right-handed, so everything is mirrored on the way out.
glm::vec3 mirrored(glm::vec3 v) { return {-v.x, v.y, v.z}; }
// glTF takes vertex colours and emissive factors as linear light, and a power of 2.2 comes close
// to the sRGB curve: 0.5 becomes about 0.218. Alpha isn't a brightness and stays.
glm::vec4 light(Color c) { return {glm::pow(glm::vec3(c.r, c.g, c.b), glm::vec3(2.2f)), c.a}; }

class Writer {
public:
    std::string write(const Figure& figure) {
        gltf_.asset.version = "2.0";
        gltf_.buffers.emplace_back();
        tinygltf::Skin skin;
        std::vector<glm::mat4> fromRest;
        for (size_t i = 0; i < figure.bones.size(); ++i) {
            const Figure::Bone& bone = figure.bones[i];
            tinygltf::Node& node = gltf_.nodes.emplace_back();
            node.name = bone.name;
            // A node's translation counts from its parent, while bone places share one space: a
            // bone at y 1.5 under one at y 1.0 gets 0.5.
            const glm::vec3 above = bone.parent < 0 ? glm::vec3(0) : figure.bones[size_t(bone.parent)].place;
            const glm::vec3 place = mirrored(bone.place - above);
            node.translation = {place.x, place.y, place.z};
            // The parent's node must exist by now, so a bone has to follow its parent in
            // figure.bones.
            if (bone.parent >= 0) gltf_.nodes[size_t(bone.parent)].children.push_back(int(i));
            skin.joints.push_back(int(i));
            // Bones at rest are moved but not turned or scaled, so the inverse of a joint's global
            // matrix is a shift back by its whole place, not by its offset from the parent.
            fromRest.push_back(glm::translate(glm::mat4(1), -mirrored(bone.place)));
        }
        skin.inverseBindMatrices = add(fromRest, TINYGLTF_TYPE_MAT4, TINYGLTF_COMPONENT_TYPE_FLOAT);
        gltf_.skins.push_back(std::move(skin));

        tinygltf::Scene& scene = gltf_.scenes.emplace_back();
        for (size_t i = 0; i < figure.bones.size(); ++i)
            if (figure.bones[i].parent < 0) scene.nodes.push_back(int(i));
        scene.nodes.push_back(int(gltf_.nodes.size()));
        tinygltf::Node& body = gltf_.nodes.emplace_back();
        body.name = "body";
        body.mesh = body.skin = 0;
        tinygltf::Mesh& mesh = gltf_.meshes.emplace_back();
        const Clay clay(figure);
        // Declared after clay, which the tasks refer to: if something throws, the futures go
        // first, and each waits for its task.
        std::vector<std::future<Shell>> shells;
        for (size_t i = 0; i < figure.surfaces.size(); ++i)
            shells.push_back(std::async(std::launch::async, [&clay, i] { return clay.shell(int(i)); }));
        // Taking the results in this order keeps primitives and materials in the order of the
        // surfaces, whichever thread ends first.
        for (size_t i = 0; i < shells.size(); ++i)
            if (const Shell shell = shells[i].get(); !shell.triangles.empty())
                mesh.primitives.push_back(primitive(figure.surfaces[i], shell));
        for (const Figure::Motion& motion : figure.motions) addMotion(figure, motion);

        std::ostringstream file;
        tinygltf::TinyGLTF().WriteGltfSceneToStream(&gltf_, file, false, true);
        return std::move(file).str();
    }

private:
    // Copies the rows as raw bytes, so T must be laid out as type and componentType say. The row
    // types used here are 4, 8, 12, 16 or 64 bytes long, which keeps each view at a multiple of
    // four, as floats and 32-bit indices need. With isPosition, rows mustn't be empty.
    template <class T>
    int add(const std::vector<T>& rows, int type, int componentType, bool isPosition = false) {
        std::vector<unsigned char>& buffer = gltf_.buffers[0].data;
        tinygltf::BufferView& view = gltf_.bufferViews.emplace_back();
        view.buffer = 0;
        view.byteOffset = buffer.size();
        view.byteLength = rows.size() * sizeof(T);
        const auto* bytes = reinterpret_cast<const unsigned char*>(rows.data());
        buffer.insert(buffer.end(), bytes, bytes + view.byteLength);
        tinygltf::Accessor& accessor = gltf_.accessors.emplace_back();
        accessor.bufferView = int(gltf_.bufferViews.size()) - 1;
        accessor.count = rows.size();
        accessor.type = type;
        accessor.componentType = componentType;
        if constexpr (std::is_same_v<T, glm::vec3>) {
            if (isPosition) {
                glm::vec3 low = rows.front(), high = low;
                for (const T& row : rows) low = glm::min(low, row), high = glm::max(high, row);
                accessor.minValues = {low.x, low.y, low.z};
                accessor.maxValues = {high.x, high.y, high.z};
            }
        }
        return int(gltf_.accessors.size()) - 1;
    }

    tinygltf::Primitive primitive(const Figure::Surface& surface, const Shell& shell) {
        std::vector<glm::vec3> positions, normals;
        std::vector<glm::u16vec4> colors;
        std::vector<glm::u8vec4> bones, weights;
        for (const Shell::Corner& corner : shell.corners) {
            positions.push_back(mirrored(corner.position));
            normals.push_back(mirrored(corner.normal));
            // The added half rounds to the nearest number: 0.5 becomes 0.2176 as light, then
            // 14263. The clamp keeps brighter colours from overflowing 16 bits.
            colors.emplace_back(glm::clamp(light(corner.color), 0.0f, 1.0f) * 65535.0f + 0.5f);
            weights.emplace_back(corner.weights * 255.0f + 0.5f);
            bones.emplace_back(corner.bones);
        }
        constexpr int floats = TINYGLTF_COMPONENT_TYPE_FLOAT, bytes = TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE,
                      shorts = TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT;
        tinygltf::Primitive primitive;
        primitive.mode = TINYGLTF_MODE_TRIANGLES;
        primitive.attributes = {{"POSITION", add(positions, TINYGLTF_TYPE_VEC3, floats, true)},
                                {"NORMAL", add(normals, TINYGLTF_TYPE_VEC3, floats)},
                                {"COLOR_0", add(colors, TINYGLTF_TYPE_VEC4, shorts)},
                                {"JOINTS_0", add(bones, TINYGLTF_TYPE_VEC4, bytes)},
                                {"WEIGHTS_0", add(weights, TINYGLTF_TYPE_VEC4, bytes)}};
        // Makes readers take 65535 and 255 as 1.0. JOINTS_0 holds indices and must stay as it is.
        for (const char* share : {"COLOR_0", "WEIGHTS_0"})
            gltf_.accessors[size_t(primitive.attributes[share])].normalized = true;
        const auto addTriangles = [&](const std::vector<uint32_t>& triangles) {
            // Mirroring leaves triangles facing against their normals until their corners are
            // listed the other way round. Reversing the whole list does that, and swaps the
            // triangles too: 0 1 2 3 4 5 becomes 5 4 3 2 1 0.
            const std::vector<uint32_t> reversed(triangles.rbegin(), triangles.rend());  // counterclockwise
            return add(reversed, TINYGLTF_TYPE_SCALAR, TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT);
        };
        primitive.indices = addTriangles(shell.triangles);
        // The coarse triangles use the same vertices, so they need just an index accessor of their
        // own, whose number is kept in extras.
        primitive.extras = tinygltf::Value({{"coarse", tinygltf::Value(addTriangles(shell.coarse))}});
        primitive.material = int(gltf_.materials.size());
        tinygltf::Material& material = gltf_.materials.emplace_back();
        material.name = surface.name;
        material.pbrMetallicRoughness.roughnessFactor = 1 - surface.gloss;
        material.pbrMetallicRoughness.metallicFactor = surface.metal;
        const glm::vec4 glow = light(surface.glow);
        material.emissiveFactor = {glow.r, glow.g, glow.b};
        return primitive;
    }

    void addMotion(const Figure& figure, const Figure::Motion& motion) {
        using What = Figure::Track::What;
        tinygltf::Animation& animation = gltf_.animations.emplace_back();
        animation.name = motion.name;
        // About 20 steps a second, stretched to end with the motion: 0.52 seconds give 10 steps of
        // 0.052. At least one step avoids a division by zero below.
        const int steps = std::max(int(std::lround(motion.length * 20)), 1);
        std::vector<float> times;
        for (int i = 0; i <= steps; ++i) times.push_back(motion.length * float(i) / float(steps));
        const int input = add(times, TINYGLTF_TYPE_SCALAR, TINYGLTF_COMPONENT_TYPE_FLOAT);
        for (const Figure::Track& track : motion.tracks) {
            const Figure::Bone& bone = figure.bones[size_t(track.bone)];
            const glm::vec3 above = bone.parent < 0 ? glm::vec3(0) : figure.bones[size_t(bone.parent)].place;
            std::vector<glm::vec4> turns;
            std::vector<glm::vec3> places;
            for (const float time : times) {
                const glm::vec3 value = track.at(time);
                const glm::quat turn = fromDegrees(value);
                // A mirror along x keeps turns about x and reverses those about y and z.
                if (track.what == What::Turn) turns.emplace_back(turn.x, -turn.y, -turn.z, turn.w);
                // An animated translation replaces the node's own, so the offset at rest has to be
                // part of it.
                if (track.what == What::Move) places.push_back(mirrored(bone.place - above + value));
                if (track.what == What::Grow) places.push_back(value);
            }
            tinygltf::AnimationSampler& sampler = animation.samplers.emplace_back();
            sampler.input = input;
            sampler.output = track.what == What::Turn ? add(turns, TINYGLTF_TYPE_VEC4, TINYGLTF_COMPONENT_TYPE_FLOAT)
                                                      : add(places, TINYGLTF_TYPE_VEC3, TINYGLTF_COMPONENT_TYPE_FLOAT);
            tinygltf::AnimationChannel& channel = animation.channels.emplace_back();
            channel.sampler = int(animation.samplers.size()) - 1;
            channel.target_node = track.bone;
            channel.target_path = track.what == What::Turn   ? "rotation"
                                  : track.what == What::Move ? "translation"
                                                             : "scale";
        }
    }

    tinygltf::Model gltf_;
};

}  // namespace

// A Writer serves for one figure: its model keeps growing, and write takes the body's mesh and
// skin to be number 0.
std::string model(const Figure& figure) { return Writer().write(figure); }

}  // namespace engine::clay
