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
    // Writes a new file with these entries, the same bytes for the same entries; false when it can't be written.
    static bool write(const std::string& path, const std::map<std::string, std::string>& entries);
    ~Archive();
    Archive(const Archive&) = delete;

    std::vector<std::string> names() const;
    // None when the entry isn't there or is damaged.
    std::optional<std::string> read(std::string_view name) const;

private:
    explicit Archive(zip* file) : file_(file) {}
    zip* file_;
};

}  // namespace engine
