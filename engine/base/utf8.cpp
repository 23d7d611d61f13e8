/*
 * Converts between UTF-8, code points and UTF-16 units. toUtf16 goes through decodeUtf8, so broken
 * bytes reach it as U+FFFD.
 */
#include "engine/base/utf8.h"

namespace engine {

std::u32string decodeUtf8(std::string_view text) {
    std::u32string characters;
    characters.reserve(text.size());
    for (size_t i = 0; i < text.size();) {
        const auto lead = uint8_t(text[i++]);
        // Bytes 0x80 to 0xc1 and those from 0xf5 up can't begin a character, which -1 stands for.
        const int more = lead < 0x80 ? 0 : lead < 0xc2 ? -1 : lead < 0xe0 ? 1 : lead < 0xf0 ? 2 : lead < 0xf5 ? 3 : -1;
        char32_t character = more == 0 ? lead : lead & (0x3f >> std::max(more, 0));
        size_t next = i;
        for (int k = 0; k < more && next < text.size() && (text[next] & 0xc0) == 0x80; ++k, ++next)
            character = character << 6 | (text[next] & 0x3f);
        static constexpr char32_t least[] = {0, 0x80, 0x800, 0x10000};
        // Refuses sequences that are cut short, longer than needed, or surrogates: e0 80 80 comes
        // to 0, below the 0x800 that three bytes must reach.
        const bool whole = more >= 0 && next == i + size_t(more) && character >= least[more] && character < 0x110000 &&
                           (character & ~0x7ffu) != 0xd800;
        characters += whole ? character : U'\ufffd';
        // Otherwise i stays just behind the lead byte, and the bytes after it are tried as leads
        // themselves.
        if (whole) i = next;
    }
    return characters;
}

std::string encodeUtf8(std::u32string_view characters) {
    std::string text;
    for (const char32_t c : characters) {
        if (c < 0x80) {
            text += char(c);
            continue;
        }
        if (c < 0x800) {
            text += char(0xc0 | c >> 6);
        } else {
            if (c < 0x10000) {
                text += char(0xe0 | c >> 12);
            } else {
                text += char(0xf0 | c >> 18);
                text += char(0x80 | (c >> 12 & 0x3f));
            }
            text += char(0x80 | (c >> 6 & 0x3f));
        }
        text += char(0x80 | (c & 0x3f));
    }
    return text;
}

std::u16string toUtf16(std::string_view text) {
    std::u16string units;
    for (const char32_t c : decodeUtf8(text)) {
        if (c < 0x10000) {
            units += char16_t(c);
        } else {
            // 0xd7c0 is 0xd800 less 0x10000 >> 10, which takes off the offset of the pair: U+1F600
            // gives d83d and de00.
            units += char16_t(0xd7c0 + (c >> 10));
            units += char16_t(0xdc00 | (c & 0x3ff));
        }
    }
    return units;
}

}  // namespace engine
