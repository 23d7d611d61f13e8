/*
 * Converts the table of shots to and from a packed binary file: a count, then for each shot its
 * name, its number of nodes and the nodes. Reader and writer both go through eachField, so the
 * layout of a node is kept in one place.
 */
#include "game/battle/camera/CameraAnimation.h"

#include <bit>
#include <cstring>

#include "engine/base/numbers.h"
#include "game/battle/camera/CameraType.h"

namespace Ashgrove::Scenes::Battle {
namespace {

// Numbers are copied as they lie in memory, so the file's byte order is the machine's.
static_assert(std::endian::native == std::endian::little);

// Hands over the fields of a node in the order of the file, as long as they are taken.
bool eachField(auto& node, auto take) {
    // This order is the file format. Going field by field keeps the struct's padding out of the
    // file, and the first field that fails ends the node.
    return take(node.index) && take(node.origin) && take(node.target) && take(node.move) && take(node.effect) &&
           take(node.timeInMsec) && take(node.originOffset) && take(node.targetOffset) && take(node.rotation) &&
           take(node.fitTarget) && take(node.fovy) && take(node.lerp) && take(node.fovyMin) && take(node.fovyMax);
}

}  // namespace

const std::vector<std::string_view>& cameraTypeNames() {
    static const auto names = engine::split(valueNames(CameraType()), ',');
    return names;
}

CameraTable readCameraTable(std::string_view file) {
    const auto read = [&file](auto& value) {
        if (file.size() < sizeof value) return false;
        std::memcpy(&value, file.data(), sizeof value);
        file.remove_prefix(sizeof value);
        return true;
    };
    // Its length comes first, seven bits to a byte.
    const auto readName = [&](std::string& name) {
        size_t length = 0;
        uint8_t byte = 0x80;
        for (int shift = 0; byte & 0x80; shift += 7) {
            // Five bytes at most. A length of 300 is stored as 0xAC 0x02: 44 + (2 << 7).
            if (shift > 28 || !read(byte)) return false;
            length |= size_t(byte & 0x7f) << shift;
        }
        if (length > file.size()) return false;
        name = file.substr(0, length);
        file.remove_prefix(length);
        return true;
    };

    CameraTable table;
    int32_t count = 0;
    for (read(count); count > 0; --count) {
        std::string name;
        int32_t nodes = 0;
        if (!readName(name) || !read(nodes)) break;
        CameraAnimation animation;
        for (; nodes > 0; --nodes)
            if (!eachField(animation.nodes.emplace_back(), read)) return table;
        // A repeated name ends the reading, and the first shot of that name stays.
        if (!table.emplace(name, std::move(animation)).second) break;
    }
    return table;
}

std::string writeCameraTable(const CameraTable& table) {
    std::string file;
    const auto write = [&file](const auto& value) {
        file.append(reinterpret_cast<const char*>(&value), sizeof value);
        return true;
    };
    write(int32_t(table.size()));
    for (const auto& [name, animation] : table) {
        size_t length = name.size();
        // Low bits go first, and the high bit says that another byte follows.
        for (; length > 0x7f; length >>= 7) write(uint8_t(length | 0x80));
        write(uint8_t(length));
        file += name;
        write(int32_t(animation.nodes.size()));
        for (const auto& node : animation.nodes) eachField(node, write);
    }
    return file;
}

}  // namespace Ashgrove::Scenes::Battle
