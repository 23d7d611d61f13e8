#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "framework/ab/Data.h"

namespace ZORNFW::Ab {

// All files that the bundle server offers in the current data version, and the checksums of those in the cache.
class Catalogue {
public:
    // Reads a list in place of the present one. Throws an Exception when it is cut short or damaged, or of another
    // version, and then nothing has changed.
    //
    //     1.0.3                                                     data version
    //     dvl_mdl_a.prefab  1  Asset  model  devil,home  5120  3FA2  12,15
    //     [EOF]
    //
    // The fields are separated by tabs: name, whether it is kept, type, category, tags, size, checksum, and the rows,
    // from 0, of the files that it needs. A row may end early.
    void read(std::string_view list, std::string_view version);
    void clear();

    const std::vector<Entry>& all() const { return entries_; }
    Entry find(std::string_view name) const;
    const std::vector<Entry>& ofCategory(std::string_view category) const;
    const std::vector<Entry>& withTag(std::string_view tag) const;
    std::vector<Entry> dependencies(const Data& data) const;

    // The checksum of the file that was last written into the cache under this name.
    std::optional<uint32_t> cachedHash(const std::string& name) const;
    void setCachedHash(const std::string& name, uint32_t hash);
    void readHashes(std::string_view file);  // what is known already stays
    std::string writeHashes() const;

private:
    using Index = std::map<std::string, std::vector<Entry>, std::less<>>;

    void forgetList();

    std::vector<Entry> entries_;
    std::map<std::string, Entry, std::less<>> names_;
    Index categories_, tags_;
    std::vector<std::pair<std::string, uint32_t>> hashes_;  // in the order in which they came
    std::unordered_map<std::string, size_t> hashPlaces_;
};

}  // namespace ZORNFW::Ab
