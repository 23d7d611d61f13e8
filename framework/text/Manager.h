#pragma once

#include <functional>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "framework/text/Format.h"

namespace ZORNFW::Text {

// Every text that the player reads, by its key.
//
//     GetText("shop_price", price)         a text with "{0}" or "[arg 0]" in it
//
// A text can also name another one, [key common_ok], or something that the game sets for the run, [sys user_name].
class Manager {
public:
    // Starts afresh. A custom tag such as [icon ap] is handed to whoever listens for them.
    static void Initialize(std::vector<std::string> customTags = {});
    static bool IsSetup() { return !texts_.empty(); }

    // "[未設定]" when there is no such text. Throws when the arguments don't fit it.
    template <class... Values>
    static std::string GetText(std::string_view key, const Values&... values) {
        return format(find(texts_, key), {Argument(values)...});
    }
    // Only replaces the tags, in a text in place of its key: braces mean nothing, since a person may have written them.
    static std::string Process(std::string_view text) { return replaceTags(text, {}); }
    // What a person has written, such as a name, so that it means nothing but itself in a text with colours and icons.
    static std::string Literal(std::string_view words);
    static bool Exists(std::string_view key) { return texts_.contains(std::string(key)); }

    // Texts from a flat JSON object, in place of all others or in addition to them. Throws, and changes nothing, when
    // it is none.
    static void SetJson(std::string_view json);
    static void AddJson(std::string_view json);
    static void Clear() { texts_.clear(); }

    static void SetSystemData(const std::string& key, std::string text) { systemTexts_[key] = std::move(text); }
    static void RemoveSystemData(const std::string& key) { systemTexts_.erase(key); }
    static std::string GetSystemData(const std::string& key);
    static void ClearSystem() { systemTexts_.clear(); }

    // Gets the whole text, where in it a custom tag stands, the tag's word and its name; returns the text to go on
    // with.
    using CustomKeyword = std::function<std::string(const std::string& text, size_t place, size_t length,
                                                    const std::string& tag, const std::string& name)>;
    static void OnCustomKeyword(CustomKeyword callback) { onCustomKeyword_ = std::move(callback); }

private:
    using Table = std::unordered_map<std::string, std::string>;

    static std::string_view find(const Table& table, std::string_view key);
    static std::string format(std::string_view text, Arguments arguments);
    static std::string replaceTags(std::string_view text, Arguments arguments);
    static std::string replaceCustom(std::string text);

    static inline Table texts_, systemTexts_;
    static inline std::vector<std::string> customTags_;
    static inline CustomKeyword onCustomKeyword_;
};

}  // namespace ZORNFW::Text
