#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <variant>

#include "engine/base/Service.h"

namespace engine {

// What the client remembers between runs: texts, whole numbers and numbers by key.
class Preferences : public Service<Preferences> {
public:
    Preferences();  // those of the player of this device
    explicit Preferences(std::filesystem::path file);

    // The fallback when the key is missing or holds something of another kind.
    std::string text(std::string_view key, std::string_view fallback = {}) const;
    int integer(std::string_view key, int fallback = 0) const;
    float number(std::string_view key, float fallback = 0) const;

    void set(std::string_view key, std::string text);
    void set(std::string_view key, int integer);
    void set(std::string_view key, double number);

    bool has(std::string_view key) const { return values_.contains(key); }
    void remove(std::string_view key);
    void clear();

    // Changes last beyond this run only once they are saved. When that fails it is logged, and the next call tries
    // again.
    void save();

private:
    using Value = std::variant<std::string, int, float>;
    template <class T>
    const T* find(std::string_view key) const;
    void store(std::string_view key, Value value);
    void load();

    std::filesystem::path file_;
    std::map<std::string, Value, std::less<>> values_;
    bool changed_ = false;
};

}  // namespace engine
