/*
 * Turns XML tables for battles into the bytes that get packed. Cameras are read shot by shot into
 * a table, where a shot may start from one that stands above it, and the table is written only
 * when every camera type has its shot. A formation becomes a plain list of places. Whatever can't
 * be read or found is thrown as an error, so that no half-read table comes out.
 */
#include "packer/battle.h"

#include <pugixml.hpp>

#include "engine/assets/values.h"
#include "game/battle/camera/CameraAnimation.h"
#include "game/battle/camera/CameraType.h"

namespace Packing {
namespace {

namespace Battle = Ashgrove::Scenes::Battle;
using CameraWork = Battle::CameraAnimation;

pugi::xml_document readTable(std::string_view xml) {
    // The parser copies the text, so the document may outlive it.
    pugi::xml_document document;
    if (const auto result = document.load_buffer(xml.data(), xml.size()); !result)
        throw std::runtime_error(result.description());
    return document;
}

// Where the element has the attribute.
void take(const pugi::xml_node& element, const char* name, auto& value) {
    // Without the attribute the value stays as it was, which is how a pose inherits from the one
    // before. One that is there but can't be read is an error.
    if (const auto attribute = element.attribute(name); attribute && !engine::readValue(attribute.value(), value))
        throw std::runtime_error(std::string("no good ") + name + ": " + attribute.value());
}
template <class Value>
void takeWord(const pugi::xml_node& element, const char* name, std::string_view words, Value& value) {
    const auto attribute = element.attribute(name);
    if (!attribute) return;
    const auto known = engine::split(words, ' ');
    const auto found = std::ranges::find(known, attribute.value());
    if (found == known.end()) throw std::runtime_error(std::string("no good ") + name + ": " + attribute.value());
    // The place in the list becomes the value, so the words must stand in the order of the enum:
    // in "linear in out smooth", "out" is 2.
    value = Value(found - known.begin());
}

void takePose(const pugi::xml_node& element, CameraWork::Node& node) {
    constexpr std::string_view points =
        "MAP ENEMY PC ENEMY_VP PC_VP NONE AVERAGE_PC_VP_ENEMY_VP AVERAGE_PC_ENEMY AVERAGE_PC_PC_VP "
        "AVERAGE_ENEMY_ENEMY_VP ENEMY_CENTER PARTY_CENTER";
    takeWord(element, "origin", points, node.origin);
    takeWord(element, "target", points, node.target);
    takeWord(element, "fit", "NONE ENEMY_ALL PARTY_ALL ENEMY_TARGET PARTY_TARGET BOTH_TARGETS", node.fitTarget);
    takeWord(element, "ease", "linear in out smooth", node.lerp);
    take(element, "from", node.originOffset);
    take(element, "to", node.targetOffset);
    take(element, "turn", node.rotation);
    take(element, "fovy", node.fovy);
    take(element, "least", node.fovyMin);
    take(element, "most", node.fovyMax);
    // Unlike the rest, the time isn't inherited: a pose without one gets 0 and doesn't move.
    node.timeInMsec = element.attribute("time").as_int();
    node.move = node.timeInMsec > 0;
}

// As one of the other side would be seen.
void swapSides(CameraWork::Node& node) {
    using enum CameraWork::TargetType;
    for (const auto& [kind, offset] :
         {std::pair(&node.origin, &node.originOffset), {&node.target, &node.targetOffset}}) {
        // Offsets from the map have no side to swap, so they are turned half a round about the
        // upright axis instead.
        if (*kind == MAP) *offset *= glm::vec3(-1, 1, -1);
        // Each point is in one pair at most, so none is swapped back. NONE and the averages across
        // both sides stay.
        for (const auto& [party, enemy] : {std::pair(PC, ENEMY),
                                           {PC_VP, ENEMY_VP},
                                           {AVERAGE_PC_PC_VP, AVERAGE_ENEMY_ENEMY_VP},
                                           {PARTY_CENTER, ENEMY_CENTER}})
            if (*kind == party || *kind == enemy) *kind = *kind == party ? enemy : party;
    }
    // By the order of the words for "fit": 1 and 2 change places, as do 3 and 4, while none and
    // both stay.
    node.fitTarget = std::array<uint8_t, 6>{0, 2, 1, 4, 3, 5}.at(node.fitTarget);
}

CameraWork readShot(const pugi::xml_node& element, const Battle::CameraTable& before) {
    CameraWork shot;
    if (const auto like = element.attribute("like")) {
        const auto model = before.find(like.value());
        if (model == before.end()) throw std::runtime_error(std::string("there is no shot ") + like.value());
        // A copy, so what follows doesn't touch the model.
        shot = model->second;
    }
    for (const pugi::xml_node pose : element.children("pose")) {
        // Starts from the pose before it, be it the model's last one, so only what changes has to
        // be written. Poses are added after the model's and replace none of them.
        CameraWork::Node node = shot.nodes.empty() ? CameraWork::Node() : shot.nodes.back();
        takePose(pose, node);
        node.index = int16_t(shot.nodes.size());
        shot.nodes.push_back(node);
    }
    // Applies to inherited poses too, on top of what the model has done already: distance 2 like a
    // shot with distance 2 makes 4.
    for (CameraWork::Node& node : shot.nodes) {
        node.originOffset *= element.attribute("distance").as_float(1);
        // That the attribute is there is enough, for "sides" as for "mirrored"; its value isn't
        // looked at.
        if (element.attribute("sides")) swapSides(node);
        if (!element.attribute("mirrored")) continue;
        // A mirror across x turns round the rotations about y and z, but not the one about x.
        node.originOffset.x *= -1;
        node.targetOffset.x *= -1;
        node.rotation *= glm::vec3(1, -1, -1);
    }
    return shot;
}

}  // namespace

std::string compileCameras(std::string_view xml) {
    const pugi::xml_document document = readTable(xml);
    Battle::CameraTable table;
    for (const pugi::xml_node element : document.child("cameras").children("shot")) {
        const CameraWork shot = readShot(element, table);
        // One shot may serve several names, and "like" finds it by any of them. Where a name comes
        // twice, the first shot keeps it.
        for (const std::string_view name : engine::split(element.attribute("names").value(), ' '))
            if (!name.empty()) table.emplace(name, shot);
    }
    for (const std::string_view name : Battle::cameraTypeNames())
        if (!table.contains(name)) throw std::runtime_error("the camera table lacks " + std::string(name));
    return writeCameraTable(table);
}

std::string compileFormation(std::string_view xml) {
    const pugi::xml_document document = readTable(xml);
    std::vector<glm::vec3> places;
    // A place without "at" stays at the origin but still counts.
    for (const pugi::xml_node place : document.child("formation").children("place"))
        take(place, "at", places.emplace_back(0));
    // The number of places comes first, in four bytes, then three floats for each, in the byte
    // order of the machine that packs: three places take 40 bytes.
    const auto count = int32_t(places.size());
    return std::string(reinterpret_cast<const char*>(&count), sizeof count) +
           std::string(reinterpret_cast<const char*>(places.data()), places.size() * sizeof(glm::vec3));
}

}  // namespace Packing
