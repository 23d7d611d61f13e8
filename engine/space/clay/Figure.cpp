/*
 * Reads a figure from XML into flat lists and works out what its motions' tracks give at a time.
 * Reader takes surfaces first, then bones with their lumps, then motions, because lumps look up
 * surfaces by name and tracks look up bones. Bones are read recursively, so a parent stands before
 * its children, and paired or copied bones are written out one by one with their whole subtree.
 * Places are turned into the figure's space on the way.
 */
#include "engine/space/clay/Figure.h"

#include <pugixml.hpp>

#include "engine/assets/values.h"
#include "engine/base/angles.h"

namespace engine::clay {
namespace {

// An absent attribute gives the fallback, but one that is there and can't be read throws, so a
// typing error doesn't pass for a default.
template <class T>
T value(const pugi::xml_node& node, const char* name, T missing) {
    const pugi::xml_attribute attribute = node.attribute(name);
    if (attribute && !readValue(attribute.value(), missing))
        throw std::runtime_error(std::string(node.name()) + " has no good " + name + ": " + attribute.value());
    return missing;
}

// What lies on the left is the mirror image of what is described for the right.
glm::vec3 mirrorPlace(glm::vec3 place) { return {-place.x, place.y, place.z}; }
// A mirror across x = 0 keeps turns about x and reverses those about y and z.
glm::vec3 mirrorTurn(glm::vec3 degrees) { return {degrees.x, -degrees.y, -degrees.z}; }

// Good for one figure, since read() moves the result out.
class Reader {
public:
    Figure read(std::string_view xml) {
        pugi::xml_document document;
        const auto result = document.load_buffer(xml.data(), xml.size());
        if (!result) throw std::runtime_error(result.description());
        const pugi::xml_node root = document.child("figure");
        // For surfaces that name no detail of their own. The lower bound below keeps the grid that
        // is laid over a surface from having cells of no size.
        const float detail = value(root, "detail", 0.02f);
        for (const pugi::xml_node node : root.children("surface"))
            figure_.surfaces.push_back({.name = node.attribute("name").value(),
                                        .gloss = value(node, "gloss", 0.3f),
                                        .metal = value(node, "metal", 0.0f),
                                        .blend = value(node, "blend", 0.05f),
                                        .detail = std::max(value(node, "detail", detail), 0.002f),
                                        .glow = value(node, "glow", black)});
        for (const pugi::xml_node node : root.children("bone")) readBones(node, -1);
        for (const pugi::xml_node node : root.children("motion")) readMotion(node);
        return std::move(figure_);
    }

private:
    void readBones(const pugi::xml_node& node, int parent) {
        // A copy, not a reference, because figure_.bones grows while the children are read.
        const Figure::Bone above = parent < 0 ? Figure::Bone() : figure_.bones[size_t(parent)];
        const std::string name = node.attribute("name").value();
        const int copies = value(node, "copies", 1);
        // The new bones start out at the parent's place; readBone() adds their own offset. With
        // at="0.2,0.3,0" the right one goes to x = 0.2 and the left one to -0.2 from the parent. A
        // pair takes precedence over copies.
        if (node.attribute("side").value() == std::string_view("both")) {
            readBone(node, {name + "_r", parent, above.place, false, above.facing});
            readBone(node, {name + "_l", parent, above.place, true, above.facing});
        } else if (copies > 1) {
            // Three copies face 0, 120 and 240 degrees about y. The facing also turns their
            // offset, so they stand in a circle around the parent.
            for (int i = 0; i < copies; ++i)
                readBone(node, {name + "_" + std::to_string(i + 1), parent, above.place, above.mirrored,
                                above.facing * fromDegrees({0, 360.0f * float(i) / float(copies), 0})});
        } else {
            // What hangs on one of a pair takes over its ending: a hand below arm_l becomes
            // hand_l. The right side is told by the name alone, since only the left one is marked
            // as mirrored.
            const char* side = above.mirrored ? "_l" : above.name.ends_with("_r") ? "_r" : "";
            readBone(node, {name + side, parent, above.place, above.mirrored, above.facing});
        }
    }

    void readBone(const pugi::xml_node& node, Figure::Bone bone) {
        bone.place = placeOf(node, "at", bone);
        // Taken before the bone is added, as the children need it for their parent.
        const int index = int(figure_.bones.size());
        figure_.bones.push_back(std::move(bone));
        // A bone that isn't mirrored skips children for the left, even if it is not one of a pair.
        const std::string_view otherSide = figure_.bones.back().mirrored ? "right" : "left";
        for (const pugi::xml_node child : node.children()) {
            if (child.attribute("side").value() == otherSide) continue;
            child.name() == std::string_view("bone") ? readBones(child, index) : readLump(child, index);
        }
    }

    // In the figure, of something that a bone's description places.
    static glm::vec3 placeOf(const pugi::xml_node& node, const char* name, const Figure::Bone& bone) {
        const glm::vec3 place = value(node, name, glm::vec3(0));
        // Mirrored first and then turned, as the place is given in the bone's own directions.
        return bone.place + bone.facing * (bone.mirrored ? mirrorPlace(place) : place);
    }

    void readLump(const pugi::xml_node& node, int bone) {
        using Kind = Figure::Lump::Kind;
        // In the order of Kind, since the position found here is cast to it.
        static constexpr std::string_view kinds[] = {"ball", "limb", "web", "block"};
        const std::string_view kind = node.name();
        const auto known = std::ranges::find(kinds, kind);
        // Other elements are passed over without an error.
        if (known == std::end(kinds)) return;
        const auto surface =
            std::ranges::find(figure_.surfaces, node.attribute("surface").value(), &Figure::Surface::name);
        if (surface == figure_.surfaces.end()) throw std::runtime_error(std::string(kind) + " has no surface");
        Figure::Lump lump{.kind = Kind(known - kinds)};
        lump.surface = int(surface - figure_.surfaces.begin());
        lump.bone = bone;
        const Figure::Bone& holder = figure_.bones[size_t(bone)];
        const auto place = [&](const char* name) { return placeOf(node, name, holder); };
        // Points that a kind doesn't have repeat from, so a ball's or block's three points
        // coincide and their average is its middle.
        const bool hasEnds = lump.kind == Kind::Limb || lump.kind == Kind::Web;
        lump.from = place(hasEnds ? "from" : "at");
        lump.to = hasEnds ? place("to") : lump.from;
        lump.third = lump.kind == Kind::Web ? place("and") : lump.from;
        lump.size =
            hasEnds ? glm::vec3(value(node, "width", glm::vec2(0.1f)), 0) : value(node, "size", glm::vec3(0.1f));
        // A width of 0.2,0.1 becomes the radii 0.1 and 0.05.
        lump.size *= 0.5f;
        const glm::vec3 turn = value(node, "turn", glm::vec3(0));
        lump.turn = holder.facing * fromDegrees(holder.mirrored ? mirrorTurn(turn) : turn);
        lump.round = value(node, "round", 0.0f);
        lump.color = value(node, "color", white);
        lump.tip = value(node, "tip", lump.color);
        lump.cut = value(node, "cut", false);
        figure_.lumps.push_back(lump);
    }

    void readMotion(const pugi::xml_node& node) {
        Figure::Motion& motion = figure_.motions.emplace_back(
            Figure::Motion{node.attribute("name").value(), value(node, "length", 1.0f), {}});
        for (const pugi::xml_node track : node.children()) {
            const std::string_view kind = track.name();
            if (kind != "turn" && kind != "move" && kind != "grow") continue;
            const std::string name = track.attribute("bone").value();
            const size_t before = motion.tracks.size();
            // Every bone that fits gets a track of its own: "arm" moves arm_r and arm_l. Keys are
            // mirrored only when the pair is addressed this way; a track for "arm_l" is taken as
            // written.
            for (size_t bone = 0; bone < figure_.bones.size(); ++bone) {
                const Figure::Bone& one = figure_.bones[bone];
                const bool both = one.name == name + "_r" || one.name == name + "_l";
                if (one.name == name || both) readTrack(track, int(bone), both && one.mirrored, motion);
            }
            // This also happens when the bone exists but the track has no keys, since readTrack()
            // adds none then.
            if (motion.tracks.size() == before) throw std::runtime_error(motion.name + " moves no bone " + name);
        }
    }

    void readTrack(const pugi::xml_node& node, int bone, bool mirrored, Figure::Motion& motion) {
        using What = Figure::Track::What;
        const std::string_view kind = node.name();
        Figure::Track track{kind == "turn" ? What::Turn : kind == "move" ? What::Move : What::Grow, bone, {}};
        for (const std::string_view key : split(node.attribute("keys").value(), ';')) {
            // "1 10,0,0" is split into the time 1 and the value 10,0,0. Without a space the check
            // below throws before substr() is reached.
            const size_t space = key.find(' ');
            const auto time = parseNumber<float>(key.substr(0, space));
            glm::vec3 place(0);
            if (!time || space == key.npos || !readValue(key.substr(space), place))
                throw std::runtime_error(motion.name + " has no good key: " + std::string(key));
            // Growth has no side and stays as it is.
            if (mirrored && track.what == What::Turn) place = mirrorTurn(place);
            if (mirrored && track.what == What::Move) place = mirrorPlace(place);
            track.keys.emplace_back(*time, place);
        }
        if (!track.keys.empty()) motion.tracks.push_back(std::move(track));
    }

    Figure figure_;
};

}  // namespace

Figure Figure::read(std::string_view xml) { return Reader().read(xml); }

// Smoothly through all keys; when it ends as it began, also from the end to the start.
glm::vec3 Figure::Track::at(float time) const {
    const size_t count = keys.size();
    const size_t next =
        size_t(std::ranges::upper_bound(keys, time, {}, &std::pair<float, glm::vec3>::first) - keys.begin());
    if (next == 0) return keys.front().second;
    if (next == count) return keys.back().second;
    const bool loops = keys.front().second == keys.back().second;
    const auto slope = [&](size_t key) {
        // An end has no slope unless the motion loops, which takes a key between the two ends.
        if ((key == 0 || key + 1 == count) && (!loops || count < 3)) return glm::vec3(0);
        // First and last key are the same moment of a loop, so an end's neighbours are the second
        // key and the last but one. With times 0, 1, 3 and 4 they are (1 - 0) + (4 - 3) = 2 apart.
        const auto& [after, afterValue] = key + 1 < count ? keys[key + 1] : keys[1];
        const auto& [before, beforeValue] = key > 0 ? keys[key - 1] : keys[count - 2];
        const float span =
            key > 0 && key + 1 < count ? after - before : after - keys.front().first + keys.back().first - before;
        return (afterValue - beforeValue) / span;
    };
    const float span = keys[next].first - keys[next - 1].first, t = (time - keys[next - 1].first) / span;
    const float t2 = t * t, t3 = t2 * t;
    // A cubic through both values with both slopes, so that speed doesn't jump at a key. Halfway
    // from 0 to 10 with slopes of 0 it gives 10 * (0.75 - 0.25) = 5.
    return keys[next - 1].second * (2 * t3 - 3 * t2 + 1) + slope(next - 1) * (span * (t3 - 2 * t2 + t)) +
           keys[next].second * (3 * t2 - 2 * t3) + slope(next) * (span * (t3 - t2));
}

}  // namespace engine::clay
