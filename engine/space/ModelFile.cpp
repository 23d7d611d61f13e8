/*
 * Reads glTF models, as text or binary, into the engine's own parts, meshes, skins and motions.
 * ModelFile::load() finds the file by name and remembers the model while someone holds it; figures
 * in XML are first turned into such a file. Reader then lets tinygltf parse the bytes and converts
 * the result: materials first, then the tree of parts, then skins and motions, which refer to
 * parts by place. On the way everything is mirrored along x. Errors travel as exceptions as far as
 * load(), which logs them and returns nothing.
 */
#include "engine/space/ModelFile.h"

#include <tiny_gltf.h>

#include <cstring>
#include <glm/geometric.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtc/type_ptr.hpp>
#include <set>

#include "engine/assets/Resources.h"
#include "engine/assets/Texture.h"
#include "engine/base/log.h"
#include "engine/space/Material.h"
#include "engine/space/Mesh.h"
#include "engine/space/clay/Figure.h"

namespace engine {
namespace {

// The files are right-handed: what they have on the one side lies on the other here.
glm::vec3 mirrored(glm::vec3 v) { return {-v.x, v.y, v.z}; }
// Mirroring along x flips the x of the axis and also the sense of the turn. Together this leaves x
// and w as they are and negates y and z.
glm::vec4 mirrored(glm::vec4 turn) { return {turn.x, -turn.y, -turn.z, turn.w}; }
// The matrix gets points that are mirrored already: the right factor takes them back to the file's
// side, the left one mirrors the result again.
glm::mat4 mirrored(const glm::mat4& m) {
    const glm::mat4 mirror = glm::scale(glm::mat4(1), {-1, 1, 1});
    return mirror * m * mirror;
}

// The files have colours as light adds up, and materials as screens show them.
glm::vec4 shown(glm::vec4 color) { return {glm::pow(glm::max(glm::vec3(color), 0.0f), glm::vec3(1 / 2.2f)), color.a}; }

uint32_t packed(glm::vec4 color) { return Color{color.r, color.g, color.b, color.a}.bytes(); }

// Weights as bytes that are together 255, so that no vertex drifts.
glm::u8vec4 packedWeights(glm::vec4 weights) {
    const float sum = weights.x + weights.y + weights.z + weights.w;
    // Written this way round, it also catches a sum that is not a number. Such a vertex is moved
    // by no bone.
    if (!(sum > 0)) return {};
    glm::ivec4 bytes(glm::clamp(weights / sum, 0.0f, 1.0f) * 255.0f);
    int largest = 0;
    for (int i = 1; i < 4; ++i)
        if (bytes[i] > bytes[largest]) largest = i;
    // Cutting off fractions loses a little, and the largest weight, where it shows least, makes up
    // for it: two equal weights become 127 and 127, together 254, so the first is raised to 128.
    bytes[largest] += 255 - (bytes.x + bytes.y + bytes.z + bytes.w);
    return bytes;
}

constexpr int deepest = 200;  // of parts in parts, and of brackets in the file's text

// The library reads brackets by recursion.
bool isTooDeep(std::string_view file) {
    // In a binary file the text's length stands at byte 12 and the text itself begins at byte 20.
    // A length beyond the end is cut by substr.
    if (file.starts_with("glTF") && file.size() >= 20) {
        uint32_t length;
        std::memcpy(&length, &file[12], sizeof length);
        file = file.substr(20, length);
    }
    // Brackets inside quotes don't count, and a backslash skips the character after it, so that an
    // escaped quote doesn't end the text. The loop stops at the first bracket too many: 200 levels
    // pass, 201 don't.
    int depth = 0;
    bool isText = false;
    for (size_t i = 0; i < file.size() && depth <= deepest; ++i) {
        if (file[i] == '\\')
            ++i;
        else if (file[i] == '"')
            isText = !isText;
        else if (!isText)
            depth += (file[i] == '[' || file[i] == '{') - (file[i] == ']' || file[i] == '}');
    }
    return depth > deepest;
}

// Takes one file: the constructor parses it and read() converts it. As read() moves the model out,
// it can be called just once.
class Reader {
public:
    Reader(std::string_view bytes, const std::string& folder) {
        // Has to come before the loader sees the bytes, since deep recursion would overflow the
        // stack, which can't be caught.
        if (isTooDeep(bytes)) throw std::runtime_error("it is nested too deeply");
        tinygltf::TinyGLTF loader;
        // Buffers and pictures that lie in files of their own are fetched through Resources, as
        // the model is.
        loader.SetFsCallbacks({[](const std::string& name, void*) { return Resources::read(name).has_value(); },
                               [](const std::string& name, void*) { return name; },
                               [](std::vector<unsigned char>* content, std::string*, const std::string& name, void*) {
                                   const auto file = Resources::read(name);
                                   if (file) content->assign(file->begin(), file->end());
                                   return file.has_value();
                               },
                               nullptr, nullptr});
        std::string errors, warnings;
        const auto size = unsigned(bytes.size());
        const bool fine =
            bytes.starts_with("glTF")
                ? loader.LoadBinaryFromMemory(&gltf_, &errors, &warnings,
                                              reinterpret_cast<const unsigned char*>(bytes.data()), size, folder)
                : loader.LoadASCIIFromString(&gltf_, &errors, &warnings, bytes.data(), size, folder);
        if (!fine) throw std::runtime_error(errors.empty() ? "it is no model" : errors);
    }

    std::shared_ptr<const ModelFile> read() {
        // The order matters: parts pick their materials by index, reading parts fills places_, and
        // skins and motions look their nodes up there. Nodes outside the chosen scene are not
        // read.
        readMaterials();
        // The default scene is -1 if the file names none; then the first one is taken.
        if (!gltf_.scenes.empty())
            for (const int node : gltf_.scenes.at(size_t(std::max(gltf_.defaultScene, 0))).nodes) readPart(node, -1, 0);
        for (const tinygltf::Skin& skin : gltf_.skins) readSkin(skin);
        for (const tinygltf::Animation& animation : gltf_.animations) readMotion(animation);
        completeMotions();
        return std::make_shared<ModelFile>(std::move(model_));
    }

private:
    // Numbers

    // Rows of up to 16 numbers; shares of a whole number type become 0 to 1.
    template <class T>
    std::vector<T> numbers(int accessorIndex) {
        // at() checks the file's indices. A missing one is -1, which becomes a huge number and
        // fails as well; ModelFile::read() puts the exception into words.
        const tinygltf::Accessor& accessor = gltf_.accessors.at(size_t(accessorIndex));
        const tinygltf::BufferView& view = gltf_.bufferViews.at(size_t(accessor.bufferView));
        const std::vector<unsigned char>& buffer = gltf_.buffers.at(size_t(view.buffer)).data;
        const int columns = tinygltf::GetNumComponentsInType(uint32_t(accessor.type));
        const int width = tinygltf::GetComponentSizeInBytes(uint32_t(accessor.componentType));
        const int stride = accessor.ByteStride(view);
        if (stride <= 0 || width <= 0 || columns <= 0) throw std::runtime_error("it has numbers of an unknown type");
        // With both offsets inside the buffer their sum below can't overflow.
        if (std::max(view.byteOffset, accessor.byteOffset) > buffer.size())
            throw std::runtime_error("its numbers are cut off");
        const size_t start = view.byteOffset + accessor.byteOffset, end = start + size_t(width * columns);
        // Here end is where the first row ends. Dividing the remaining bytes by the stride avoids
        // a product that could overflow: of 100 bytes, rows of 12 leave (100 - 12) / 12 = 7 more
        // after the first, so 8 rows pass and 9 don't.
        if (accessor.count > 0 && (end > buffer.size() || accessor.count - 1 > (buffer.size() - end) / size_t(stride)))
            throw std::runtime_error("its numbers are cut off");
        // Rows start as zeros. Columns that T has no room for are dropped, and those the file
        // doesn't have stay 0, as the fourth of a position read into a vec4.
        std::vector<T> rows(accessor.count);
        for (size_t row = 0; row < rows.size(); ++row)
            for (int column = 0; column < std::min<int>(columns, sizeof(T) / sizeof(float)); ++column)
                reinterpret_cast<float*>(&rows[row])[column] =
                    number(&buffer[start + row * size_t(stride) + size_t(column * width)], accessor);
        return rows;
    }

    static float number(const unsigned char* bytes, const tinygltf::Accessor& accessor) {
        // Copies the bytes, as they may not be aligned for their type. Normalized ones are divided
        // by the type's largest value: an unsigned byte of 51 becomes 51 / 255 = 0.2. A signed
        // byte of -128 would give a little less than -1 and is held there.
        const auto as = [&]<class T>(T value) {
            std::memcpy(&value, bytes, sizeof value);
            return accessor.normalized ? std::max(float(value) / float(std::numeric_limits<T>::max()), -1.0f)
                                       : float(value);
        };
        switch (accessor.componentType) {
            case TINYGLTF_COMPONENT_TYPE_BYTE:
                return as(int8_t());
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
                return as(uint8_t());
            case TINYGLTF_COMPONENT_TYPE_SHORT:
                return as(int16_t());
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
                return as(uint16_t());
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT:
                return as(uint32_t());
            case TINYGLTF_COMPONENT_TYPE_FLOAT: {
                float value = 0;
                std::memcpy(&value, bytes, sizeof value);
                return value;
            }
        }
        throw std::runtime_error("it has numbers of an unknown type");
    }

    // Materials

    std::shared_ptr<Texture> picture(int index) {
        if (index < 0) return {};
        const tinygltf::Image& image = gltf_.images.at(size_t(gltf_.textures.at(size_t(index)).source));
        // A picture in another format is left out, and the material goes without it; the model
        // still loads.
        if (image.component != 4 || image.bits != 8 || image.width <= 0) return {};
        auto texture = std::make_shared<Texture>(image.width, image.height, image.image);
        texture->repeat = texture->shrinks = true;
        return texture;
    }

    void readMaterials() {
        for (const tinygltf::Material& from : gltf_.materials) {
            const auto& surface = from.pbrMetallicRoughness;
            // A shader named in the material's extras goes before the unlit extension, and that
            // before the standard one.
            const auto shader = from.extras.Has("shader") ? from.extras.Get("shader") : tinygltf::Value();
            auto material = std::make_shared<Material>(shader.IsString() ? shader.Get<std::string>()
                                                       : from.extensions.contains("KHR_materials_unlit") ? "unlit"
                                                                                                         : "standard");
            material->name = from.name;
            const std::vector<double>& color = surface.baseColorFactor;
            // The colour is converted for the screen: 0.5 becomes about 0.73, while opacity stays.
            // A factor with fewer than four numbers fails at at().
            material->set("_Color", shown(glm::vec4(color.at(0), color.at(1), color.at(2), color.at(3))));
            material->set("_Metallic", float(surface.metallicFactor));
            // Roughness is turned round: 0.3 becomes a glossiness of 0.7.
            material->set("_Glossiness", 1 - float(surface.roughnessFactor));
            const std::vector<double>& glow = from.emissiveFactor;
            if (glow.size() == 3) material->set("_EmissionColor", shown(glm::vec4(glow[0], glow[1], glow[2], 1)));
            if (auto texture = picture(surface.baseColorTexture.index)) material->set("_MainTex", std::move(texture));
            if (auto texture = picture(from.emissiveTexture.index)) material->set("_EmissionMap", std::move(texture));
            if (from.doubleSided) material->set("_Cull", 0.0f);
            if (from.alphaMode == "MASK") material->set("_Cutoff", float(from.alphaCutoff));
            if (from.alphaMode == "BLEND") {
                // Above the 2500 from which DrawList treats a draw as see-through and sorts it by
                // distance.
                material->queue = 3000;
                material->set("_DstBlend", 10.0f);
                material->set("_ZWrite", 0.0f);
            }
            // One for each of the file's materials and in its order, because parts refer to them
            // by index.
            materials_.push_back(std::move(material));
        }
    }

    // Shapes

    void readPrimitive(const tinygltf::Primitive& primitive, Mesh& mesh) {
        // Reads an attribute as exactly so many rows: an absent or short one is filled up with
        // zeros, a long one cut, so that the loop below can index them all alike. The last
        // argument just tells the type.
        const auto rows = [&]<class T>(const char* name, size_t count, T) {
            const auto found = primitive.attributes.find(name);
            std::vector<T> rows = found == primitive.attributes.end() ? std::vector<T>() : numbers<T>(found->second);
            rows.resize(count);
            return rows;
        };
        const auto has = [&](const char* name) { return primitive.attributes.contains(name); };
        // The one attribute that must be there; its rows decide how many vertices there are.
        const auto positions = numbers<glm::vec3>(primitive.attributes.at("POSITION"));
        const size_t count = positions.size(), first = mesh.vertices.size();
        const auto normals = rows("NORMAL", count, glm::vec3());
        const auto uvs = rows("TEXCOORD_0", count, glm::vec2());
        const auto colors = rows("COLOR_0", count, glm::vec4());
        const auto bones = rows("JOINTS_0", count, glm::vec4());
        const auto weights = rows("WEIGHTS_0", count, glm::vec4());
        // Bone numbers are held below Mesh::maxBones, so that they fit their bytes, and a vertex
        // without a colour is white.
        for (size_t i = 0; i < count; ++i)
            mesh.vertices.push_back({.position = mirrored(positions[i]),
                                     .normal = mirrored(normals[i]),
                                     .uv = uvs[i],
                                     .color = has("COLOR_0") ? packed(shown(colors[i])) : 0xffffffff,
                                     .bones = glm::clamp(bones[i], 0.0f, Mesh::maxBones - 1.0f),
                                     .weights = packedWeights(weights[i])});

        // Appends one accessor's triangles to the mesh and returns the range they take. The
        // primitives of a mesh share one list of vertices, so their indices are shifted: after a
        // first one with 100 vertices, index 5 of the second becomes 105.
        const auto addTriangles = [&](int accessor) {
            const int firstIndex = int(mesh.indices.size());
            // As floats they are right up to 2^24, more than a phone can draw.
            for (const float index : numbers<float>(accessor)) {
                // Compared with this primitive's own count, so that it can't reach into the
                // vertices of another.
                if (!(index >= 0 && index < float(count))) throw std::runtime_error("a triangle lacks a corner");
                mesh.indices.push_back(uint32_t(first) + uint32_t(index));
            }
            return Mesh::Part{firstIndex, int(mesh.indices.size()) - firstIndex};
        };
        // Marks where this primitive begins. The normals and the final swap start here and leave
        // earlier primitives alone.
        const int firstIndex = int(mesh.indices.size());
        if (primitive.indices >= 0) {
            mesh.parts.push_back(addTriangles(primitive.indices));
        } else {
            // Without indices each three vertices in a row are a triangle.
            for (size_t i = 0; i < count; ++i) mesh.indices.push_back(uint32_t(first + i));
            mesh.parts.push_back({firstIndex, int(count)});
        }
        // Has to happen before the coarse triangles are added, which would count a second time,
        // and before the corners are swapped, as addNormals() expects the file's order.
        if (!has("NORMAL")) addNormals(mesh, size_t(firstIndex));
        const bool hasCoarse = primitive.extras.Has("coarse") && primitive.extras.Get("coarse").IsInt();
        // Every part gets an entry, if need be the full one again, so that both lists have the
        // same length and a part's material fits either.
        mesh.coarse.push_back(hasCoarse ? addTriangles(primitive.extras.Get("coarse").GetNumberAsInt())
                                        : mesh.parts.back());
        // Triangles run the other way round there.
        for (size_t i = size_t(firstIndex); i + 2 < mesh.indices.size(); i += 3)
            std::swap(mesh.indices[i + 1], mesh.indices[i + 2]);
    }

    // Adds each triangle's normal to its three corners, which start at zero. The sums are not
    // brought to length 1, and a large triangle counts for more, since the cross product grows
    // with its area.
    static void addNormals(Mesh& mesh, size_t firstIndex) {
        for (size_t i = firstIndex; i + 2 < mesh.indices.size(); i += 3) {
            MeshVertex* corners[3];
            for (size_t c = 0; c < 3; ++c) corners[c] = &mesh.vertices[mesh.indices[i + c]];
            // Positions are mirrored by now but the corners still run as in the file, so the sides
            // are taken in reverse for the normal to point outward.
            const glm::vec3 normal =
                glm::cross(corners[2]->position - corners[0]->position, corners[1]->position - corners[0]->position);
            for (MeshVertex* corner : corners) corner->normal += normal;
        }
    }

    // The tree

    void readPart(int index, int parent, int depth) {
        if (depth > deepest) throw std::runtime_error("it is nested too deeply");
        const tinygltf::Node& node = gltf_.nodes.at(size_t(index));
        // Fails when a node is met a second time, be it in a circle or below two parents, which
        // would otherwise be read without end or twice.
        if (!places_.emplace(index, int(model_.parts.size())).second) throw std::runtime_error("a part lies in itself");
        const int place = int(model_.parts.size());
        // This reference holds until the next part is added, so the children must be read after
        // its last use.
        ModelFile::Part& part = model_.parts.emplace_back();
        part.name = node.name;
        part.parent = parent;
        // Model indexes the skins without checking, so it is done here; -1, for none, passes.
        if (node.skin >= int(gltf_.skins.size())) throw std::out_of_range("skin");
        part.skin = node.skin;
        // Takes the matrix apart: the lengths of its first three columns are the scale, what is
        // left after dividing by them is the rotation, and the fourth column is the position. A
        // first column of (0, 2, 0) gives a scale of 2 along x.
        if (node.matrix.size() == 16) {
            const glm::mat4 matrix(glm::make_mat4(node.matrix.data()));
            for (int i = 0; i < 3; ++i) part.scale[i] = glm::length(glm::vec3(matrix[i]));
            const glm::mat3 turn(glm::vec3(matrix[0]) / part.scale.x, glm::vec3(matrix[1]) / part.scale.y,
                                 glm::vec3(matrix[2]) / part.scale.z);
            setRotation(part, glm::quat_cast(turn));
            part.position = mirrored(glm::vec3(matrix[3]));
        }
        if (node.translation.size() == 3) part.position = mirrored(glm::vec3(glm::make_vec3(node.translation.data())));
        // A scale needs no mirroring, as flipping x before and after cancels out.
        if (node.scale.size() == 3) part.scale = glm::make_vec3(node.scale.data());
        if (node.rotation.size() == 4) {
            const glm::vec4 turn(glm::make_vec4(node.rotation.data()));
            setRotation(part, glm::quat(turn.w, turn.x, turn.y, turn.z));
        }
        if (node.mesh >= 0) {
            auto mesh = std::make_shared<Mesh>();
            for (const tinygltf::Primitive& primitive : gltf_.meshes.at(size_t(node.mesh)).primitives) {
                // A mode of -1 means none was given, and that stands for triangles. Skipping a
                // primitive here adds neither a part nor a material, so the two lists stay in
                // step.
                if (primitive.mode != TINYGLTF_MODE_TRIANGLES && primitive.mode != -1) continue;
                readPrimitive(primitive, *mesh);
                part.materials.push_back(primitive.material < 0 ? std::make_shared<Material>("standard")
                                                                : materials_.at(size_t(primitive.material)));
            }
            part.mesh = std::move(mesh);
        }
        // Depth first, so that a parent always stands before its children in the list, as
        // Model::build() needs it.
        for (const int child : node.children) readPart(child, place, depth + 1);
    }

    // Takes the turn as the file has it and stores it mirrored. The constructor of glm::quat wants
    // w first, the vector has it last.
    static void setRotation(ModelFile::Part& part, glm::quat turn) {
        const glm::vec4 other = mirrored(glm::vec4(turn.x, turn.y, turn.z, turn.w));
        part.rotation = glm::quat(other.w, other.x, other.y, other.z);
    }

    void readSkin(const tinygltf::Skin& skin) {
        ModelFile::Skin& read = model_.skins.emplace_back();
        if (skin.joints.size() > Mesh::maxBones) throw std::runtime_error("it has too many bones");
        // From the file's node to the place among the parts. A bone outside the scene isn't in
        // places_, and the model is refused.
        for (const int joint : skin.joints) read.bones.push_back(places_.at(joint));
        if (skin.inverseBindMatrices >= 0)
            for (const glm::mat4& matrix : numbers<glm::mat4>(skin.inverseBindMatrices))
                read.fromRest.push_back(mirrored(matrix));
        // Makes both lists equally long: a bone without a matrix gets one that changes nothing,
        // and surplus matrices are dropped.
        read.fromRest.resize(read.bones.size(), glm::mat4(1));
    }

    // Motions

    void readMotion(const tinygltf::Animation& animation) {
        using Track = ModelFile::Track;
        ModelFile::Motion& motion = model_.motions.emplace_back();
        motion.name = animation.name;
        for (const tinygltf::AnimationChannel& channel : animation.channels) {
            const auto part = places_.find(channel.target_node);
            // Motions of nodes outside the scene, and those that blend shapes, are left out
            // without an error.
            if (part == places_.end() || channel.target_path == "weights") continue;
            const tinygltf::AnimationSampler& sampler = animation.samplers.at(size_t(channel.sampler));
            Track track{.what = channel.target_path == "translation" ? Track::What::Position
                                : channel.target_path == "rotation"  ? Track::What::Rotation
                                                                     : Track::What::Scale,
                        .between = sampler.interpolation == "STEP"          ? Track::Between::Step
                                   : sampler.interpolation == "CUBICSPLINE" ? Track::Between::Curve
                                                                            : Track::Between::Line,
                        .part = part->second,
                        .times = numbers<float>(sampler.input),
                        .values = numbers<glm::vec4>(sampler.output)};
            // A curve has three values for each key: the slope into it, the value itself and the
            // slope out of it. Ten keys thus need 30 values; a track with too few is dropped,
            // since at() indexes without checking.
            const size_t perKey = track.between == Track::Between::Curve ? 3 : 1;
            if (track.times.empty() || track.values.size() < track.times.size() * perKey) continue;
            // Slopes are mirrored along with the values, which is right because mirroring just
            // changes signs.
            for (glm::vec4& value : track.values) {
                if (track.what == Track::What::Position) value = glm::vec4(mirrored(glm::vec3(value)), 0);
                if (track.what == Track::What::Rotation) value = mirrored(value);
            }
            // A motion lasts until the last key of its longest track.
            motion.length = std::max(motion.length, track.times.back());
            motion.tracks.push_back(std::move(track));
        }
    }

    // Where a motion leaves something alone that another one moves, it holds it at rest.
    void completeMotions() {
        using Track = ModelFile::Track;
        // Gathers what any motion moves, then gives each motion the tracks it lacks. If walking
        // turns an arm and standing has no track for it, standing gets one with the arm's rotation
        // at rest; without it Model::pose() wouldn't touch the arm, and it would stay as walking
        // left it.
        std::set<std::pair<int, Track::What>> moved;
        for (const ModelFile::Motion& motion : model_.motions)
            for (const Track& track : motion.tracks) moved.emplace(track.part, track.what);
        for (ModelFile::Motion& motion : model_.motions) {
            auto missing = moved;
            for (const Track& track : motion.tracks) missing.erase({track.part, track.what});
            for (const auto& [part, what] : missing) {
                const ModelFile::Part& rest = model_.parts[size_t(part)];
                const glm::quat& turn = rest.rotation;
                const glm::vec4 value = what == Track::What::Position ? glm::vec4(rest.position, 0)
                                        : what == Track::What::Scale  ? glm::vec4(rest.scale, 0)
                                                                      : glm::vec4(turn.x, turn.y, turn.z, turn.w);
                // With its single key, at() returns this value for whatever time, and the motion
                // gets no longer.
                motion.tracks.push_back(
                    {.what = what, .between = Track::Between::Step, .part = part, .times = {0}, .values = {value}});
            }
        }
    }

    tinygltf::Model gltf_;
    ModelFile model_;
    std::vector<std::shared_ptr<Material>> materials_;
    std::map<int, int> places_;  // of the file's nodes among the parts
};

}  // namespace

// The track's value at a time, before the first key that key's and after the last the last one's.
// It expects at least one key and times in ascending order. A rotation between two keys isn't of
// length 1; Model::pose() normalizes it.
glm::vec4 ModelFile::Track::at(float time) const {
    const size_t perKey = between == Between::Curve ? 3 : 1, middle = between == Between::Curve ? 1 : 0;
    const auto value = [&](size_t key, size_t which) { return values[key * perKey + which]; };
    // The first key later than the time. With keys at 0, 1 and 3, a time of 1 gives key 2, so the
    // value starts out from key 1; at time 2, t is (2 - 1) / (3 - 1) = 0.5.
    const size_t next = size_t(std::ranges::upper_bound(times, time) - times.begin());
    if (next == 0) return value(0, middle);
    if (next == times.size() || between == Between::Step) return value(next - 1, middle);
    // The span can't be 0: the next key is later than the time, and the one before isn't.
    const float span = times[next] - times[next - 1], t = (time - times[next - 1]) / span;
    glm::vec4 from = value(next - 1, middle), to = value(next, middle);
    if (between == Between::Curve) {
        const float t2 = t * t, t3 = t2 * t;
        // A cubic Hermite curve from one key's outgoing slope to the next one's incoming slope.
        // Slopes are per second, so the span scales them. At t = 0.5 both values count half, and
        // the slopes 0.125 and -0.125 times the span.
        return from * (2 * t3 - 3 * t2 + 1) + value(next - 1, 2) * (span * (t3 - 2 * t2 + t)) + to * (3 * t2 - 2 * t3) +
               value(next, 0) * (span * (t3 - t2));
    }
    // Rotations take the short way round.
    if (what == What::Rotation && glm::dot(from, to) < 0) to = -to;
    return glm::mix(from, to, t);
}

// A failed at() would tell the user little, so it is put into words here; other errors pass
// through as they are.
std::shared_ptr<const ModelFile> ModelFile::read(std::string_view file, const std::string& folder) {
    try {
        return Reader(file, folder).read();
    } catch (const std::out_of_range&) {
        throw std::runtime_error("it mentions something that isn't in it");
    }
}

std::shared_ptr<const ModelFile> ModelFile::load(std::string_view name) {
    // Weak, so that this list keeps no model alive: while someone holds one, others get the same,
    // and afterwards it is read anew.
    static std::map<std::string, std::weak_ptr<const ModelFile>, std::less<>> known;
    std::weak_ptr<const ModelFile>& entry = known[std::string(name)];
    if (auto model = entry.lock()) return model;
    // The first ending that exists decides. If that file is broken, the others are not tried.
    for (const char* ending : {".glb", ".gltf", ".xml"}) {
        auto file = Resources::read(std::string(name) + ending);
        if (!file) continue;
        try {
            if (ending == std::string_view(".xml")) file = clay::model(clay::Figure::read(*file));
            // The folder with its slash, in which further files are looked for: "Figures/fox"
            // gives "Figures/". Without a slash rfind gives npos, which plus 1 is 0, so the folder
            // is empty.
            auto model = read(*file, std::string(name.substr(0, name.rfind('/') + 1)));
            entry = model;
            return model;
        } catch (const std::exception& error) {
            logError("model " + std::string(name) + ": " + error.what());
            // The entry stays empty, so the next call tries again.
            return {};
        }
    }
    logError("there is no model " + std::string(name));
    return {};
}

bool readValue(std::string_view text, std::shared_ptr<const ModelFile>& value) {
    // Unlike with a material, a failure leaves the caller with nothing in place of the old value.
    value = ModelFile::load(text);
    return value != nullptr;
}

}  // namespace engine
