#pragma once

#include <map>
#include <set>
#include <stdexcept>
#include <vector>

#include "framework/json/writing.h"

// The server's own records as JSON. Beside what a message can hold, their fields may be a std::vector, a std::set, or a
// std::map by numbers or texts. What stands in an Array or behind a pointer is read as in a message.
namespace GameServer::Saving {

using ZORNFW::Common::Json::Reader;
using ZORNFW::Common::Json::Record;

template <class T>
concept Map = requires {
    typename T::mapped_type;
};
template <class T>
concept List = !Map<T> && !std::is_same_v<T, std::string> && requires {
    typename T::allocator_type;
};

// Whether another entry follows before this mark. Throws when the text ends first.
bool hasMore(Reader& reader, char end);
// Passes the mark with which a value has to begin.
void open(Reader& reader, char begin);
// Begins the next entry of an object or a list.
void separate(std::string& json);
void writeKey(std::string& json, std::string_view key);

template <class T>
void write(std::string& json, const T& value) {
    if constexpr (Map<T>) {
        json += '{';
        for (const auto& [key, entry] : value) {
            if constexpr (std::is_same_v<typename T::key_type, std::string>)
                writeKey(json, key);
            else
                writeKey(json, std::to_string(key));
            write(json, entry);
        }
        json += '}';
    } else if constexpr (List<T>) {
        json += '[';
        for (const auto& entry : value) {
            separate(json);
            write(json, entry);
        }
        json += ']';
    } else if constexpr (Record<T>) {
        json += '{';
        value.visitFields([&](std::string_view name, const auto& field) {
            if (ZORNFW::Common::Json::isAbsent(field)) return;
            writeKey(json, name);
            write(json, field);
        });
        json += '}';
    } else {
        ZORNFW::Common::Json::writeJson(json, value);
    }
}

template <class T>
void read(Reader& reader, T& value) {
    if constexpr (Map<T> || Record<T>) {
        if constexpr (Map<T>) value.clear();
        for (open(reader, '{'); hasMore(reader, '}');) {
            std::string key;
            reader.read(key);
            if constexpr (Record<T>) {
                bool isKnown = false;
                value.visitFields([&](std::string_view name, auto& field) {
                    if (name != key || std::exchange(isKnown, true)) return;
                    read(reader, field);
                });
                if (!isKnown) reader.SkipValue();
            } else if constexpr (std::is_same_v<typename T::key_type, std::string>) {
                read(reader, value[key]);
            } else {
                read(reader, value[typename T::key_type(std::stoll(key))]);
            }
        }
    } else if constexpr (List<T>) {
        value.clear();
        for (open(reader, '['); hasMore(reader, ']');) {
            typename T::value_type entry{};
            read(reader, entry);
            value.insert(value.end(), std::move(entry));
        }
    } else {
        reader.read(value);
    }
}

template <class T>
std::string save(const T& value) {
    std::string json;
    write(json, value);
    return json;
}

template <class T>
T load(std::string_view json) {
    Reader reader(json);
    T value{};
    read(reader, value);
    return value;
}

}  // namespace GameServer::Saving
