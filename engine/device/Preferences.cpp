#include "engine/device/Preferences.h"

#include <charconv>
#include <pugixml.hpp>
#include <sstream>

#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/device/Folders.h"

namespace engine {
namespace {

constexpr const char* kinds[] = {"text", "integer", "number"};  // in the order of Value

std::string write(const std::string& text) { return text; }
std::string write(auto number) {
    char digits[32];
    return {digits, std::to_chars(digits, std::end(digits), number).ptr};
}

template <class T>
T readNumber(std::string_view digits) {
    T number{};
    std::from_chars(digits.begin(), digits.end(), number);
    return number;
}

}  // namespace

Preferences::Preferences() : Preferences(Folders::current().data() / "preferences.xml") {}

Preferences::Preferences(std::filesystem::path file) : file_(std::move(file)) { load(); }

template <class T>
const T* Preferences::find(std::string_view key) const {
    const auto found = values_.find(key);
    return found == values_.end() ? nullptr : std::get_if<T>(&found->second);
}

std::string Preferences::text(std::string_view key, std::string_view fallback) const {
    const auto* text = find<std::string>(key);
    return text ? *text : std::string(fallback);
}

int Preferences::integer(std::string_view key, int fallback) const {
    const int* integer = find<int>(key);
    return integer ? *integer : fallback;
}

float Preferences::number(std::string_view key, float fallback) const {
    const float* number = find<float>(key);
    return number ? *number : fallback;
}

void Preferences::set(std::string_view key, std::string text) { store(key, std::move(text)); }
void Preferences::set(std::string_view key, int integer) { store(key, integer); }
void Preferences::set(std::string_view key, double number) { store(key, float(number)); }

void Preferences::store(std::string_view key, Value value) {
    const auto [place, isNew] = values_.try_emplace(std::string(key));
    if (!isNew && place->second == value) return;
    place->second = std::move(value);
    changed_ = true;
}

void Preferences::remove(std::string_view key) {
    const auto found = values_.find(key);
    if (found == values_.end()) return;
    values_.erase(found);
    changed_ = true;
}

void Preferences::clear() {
    changed_ |= !values_.empty();
    values_.clear();
}

void Preferences::load() {
    const auto contents = readFile(file_);
    if (!contents) return;
    pugi::xml_document document;
    const auto result = document.load_buffer(contents->data(), contents->size());
    if (!result) {
        // The entries before the damage count. The rest is kept aside, since the next save would overwrite it.
        logError(file_.string() + ": " + result.description());
        std::error_code ignored;
        std::filesystem::rename(file_, file_.string() + ".broken", ignored);
        const size_t end = contents->rfind("/>", size_t(result.offset));
        const std::string whole = end == std::string::npos ? "" : contents->substr(0, end) + "/></preferences>";
        changed_ = bool(document.load_buffer(whole.data(), whole.size()));
        if (!changed_) return;
    }
    for (const pugi::xml_node entry : document.document_element()) {
        Value& value = values_[entry.attribute("key").value()];
        const std::string_view kind = entry.name(), text = entry.attribute("value").value();
        if (kind == kinds[1])
            value = readNumber<int>(text);
        else if (kind == kinds[2])
            value = readNumber<float>(text);
        else
            value = std::string(text);
    }
}

void Preferences::save() {
    if (!changed_) return;
    pugi::xml_document document;
    pugi::xml_node root = document.append_child("preferences");
    for (const auto& [key, value] : values_) {
        pugi::xml_node entry = root.append_child(kinds[value.index()]);
        entry.append_attribute("key") = key.c_str();
        entry.append_attribute("value") = std::visit([](const auto& held) { return write(held); }, value).c_str();
    }
    std::ostringstream text;
    document.save(text, "  ");
    try {
        writeFile(file_, text.str(), Write::Safe);
        changed_ = false;
    } catch (const std::exception& error) {
        logError(error.what());
    }
}

}  // namespace engine
