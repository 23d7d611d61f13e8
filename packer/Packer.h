#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Packing {

// Makes the files of the bundle server out of what lies in content/, and the catalogue that lists them. A file is made
// again only when what it is made from has changed.
class Packer {
public:
    struct File {
        std::string name;
        std::string type = "Asset";
        std::string category = {};
        std::string tags = {};                // separated by commas
        std::vector<std::string> needs = {};  // names of files that must be loaded first
        bool isKept = true;                   // by clients, which otherwise fetch it each time
        std::string source;                   // all that the file is made from; a change makes it anew
        std::function<std::string()> make;    // may run on any thread
    };

    // The folder gets the list and, in "assets/", the files.
    Packer(std::filesystem::path folder, std::string version)
        : folder_(std::move(folder)), version_(std::move(version)) {}

    void add(File file) { files_.push_back(std::move(file)); }
    const std::vector<File>& files() const { return files_; }
    // Throws when there is no file of such a name.
    void tag(const std::string& tag, std::initializer_list<std::string_view> names);
    // Hears of each file that has been made, one after the other, though on any thread.
    using Progress = std::function<void(size_t made, size_t all)>;
    // Makes what is missing or out of date, on all cores, and writes the list. What the twin, another packer's folder,
    // has already is copied from there. Returns how many files were made.
    int pack(const std::filesystem::path& twin = {}, const Progress& progress = {}) const;

private:
    std::filesystem::path folder_;
    std::string version_;
    std::vector<File> files_;
};

}  // namespace Packing
