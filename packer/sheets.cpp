#include "packer/content.h"

#include <sstream>

#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "packer/Packer.h"
#include "packer/sounds.h"

namespace Packing {
namespace {

struct Cue {
    int id = 0;
    std::string name, recipe;
};
using Files = std::map<std::string, std::string>;

// What follows a cue's name, and the indented lines below, tells how it is made.
std::vector<Cue> readCues(const std::string& list) {
    std::vector<Cue> cues;
    std::istringstream lines(list);
    for (std::string line; std::getline(lines, line);) {
        if (line.empty()) continue;
        std::istringstream words(line);
        if (line.front() != ' ') words >> cues.emplace_back().id >> cues.back().name;
        std::string recipe;
        std::getline(words >> std::ws, recipe);
        cues.back().recipe += recipe + '\n';
    }
    return cues;
}

std::string waveName(const Cue& cue) { return cue.name + ".ogg"; }

std::string entry(const Cue& cue, const std::string& manners = {}) {
    return "  <cue id=\"" + std::to_string(cue.id) + "\" name=\"" + cue.name + "\" wave=\"" + waveName(cue) + "\"" +
           manners + "/>\n";
}

// The list that clients read, and the effects that it names.
Files effects(const std::vector<Cue>& cues) {
    Files files;
    std::string list;
    for (const Cue& cue : cues) {
        Effect effect(cue.recipe);
        list += entry(cue, (effect.loops ? " loops=\"true\"" : "") +
                               (effect.ends.empty() ? "" : " ends=\"" + effect.ends + "\""));
        files[waveName(cue)] = std::move(effect.file);
    }
    files["cues.xml"] = "<cues>\n" + list + "</cues>\n";
    return files;
}

// "vo_chr_tansy" is what Tansy says; the mascot has the sheet of questions.
std::string speakerOf(const std::string& sheet) {
    return sheet == "vo_faq" ? "wendle" : sheet.substr(sheet.rfind('_') + 1);
}

std::string longSound(const std::string& sheet, const Cue& cue) {
    if (sheet.starts_with("bgm_")) return music(cue.recipe);
    if (sheet.starts_with("se_")) return cry(cue.name);
    return line(sheet == "vo_master" ? std::string(masterOf(cue.name)) : speakerOf(sheet), cue.name);
}

}  // namespace

// Each list in content/sounds/ is a sheet. Effects lie in the sheet's own file; music and voices, which are longer, in
// a second one.
void addSounds(Packer& packer, const std::filesystem::path& content) {
    for (const auto& path : engine::filesIn(content / "sounds")) {
        if (path.extension() != ".txt") continue;
        const std::string sheet = path.stem().string(), list = engine::readFile(path).value();
        const auto cues = readCues(list);
        const auto file = [&](const char* ending, std::function<Files()> make) {
            packer.add({.name = sheet + ending, .type = "Raw", .category = "sound", .source = list, .make = [=] {
                            return engine::Archive::pack(make());
                        }});
        };
        if (sheet.starts_with("se_") && sheet != "se_devil_cmn") {
            file(".acb", [=] { return effects(cues); });
            continue;
        }
        file(".acb", [=] {
            std::string list;
            for (const Cue& cue : cues) list += entry(cue);
            return Files{{"cues.xml", "<cues>\n" + list + "</cues>\n"}};
        });
        file(".awb", [=] {
            Files files;
            for (const Cue& cue : cues) files[waveName(cue)] = longSound(sheet, cue);
            return files;
        });
    }
}

}  // namespace Packing
