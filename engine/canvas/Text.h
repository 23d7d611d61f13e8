#pragma once

#include <span>
#include <string>

#include "engine/base/Align.h"
#include "engine/canvas/Font.h"
#include "engine/canvas/Graphic.h"

namespace engine {

// How a text looks. The theme names some.
struct TextStyle {
    std::string font = "Noto Sans CJK";  // without the language, which is a setting of its own
    float size = 24;
    bool bold = false, italic = false;
    Align align = Align::UpperLeft;
    float lineSpacing = 1;  // times the font's own
    bool wraps = true;      // breaks lines at the rectangle's width, otherwise runs on beyond it
    bool pauses = true;  // breaks them where readers pause, and leaves none with a character or two, for no more lines
    bool truncates = true;  // leaves out the lines that stand below the rectangle, otherwise runs on beyond it
    bool markup = true;     // <b> <i> <size=30> <color=#ff8000>
    float fitMinimum = 0;   // above 0 the size is the largest, from here to `size`, at which the text fits

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

// Writes text on a canvas.
//
// Before effects its mesh has six vertices for each character of the text, in order and with the marks of its markup,
// whether it shows or not: character i has those from 6 i on, top left, top right, bottom right, bottom right, bottom
// left, top left.
class Text : public Graphic {
public:
    virtual const std::string& text() const { return text_; }
    virtual void setText(std::string text);
    const TextStyle& style() const { return style_; }
    void setStyle(TextStyle style);

    // The width of the longest line when none is broken, and the height of all lines in the width that there is.
    float preferredWidth() const;
    float preferredHeight() const;
    // The height that it would take in another width and font size.
    float preferredHeight(float width, float fontSize) const;
    float preferredSize(int axis) const override { return axis == 0 ? preferredWidth() : preferredHeight(); }

    // Whether letters are left out for lack of room.
    bool isCutOff() const;

    // Where each character stands, from its line's lower to its upper edge, and a last one for what would follow.
    std::vector<Rect> places() const;

    // Adds the outlines of the glyphs to a mesh, to lie below them. Says no when the text's mesh isn't what it was
    // built as, but for places and colours.
    bool addOutline(std::vector<CanvasVertex>& outline, std::span<const CanvasVertex> mesh, float width, Color color);

protected:
    void buildMesh(std::vector<CanvasVertex>& mesh) override;
    Picture picture() const override;
    void seenAt(float pixelsPerUnit) override;
    bool wantsWholePixels() const override { return true; }

private:
    // A character, or a mark of the markup if it has no font.
    struct Letter {
        char32_t character;
        Font* font;
        float size;
        float advance;  // with the kerning towards the next
        bool italic, colored;
        Color color;
    };
    struct Line {
        int first, end;
        float width, size;
    };
    struct Layout {
        float scale;                  // of all sizes, so that the text fits
        std::vector<glm::vec2> pens;  // where each letter starts on its baseline, and where the next one would
        int shown;                    // letters from here on are left out
    };

    // A glyph in the mesh.
    struct Drawn {
        int letter;
        GlyphShape shape;
        Rect place;  // in pixels from its pen
        float pixelsPerUnit;
    };

    const std::vector<Letter>& letters() const;
    std::vector<Line> breakLines(float width, float scale) const;
    float height(std::span<const Line> lines) const;
    float fit(glm::vec2 room) const;
    Layout layOut() const;
    static const Glyph* glyph(const Letter& letter, const GlyphShape& shape);

    std::string text_;
    TextStyle style_;
    float pixelsPerUnit_ = 1;
    std::vector<Drawn> drawn_;
    mutable std::vector<Letter> letters_;
    mutable int lettersVersion_ = -1;  // the fonts'; -1 if the text or the style changed
};

}  // namespace engine
