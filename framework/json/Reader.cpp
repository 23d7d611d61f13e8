/*
 * Splits JSON text into tokens by moving p_ towards end_. GetToken passes blanks, comments, commas
 * and colons, then picks a read function by the next character. The templates in the header take
 * plain values themselves and come here for the rest, and for keys and values they don't know.
 * Syntax errors go through invalid, and nothing here clears IsError again.
 */
#include "framework/json/Reader.h"

#include <charconv>

#include "engine/base/utf8.h"

namespace ZORNFW::Common::Json {

namespace {

constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";

// The character that an escape such as \n stands for; 0 when there is none.
char escaped(char letter) {
    switch (letter) {
        case 'r':
            return '\r';
        case 't':
            return '\t';
        case 'n':
            return '\n';
        case 'b':
            return '\b';
        case 'f':
            return '\f';
        case '"':
        case '/':
        case '\\':
            return letter;
        default:
            return 0;
    }
}

// Takes the four digits of a \u escape; -1 when they aren't there.
int32_t takeHexDigits(const char*& p, const char* end) {
    int32_t code = 0;
    // Refuses a minus sign, which from_chars would take. The digits 00e9 give 233; on failure p
    // stays put.
    if (end - p < 4 || std::from_chars(p, p + 4, code, 16).ptr != p + 4 || *p == '-') return -1;
    p += 4;
    return code;
}

}  // namespace

Reader::Reader(std::string_view text) : begin_(text.data()), p_(begin_), end_(begin_ + text.size()) {
    // Only p_ moves on; the mark has no line break, so line() still counts right.
    if (text.starts_with(byteOrderMark)) p_ += byteOrderMark.size();
}

// A line comment ends before its line break, which skip then takes as a blank. The search for the
// end of a block starts at 2, so that the opening star can't close it too. A comment without an
// end reaches to the end of the text.
bool Reader::skipComment() {
    const std::string_view rest(p_, size_t(end_ - p_));
    if (rest.starts_with("//"))
        p_ += std::min(rest.find('\n'), rest.size());
    else if (rest.starts_with("/*"))
        p_ += std::min(rest.find("*/", 2), rest.size() - 2) + 2;
    else
        return false;
    return true;
}

std::string Reader::takeAnyKey() {
    const Token token = GetToken();
    // GetToken may not move on after an error, so throwing keeps readFields from meeting the same
    // character again and again.
    if (token.type == Token::Type::Invalid) throwTypeMismatch();
    return token.GetString();
}

Token Reader::GetToken() {
    skipMarks();
    if (p_ == end_) return {Token::Type::End};
    switch (*p_) {
        case '{':
            ++p_;
            return {Token::Type::ObjectBegin};
        case '}':
            ++p_;
            return {Token::Type::ObjectEnd};
        case '[':
            ++p_;
            return {Token::Type::ArrayBegin};
        case ']':
            ++p_;
            return {Token::Type::ArrayEnd};
        case '"':
            return readString();
        case '\'':
            return readCharacter();
        case 'f':
        case 'n':
        case 't':
            return readWord();
        default:
            return *p_ == '-' || (*p_ >= '0' && *p_ <= '9') ? readNumber() : invalid();
    }
}

// A plain value leaves both counts at 0 and ends the loop at once. In {"a":[1,2]} objects stays at
// 1 until the last bracket. Errors and the end of the text have to stop it, since no closing
// bracket may follow.
void Reader::SkipValue() {
    int objects = 0, arrays = 0;
    do {
        switch (GetToken().type) {
            case Token::Type::ObjectBegin:
                ++objects;
                break;
            case Token::Type::ObjectEnd:
                --objects;
                break;
            case Token::Type::ArrayBegin:
                ++arrays;
                break;
            case Token::Type::ArrayEnd:
                --arrays;
                break;
            case Token::Type::Invalid:
            case Token::Type::End:
                return;
            default:
                break;
        }
    } while (objects > 0 || arrays > 0);
}

Token Reader::invalid() {
    IsError = true;
    return {};
}

Token Reader::readNumber() {
    const std::string_view rest(p_, size_t(end_ - p_));
    // Takes in whatever could belong to a number, so that 1-2 fails as a whole instead of reading
    // as 1. An integer too large for 64 bits fails as well.
    const auto run = rest.substr(0, rest.find_first_not_of("0123456789+-.eE"));
    p_ += run.size();
    Token token;
    std::from_chars_result result;
    if (run.find('.') == run.npos) {
        token.type = Token::Type::Integer;
        result = std::from_chars(run.data(), p_, token.longValue);
    } else {
        token.type = Token::Type::Floating;
        result = std::from_chars(run.data(), p_, token.doubleValue);
    }
    return result.ec == std::errc() && result.ptr == p_ ? token : invalid();
}

Token Reader::readWord() {
    const std::string_view rest(p_, size_t(end_ - p_));
    Token token;
    if (rest.starts_with("false") || rest.starts_with("true")) {
        token.type = Token::Type::Boolean;
        token.boolValue = *p_ == 't';
    } else if (rest.starts_with("null")) {
        token.type = Token::Type::Null;
    } else {
        return invalid();
    }
    // Both true and null have four letters.
    p_ += *p_ == 'f' ? 5 : 4;
    return token;
}

Token Reader::readString() {
    Token token{Token::Type::String};
    std::string& text = token.stringValue;
    for (++p_; p_ != end_;) {
        const std::string_view rest(p_, size_t(end_ - p_));
        // Copies everything up to the next quote or backslash in one go.
        const auto run = rest.substr(0, rest.find_first_of("\"\\"));
        text += run;
        p_ += run.size();
        if (p_ == end_) break;
        if (*p_++ == '"') return token;
        if (p_ == end_) break;
        const char letter = *p_++;
        if (const char character = escaped(letter)) {
            text += character;
            continue;
        }
        int32_t code = letter == 'u' ? takeHexDigits(p_, end_) : -1;
        if (code < 0) break;
        if (code >= 0xD800 && code < 0xE000) {
            // Two escapes make one character; half of one has no place in a text.
            const char* next = p_ + 2;
            const bool pair = code < 0xDC00 && end_ - p_ >= 6 && p_[0] == '\\' && p_[1] == 'u';
            const int32_t low = pair ? takeHexDigits(next, end_) : -1;
            if (low >= 0xDC00 && low < 0xE000) {
                code = 0x10000 + ((code - 0xD800) << 10) + (low - 0xDC00);
                p_ = next;
            } else {
                // p_ stays behind the first escape, so one that follows but doesn't fit is read by
                // itself in the next round.
                code = 0xFFFD;
            }
        }
        text += engine::encodeUtf8(std::u32string(1, char32_t(code)));
    }
    return invalid();
}

// Gives the number of the last character: 'A' is 65 and 'ab' is 98. Bytes are gathered first
// because one character may take several in UTF-8.
Token Reader::readCharacter() {
    std::string text;
    for (++p_; p_ != end_ && *p_ != '\''; ++p_) {
        char character = *p_;
        if (character == '\\' && (++p_ == end_ || !(character = escaped(*p_)))) return invalid();
        if (character) text += character;
    }
    if (p_ == end_) return invalid();
    ++p_;
    Token token{Token::Type::Integer};
    if (!text.empty()) token.longValue = engine::decodeUtf8(text).back();
    return token;
}

}  // namespace ZORNFW::Common::Json
