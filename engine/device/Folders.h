#pragma once

#include <filesystem>

#include "engine/base/Service.h"

namespace engine {

// Where this client keeps its files on the device.
class Folders : public Service<Folders> {
public:
    using Path = std::filesystem::path;

    // The desktop's usual places, under the program's name.
    Folders();
    // All below one folder.
    explicit Folders(const Path& root) : data_(root / "data"), cache_(root / "cache") {}

    const Path& data() const { return data_; }    // stays
    const Path& cache() const { return cache_; }  // can be fetched again, and may be emptied between runs

private:
    Path data_, cache_;
};

}  // namespace engine
