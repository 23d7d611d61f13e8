#pragma once

#include <algorithm>
#include <cstring>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "framework/common/Array.h"
#include "framework/json/Token.h"

namespace ZORNFW::Common::Json {

template <class T>
concept Record = requires(T& record) {
    record.visitFields([](std::string_view, auto&) {});
};

// Reads a JSON text piece by piece, or straight into records:
//
//     Json::Reader reader(text);
//     auto reply = reader.read<LoginResponse>();   // throws when the text isn't one whole object
//
// Structure is taken lightly: commas and colons are passed over wherever they are, comments are blanks, and a
// single-quoted character is its number. Keys that a record doesn't know are skipped. The text has to outlive the
// reader.
class Reader {
public:
    explicit Reader(std::string_view text);

    // The next piece. After a syntax error, and at the end, it stays where it is.
    Token GetToken();
    void SkipValue();

    // A whole text as one record; throws when it isn't a complete object.
    template <Record T>
    T read();
    // The same into this record. Gives the places of those of its fields that the text has.
    template <Record T>
    std::vector<const void*> fill(T& record);
    // Reads the next value into a field. A record or an array stays as it was when the value is of another kind, like
    // null.
    template <class T>
    void read(T& value);
    template <class T>
    void read(std::shared_ptr<T>& record);
    template <class T>
    void read(Array<T>& array);

    // The next character that isn't blank, without passing it; 0 at the end.
    char peek() {
        skipBlanks();
        return p_ != end_ ? *p_ : '\0';
    }
    // Passes over this character if it is the next one that isn't blank.
    bool pass(char mark) {
        skipBlanks();
        if (p_ == end_ || *p_ != mark) return false;
        ++p_;
        return true;
    }
    int line() const { return 1 + int(std::count(begin_, p_, '\n')); }

    bool IsError = false;  // set by any syntax error

private:
    template <Record T>
    void readFields(T& record, std::vector<const void*>* given = nullptr);
    // Takes a value in its usual spelling and leaves the others to GetToken.
    template <class T>
    bool readPlain(T& value);
    bool readPlain(int64_t& value);
    bool readPlain(std::string_view& text);

    // Passes over the key if it is this one.
    bool takeKey(std::string_view name);
    std::string takeAnyKey();
    // The same, wherever commas and colons are.
    bool take(char mark);
    template <char... passed>
    void skip();
    void skipBlanks() { skip<' ', '\t', '\n', '\r'>(); }
    void skipMarks() { skip<' ', '\t', '\n', '\r', ',', ':'>(); }
    bool skipComment();

    Token invalid();
    Token readNumber();
    Token readWord();
    Token readString();
    Token readCharacter();

    const char *begin_, *p_, *end_;
};

// Passes over these characters and comments.
template <char... passed>
void Reader::skip() {
    constexpr uint64_t set = ((uint64_t(1) << passed) | ...);
    do {
        while (p_ != end_ && uint8_t(*p_) < 64 && set >> *p_ & 1) ++p_;
    } while (p_ != end_ && *p_ == '/' && skipComment());
}

inline bool Reader::take(char mark) {
    skipMarks();
    return pass(mark);
}

inline bool Reader::readPlain(int64_t& value) {
    skipMarks();
    if (p_ == end_) return false;
    const char* p = p_ + (*p_ == '-');
    const char* digits = p;
    int64_t number = 0;
    while (p != end_ && *p >= '0' && *p <= '9') number = number * 10 + (*p++ - '0');
    if (p == digits || p - digits > 18) return false;
    if (p != end_ && std::string_view("+-.eE").find(*p) != std::string_view::npos) return false;
    value = *p_ == '-' ? -number : number;
    p_ = p;
    return true;
}

inline bool Reader::readPlain(std::string_view& text) {
    if (*p_ != '"') return false;
    const char* begin = p_ + 1;
    const auto* quote = static_cast<const char*>(std::memchr(begin, '"', size_t(end_ - begin)));
    if (!quote || std::memchr(begin, '\\', size_t(quote - begin))) return false;
    text = {begin, quote};
    p_ = quote + 1;
    return true;
}

template <class T>
bool Reader::readPlain(T& value) {
    skipMarks();
    if (p_ == end_) return false;
    if constexpr (std::is_same_v<T, std::string>) {
        std::string_view text;
        if (!readPlain(text)) return false;
        value = text;
    } else {
        int64_t number;
        if (!readPlain(number)) return false;
        value = T(number);
    }
    return true;
}

inline bool Reader::takeKey(std::string_view name) {
    const size_t length = name.size();
    if (size_t(end_ - p_) < length + 2 || p_[0] != '"' || p_[length + 1] != '"') return false;
    if (std::memcmp(p_ + 1, name.data(), length) != 0) return false;
    p_ += length + 2;
    return true;
}

// Servers send the keys in the record's order, so the field after the last one is the first to try.
template <Record T>
void Reader::readFields(T& record, std::vector<const void*>* given) {
    std::string other;  // a key that no field has, or that the text spells with escapes
    for (bool isOther = false; isOther || !take('}');) {
        bool known = false;
        record.visitFields([&](std::string_view name, auto& field) {
            if (isOther ? other != name : !takeKey(name)) return;
            known = true;
            isOther = false;
            read(field);
            if (given) given->push_back(&field);
            skipMarks();
        });
        if (known) continue;
        if (isOther)
            SkipValue();
        else
            other = takeAnyKey();
        isOther = !isOther;
    }
}

template <Record T>
T Reader::read() {
    T record;
    fill(record);
    return record;
}

template <Record T>
std::vector<const void*> Reader::fill(T& record) {
    if (!take('{')) throwTypeMismatch();
    std::vector<const void*> given;
    readFields(record, &given);
    return given;
}

template <class T>
void Reader::read(T& value) {
    if constexpr (Record<T>) {
        if (take('{'))
            readFields(value);
        else
            SkipValue();
    } else if (!readPlain(value)) {
        value = GetToken().as<T>();
    }
}

template <class T>
void Reader::read(std::shared_ptr<T>& record) {
    if (!take('{')) return SkipValue();
    auto read = std::make_shared<std::remove_const_t<T>>();
    readFields(*read);
    record = std::move(read);
}

template <class T>
void Reader::read(Array<T>& array) {
    if (!take('[')) return SkipValue();
    typename Array<T>::Entries entries;
    while (!take(']')) {
        typename Array<T>::Entry entry{};
        if constexpr (!Array<T>::holdsRecords) {
            if (!readPlain(entry)) {
                const Token token = GetToken();
                if (token.type == Token::Type::Invalid) throwTypeMismatch();
                entry = token.as<T>();
            }
        } else if (peek() == '{') {
            read(entry);
        } else if (GetToken().type != Token::Type::Null) {
            throwTypeMismatch();
        }
        entries.push_back(std::move(entry));
    }
    array = Array<T>(std::move(entries));
}

}  // namespace ZORNFW::Common::Json
