/*
 * Reads and writes ZIP files through libzip. An Archive keeps the handle that open() got until its
 * destructor; write() has a handle of its own, which each way out closes or discards.
 */
#include "engine/Archive.h"

#include <zip.h>

namespace engine {

std::shared_ptr<Archive> Archive::open(const std::string& path) {
    zip* file = zip_open(path.c_str(), ZIP_RDONLY, nullptr);
    return file ? std::shared_ptr<Archive>(new Archive(file)) : nullptr;
}

bool Archive::write(const std::string& path, const std::map<std::string, std::string>& entries) {
    zip* file = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    if (!file) return false;
    for (const auto& [name, bytes] : entries) {
        // The 0 leaves the bytes with the caller: libzip neither copies nor frees them, so entries
        // must last until zip_close, which is when they are read.
        zip_source_t* source = zip_source_buffer(file, bytes.data(), bytes.size(), 0);
        const zip_int64_t index = zip_file_add(file, name.c_str(), source, ZIP_FL_ENC_UTF_8);
        // Only a successful add takes over the source.
        if (index < 0) {
            zip_source_free(source);
            zip_discard(file);
            return false;
        }
        // Without a set date libzip would put in the time of writing. The bits are day 1, plus
        // month 1 times 32, plus years since 1980 times 512: 33, or 0x21.
        constexpr zip_uint16_t anyDay = 0x21;  // 1 January 1980
        zip_file_set_dostime(file, zip_uint64_t(index), 0, anyDay, 0);
    }
    // A failed close leaves the handle open, so it still has to be discarded.
    if (zip_close(file) == 0) return true;
    zip_discard(file);
    return false;
}

Archive::~Archive() { zip_discard(file_); }

std::vector<std::string> Archive::names() const {
    std::vector<std::string> names;
    for (zip_int64_t i = 0, count = zip_get_num_entries(file_, 0); i < count; ++i)
        if (const char* name = zip_get_name(file_, zip_uint64_t(i), 0)) names.emplace_back(name);
    return names;
}

std::optional<std::string> Archive::read(std::string_view name) const {
    // A string_view need not end in the null that libzip looks for.
    const std::string terminated(name);
    zip_stat_t entry;
    if (zip_stat(file_, terminated.c_str(), 0, &entry) != 0 || !(entry.valid & ZIP_STAT_SIZE)) return {};
    zip_file_t* open = zip_fopen_index(file_, entry.index, 0);
    if (!open) return {};
    // The size is what the file says of itself, so it is reached by reading, not trusted beforehand.
    std::string bytes;
    char part[1 << 16];
    zip_int64_t read;
    while ((read = zip_fread(open, part, sizeof part)) > 0) bytes.append(part, size_t(read));
    const bool whole = read == 0 && bytes.size() == entry.size;
    // Closing tells whether the checksum was right.
    if (zip_fclose(open) != 0 || !whole) return {};
    return bytes;
}

}  // namespace engine
