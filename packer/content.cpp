#include "packer/content.h"

#include "engine/base/files.h"
#include "framework/ab/Define.h"
#include "game/common/labels/textTable.h"
#include "packer/Cast.h"
#include "packer/tables.h"

namespace Packing {

// The texts that come with the bundles, beside those that clients have from the start.
void addTexts(Packer& packer, const std::filesystem::path& content, const std::string& language) {
    std::vector<std::string> files;
    for (const auto& file : engine::filesIn(content / "texts/bundled")) files.push_back(engine::readFile(file).value());
    const std::string text = Ashgrove::Common::Static::textTable(files, language);
    packer.add({.name = "ab.txt", .type = "Raw", .category = "text", .source = text, .make = [text] { return text; }});
}

void addContent(Packer& packer, const std::filesystem::path& content, const std::string& language) {
    loadMasterData(content);
    const auto cast = std::make_shared<Cast>(content);
    addFilm(packer, content, cast);  // first, as it takes longest
    addTexts(packer, content, language);
    addSounds(packer, content);
    addBundles(packer, content);
    addCharacters(packer, content);
    addStoryVoices(packer, content);
    addFigures(packer, content, *cast);
    addIcons(packer, content);

    // What the road to the title needs: some of it in memory, and the sounds at least on the disk.
    packer.tag("init_load", {"ab.txt", "prerequisites", "dvl_ilst_trs_download.csv"});
    packer.tag("init_download", {"ab.txt", "prerequisites", "dvl_ilst_trs_download.csv", "title_logo.png",
                                 "se_sys_cmn.acb", "se_btl_skl_cmn.acb", "se_devil_cmn.acb", "se_devil_cmn.awb"});
    // The music of the first minutes. All other music comes when a screen wants it, and so do the voices.
    for (const std::string sheet :
         {"bgm_title", "bgm_btl_normal", "bgm_btl_boss", "bgm_result", "bgm_map", "bgm_facility", "bgm_home"})
        packer.tag("init_download", {sheet + ".acb", sheet + ".awb"});
}

int packContent(const std::filesystem::path& content, const std::filesystem::path& folder,
                const Packer::Progress& progress) {
    const auto root = folder / ZORNFW::Ab::Define::platform / bundleVersion;
    int made = 0;
    for (const auto& [code, language] : {std::pair("ja", "Ja"), {"zh_hant", "Zh_hant"}}) {
        Packer packer(root / code, bundleVersion);
        addContent(packer, content, language);
        made += packer.pack(root / "ja", progress);
    }
    return made;
}

}  // namespace Packing
