#include "packer/content.h"

#include <sstream>

#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "packer/Packer.h"
#include "packer/Synthesizer.h"

namespace Packing {
namespace {

struct Cue {
    int id = 0;
    std::string name;
};
using Files = std::map<std::string, std::string>;

std::vector<Cue> readCues(const std::string& list) {
    std::vector<Cue> cues;
    std::istringstream lines(list);
    for (Cue cue; lines >> cue.id >> cue.name;) cues.push_back(cue);
    return cues;
}

std::string cueList(const std::vector<Cue>& cues) {
    std::ostringstream list;
    list << "<cues>\n";
    for (const auto& [id, name] : cues)
        list << "  <cue id=\"" << id << "\" name=\"" << name << "\" wave=\"" << name << ".ogg\"/>\n";
    list << "</cues>\n";
    return list.str();
}

}  // namespace

// Each list in content/sounds/ is a sheet: "number NAME" on each line. Effects lie in the sheet's own file; music and
// voices, which are longer, in a second one.
void addSounds(Packer& packer, const std::filesystem::path& content) {
    for (const auto& path : engine::filesIn(content / "sounds")) {
        const std::string sheet = path.stem().string(), list = engine::readFile(path).value();
        const auto cues = readCues(list);
        const bool isCries = sheet == "se_devil_cmn";
        const bool isEffects = sheet.starts_with("se_") && !isCries, isMusic = sheet.starts_with("bgm_");
        const auto waves = [=] {
            Files files;
            for (const Cue& cue : cues)
                files[cue.name + ".ogg"] = isMusic     ? music(sheet)
                                           : isEffects ? effect(cue.name)
                                           : isCries   ? cry(cue.name)
                                                       : line(sheet, cue.name);
            return files;
        };
        const auto file = [&](const char* ending, std::function<std::string()> make) {
            packer.add(
                {.name = sheet + ending, .type = "Raw", .category = "sound", .source = list, .make = std::move(make)});
        };
        file(".acb", [=] {
            Files files = isEffects ? waves() : Files();
            files["cues.xml"] = cueList(cues);
            return engine::Archive::pack(files);
        });
        if (!isEffects) file(".awb", [=] { return engine::Archive::pack(waves()); });
    }
}

}  // namespace Packing
