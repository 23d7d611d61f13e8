#pragma once

#include <pugixml.hpp>
#include <sstream>

#include "engine/base/fields.h"
#include "engine/base/files.h"
#include "engine/base/log.h"

// Records with FIELDS as XML, an element for each field. What goes wrong is logged, and gives an empty record.
namespace ZORNFW::Common::XmlUtil {

template <class T>
void write(pugi::xml_node element, const T& value) {
    if constexpr (engine::Fields::have<T>)
        value.visitFields([&](std::string_view name, const auto& field) {
            write(element.append_child(std::string(name).c_str()), field);
        });
    else if constexpr (std::is_same_v<T, std::string>)
        element.text() = value.c_str();
    else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>)
        element.text() = value;
    else if constexpr (requires { value.begin(); })
        for (const auto& entry : value) write(element.append_child("item"), entry);
    else if (value)
        write(element, *value);
}

template <class T>
void read(pugi::xml_node element, T& value) {
    if (!element) return;
    if constexpr (engine::Fields::have<T>)
        value.visitFields(
            [&](std::string_view name, auto& field) { read(element.child(std::string(name).c_str()), field); });
    else if constexpr (std::is_same_v<T, std::string>)
        value = element.text().get();
    else if constexpr (std::is_same_v<T, bool>)
        value = element.text().as_bool();
    else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>)
        value = std::is_floating_point_v<T> ? T(element.text().as_double()) : T(element.text().as_llong());
    else if constexpr (requires { value.entries(); })
        for (const pugi::xml_node item : element) read(item, value.entries().emplace_back());
    else if (element.first_child())
        read(element, *(value = std::make_shared<typename T::element_type>()));
}

template <class T>
std::string ToXmlString(const T& record) {
    pugi::xml_document document;
    write(document.append_child("record"), record);
    std::ostringstream text;
    document.save(text, "  ");
    return text.str();
}

template <class T>
T ImportFromString(std::string_view text) {
    T record;
    pugi::xml_document document;
    if (const auto result = document.load_buffer(text.data(), text.size()))
        read(document.document_element(), record);
    else
        engine::logError(result.description());
    return record;
}

template <class T>
void Export(const std::filesystem::path& file, const T& record) try {
    engine::writeFile(file, ToXmlString(record));
} catch (const std::exception& error) {
    engine::logError(error.what());
}

template <class T>
T Import(const std::filesystem::path& file) {
    return ImportFromString<T>(engine::readFile(file).value_or(""));
}

// Into the log of a module.
template <class Verbose, class T>
void LogObject(const T& record, std::string_view message) {
    if (Verbose::Enabled) Verbose::Log(message, '\n', ToXmlString(record));
}

}  // namespace ZORNFW::Common::XmlUtil
