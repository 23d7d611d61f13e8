/*
 * Turns a family's name into a loaded font, in the form for the current language. Fontconfig picks
 * the file, face() loads it once per family and weight, and find() hands it out. All fonts share
 * one atlas, so clearing it also empties their glyph maps and raises the version by which texts
 * see that their meshes are out of date.
 */
#include "engine/canvas/Fonts.h"

#include <fontconfig/fontconfig.h>

#include "engine/base/Owned.h"
#include "engine/canvas/Font.h"
#include "engine/world/World.h"

namespace engine {
namespace {

// How the large East Asian families name their language at the end.
std::string suffix(const std::string& language) {
    // The longer tags come first, since plain "zh" would match them too.
    if (language.starts_with("zh-TW") || language.starts_with("zh-Hant")) return " TC";
    if (language.starts_with("zh-HK")) return " HK";
    if (language.starts_with("zh")) return " SC";
    if (language.starts_with("ko")) return " KR";
    return " JP";
}

// Read once, since that takes a while.
FcConfig* installedFonts() {
    static const Owned<FcConfig, FcConfigDestroy> fonts(FcInitLoadConfigAndFonts());
    return fonts.get();
}

}  // namespace

Fonts& Fonts::current() { return World::current().part<Fonts>(); }

Fonts::File Fonts::file(const std::string& family, bool bold) const {
    using Pattern = Owned<FcPattern, FcPatternDestroy>;
    const Pattern wanted(FcPatternCreate());
    // Names are tried in the order added, so the language's own form wins over the plain family.
    for (const std::string& name : {family + suffix(language_), family})
        FcPatternAddString(wanted.get(), FC_FAMILY, reinterpret_cast<const FcChar8*>(name.c_str()));
    FcPatternAddInteger(wanted.get(), FC_WEIGHT, bold ? FC_WEIGHT_BOLD : FC_WEIGHT_REGULAR);
    FcConfigSubstitute(installedFonts(), wanted.get(), FcMatchPattern);
    FcDefaultSubstitute(wanted.get());
    FcResult result;
    // Fontconfig gives the nearest font even when the family isn't installed, so a result doesn't
    // prove that the name was met.
    const Pattern found(FcFontMatch(installedFonts(), wanted.get(), &result));
    FcChar8* path = nullptr;
    int index = 0;
    if (!found || FcPatternGetString(found.get(), FC_FILE, 0, &path) != FcResultMatch)
        throw std::runtime_error("no font is installed for " + family);
    FcPatternGetInteger(found.get(), FC_INDEX, 0, &index);
    FcCharSet* characters = nullptr;
    FcPatternGetCharSet(found.get(), FC_CHARSET, 0, &characters);
    // The path and the character set belong to the found pattern, which is freed on return, so
    // both are copied.
    return {reinterpret_cast<const char*>(path), index,
            [known = std::shared_ptr<FcCharSet>(FcCharSetCopy(characters), FcCharSetDestroy)](char32_t character) {
                return FcCharSetHasChar(known.get(), character) != 0;
            }};
}

void Fonts::setLanguage(const std::string& language) {
    if (language == language_) return;
    language_ = language;
    // Ends the life of all fonts handed out so far; references from find() must not be kept beyond
    // a change of language.
    faces_.clear();
    clearAtlas();
}

const Fonts::Face& Fonts::face(const std::string& family, bool bold) {
    Face& face = faces_[{family, bold}];
    // Loaded at the first request. Entries of a map stay where they are, so adding other faces
    // leaves earlier references intact.
    if (!face.font) {
        face.file = file(family, bold);
        face.font = std::make_unique<Font>(face.file.path, face.file.index);
    }
    return face;
}

Font& Fonts::find(const std::string& family, bool bold) { return *face(family, bold).font; }

Font& Fonts::find(const std::string& family, bool bold, char32_t symbol) {
    const Face& own = face(family, bold);
    if (own.file.has(symbol)) return *own.font;
    const Face& symbols = face("Symbola", false);
    // If neither font has the symbol, the text's own font is used.
    return *(symbols.file.has(symbol) ? symbols : own).font;
}

void Fonts::clearAtlas() {
    atlas_.clear();
    for (const auto& [name, face] : faces_) face.font->forgetGlyphs();
    ++version_;
}

}  // namespace engine
