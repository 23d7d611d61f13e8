/*
 * Gives each character of characters.xml an archive of layered pictures, and each part of a story
 * with voiced lines an archive of clips. A character's traits are filled into one shared drawing,
 * which is then drawn again for every layer with other values. Voices are gathered from all
 * stories before the first archive is added, since the lines are met one at a time. The closures
 * hold copies of what they need, as they may run after these functions have returned.
 */
#include <pugixml.hpp>

#include "engine/assets/Texture.h"
#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "engine/base/numbers.h"
#include "packer/Packer.h"
#include "packer/content.h"
#include "packer/pictures.h"
#include "packer/sounds.h"

namespace Packing {
namespace {

// "#rrggbb", this much of the way to another colour.
std::string mixedColor(const std::string& color, uint32_t other, float share) {
    // With "#804020", white and a share of 0.3, red goes from 128 to 166, green from 64 to 121 and
    // blue from 32 to 98, fractions cut off: "#a67962".
    const auto own = uint32_t(std::stoul(color.substr(1), nullptr, 16));
    uint32_t mixed = 0;
    for (const int shift : {0, 8, 16})
        mixed |= uint32_t(std::lerp(float(own >> shift & 255), float(other >> shift & 255), share)) << shift;
    char text[8];
    std::snprintf(text, sizeof text, "#%06x", mixed & 0xffffff);
    return text;
}

Values traitsOf(pugi::xml_node character) {
    Values traits;
    // The parent's attributes go in first, so that a character's own replace them.
    for (const auto& element : {character.parent(), character})
        for (const auto& trait : element.attributes()) traits[trait.name()] = trait.value();
    // Runs over a copy, because the loop adds to traits: met again, hair_light would get a
    // hair_light_light, and so on.
    for (const auto& [name, value] : Values(traits)) {
        if (!value.starts_with('#')) continue;
        traits[name + "_light"] = mixedColor(value, 0xffffff, 0.3f);
        traits[name + "_shade"] = mixedColor(value, 0x904848, 0.25f);
        traits[name + "_dark"] = mixedColor(value, 0x120d22, 0.55f);
    }
    return traits;
}

// The layers of one character and the template that lays them over each other.
std::string packCharacter(const Values& traits, const std::string& parts, const std::string& figure) {
    const std::string name = "spn_chr_" + traits.at("name"), drawing = fill(parts, traits);
    // Keeps the order of the character's parts, so a later one lies over an earlier one. With the
    // parts "cloak braid", the layer "back" looks for back_cloak and back_braid. An id that the
    // drawing lacks is passed over, so a part needs only the layers in which it shows.
    const auto uses = [&](const std::string& layer) {
        std::string all;
        for (const auto part : engine::split(traits.at("parts"), ' '))
            if (const std::string id = layer + "_" + std::string(part); parts.find("id=\"" + id + "\"") != parts.npos)
                all += "<use href=\"#" + id + "\"/>";
        return all;
    };
    std::map<std::string, std::string> files{{name + ".xml", fill(figure, {{"name", name}})}};
    const auto addLayer = [&](const std::string& layer, Values values) {
        // insert keeps what a layer has set already: the front stays 300 high and gets only the
        // rest from here.
        values.insert({{"body", ""}, {"head", ""}, {"eye", ""}, {"mouth", ""}, {"scale", "1.5"}});
        values.insert({{"left", "0"}, {"top", "0"}, {"width", "440"}, {"height", "700"}});
        files[name + "_" + layer + ".png"] = draw(fill(drawing, values))->encode();
    };
    // These ids aren't looked up as in uses(), so parts.svg must have one for each part and kind
    // asked for below.
    const auto addFacePart = [&](const std::string& part, const std::string& kind) {
        addLayer(part + "_" + kind, {{part, "<use href=\"#" + part + "_" + kind + "\"/>"},
                                     {"left", "160"},
                                     {"top", "130"},
                                     {"width", "120"},
                                     {"height", "120"}});
    };
    addLayer("body", {{"body", uses("back") + uses("body")}, {"head", uses("head")}});
    addLayer("front", {{"head", uses("front")}, {"height", "300"}});
    for (const char* face : {"idle", "smile", "angry", "sad", "surprised"})
        for (const char* part : {"eye", "mouth"}) addFacePart(part, face);
    addFacePart("eye", "shut");
    for (const char* size : {"small", "wide"}) addFacePart("mouth", size);
    return engine::Archive::pack(files);
}

}  // namespace

void addCharacters(Packer& packer, const std::filesystem::path& content) {
    const auto read = [&](const char* file) { return engine::readFile(content / "characters" / file).value(); };
    const std::string parts = read("parts.svg"), figure = read("figure.xml");
    pugi::xml_document list;
    if (!list.load_string(read("characters.xml").c_str())) throw std::runtime_error("characters.xml can't be read");
    for (const auto& character : list.document_element().children()) {
        const Values traits = traitsOf(character);
        // The list of parts is in the source by itself, as it chooses the layers and the filled
        // drawing need not show it.
        packer.add({.name = "spn_chr_" + traits.at("name") + ".prefab",
                    .category = "bundle",
                    .source = fill(parts, traits) + figure + traits.at("parts"),
                    .make = [=] { return packCharacter(traits, parts, figure); }});
    }
}

// A story with lines that say "voice=clip" has an archive of those clips.
void addStoryVoices(Packer& packer, const std::filesystem::path& content) {
    std::map<std::string, Values> speakers;  // by archive and clip
    for (const auto& file : std::filesystem::recursive_directory_iterator(content / "stories")) {
        if (file.path().extension() != ".story") continue;
        // stories/main/01.story becomes "main_01", and after a line "== 2" its clips go to
        // main_01_2.cpk.
        std::string story = file.path().lexically_relative(content / "stories").replace_extension(), part;
        std::ranges::replace(story, '/', '_');
        const std::string text = engine::readFile(file).value();
        std::map<std::string_view, std::string_view> figures;  // of those who go by another name in this story
        for (const auto written : engine::split(text, '\n')) {
            const auto words = engine::split(written.substr(0, written.find(':')), ' ');
            if (words.size() > 1 && words[0] == "==") part = "_" + std::string(words[1]);
            // Counts only for the lines that follow, so it has to come before the speaker's first
            // clip.
            if (words.size() > 2 && words[0] == "cast" && words[2] != "unseen") figures[words[1]] = words[2];
            for (const auto word : words) {
                if (!word.starts_with("voice=")) continue;
                // The name is the second word if the first opens with a bracket: in "[left] mira
                // voice=m_03: Yes" it is "mira".
                const auto name = words[words[0].starts_with('[')];
                const auto figure = figures.find(name);
                speakers[story + part + ".cpk"][std::string(word.substr(6))] =
                    figure != figures.end() ? figure->second : name;
            }
        }
    }
    for (const auto& [name, clips] : speakers) {
        std::string source;
        for (const auto& [clip, speaker] : clips) source += clip + ' ' + speaker + '\n';
        packer.add({.name = name,
                    .type = "Raw",
                    .category = "sound",
                    .tags = "drama_voice",
                    .source = source,
                    .make = [clips] {
                        std::map<std::string, std::string> files;
                        for (const auto& [clip, speaker] : clips) files[clip + ".hca"] = line(speaker, clip);
                        return engine::Archive::pack(files);
                    }});
    }
}

}  // namespace Packing
