#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct zip;

namespace engine {

// A ZIP file, read entry by entry.
class Archive {
public:
    // None when the file isn't there or is no sound archive.
    static std::shared_ptr<Archive> open(const std::string& path);
    static std::shared_ptr<Archive> openBytes(std::string file);
    // A new archive of these entries, the same bytes for the same entries.
    static std::string pack(const std::map<std::string, std::string>& entries);
    ~Archive();
    Archive(const Archive&) = delete;

    std::vector<std::string> names() const;
    // None when the entry isn't there or is damaged.
    std::optional<std::string> read(std::string_view name) const;

private:
    Archive() = default;
    std::string bytes_;  // of a file in memory
    zip* file_ = nullptr;
};

}  // namespace engine
