#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "engine/base/Rect.h"

namespace engine {

class GlyphAtlas;

// How a glyph is drawn.
struct GlyphShape {
    float pixels = 0;  // to the em
    int quarter = 0;   // quarters of a pixel by which it is shifted to the right
    bool italic = false;
    float outline = 0;  // drawn around the glyph, this many pixels wide
};

// A drawn glyph; without a size for characters that show nothing.
struct Glyph {
    Rect place;  // in pixels from the pen, y up
    Rect uv;     // on the atlas
};

// One face of a font. Widths and heights are in ems.
class Font {
public:
    Font(const std::string& file, int index);
    ~Font();

    float ascent() const { return ascent_; }
    float descent() const { return descent_; }  // below the baseline
    float advance(char32_t character);
    // How much further the right one stands from the left one than their widths say.
    float kerning(char32_t left, char32_t right);
    // None when the atlas is full.
    const Glyph* glyph(char32_t character, const GlyphShape& shape, GlyphAtlas& atlas);
    void forgetGlyphs() { glyphs_.clear(); }

private:
    struct Face;

    std::unique_ptr<Face> face_;
    float ascent_, descent_;
    std::unordered_map<char32_t, float> advances_;
    std::unordered_map<uint64_t, float> kernings_;
    std::unordered_map<uint64_t, Glyph> glyphs_;
};

}  // namespace engine
