/*
 * Reads one font file through two libraries: FreeType gives widths and drawn glyphs, HarfBuzz the
 * distances within pairs. Each result is worked out at the first request and then kept in a map.
 * Widths and distances are in ems and hold for every size, while glyphs are kept per size, shift,
 * slant and outline. Glyphs point into the atlas, so forgetGlyphs has to be called whenever that
 * is cleared.
 */
#include "engine/canvas/Font.h"

#include <ft2build.h>
#include <hb.h>

#include <cstring>

#include "engine/base/Owned.h"
#include "engine/canvas/GlyphAtlas.h"
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include FT_TRUETYPE_TABLES_H

namespace engine {
namespace {

FT_Library library() {
    static const Owned<FT_LibraryRec_, FT_Done_FreeType> library([] {
        FT_Library library = nullptr;
        if (FT_Init_FreeType(&library)) throw std::runtime_error("FreeType doesn't start");
        return library;
    }());
    return library.get();
}

}  // namespace

// Both libraries read straight from the bytes in file, so these must outlive them. The
// destructor's body runs before the members go, and members go in reverse order, so file is
// released last.
struct Font::Face {
    Owned<hb_blob_t, hb_blob_destroy> file;
    FT_Face glyphs = nullptr;
    Owned<hb_font_t, hb_font_destroy> pairs;
    ~Face() { FT_Done_Face(glyphs); }
};

Font::Font(const std::string& file, int index) : face_(std::make_unique<Face>()) {
    face_->file.reset(hb_blob_create_from_file(file.c_str()));
    unsigned size = 0;
    const char* bytes = hb_blob_get_data(face_->file.get(), &size);
    if (FT_New_Memory_Face(library(), reinterpret_cast<const FT_Byte*>(bytes), size, index, &face_->glyphs))
        throw std::runtime_error("this is no font: " + file);
    const Owned<hb_face_t, hb_face_destroy> face(hb_face_create(face_->file.get(), index));
    // Without a scale set, HarfBuzz measures in the font's own units, which is why kerning divides
    // by units_per_EM.
    face_->pairs.reset(hb_font_create(face.get()));

    // An eighth of an em above and below the box that East Asian glyphs fill, which puts them in the middle of the
    // line.
    const auto* table = static_cast<const TT_OS2*>(FT_Get_Sfnt_Table(face_->glyphs, FT_SFNT_OS2));
    const float em = face_->glyphs->units_per_EM;
    // With 1000 units to the em, an ascender of 880 gives 0.88 + 0.125 = 1.005. The descender is
    // negative in the file, so -120 is turned round and gives 0.12 + 0.125 = 0.245.
    ascent_ = float(table ? table->sTypoAscender : face_->glyphs->ascender) / em + 0.125f;
    descent_ = float(table ? -table->sTypoDescender : -face_->glyphs->descender) / em + 0.125f;
}

Font::~Font() = default;

float Font::advance(char32_t character) {
    const auto [entry, isNew] = advances_.try_emplace(character);
    if (isNew) {
        FT_Fixed advance = 0;
        // Unscaled, the advance comes in font units, free of hinting and of the size that glyph()
        // last set on the face.
        FT_Get_Advance(face_->glyphs, FT_Get_Char_Index(face_->glyphs, character), FT_LOAD_NO_SCALE, &advance);
        entry->second = float(advance) / face_->glyphs->units_per_EM;
    }
    return entry->second;
}

float Font::kerning(char32_t left, char32_t right) {
    // East Asian characters all stand in boxes of one size.
    if (left <= ' ' || right <= ' ' || left > 0x2fff || right > 0x2fff) return 0;
    // A new entry starts at 0 and stays so when shaping doesn't give two glyphs.
    const auto [entry, isNew] = kernings_.try_emplace(uint64_t(left) << 32 | right);
    if (isNew) {
        const Owned<hb_buffer_t, hb_buffer_destroy> buffer(hb_buffer_create());
        const char32_t pair[] = {left, right};
        hb_buffer_add_codepoints(buffer.get(), reinterpret_cast<const hb_codepoint_t*>(pair), 2, 0, 2);
        hb_buffer_guess_segment_properties(buffer.get());
        // Ligatures are switched off, since a pair such as f and i could otherwise become a single
        // glyph and have no distance.
        const hb_feature_t features[] = {{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END}};
        hb_shape(face_->pairs.get(), buffer.get(), features, 1);
        unsigned count = 0;
        const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer.get(), &count);
        // The pair's distance is in the left glyph's shaped advance: 540 units instead of 600, at
        // 1000 to the em, give -0.06.
        if (count == 2) entry->second = float(places[0].x_advance) / face_->glyphs->units_per_EM - advance(left);
    }
    return entry->second;
}

const Glyph* Font::glyph(char32_t character, const GlyphShape& shape, GlyphAtlas& atlas) {
    // FreeType counts in 64ths of a pixel, so 20 pixels become 1280.
    const auto size = FT_F26Dot6(shape.pixels * 64 + 0.5f), outline = FT_F26Dot6(shape.outline * 64 + 0.5f);
    // The fields lie side by side: 21 bits of character, 16 of size, 12 of outline, 2 of quarter,
    // 1 of italic. Keys stay distinct for sizes below 1024 pixels, outlines below 64 and quarters
    // from 0 to 3.
    const uint64_t key = uint64_t(character) | uint64_t(size & 0xffff) << 21 | uint64_t(outline & 0xfff) << 37 |
                         uint64_t(shape.quarter) << 49 | uint64_t(shape.italic) << 51;
    if (const auto found = glyphs_.find(key); found != glyphs_.end()) return &found->second;

    Glyph glyph;
    const FT_Face face = face_->glyphs;
    FT_Set_Char_Size(face, size, size, 72, 72);
    // What can't be drawn or has no points, such as a space, is kept as a glyph without a size.
    // That differs from null, which asks the caller to make room in the atlas.
    if (FT_Load_Char(face, character, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) ||
        face->glyph->format != FT_GLYPH_FORMAT_OUTLINE || face->glyph->outline.n_points == 0)
        return &glyphs_.emplace(key, glyph).first->second;
    if (shape.italic) {
        // Shifts each point to the right by a fifth of its height: 10 pixels above the baseline
        // means 2 pixels.
        const FT_Matrix slant{0x10000, 0x10000 / 5, 0, 0x10000};
        FT_Outline_Transform(&face->glyph->outline, &slant);
    }
    FT_Outline_Translate(&face->glyph->outline, shape.quarter * 16, 0);

    FT_Glyph drawn = nullptr;
    FT_Get_Glyph(face->glyph, &drawn);
    if (outline > 0) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(library(), &stroker);
        FT_Stroker_Set(stroker, outline, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        // Takes only the outer border, so the result is the whole glyph made wider, filled inside,
        // and not a hollow line.
        FT_Glyph_StrokeBorder(&drawn, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, nullptr, true);
    const auto* image = reinterpret_cast<const FT_BitmapGlyphRec*>(drawn);
    const FT_Bitmap& bitmap = image->bitmap;

    // A transparent edge, so that nothing of the neighbours shows when the text is moved by less than a pixel.
    const glm::ivec2 full(int(bitmap.width) + 2, int(bitmap.rows) + 2);
    std::vector<uint8_t> opacities(size_t(full.x) * full.y);
    for (unsigned y = 0; y < bitmap.rows; ++y)
        std::memcpy(&opacities[size_t(y + 1) * full.x + 1], bitmap.buffer + int(y) * bitmap.pitch, bitmap.width);
    const glm::vec2 corner(image->left - 1, image->top + 1);
    // The bitmap belongs to drawn, so its pixels and its corner have to be read before this.
    FT_Done_Glyph(drawn);
    const std::optional<Rect> uv = atlas.add(full, opacities);
    // Nothing is kept here, so the same request can succeed once the atlas has been cleared.
    if (!uv) return nullptr;
    // For a bitmap of 10 by 15 with left 2 and top 15, full is 12 by 17 and corner (1, 16), so the
    // place runs from (1, -1) to (13, 16), edge included.
    glyph = {{{corner.x, corner.y - full.y}, {corner.x + full.x, corner.y}}, *uv};
    return &glyphs_.emplace(key, glyph).first->second;
}

}  // namespace engine
