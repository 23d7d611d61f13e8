#pragma once

#include <string>

#include "engine/Graphic.h"

namespace engine {

// How a text looks. The theme names some.
struct TextStyle {
    enum class Align {
        UpperLeft,
        UpperCenter,
        UpperRight,
        MiddleLeft,
        MiddleCenter,
        MiddleRight,
        LowerLeft,
        LowerCenter,
        LowerRight
    };

    std::string font = "Noto Sans CJK";  // without the language, which is a setting of its own
    float size = 24;
    bool bold = false, italic = false;
    Align align = Align::UpperLeft;
    float lineSpacing = 1;  // times the font's own
    bool wraps = true;      // breaks lines at the rectangle's width, otherwise runs on beyond it
    bool truncates = true;  // leaves out the lines that stand below the rectangle, otherwise runs on beyond it
    bool markup = true;     // <b> <i> <size=30> <color=#ff8000>
    float fitMinimum = 0;   // above 0 the size is the largest, from here to `size`, at which all lines fit

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

// Writes text on a canvas.
//
// Its mesh has six vertices for each character of the text, in order, whether the character shows or not: character i
// owns those from 6 i on, top left, top right, bottom right, bottom right, bottom left, top left.
class Text : public Graphic {
public:
    virtual const std::string& text() const { return text_; }
    virtual void setText(std::string text);
    const TextStyle& style() const { return style_; }
    void setStyle(TextStyle style);
    void setFontSize(float size);

    // The width of the longest line when none is broken, and the height of all lines in the width that there is.
    float preferredWidth() const;
    float preferredHeight() const;
    // The height that it would take with another width and font size.
    float preferredHeight(float width, float fontSize) const;
    glm::vec2 preferredSize() const override { return {preferredWidth(), preferredHeight()}; }

protected:
    void buildMesh(std::vector<CanvasVertex>& mesh) override;
    Picture picture() const override;

private:
    std::string text_;
    TextStyle style_;
};

}  // namespace engine
