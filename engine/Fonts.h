#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/GlyphAtlas.h"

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

    GlyphAtlas& atlas() { return atlas_; }
    void clearAtlas();
    // Changes when meshes of texts hold good no longer.
    int version() const { return version_; }

private:
    std::string language_ = "ja";
    std::map<std::pair<std::string, bool>, std::unique_ptr<Font>> fonts_;
    GlyphAtlas atlas_;
    int version_ = 0;
};

}  // namespace engine
