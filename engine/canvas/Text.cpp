/*
 * Turns a string into one quad per character in a chain of steps: letters() decodes text and tags,
 * breakLines() divides the letters into lines, fit() finds the scale, layOut() gives each letter
 * its pen, and buildMesh() fetches glyphs and writes the quads. An index means the same character
 * in the decoded text, in letters_ and in the pens, and six vertices of the mesh belong to it, so
 * tags and invisible characters keep their entries. letters_ is kept until the text, the style or
 * the fonts' version changes. addOutline() works on what the last buildMesh() left in drawn_.
 */
#include "engine/canvas/Text.h"

#include <ranges>

#include "engine/assets/values.h"
#include "engine/base/utf8.h"
#include "engine/canvas/Font.h"
#include "engine/canvas/Fonts.h"
#include "engine/canvas/quads.h"
#include "engine/world/Node.h"

namespace engine {
namespace {

constexpr float tolerance = 0.01f;
constexpr float largestGlyph = 256;  // in pixels; larger ones are stretched

bool isSpace(char32_t c) { return c == ' ' || c == U'\u3000' || c == '\t'; }

// Marks that say how characters join, which people's names are full of. Fonts draw a box for them.
bool isMark(char32_t c) {
    return c == 0xad || (c >= 0x200b && c <= 0x200f) || (c >= 0x202a && c <= 0x202e) || (c >= 0x2060 && c <= 0x206f) ||
           (c >= 0xfe00 && c <= 0xfe0f) || c == 0xfeff || (c >= 0x1f3fb && c <= 0x1f3ff);
}

// Arrows, shapes, faces and so on, which not every font has.
bool isSymbol(char32_t c) { return (c >= 0x2190 && c < 0x2c00) || (c >= 0x1f000 && c < 0x20000); }

// Whether a line may end between two characters.
bool isBreak(char32_t left, char32_t right) {
    static constexpr std::u32string_view neverFirst =
        U",.!?:;)]}%、。，．・：；？！）］｝〕〉》」』】’”…‥ー々ゝゞヽヾ～"
        U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";
    static constexpr std::u32string_view neverLast = U"([{（［｛〔〈《「『【‘“";
    // In a run of spaces the line may end only after the last one, so they hang at its end and the
    // next line doesn't begin with them.
    if (isSpace(left)) return !isSpace(right);
    if (isSpace(right)) return false;
    const auto isWide = [](char32_t c) { return c >= 0x2e80; };
    // One wide neighbour is enough: あい may be divided, but い。 and 「あ may not.
    return (isWide(left) || isWide(right)) && neverFirst.find(right) == neverFirst.npos &&
           neverLast.find(left) == neverLast.npos;
}

// Whether readers pause after it, and whether a sentence ends there.
bool isPause(char32_t c) { return std::u32string_view(U"、。，！？").find(c) != std::u32string_view::npos; }
bool isStop(char32_t c) { return isPause(c) && c != U'、' && c != U'，'; }

// Whether a Japanese word begins between them: its stem is written in other characters than the endings before it.
bool isWordsBegin(char32_t left, char32_t right) {
    const auto isStem = [](char32_t c) {
        return (c >= 0x4e00 && c < 0xa000) || (c >= U'ァ' && c <= U'ヶ') || c == U'ー' || c == U'々' ||
               (c >= U'0' && c <= U'9');
    };
    return !isStem(left) && isStem(right) && isBreak(left, right);
}

// What the tags in front of a character say.
struct Look {
    std::vector<float> sizes;
    std::vector<Color> colors;
    int bold = 0, italic = 0;

    // Whether it is a tag; other things in angle brackets are text.
    bool take(std::string_view tag) {
        // A closing tag without an opening one still counts as a tag, so it vanishes instead of
        // showing up as text.
        const auto close = [](auto& stack) {
            if (!stack.empty()) stack.pop_back();
            return true;
        };
        if (tag == "b") return ++bold;
        if (tag == "/b") return bold > 0 ? bold-- : true;
        if (tag == "i") return ++italic;
        if (tag == "/i") return italic > 0 ? italic-- : true;
        if (tag == "/size") return close(sizes);
        if (tag == "/color") return close(colors);
        if (float size = 0; tag.starts_with("size=") && readValue(tag.substr(5), size)) {
            // At least 1, as buildMesh() divides by the size.
            sizes.push_back(std::clamp(size, 1.0f, 500.0f));
            return true;
        }
        if (Color color; tag.starts_with("color=") && readValue(tag.substr(6), color)) {
            colors.push_back(color);
            return true;
        }
        return false;
    }
};

}  // namespace

void Text::setText(std::string text) {
    if (text == text_) return;
    text_ = std::move(text);
    lettersVersion_ = -1;
    markMesh();
}

void Text::setStyle(TextStyle style) {
    if (style == style_) return;
    style_ = std::move(style);
    lettersVersion_ = -1;
    markMesh();
}

const std::vector<Text::Letter>& Text::letters() const {
    Fonts& fonts = Fonts::current();
    if (lettersVersion_ == fonts.version()) return letters_;
    lettersVersion_ = fonts.version();
    letters_.clear();
    Font* const faces[] = {&fonts.find(style_.font, false), &fonts.find(style_.font, true)};
    const std::u32string text = decodeUtf8(text_);
    Look look;
    int previous = -1;
    for (size_t i = 0; i < text.size(); ++i) {
        if (style_.markup && text[i] == '<') {
            constexpr size_t longestTag = 48;
            // The search covers 48 characters from the bracket on, so one without its partner
            // nearby stays text.
            const size_t length = std::u32string_view(text).substr(i, longestTag).find('>'), end = i + length;
            if (length != text.npos && look.take(encodeUtf8(std::u32string_view(text).substr(i + 1, end - i - 1)))) {
                // A tag's characters become letters without a font, so that the indexes still
                // match the text. For a bold tag in front of an A, this runs over 0 to 2 and
                // leaves i at 3; one step back, and the outer loop's own step arrives at the A.
                for (; i <= end; ++i) letters_.push_back({text[i], nullptr, 0, 0, false, false, {}});
                --i;
                continue;
            }
        }
        const bool isBold = style_.bold || look.bold > 0;
        Font* font = isSymbol(text[i]) ? &fonts.find(style_.font, isBold, text[i]) : faces[isBold];
        const float size = look.sizes.empty() ? style_.size : look.sizes.back();
        const bool hasWidth = text[i] != '\n' && text[i] != '\r' && !isMark(text[i]);
        // previous stays where it is across tags, so a pair divided by nothing but a colour is
        // still kerned, while another font or size prevents it.
        if (hasWidth && previous >= 0 && letters_[previous].font == font && letters_[previous].size == size)
            letters_[previous].advance += font->kerning(text[previous], text[i]) * size;
        previous = hasWidth ? int(i) : -1;
        letters_.push_back({text[i], font, size, hasWidth ? font->advance(text[i]) * size : 0,
                            style_.italic || look.italic > 0, !look.colors.empty(),
                            look.colors.empty() ? white : look.colors.back()});
    }
    return letters_;
}

// Each line begins where the one before it ends, and there is at least one even for an empty text,
// on which layOut() relies. With an infinite width, lines end at line feeds alone.
std::vector<Text::Line> Text::breakLines(float width, float scale) const {
    const std::vector<Letter>& letters = this->letters();
    std::vector<Line> lines;
    const auto close = [&](int first, int end) {
        Line line{first, end, 0, 0};
        float x = 0;
        for (int i = first; i < end; ++i) {
            x += letters[i].advance * scale;
            // Trailing spaces don't count, or they would push centred and right-aligned lines
            // aside.
            if (letters[i].advance > 0 && !isSpace(letters[i].character)) line.width = x;
            line.size = std::max(line.size, letters[i].size * scale);
        }
        if (line.size == 0) line.size = style_.size * scale;
        lines.push_back(line);
    };
    // Where the line that begins here must end, and where it may end before.
    struct Reach {
        int end;
        bool isLast = false;                 // of its paragraph
        float width = 0;                     // of that last one
        int stop = 0, pause = 0, early = 0;  // after its last sentence, its last pause, and in its second half
    };
    const auto reach = [&](int first) {
        int chance = first, stop = 0, pause = 0, early = 0, previous = -1;
        float x = 0;
        for (int i = first; i < int(letters.size()); ++i) {
            const Letter& letter = letters[i];
            if (!letter.font) continue;
            if (letter.character == '\n') return Reach{i + 1, true, x};
            if (previous >= 0 && isBreak(letters[previous].character, letter.character)) {
                chance = i;
                if (isPause(letters[previous].character) && x > width / 4) pause = i;
                if (isStop(letters[previous].character) && x > width / 4) stop = i;
                if (early == 0 && x > width * 0.6f) early = i;
            }
            x += letter.advance * scale;
            // With letters 10 wide and a width of 40, "ab cd" overflows at the d and the line ends
            // before the c, the last chance; a word without any chance is cut right where it
            // overflows. A line takes at least one letter however narrow the width is, so the
            // loops that follow the lines always get on. Spaces may stick out.
            if (x > width + tolerance && previous >= 0 && !isSpace(letter.character))
                return Reach{chance > first ? chance : i, false, 0, stop, pause, early};
            previous = i;
        }
        return Reach{int(letters.size()), true, x};
    };
    // How many lines the paragraph still takes from a place on. Long ones are asked about at each of their pauses, so
    // what was counted once is kept.
    std::vector<int> counts;
    const auto linesFrom = [&](int first) {
        counts.resize(letters.size() + 1);
        std::vector<int> starts{first};
        // Zero means not counted yet. If lines begin at 0, 12 and 25 and the last one ends the
        // paragraph, these places get 3, 2 and 1. The numbers hold for one width and scale, so
        // they live no longer than this call of breakLines().
        while (counts[starts.back()] == 0) {
            const Reach line = reach(starts.back());
            if (line.isLast)
                counts[starts.back()] = 1;
            else
                starts.push_back(line.end);
        }
        for (size_t i = starts.size() - 1; i > 0; --i) counts[starts[i - 1]] = counts[starts[i]] + 1;
        return counts[first];
    };
    const auto leavesHardlyAnything = [&](int end) {
        const Reach rest = reach(end);
        return rest.isLast && (rest.width < width / 4 || rest.end - end <= 2);
    };
    // The last word that the next line may begin with, so that this one stays half full.
    const auto lastWord = [&](int first, int end) {
        float x = 0;
        int word = 0;
        for (int i = first, previous = -1; i <= end; ++i) {
            if (!letters[i].font) continue;
            if (x > width / 2 && previous >= 0 && isWordsBegin(letters[previous].character, letters[i].character) &&
                !leavesHardlyAnything(i))
                word = i;
            x += letters[i].advance * scale;
            previous = i;
        }
        return word;
    };
    // The best place before the end where readers pause or a word begins, for no more lines.
    const auto settle = [&](int first, const Reach& line) {
        // The count after a full line is the measure: if two lines remain then, and stopping after
        // the last sentence would leave three, that place is passed over and the last pause is
        // tried.
        const int count = linesFrom(line.end);
        for (const int earlier : {line.stop, line.pause})
            if (earlier > 0 && linesFrom(earlier) <= count) return earlier;
        const int word = lastWord(first, line.end);
        if (word > 0 && linesFrom(word) <= count) return word;
        // When just a scrap would be left for the last line, this one ends soon after 60% of the
        // width and hands more over.
        return line.early > 0 && leavesHardlyAnything(line.end) ? line.early : line.end;
    };
    int first = 0;
    do {
        const Reach line = reach(first);
        const int end = style_.pauses && !line.isLast ? settle(first, line) : line.end;
        close(first, end);
        first = end;
    } while (first < int(letters.size()));
    // A line feed at the very end opens one more line: "a\n" gives the ranges 0 to 2 and 2 to 2.
    if (!letters.empty() && letters.back().character == '\n') close(first, first);
    return lines;
}

// The lines' own heights, and the spacing between them.
float Text::height(std::span<const Line> lines) const {
    const Font& font = Fonts::current().find(style_.font, style_.bold);
    // Two lines of size 20, in a font whose ascent and descent make 1.2 together, take 36 + 24 =
    // 60 with a spacing of 1.5.
    float height = 0;
    for (size_t i = 0; i < lines.size(); ++i)
        height += lines[i].size * (font.ascent() + font.descent()) * (i + 1 < lines.size() ? style_.lineSpacing : 1);
    return height;
}

float Text::preferredWidth() const {
    float width = 0;
    for (const Line& line : breakLines(INFINITY, 1)) width = std::max(width, line.width);
    return width;
}

// Depends on the width that the node has now, so that has to be settled first.
float Text::preferredHeight() const { return preferredHeight(node().makeRect().size().x, style_.size); }

float Text::preferredHeight(float width, float fontSize) const {
    return height(breakLines(style_.wraps ? width : INFINITY, fontSize / style_.size));
}

// The part of its size at which all fits.
float Text::fit(glm::vec2 room) const {
    if (style_.fitMinimum <= 0 || style_.fitMinimum >= style_.size) return 1;
    const auto fits = [&](float size) {
        const std::vector<Line> lines = breakLines(style_.wraps ? room.x : INFINITY, size / style_.size);
        return height(lines) <= room.y + tolerance &&
               std::ranges::all_of(lines, [&](const Line& line) { return line.width <= room.x + tolerance; });
    };
    if (fits(style_.size)) return 1;
    // high is a size that doesn't fit. The minimum itself isn't tried, so it is about the answer
    // even when the text doesn't fit there either. From 10 to 40 it takes six halvings to come
    // within 0.5.
    float low = style_.fitMinimum, high = style_.size;
    while (high - low > 0.5f) {
        const float middle = (low + high) / 2;
        (fits(middle) ? low : high) = middle;
    }
    return low / style_.size;
}

Text::Layout Text::layOut() const {
    const Rect room = node().makeRect().rect();
    const std::vector<Letter>& letters = this->letters();
    // One pen more than there are letters, for the place behind the last one.
    Layout layout{fit(room.size()), std::vector<glm::vec2>(letters.size() + 1), int(letters.size())};
    const std::vector<Line> lines = breakLines(style_.wraps ? room.size().x : INFINITY, layout.scale);
    std::span<const Line> shown = lines;
    if (style_.truncates) {
        const auto fits = [&](size_t count) { return height(shown.first(count)) <= room.size().y + tolerance; };
        // Counts from 2 up are tried, so the first line is shown in any case. If 3 of 5 lines fit,
        // the first count that fails is 4, and one less is taken.
        shown = shown.first(*std::ranges::partition_point(std::views::iota(size_t(2), lines.size() + 1), fits) - 1);
    }
    layout.shown = shown.back().end;

    const Font& font = Fonts::current().find(style_.font, style_.bold);
    const glm::vec2 share = engine::share(style_.align);
    float top = room.max.y - (room.size().y - height(shown)) * (1 - share.y);
    // Lines that are cut off get their pens too, since places() and buildMesh() read one for each
    // letter.
    for (const Line& line : lines) {
        glm::vec2 pen(room.min.x + (room.size().x - line.width) * share.x, top - font.ascent() * line.size);
        for (int i = line.first; i < line.end; ++i) {
            layout.pens[i] = pen;
            pen.x += letters[i].advance * layout.scale;
        }
        // The first letter of the next line overwrites this; what the last line writes stays as
        // the place behind the text.
        layout.pens[line.end] = pen;
        top -= line.size * (font.ascent() + font.descent()) * style_.lineSpacing;
    }
    return layout;
}

bool Text::isCutOff() const {
    // layOut() has to come first, as it brings letters_ up to date.
    const int shown = layOut().shown;
    return std::any_of(letters_.begin() + shown, letters_.end(),
                       [](const Letter& letter) { return letter.font && letter.character > ' '; });
}

std::vector<Rect> Text::places() const {
    const Layout layout = layOut();
    const Font& font = Fonts::current().find(style_.font, style_.bold);
    std::vector<Rect> places;
    for (size_t i = 0; i < layout.pens.size(); ++i) {
        const Letter* letter = i < letters_.size() && letters_[i].font ? &letters_[i] : nullptr;
        const float size = (letter ? letter->size : style_.size) * layout.scale;
        const glm::vec2 pen = layout.pens[i];
        places.push_back({{pen.x, pen.y - font.descent() * size},
                          {pen.x + (letter ? letter->advance * layout.scale : 0), pen.y + font.ascent() * size}});
    }
    return places;
}

void Text::seenAt(float pixelsPerUnit) {
    if (pixelsPerUnit == pixelsPerUnit_ || pixelsPerUnit <= 0) return;
    pixelsPerUnit_ = pixelsPerUnit;
    forgetMesh();
}

Graphic::Picture Text::picture() const { return Fonts::current().atlas().texture(); }

const Glyph* Text::glyph(const Letter& letter, const GlyphShape& shape) {
    Fonts& fonts = Fonts::current();
    if (const Glyph* glyph = letter.font->glyph(letter.character, shape, fonts.atlas())) return glyph;
    // No glyph is taken to mean no room in the atlas, so it is emptied for one more try. That may
    // fail as well, and both callers then do without the glyph.
    fonts.clearAtlas();
    return letter.font->glyph(letter.character, shape, fonts.atlas());
}

void Text::buildMesh(std::vector<CanvasVertex>& mesh) {
    const Layout layout = layOut();
    drawn_.clear();
    for (int i = 0; i < int(letters_.size()); ++i) {
        const Letter& letter = letters_[i];
        const glm::vec2 pen = layout.pens[i];
        // A size of 200 at 2 pixels a unit would need 400 pixels, so pixels drops to 1.28 and the
        // glyph is made at 256.
        const float size = letter.size * layout.scale, pixels = std::min(pixelsPerUnit_, largestGlyph / size);
        // On whole pixels, or across a line on quarters of them.
        const float quarters = std::floor(pen.x * pixels * 4 + 0.5f), whole = std::floor(quarters / 4);
        // At 10.6 pixels, quarters is 42, whole 10 and the quarter 2. Rounding down keeps the
        // quarter within 0 to 3 left of zero too: -0.3 gives whole -1 and quarter 3.
        const GlyphShape shape{.pixels = size * pixels, .quarter = int(quarters - whole * 4), .italic = letter.italic};
        const bool isShown = letter.font && letter.character > ' ' && !isMark(letter.character) && i < layout.shown;
        const Glyph* glyph = isShown ? this->glyph(letter, shape) : nullptr;
        if (!glyph || glyph->place.size().x <= 0) {
            // An empty quad takes up the letter's six vertices, so that addOutline() finds letter
            // n at 6 * n.
            addQuad(mesh, {pen, {pen.x + letter.advance * layout.scale, pen.y}}, {}, 0);
            continue;
        }
        const glm::vec2 origin(whole, std::floor(pen.y * pixels + 0.5f));
        Color color = this->color();
        // A tag's colour replaces the text's own, but the text's alpha still fades it.
        if (letter.colored) color = letter.color * Color{1, 1, 1, color.a};
        addQuad(mesh, {(origin + glyph->place.min) / pixels, (origin + glyph->place.max) / pixels}, glyph->uv,
                color.bytes());
        drawn_.push_back({i, shape, glyph->place, pixels});
    }
}

bool Text::addOutline(std::vector<CanvasVertex>& outline, std::span<const CanvasVertex> mesh, float width,
                      Color color) {
    // The count no longer matches once another effect has added vertices, as Shadow does.
    if (mesh.size() != letters_.size() * 6) return false;
    for (Drawn drawn : drawn_) {
        // Effects may have moved the glyph: its outline goes with it.
        const CanvasVertex* quad = &mesh[size_t(drawn.letter) * 6];
        // What one glyph pixel takes along the quad's upper edge and, in the next line, up its
        // left edge. As vectors they carry turning and stretching over to the outline.
        const glm::vec3 right = (quad[1].position - quad[0].position) / drawn.place.size().x;
        const glm::vec3 up = (quad[0].position - quad[4].position) / drawn.place.size().y;
        drawn.shape.outline = width * drawn.pixelsPerUnit;
        const Glyph* glyph = this->glyph(letters_[drawn.letter], drawn.shape);
        if (!glyph) continue;
        const size_t first = outline.size();
        addQuad(outline, glyph->place, glyph->uv, (color * Color{1, 1, 1, float(quad->color >> 24) / 255}).bytes());
        for (size_t i = first; i < outline.size(); ++i) {
            const glm::vec2 place = glm::vec2(outline[i].position) - drawn.place.min;
            // place is in pixels from the drawn glyph's lower left corner: two pixels to the left
            // of it, place.x is -2, and the outline's corner lands that far outside the quad.
            outline[i].position = quad[4].position + right * place.x + up * place.y;
        }
    }
    return true;
}

}  // namespace engine
