#pragma once

#include <filesystem>
#include <future>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Pace.h"

namespace engine {

// The whole file; none when it can't be read.
std::optional<std::string> readFile(const std::filesystem::path& path);

// The same on another thread: ask isReady() once a frame. Dropping it early waits for the read to end.
using FileRead = std::future<std::optional<std::string>>;
FileRead readFileLater(std::filesystem::path path);
template <class Future>
bool isReady(const Future& work) {
    if (sideWork == Pace::AtOnce) work.wait();
    return sideWork != Pace::Stalled && work.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

// Replaces the file, or leaves the old one as it was and throws. Only its owner may read it. Missing folders are made.
// Safe also waits until the disk has it, for what can't be fetched again.
enum class Write { Quick, Safe };
void writeFile(const std::filesystem::path& path, std::string_view contents, Write how = Write::Quick);

// Those right in a folder, in the order of their names; none when there is no such folder.
std::vector<std::filesystem::path> filesIn(const std::filesystem::path& folder);

}  // namespace engine
