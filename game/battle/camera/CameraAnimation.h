#pragma once

#include <cstdint>
#include <glm/vec3.hpp>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Ashgrove::Scenes::Battle {

// One shot: the poses that the camera goes through, each told by where the devils are.
struct CameraAnimation {
    // PC and ENEMY are the places of the two units that a shot is about, VP is the middle of a body.
    enum class TargetType : int16_t {
        MAP,
        ENEMY,
        PC,
        ENEMY_VP,
        PC_VP,
        NONE,
        AVERAGE_PC_VP_ENEMY_VP,
        AVERAGE_PC_ENEMY,
        AVERAGE_PC_PC_VP,
        AVERAGE_ENEMY_ENEMY_VP,
        ENEMY_CENTER,
        PARTY_CENTER
    };
    enum class LerpType : uint8_t { LINEAR, EASEIN, EASEOUT, EASEINOUT };

    struct Node {
        int16_t index = 0;
        TargetType origin = TargetType::MAP, target = TargetType::MAP;
        uint8_t move = 0;  // on to the next node during its time; otherwise it stands
        uint8_t effect = 0;
        int32_t timeInMsec = 0;
        glm::vec3 originOffset{0}, targetOffset{0};
        glm::vec3 rotation{0};  // degrees, after it has turned to the target
        uint8_t fitTarget = 0;  // Framing::FitTarget
        float fovy = 60;        // added to what the fit gives
        LerpType lerp = LerpType::LINEAR;
        float fovyMin = 0, fovyMax = 60;  // with a fit
    };
    std::vector<Node> nodes;
};

// All shots by name, and the file that holds them. Of a damaged one, the shots before the damage are read.
using CameraTable = std::map<std::string, CameraAnimation, std::less<>>;
CameraTable readCameraTable(std::string_view file);
std::string writeCameraTable(const CameraTable& table);

}  // namespace Ashgrove::Scenes::Battle
