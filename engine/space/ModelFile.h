#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Material;
struct Mesh;

// A figure or a stage as its maker handed it in, a glTF 2.0 file: what all those share that show it.
struct ModelFile {
    // In the order in which parents come before their children.
    struct Part {
        std::string name;
        int parent = -1;
        glm::vec3 position{0};
        glm::quat rotation{1, 0, 0, 0};
        glm::vec3 scale{1};
        std::shared_ptr<const Mesh> mesh;
        std::vector<std::shared_ptr<Material>> materials;  // one for each part of the mesh
        int skin = -1;
    };
    struct Skin {
        std::vector<int> bones;           // among the parts
        std::vector<glm::mat4> fromRest;  // for each, from the mesh at rest to the bone's own space
    };
    // How one thing about a part changes during a motion.
    struct Track {
        enum class What { Position, Rotation, Scale } what;
        enum class Between { Line, Step, Curve } between;
        int part;
        std::vector<float> times;
        std::vector<glm::vec4> values;  // for curves three a key: slope before, value, slope behind
        glm::vec4 at(float time) const;
    };
    struct Motion {
        std::string name;
        float length = 0;  // in seconds
        std::vector<Track> tracks;
    };

    std::vector<Part> parts;
    std::vector<Skin> skins;
    std::vector<Motion> motions;

    // Shared as long as somebody holds it; none when it is missing or no model, and the log says why. The name has no
    // ending: .glb and .gltf are found, and the .xml of a figure made of clay.
    static std::shared_ptr<const ModelFile> load(std::string_view name);
    // Throws when the bytes are no model. Files that it mentions are looked for in this folder.
    static std::shared_ptr<const ModelFile> read(std::string_view file, const std::string& folder = "");
};

// By its name in the resources.
bool readValue(std::string_view text, std::shared_ptr<const ModelFile>& value);

}  // namespace engine
