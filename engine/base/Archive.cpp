/*
 * Reads ZIP files from disk or memory through libzip, and packs new ones in memory. Both ways of
 * opening give an object that holds the library's handle until its destructor, and names() and
 * read() work on that handle. Packing needs no such object: it writes to a buffer of the library
 * and copies the result out.
 */
#include "engine/base/Archive.h"

#include <zip.h>

namespace engine {

std::shared_ptr<Archive> Archive::open(const std::string& path) {
    std::shared_ptr<Archive> archive(new Archive);
    archive->file_ = zip_open(path.c_str(), ZIP_RDONLY, nullptr);
    return archive->file_ ? archive : nullptr;
}

std::shared_ptr<Archive> Archive::openBytes(std::string file) {
    std::shared_ptr<Archive> archive(new Archive);
    archive->bytes_ = std::move(file);
    // The library reads these bytes in place, so they are moved into the archive first and have to
    // live as long as the handle.
    zip_source_t* source = zip_source_buffer_create(archive->bytes_.data(), archive->bytes_.size(), 0, nullptr);
    archive->file_ = zip_open_from_source(source, ZIP_RDONLY, nullptr);
    if (archive->file_) return archive;
    // After a failed open the source still belongs to the caller.
    zip_source_free(source);
    return nullptr;
}

std::string Archive::pack(const std::map<std::string, std::string>& entries) {
    zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    zip* file = zip_open_from_source(target, ZIP_TRUNCATE, nullptr);
    for (const auto& [name, bytes] : entries) {
        // Only refers to the bytes, which are read in zip_close, so the entries have to stay
        // unchanged until then.
        zip_source_t* source = zip_source_buffer(file, bytes.data(), bytes.size(), 0);
        const auto index = zip_uint64_t(zip_file_add(file, name.c_str(), source, ZIP_FL_ENC_UTF_8));
        constexpr zip_uint16_t anyDay = 0x21;  // 1 January 1980
        // Without a fixed date the time of packing would get into the file, and equal entries
        // would give different bytes.
        zip_file_set_dostime(file, index, 0, anyDay, 0);
        constexpr int effort = 4;
        const bool isPacked = name.ends_with(".png") || name.ends_with(".ogg");
        zip_set_file_compression(file, index, isPacked ? ZIP_CM_STORE : ZIP_CM_DEFLATE, effort);
    }
    // zip_close gives up one reference to the target. This second one keeps it for reading the
    // result, until zip_source_free.
    zip_source_keep(target);
    if (zip_close(file) != 0) throw std::runtime_error("an archive can't be packed");

    zip_stat_t packed;
    zip_source_stat(target, &packed);
    std::string bytes(packed.size, '\0');
    zip_source_open(target);
    zip_source_read(target, bytes.data(), bytes.size());
    zip_source_close(target);
    zip_source_free(target);
    return bytes;
}

Archive::~Archive() {
    if (file_) zip_discard(file_);
}

std::vector<std::string> Archive::names() const {
    std::vector<std::string> names;
    for (zip_int64_t i = 0, count = zip_get_num_entries(file_, 0); i < count; ++i)
        if (const char* name = zip_get_name(file_, zip_uint64_t(i), 0)) names.emplace_back(name);
    return names;
}

std::optional<std::string> Archive::read(std::string_view name) const {
    const std::string terminated(name);
    zip_stat_t entry;
    if (zip_stat(file_, terminated.c_str(), 0, &entry) != 0 || !(entry.valid & ZIP_STAT_SIZE)) return {};
    constexpr size_t largest = 64 << 20;
    if (entry.size > largest) return {};
    zip_file_t* open = zip_fopen_index(file_, entry.index, 0);
    if (!open) return {};
    // The size is what the file says of itself, so it is reached by reading, not trusted beforehand.
    std::string bytes;
    char part[1 << 16];
    zip_int64_t read;
    // Equal size has to go on, since only a further read that returns 0 shows the end. An entry
    // longer than it says stops the loop soon after passing its stated size and fails the test
    // below.
    while ((read = zip_fread(open, part, sizeof part)) > 0 && bytes.size() <= entry.size)
        bytes.append(part, size_t(read));
    const bool whole = read == 0 && bytes.size() == entry.size;
    // Closing tells whether the checksum was right.
    if (zip_fclose(open) != 0 || !whole) return {};
    return bytes;
}

}  // namespace engine
