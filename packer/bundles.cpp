#include <set>

#include "engine/assets/Texture.h"
#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "engine/space/clay/Figure.h"
#include "packer/Packer.h"
#include "packer/battle.h"
#include "packer/content.h"
#include "packer/pictures.h"

namespace Packing {
namespace {

using Path = std::filesystem::path;

// What clients get in place of a source: drawings become pictures, figures of clay become models, and the
// tables of a battle become numbers.
std::pair<std::string, std::string> convert(const std::string& name, const std::string& source) {
    const std::string stem = name.substr(0, name.rfind('.'));
    if (name.ends_with(".svg")) return {stem + ".png", draw(source)->encode()};
    if (name.ends_with(".xml") && source.find("<figure") != source.npos)
        return {stem + ".glb", engine::clay::model(engine::clay::Figure::read(source))};
    if (name.ends_with(".xml") && source.find("<cameras") != source.npos) return {stem, compileCameras(source)};
    if (name.ends_with(".xml") && source.find("<formation") != source.npos) return {stem, compileFormation(source)};
    return {name, source};
}

}  // namespace

// A folder is a bundle of this name with all that lies in it. A single file is one, too: "effect.prefab.xml" is
// "effect.prefab", and "logo.svg" is "logo.png". Clients look for what lies in bundles by its own name alone, so no two
// bundles may have a file of the same name.
void addBundles(Packer& packer, const Path& content) {
    using Folder = std::filesystem::directory_iterator;
    std::map<std::string, std::string> owners;
    for (const auto& path : std::set<Path>(Folder(content / "bundles"), Folder())) {
        std::map<std::string, std::string> sources;
        std::string name = path.filename();
        if (is_directory(path)) {
            for (const auto& file : std::filesystem::recursive_directory_iterator(path))
                if (file.is_regular_file())
                    sources[file.path().lexically_relative(path)] = engine::readFile(file.path()).value();
        } else {
            const std::string stem = path.stem();
            name = path.extension() == ".svg" ? stem + ".png" : stem;
            sources[stem.substr(0, stem.find('.')) + path.extension().string()] = engine::readFile(path).value();
        }
        std::string source;
        for (const auto& [file, text] : sources) {
            source += file + '\n' + text;
            const std::string& owner = owners.try_emplace(Path(file).replace_extension(), name).first->second;
            if (owner != name) throw std::runtime_error("the bundles " + owner + " and " + name + " both have " + file);
        }
        packer.add({.name = name, .category = "bundle", .source = source, .make = [sources] {
                        std::map<std::string, std::string> files;
                        for (const auto& [file, text] : sources) files.insert(convert(file, text));
                        return engine::Archive::pack(files);
                    }});
    }
}

}  // namespace Packing
