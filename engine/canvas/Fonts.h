#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "engine/canvas/GlyphAtlas.h"

namespace engine {

class Font;

// The fonts of a world's texts, in the glyph forms of the player's language.
class Fonts {
public:
    // The current world's.
    static Fonts& current();

    const std::string& language() const { return language_; }
    void setLanguage(const std::string& language);  // "ja", "zh-TW"

    // By its family's name, without the language that some have at their end.
    Font& find(const std::string& family, bool bold);
    // The same for a symbol, or for one of the little pictures that people put into their names: where the font has
    // none, one that has.
    Font& find(const std::string& family, bool bold, char32_t symbol);

    struct File {
        std::string path;
        int index = 0;  // of the font in it
        std::function<bool(char32_t)> has;
    };
    File file(const std::string& family, bool bold) const;

    GlyphAtlas& atlas() { return atlas_; }
    void clearAtlas();
    // Changes when meshes of texts hold good no longer.
    int version() const { return version_; }

private:
    struct Face {
        std::unique_ptr<Font> font;
        File file;
    };
    const Face& face(const std::string& family, bool bold);

    std::string language_ = "ja";
    std::map<std::pair<std::string, bool>, Face> faces_;
    GlyphAtlas atlas_;
    int version_ = 0;
};

}  // namespace engine
