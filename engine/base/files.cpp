#include "engine/base/files.h"

#include <fcntl.h>
#include <unistd.h>

#include <fstream>
#include <system_error>

namespace engine {
namespace {

class File {
public:
    explicit File(int number) : number_(number) {}
    ~File() {
        if (number_ >= 0) close(number_);
    }
    File(const File&) = delete;
    explicit operator bool() const { return number_ >= 0; }

    bool write(std::string_view text) const {
        while (!text.empty()) {
            const ssize_t written = ::write(number_, text.data(), text.size());
            if (written < 0 && errno != EINTR) return false;
            if (written > 0) text.remove_prefix(size_t(written));
        }
        return true;
    }
    bool reachDisk() const { return fsync(number_) == 0; }

private:
    int number_;
};

}  // namespace

std::optional<std::string> readFile(const std::filesystem::path& path) {
    std::error_code error;
    const auto size = std::filesystem::file_size(path, error);
    std::ifstream file(path, std::ios::binary);
    if (error || !file) return {};
    std::string contents(size, '\0');
    file.read(contents.data(), std::streamsize(size));
    if (size_t(file.gcount()) != size) return {};
    return contents;
}

FileRead readFileLater(std::filesystem::path path) {
    return std::async(std::launch::async, [path = std::move(path)] { return readFile(path); });
}

void writeFile(const std::filesystem::path& path, std::string_view contents, Write how) {
    const auto folder = path.parent_path();
    if (!folder.empty()) std::filesystem::create_directories(folder);
    // Written beside the old file and put in its place when complete, so that a crash leaves one of the two.
    std::string unfinished = path.string() + ".XXXXXX";
    const File file(mkostemp(unfinished.data(), O_CLOEXEC));  // readable by its owner only
    const bool safe = how == Write::Safe;
    if (!file || !file.write(contents) || (safe && !file.reachDisk()) ||
        rename(unfinished.c_str(), path.c_str()) != 0) {
        const int reason = errno;
        if (file) unlink(unfinished.c_str());
        throw std::system_error(reason, std::generic_category(), "can't write " + path.string());
    }
    if (safe) File(open(folder.empty() ? "." : folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)).reachDisk();
}

std::vector<std::filesystem::path> filesIn(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(folder, missing))
        if (entry.is_regular_file()) files.push_back(entry.path());
    std::ranges::sort(files);
    return files;
}

}  // namespace engine
