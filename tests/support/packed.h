#pragma once

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <filesystem>

#include "packer/content.h"

// The folder of the bundle server, packed once for all tests; another may be about to do the same.
inline std::filesystem::path packedBundles() {
    const std::filesystem::path folder = "build/world/bundles";
    std::filesystem::create_directories(folder);
    const int lock = ::open("build/world/lock", O_CREAT | O_RDWR, 0600);
    flock(lock, LOCK_EX);
    Packing::packContent("content", folder);
    ::close(lock);
    return folder;
}
