#pragma once

#include <cstdlib>
#include <filesystem>

// An empty folder that goes away with its test.
struct TemporaryFolder {
    TemporaryFolder() {
        std::string name = std::filesystem::temp_directory_path() / "test.XXXXXX";
        path = mkdtemp(name.data());
    }
    ~TemporaryFolder() {
        // A program that the test started may still be tidying up in it.
        std::error_code error;
        do std::filesystem::remove_all(path, error);
        while (error == std::errc::no_such_file_or_directory);
    }
    TemporaryFolder(const TemporaryFolder&) = delete;

    std::filesystem::path path;
};
