/*
 * Keeps the texts by key and replaces the tags in them. GetText looks up a text, lets Format fill
 * its braces, then replaces built-in tags and last the custom ones; Process starts at the tags.
 * All state is static and shared, and Initialize empties it, so texts, system data and the
 * listener have to be set after it.
 */
#include "framework/text/Manager.h"

#include <span>

#include "engine/base/log.h"
#include "engine/base/numbers.h"
#include "framework/common/gates.h"
#include "framework/json/Data.h"

namespace ZORNFW::Text {
namespace {

struct Tag {
    // Both count the brackets, so the range can be cut out as it is.
    size_t place, length;
    std::string word, name;
};

const std::vector<std::string> builtInTags = {"arg", "key", "sys"};

bool isNamePart(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_' || c == '=';
}

void skipBlanks(std::string_view& text) {
    static constexpr std::string_view blanks[] = {" ", "\t", "\n", "\r", "\v", "\f", "\u3000", "\u00a0"};
    for (bool more = true; more;) {
        const auto blank = std::ranges::find_if(blanks, [&](auto b) { return text.starts_with(b); });
        more = blank != std::end(blanks);
        if (more) text.remove_prefix(blank->size());
    }
}

// The next "[word name]" with one of these words.
std::optional<Tag> findTag(std::string_view text, std::span<const std::string> words, size_t from = 0) {
    for (size_t place = text.find('[', from); place != text.npos; place = text.find('[', place + 1)) {
        std::string_view rest = text.substr(place + 1);
        const auto word = std::ranges::find_if(words, [&](const auto& w) { return rest.starts_with(w); });
        if (word == words.end()) continue;
        rest.remove_prefix(word->size());
        const size_t beforeBlanks = rest.size();
        skipBlanks(rest);
        // A blank has to follow the word; thus "[keyboard x]" isn't taken for the tag "key".
        if (rest.size() == beforeBlanks) continue;
        const auto nameEnd = std::ranges::find_if_not(rest, isNamePart);
        const std::string name(rest.begin(), nameEnd);
        rest.remove_prefix(name.size());
        skipBlanks(rest);
        if (name.empty() || !rest.starts_with(']')) continue;
        // In "a[key ok]b" the place is 1 and two characters are left from the closing bracket on,
        // so the length is 10 - 2 + 1 - 1 = 8.
        return Tag{place, text.size() - rest.size() + 1 - place, *word, name};
    }
    return {};
}

}  // namespace

void Manager::Initialize(std::vector<std::string> customTags) {
    Clear();
    ClearSystem();
    customTags_ = std::move(customTags);
    onCustomKeyword_ = {};
}

std::string Manager::Literal(std::string_view words) {
    std::string literal;
    for (const char c : words) {
        literal += c;
        if (c == '<' || c == '[') literal += "\u2060";  // without a width, and no tag begins with it
    }
    return literal;
}

void Manager::SetJson(std::string_view json) {
    // The old texts are set aside first, since AddJson adds to what is there, and come back if it
    // throws.
    Table others = std::exchange(texts_, {});
    try {
        AddJson(json);
    } catch (...) {
        texts_ = std::move(others);
        throw;
    }
}

void Manager::AddJson(std::string_view json) {
    using Common::Json::Data;
    auto data = Data::CreateFromJsonText(json);
    if (!data || data->JsonType() != Data::Type::Dictionary)
        throw std::invalid_argument("the texts are no JSON object");
    // Gathered apart, so that an error halfway through leaves texts_ untouched.
    Table added;
    for (const auto& [key, text] : data->Dict()) added[key] = text.GetString();
    for (auto& [key, text] : added) texts_[key] = std::move(text);
}

std::string Manager::GetSystemData(const std::string& key) {
    const auto found = systemTexts_.find(key);
    return found == systemTexts_.end() ? "" : found->second;
}

// The result points into the table, so it holds only until that text is changed or removed.
std::string_view Manager::find(const Table& table, std::string_view key) {
    const auto found = table.find(std::string(key));
    if (found != table.end()) return found->second;
    Verbose::LogWarning("there is no text ", key);
    return "[未設定]";
}

std::string Manager::format(std::string_view text, Arguments arguments) {
    // The arguments are in the text before its tags are read, so a tag inside an argument is
    // replaced as well. Literal keeps a person's words from being read that way.
    return replaceTags(Format(text, arguments), arguments);
}

std::string Manager::replaceTags(std::string_view text, Arguments arguments) {
    std::string result;
    size_t done = 0;
    // The search goes on in the original text, behind the tag. Built-in tags within an inserted
    // text therefore stay as they are, and a text that names itself can't loop. Custom tags within
    // it are still found, as replaceCustom gets the whole result.
    for (auto tag = findTag(text, builtInTags); tag; tag = findTag(text, builtInTags, done)) {
        result.append(text, done, tag->place - done);
        done = tag->place + tag->length;
        if (tag->word == "key") {
            result += find(texts_, tag->name);
        } else if (tag->word == "sys") {
            result += find(systemTexts_, tag->name);
        } else if (const auto index = engine::parseNumber<size_t>(tag->name); index && *index < arguments.size()) {
            result += arguments.begin()[*index].text();
        } else {
            // An argument that isn't there leaves its tag as written, as happens to each "[arg 0]"
            // in Process.
            result.append(text, tag->place, tag->length);
        }
    }
    return replaceCustom(result.append(text, done));
}

std::string Manager::replaceCustom(std::string text) {
    const CustomKeyword callback = onCustomKeyword_;  // it may ask for texts itself
    if (!callback) return text;
    for (auto tag = findTag(text, customTags_); tag;) {
        std::string next;
        try {
            next = callback(text, tag->place, tag->length, tag->word, tag->name);
        } catch (const std::exception& error) {
            engine::logError(error.what());
            // What earlier calls have replaced is kept; this tag and those after it stay as
            // written.
            return text;
        }
        // Behind what now stands in the tag's place, which may be shorter
        const size_t rest = text.size() - tag->place - tag->length;
        // For "a[icon ap]bc" two characters follow the tag. If the callback returns "aXYbc", the
        // search goes on at 5 - 2 = 3, behind what was put in, so a callback that returns a tag
        // again isn't called for it endlessly.
        const size_t from = std::max(tag->place, next.size() - std::min(rest, next.size()));
        text = std::move(next);
        tag = findTag(text, customTags_, std::min(from, text.size()));
    }
    return text;
}

}  // namespace ZORNFW::Text
