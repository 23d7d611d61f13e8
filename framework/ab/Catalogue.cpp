#include "framework/ab/Catalogue.h"

#include "engine/base/numbers.h"
#include "framework/ab/CRC32.h"
#include "framework/ab/Exception.h"

namespace ZORNFW::Ab {
namespace {

using engine::parseNumber;
using Code = Exception::Code;

// Takes the text up to the separator off the front.
std::string_view take(std::string_view& text, char separator) {
    const auto end = text.find(separator);
    const auto part = text.substr(0, end);
    text.remove_prefix(end == text.npos ? text.size() : end + 1);
    return part;
}

std::string_view takeLine(std::string_view& text) {
    auto line = take(text, '\n');
    if (line.ends_with('\r')) line.remove_suffix(1);
    return line;
}

// Names become paths in the cache, so none may lead out of it.
bool isSafe(std::string_view name) {
    if (name.empty() || name.starts_with('/')) return false;
    if (std::ranges::any_of(name, [](char c) { return uint8_t(c) < 32 || c == '\\' || c == 127; })) return false;
    while (!name.empty())
        if (take(name, '/') == "..") return false;
    return true;
}

Define::EntryType entryType(std::string_view text) {
    if (text == "None") return Define::EntryType::None;
    if (const auto found = std::ranges::find(Define::entryTypes, text); found != Define::entryTypes.end())
        return Define::EntryType(found - Define::entryTypes.begin());
    const auto value = parseNumber<int>(text);
    if (!value || *value < -1 || *value >= int(Define::entryTypes.size())) throw Exception(Code::Parse);
    return Define::EntryType(*value);
}

Entry readRow(std::string_view row) {
    auto data = std::make_shared<Data>();
    data->name = take(row, '\t');
    if (!isSafe(data->name)) throw Exception(Code::Parse);
    if (!row.empty()) data->save = parseNumber<int>(take(row, '\t')).value_or(0) != 0;
    if (!row.empty()) data->type = entryType(take(row, '\t'));
    data->category = take(row, '\t');
    for (auto tags = take(row, '\t'); !tags.empty();) data->tags.emplace_back(take(tags, ','));
    if (!row.empty()) {
        const auto size = parseNumber<int>(take(row, '\t'));
        if (!size || *size < 0) throw Exception(Code::Parse);
        data->size = *size;
    }
    const auto hash = CRC32::parse(take(row, '\t'));
    data->hash = hash.value_or(0);
    data->isHashCheck = hash.has_value();
    for (auto places = take(row, '\t'); !places.empty();)
        data->dependencies.push_back(parseNumber<int>(take(places, ',')).value_or(0));
    return data;
}

const std::vector<Entry> nothing;

}  // namespace

void Catalogue::read(std::string_view list, std::string_view version) {
    if (!list.ends_with("[EOF]\n")) throw Exception(Code::Parse);
    if (list.starts_with("\xEF\xBB\xBF")) list.remove_prefix(3);
    if (takeLine(list) != version) throw Exception(Code::Version);
    std::vector<Entry> entries;
    while (!list.empty() && !list.starts_with("[EOF]"))
        if (const auto line = takeLine(list); !line.empty()) entries.push_back(readRow(line));
    forgetList();
    for (const Entry& entry : entries) {
        names_[entry->name] = entry;
        if (!entry->category.empty()) categories_[entry->category].push_back(entry);
        for (const auto& tag : entry->tags)
            if (!tag.empty()) tags_[tag].push_back(entry);
    }
    entries_ = std::move(entries);
}

void Catalogue::forgetList() {
    // Somebody may still hold an entry, and release what it needed: not what the next list has in those places.
    for (const Entry& entry : entries_) entry->dependencies.clear();
    entries_.clear();
    names_.clear();
    categories_.clear();
    tags_.clear();
}

void Catalogue::clear() {
    forgetList();
    hashes_.clear();
    hashPlaces_.clear();
}

Entry Catalogue::find(std::string_view name) const {
    const auto found = names_.find(name);
    return found != names_.end() ? found->second : nullptr;
}

const std::vector<Entry>& Catalogue::ofCategory(std::string_view category) const {
    const auto found = categories_.find(category);
    return found != categories_.end() ? found->second : nothing;
}

const std::vector<Entry>& Catalogue::withTag(std::string_view tag) const {
    const auto found = tags_.find(tag);
    return found != tags_.end() ? found->second : nothing;
}

std::vector<Entry> Catalogue::dependencies(const Data& data) const {
    std::vector<Entry> entries;
    for (const int place : data.dependencies)
        if (place >= 0 && place < int(entries_.size())) entries.push_back(entries_[size_t(place)]);
    return entries;
}

std::optional<uint32_t> Catalogue::cachedHash(const std::string& name) const {
    const auto found = hashPlaces_.find(name);
    return found != hashPlaces_.end() ? std::optional(hashes_[found->second].second) : std::nullopt;
}

void Catalogue::setCachedHash(const std::string& name, uint32_t hash) {
    const auto [place, isNew] = hashPlaces_.emplace(name, hashes_.size());
    if (isNew)
        hashes_.emplace_back(name, hash);
    else
        hashes_[place->second].second = hash;
}

void Catalogue::readHashes(std::string_view file) {
    while (!file.empty()) {
        auto line = takeLine(file);
        const std::string name(take(line, ':'));
        const auto hash = CRC32::parse(line);
        if (hash && !cachedHash(name)) setCachedHash(name, *hash);
    }
}

std::string Catalogue::writeHashes() const {
    std::string file;
    for (const auto& [name, hash] : hashes_) file += name + ':' + CRC32::text(hash) + '\n';
    return file;
}

}  // namespace ZORNFW::Ab
