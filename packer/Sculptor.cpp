/*
 * Turns words into an XML figure of clay. The constructor gathers the XML files of a folder into
 * one document and indexes its entries by name; sculpt then looks words up there and lets a Plan
 * hear them. Hearing settles the body, the parts and the traits, and must be over before anything
 * is added, because sizes and colours are worked out while nodes are copied. Surfaces come next,
 * then the body, bone by bone with the parts that hang on each, and last the whole is set on the
 * ground. Where words disagree, the one heard later wins.
 */
#include "packer/Sculptor.h"

#include <random>
#include <set>
#include <sstream>

#include "engine/assets/values.h"
#include "engine/base/Color.h"
#include "engine/base/files.h"
#include "engine/base/numbers.h"
#include "engine/space/clay/Figure.h"
#include "framework/ab/CRC32.h"

namespace Packing {
namespace {

using engine::Color;

std::string hex(Color color) {
    char text[8];
    // The swap brings the lowest byte to the front, and the shift drops what was the highest:
    // 0xAA332211 becomes 0x112233AA and then "#112233". With its closing zero that fills the eight
    // characters exactly.
    std::snprintf(text, sizeof text, "#%06x", unsigned(__builtin_bswap32(color.bytes()) >> 8));
    return text;
}

}  // namespace

// What the words come to, and the figure that grows out of it.
struct Sculptor::Plan {
    const Sculptor& sculptor;
    // Seeded from the name alone. Each choice draws from it in turn, so one more attribute in a
    // word can change what the words after it get.
    std::mt19937 random;
    std::string body = "person";
    std::map<std::string, std::string> parts{};                // by the place that they take
    std::map<std::string, std::string, std::less<>> traits{};  // everything else that words say
    // Filled by add as it enters a bone and read by addMotion. A motion must therefore come after
    // the bones that it moves: one not entered yet counts as 0 here, and its moves shrink to
    // nothing.
    std::map<std::string, float> scales{};                     // of the bones
    pugi::xml_document figure{};

    void hear(pugi::xml_node word) {
        for (const auto& said : word.attributes()) {
            const std::string_view name = said.name();
            // One of several, the same for the same name.
            const auto choices = engine::split(said.value(), '|');
            // Even a single choice takes a number from the generator; only "is", which never gets
            // here, takes none.
            const auto choose = [&] { return std::string(choices.empty() ? "" : choices[random() % choices.size()]); };
            if (name == "body") {
                body = choose();
            } else if (name == "parts") {
                const std::string chosen = choose();
                // A part drives out whatever had its place before. With a minus it is a place that
                // is named, not a part: "crest -tail" puts the crest where it belongs and empties
                // the place "tail".
                for (const auto part : engine::split(chosen, ' '))
                    part.starts_with('-') ? void(parts.erase(std::string(part.substr(1))))
                                          : void(parts[placeOf(part)] = part);
            } else if (name != "is") {
                traits[std::string(name)] = choose();
            }
        }
    }

    // Throws on an unknown part while words are still being heard, so add can use what it finds
    // for a part without asking again.
    std::string placeOf(std::string_view part) const {
        const auto found = sculptor.parts_.find(part);
        if (found == sculptor.parts_.end()) throw std::runtime_error("there is no part " + std::string(part));
        return found->second.attribute("place").value();
    }

    // Gives 1, which changes nothing as a factor, when no word has set the trait or its text isn't
    // a number. The same holds for a bone without "grow" or "thick", as the empty name matches no
    // trait.
    float trait(const char* name) const {
        const auto found = traits.find(name);
        return found == traits.end() ? 1 : engine::parseNumber<float>(found->second).value_or(1);
    }

    // "skin", or "skin 70%" for a darker and "skin 130%" for a lighter one.
    std::string color(const std::string& text) const {
        if (text.starts_with('#')) return text;
        const auto words = engine::split(text, ' ');
        const auto named = traits.find(words[0]);
        if (named == traits.end()) throw std::runtime_error("there is no colour " + text);
        // A trait may name another trait, with a shade of its own, and the inner colour is settled
        // first. Such a chain has to end in a colour that starts with '#'.
        const std::string inner = color(named->second);
        if (words.size() < 2) return inner;
        Color color;
        engine::readValue(inner, color);
        // The last character, the percent sign, is cut off. "70%" gives 0.7 and multiplies the
        // colour by it; "130%" gives 1.3 and goes three tenths of the way to white. An unreadable
        // number counts as 100.
        const float share = engine::parseNumber<float>(words[1].substr(0, words[1].size() - 1)).value_or(100) / 100;
        return hex(share <= 1 ? color * share : color + (engine::white - color) * (share - 1));
    }

    // Scales each number of a list: "1,2.5,-3" by 2 gives "2,5,-6". What can't be read becomes 0,
    // so the list keeps its length.
    static std::string scale(std::string_view numbers, float by) {
        std::ostringstream text;
        for (const auto number : engine::split(numbers, ','))
            text << (text.tellp() > 0 ? "," : "") << engine::parseNumber<float>(number).value_or(0) * by;
        return text.str();
    }

    void addSurface(pugi::xml_node surface) {
        pugi::xml_node made = figure.child("figure").append_copy(surface);
        const std::string name = surface.attribute("name").value();
        // A trait with a dot in its name is meant for one surface: "fur.glow" sets the attribute
        // "glow" of the surface "fur".
        for (const auto& [trait, value] : traits)
            if (trait.starts_with(name + '.')) {
                const char* changed = trait.c_str() + name.size() + 1;
                // Removed first, so that the attribute is there once, whether or not the surface
                // had it.
                made.remove_attribute(changed);
                made.append_attribute(changed).set_value(value.c_str());
            }
        // Only after the traits have been applied, as one of them may have brought a glow that is
        // still the name of a colour.
        if (auto glow = made.attribute("glow")) glow.set_value(color(glow.value()).c_str());
    }

    // Bones and lumps, larger or smaller than they are described.
    void add(pugi::xml_node from, pugi::xml_node to, float size, float thick, const char* side = "") {
        // Places grow with the size alone, the measures of lumps with size times thickness. At
        // size 1.2 and thickness 0.5, a height of 1 in "at" becomes 1.2, while a "size" of 0.5
        // becomes 0.3.
        static const std::set<std::string_view> places{"at", "from", "to", "and"}, sizes{"size", "width", "round"},
            colors{"color", "tip", "glow"};
        for (const auto& node : from.children()) {
            if (node.type() != pugi::node_element) continue;
            const std::string_view kind = node.name();
            // Motions are gathered under the figure itself, wherever in a body or part they are
            // written.
            if (kind == "motion") {
                addMotion(node);
                continue;
            }
            pugi::xml_node made = to.append_child(node.name());
            // Marks only what lies directly in the part; bones nested in it are entered without a
            // side.
            if (*side) made.append_attribute("side").set_value(side);
            for (const auto& attribute : node.attributes()) {
                pugi::xml_attribute copy = made.append_copy(attribute);
                const std::string_view name = attribute.name();
                if (places.contains(name)) copy.set_value(scale(attribute.value(), size).c_str());
                if (sizes.contains(name)) copy.set_value(scale(attribute.value(), size * thick).c_str());
                if (colors.contains(name)) copy.set_value(color(attribute.value()).c_str());
            }
            if (kind != "bone") continue;
            // Both factors multiply down the bones. The bone's own "at" has already been scaled by
            // its parent's size, so "grow" changes what hangs on it and not where it sits.
            const float ownSize = size * trait(node.attribute("grow").value()),
                        // "one" starts anew.
                ownThick = node.attribute("thick").value() == std::string_view("one")
                               ? 1
                               : thick * trait(node.attribute("thick").value());
            const std::string name = node.attribute("name").value();
            // Noted before going deeper, since motions inside the bone or its parts ask for it.
            scales[name] = ownSize;
            add(node, made, ownSize, ownThick);
            // Runs for bones that a part brought, too, so one part can hang on another. A part
            // must not hang on a bone that it brings itself, or this would never end.
            for (const auto& [place, part] : parts) {
                const pugi::xml_node lumps = sculptor.parts_.find(part)->second;
                const std::string_view on = lumps.attribute("on").value();
                // A part on "hand_r" goes to the bone "hand", and its lumps are marked as the
                // right ones.
                const char* side = on == name + "_r" ? "right" : on == name + "_l" ? "left" : "";
                // Parts start with thickness 1, so a thin body doesn't thin them; "unit" fits
                // their measures to the bone.
                if (on == name || *side) add(lumps, made, ownSize * node.attribute("unit").as_float(1), 1, side);
            }
        }
    }

    std::string text() const {
        std::ostringstream text;
        figure.save(text);
        return text.str();
    }

    // Puts it on its feet, whatever length its legs have got. Whoever has none floats.
    void stand() {
        using engine::clay::Figure;
        constexpr float unseen = 0.02f;
        // Read back from the text, because only then is it known where the lumps lie.
        const Figure whole = Figure::read(text());
        float sole = INFINITY, lowest = INFINITY;
        for (const Figure::Lump& lump : whole.lumps) {
            // A limb has a radius for each end, size.x at "from" and size.y at "to"; other lumps
            // reach down by size.y at both.
            const float radius = lump.kind == Figure::Lump::Kind::Limb ? lump.size.x : lump.size.y;
            const float low = std::min(lump.from.y - radius, lump.to.y - lump.size.y);
            lowest = std::min(lowest, low);
            const std::string& bone = whole.bones[size_t(lump.bone)].name;
            for (const char* foot : {"foot", "paw", "pad"})
                if (bone.starts_with(foot)) sole = std::min(sole, low);
        }
        if (!std::isfinite(sole)) return;
        // With feet at 0.3 and a gown down to 0.1, all sinks by 0.1 only. With the gown below 0,
        // nothing moves. Feet under the ground skip this and are raised in full.
        if (sole > 0) sole = std::max(lowest, 0.0f);  // a gown may reach the ground before the feet
        if (std::abs(sole) < unseen) return;
        // Only the outermost bones are shifted; those nested in them keep their own "at".
        for (const auto& bone : figure.child("figure").children("bone")) {
            pugi::xml_attribute at = bone.attribute("at");
            glm::vec3 place(0);
            engine::readValue(at.value(), place);
            std::ostringstream raised;
            raised << place.x << ',' << place.y - sole << ',' << place.z;
            at.set_value(raised.str().c_str());
        }
    }

    // Parts have a share in the motions of the body, and none in those that it doesn't know.
    void addMotion(pugi::xml_node motion) {
        const char* name = motion.attribute("name").value();
        // Motions of the same name become one. Whoever brings it first begins it and settles its
        // attributes; later ones only add those still lacking, and their tracks.
        pugi::xml_node known = figure.child("figure").find_child_by_attribute("motion", "name", name);
        if (!known) known = figure.child("figure").append_child("motion");
        for (const auto& attribute : motion.attributes())
            if (!known.attribute(attribute.name())) known.append_copy(attribute);
        for (const auto& track : motion.children()) {
            pugi::xml_attribute keys = known.append_copy(track).attribute("keys");
            // Only moves are made of lengths, so other tracks stay as they were written.
            if (track.name() != std::string_view("move")) continue;
            std::string scaled;
            // What stands before the first space of a key is kept and the rest is scaled: "1
            // 0,2,0" for a bone of size 1.5 becomes "1 0,3,0".
            for (const auto key : engine::split(keys.value(), ';')) {
                const size_t space = key.find(' ');
                scaled += (scaled.empty() ? "" : "; ") + std::string(key.substr(0, space + 1)) +
                          scale(key.substr(space + 1), scales[track.attribute("bone").value()]);
            }
            keys.set_value(scaled.c_str());
        }
    }
};

Sculptor::Sculptor(const std::filesystem::path& folder) {
    for (const auto& path : engine::filesIn(folder)) {
        if (path.extension() != ".xml") continue;
        const std::string text = engine::readFile(path).value();
        // Parsed alone just to name the file in an error; the nodes that are kept come from the
        // joined text below.
        const auto result = pugi::xml_document().load_string(text.c_str());
        if (!result) throw std::runtime_error(path.string() + ": " + result.description());
        source_ += text;
    }
    // The maps hold mere handles into this document, which has to live as long as they do. A
    // fragment may have several roots, one for each file.
    all_.load_string(source_.c_str(), pugi::parse_default | pugi::parse_fragment);
    for (const auto& file : all_.children())
        for (const auto& node : file.children()) {
            // Words, races and beings share one map, so a later entry replaces an earlier one of
            // the same name even across these kinds. Surfaces are all kept, in the order of
            // reading.
            const std::string_view kind = node.name();
            if (kind == "surface") surfaces_.push_back(node);
            if (kind == "body") bodies_[node.attribute("name").value()] = node;
            if (kind == "part") parts_[node.attribute("name").value()] = node;
            if (kind == "word" || kind == "race" || kind == "being") words_[node.attribute("is").value()] = node;
        }
}

std::string Sculptor::sculpt(const std::vector<std::string>& kinds, const std::vector<std::string>& name) const {
    uint32_t seed = 0;
    // The order of the words counts, and overflow simply wraps around.
    for (const auto& word : name) seed = seed * 31 + ZORNFW::Ab::CRC32::GetHashUint(word);
    Plan plan{.sculptor = *this, .random = std::mt19937(seed)};
    const auto is = [&](const std::string& word, std::string_view kind) {
        const auto known = words_.find(word);
        return known != words_.end() && known->second.name() == kind;
    };
    const auto isBeing = [&](const std::string& word) { return is(word, "being"); };
    // Words that the files don't know are passed over in silence.
    const auto hear = [&](const std::vector<std::string>& words, auto matters) {
        for (const auto& word : words)
            if (words_.contains(word) && matters(word)) plan.hear(words_.find(word)->second);
    };
    // A being in the name outranks the race among the kinds: the race isn't heard at all, so none
    // of its parts or traits are left on the being.
    const bool isNamed = std::ranges::any_of(name, isBeing);
    hear(kinds, [&](const std::string& word) { return !isNamed || !is(word, "race"); });
    // Beings first, so that the other words of the name change them, wherever in the name they
    // stand.
    hear(name, isBeing);
    hear(name, [&](const std::string& word) { return !isBeing(word); });
    const auto body = bodies_.find(plan.body);
    if (body == bodies_.end()) throw std::runtime_error("there is no body " + plan.body);
    // Has to exist before the surfaces, motions and feet are dealt with, as they look it up by
    // this name.
    const auto figure = plan.figure.append_child("figure");
    for (const auto& surface : surfaces_) plan.addSurface(surface);
    plan.add(body->second, figure, 1, 1);
    plan.stand();
    return plan.text();
}

// Gives the text as it is written: choices between '|' are not drawn, and names of colours not
// resolved.
std::string Sculptor::trait(std::string_view word, const char* name) const {
    const auto known = words_.find(word);
    return known == words_.end() ? std::string() : known->second.attribute(name).value();
}

}  // namespace Packing
