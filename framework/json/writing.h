/*
 * Appends values to one growing string as JSON. The overloads deal with text, shared records and
 * arrays, and the general template takes records, whose fields it visits, and plain values; they
 * call each other for whatever is nested. A null record or array is left out as a field, but a
 * null record inside an array is written as null, so that the elements after it keep their
 * positions.
 */
#pragma once

#include <charconv>
#include <cmath>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/digest.h"
#include "framework/json/Reader.h"

// Writes records as the Reader reads them: the keys in the records' order, and without those that are absent.
namespace ZORNFW::Common::Json {

// Declared ahead because the overloads below call it for their elements. A plain type such as int
// belongs to no namespace through which a later definition could be found.
template <class T>
void writeJson(std::string& json, const T& value);

inline void writeJson(std::string& json, const std::string& text) {
    json += '"';
    // The cast to uint8_t matters where char is signed: the bytes of a UTF-8 sequence would be
    // negative there and be escaped as control characters. So they pass through unchanged.
    for (const char character : text) {
        if (character == '"' || character == '\\')
            (json += '\\') += character;
        else if (character == '\n')
            json += "\\n";
        else if (uint8_t(character) < 0x20)
            json += "\\u00" + engine::hex({&character, 1});
        else
            json += character;
    }
    json += '"';
}

template <class T>
void writeJson(std::string& json, const std::shared_ptr<T>& record) {
    if (record)
        writeJson(json, *record);
    else
        json += "null";
}

template <class T>
void writeJson(std::string& json, const Array<T>& array) {
    json += '[';
    for (size_t i = 0; i < array.size(); ++i) {
        if (i > 0) json += ',';
        writeJson(json, array[i]);
    }
    json += ']';
}

template <class T>
bool isAbsent(const T&) {
    return false;
}
template <class T>
bool isAbsent(const std::shared_ptr<T>& record) {
    return !record;
}
template <class T>
bool isAbsent(const Array<T>& array) {
    return !array;
}

template <class T>
void writeJson(std::string& json, const T& value) {
    if constexpr (Record<T>) {
        // Holds what goes before the next field: the brace for the first one written, a comma
        // after that. Absent fields return before it changes, so with a absent, b = 1 and c = 2
        // the result is {"b":1,"c":2}.
        char mark = '{';
        value.visitFields([&](std::string_view name, const auto& field) {
            if (isAbsent(field)) return;
            ((json += mark) += '"') += name;
            json += "\":";
            writeJson(json, field);
            mark = ',';
        });
        // The mark is still a brace when no field was written, and the record becomes {}.
        if (mark == '{') json += '{';
        json += '}';
    } else if constexpr (std::is_same_v<T, bool>) {
        json += value ? "true" : "false";
    } else if constexpr (std::is_floating_point_v<T>) {
        // The Reader takes an exponent only behind a point.
        char digits[400];
        // Without an exponent the largest doubles take 309 digits and the smallest ones over 320
        // characters, hence the large buffer.
        json.append(digits, std::to_chars(digits, std::end(digits), value, std::chars_format::fixed).ptr);
        // Whole values come out of to_chars without a point, so 3 is written as 3.0.
        if (value == std::trunc(value)) json += ".0";
    } else {
        json += std::to_string(value);
    }
}

template <class Record>
std::string toJson(const Record& record) {
    std::string json;
    writeJson(json, record);
    return json;
}

}  // namespace ZORNFW::Common::Json
