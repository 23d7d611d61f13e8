/*
 * Answers an address with a page or a picture. The constructor writes the theme's colours into the
 * frame once, and each page is put into that same frame later. find() has the address checked by
 * placeInFolder(), then takes a picture from the bundles or reads a page and passes it through
 * framed().
 */
#include "server/WebSite.h"

#include <pugixml.hpp>

#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "framework/ab/Define.h"
#include "packer/content.h"
#include "packer/pictures.h"
#include "server/Game.h"

namespace GameServer {

using Path = std::filesystem::path;

// Normalising comes first, so that "ja/../../x" turns into "../x" and is refused, while
// "ja/../zh_hant/x" passes as "zh_hant/x".
std::optional<Path> placeInFolder(const std::string& address) {
    const Path path = Path(address).lexically_normal();
    return path.empty() || path.is_absolute() || *path.begin() == ".." ? std::nullopt : std::optional(path);
}

WebSite::WebSite(const Path& content, Path bundles) : pages_(content / "web"), bundles_(std::move(bundles)) {
    pugi::xml_document theme;
    theme.load_file((content / "theme.xml").c_str());
    std::string colors;
    for (const auto& color : theme.child("theme").child("colors").attributes())
        colors += std::string("--") + color.name() + ": " + color.value() + "; ";
    frame_ = Packing::fill(engine::readFile(pages_ / "frame.html").value(), {{"colors", colors}});
}

std::optional<WebSite::File> WebSite::find(const std::string& address) const {
    const auto place = placeInFolder(address);
    if (!place) return {};
    Path path = *place;
    if (path.extension() == ".png") {
        // Only the file's name counts here, not the folders before it in the address. The archive
        // and the entry in it both have the picture's name.
        const Path assets = bundles_ / ZORNFW::Ab::Define::platform / Packing::bundleVersion / "ja/assets";
        const auto bundle = engine::Archive::open(assets / path.filename());
        const auto picture = bundle ? bundle->read(path.filename().string()) : std::nullopt;
        return picture ? std::optional(File{"image/png", *picture}) : std::nullopt;
    }

    if (!path.has_filename()) path = path.parent_path();
    path.replace_extension(".html");
    auto page = engine::readFile(pages_ / path);
    // A written all.html goes before the collection, since it is tried first. A file beside it
    // that can't be read adds nothing.
    if (!page && path.stem() == "all" && is_directory(pages_ / path.parent_path())) {
        page = "";
        for (const auto& beside : engine::filesIn(pages_ / path.parent_path()))
            *page += engine::readFile(beside).value_or("");
    }
    if (!page) return {};
    return File{"text/html; charset=utf-8",
                framed(*page, *path.begin() == "zh_hant" ? Language::Chinese : Language::Japanese)};
}

std::string WebSite::framed(const std::string& body, Language language) const {
    return Packing::fill(frame_, {{"language", language == Language::Chinese ? "zh-Hant" : "ja"},
                                  {"page", Packing::fill(body, {{"pictures", "/web/"}})}});
}

}  // namespace GameServer
