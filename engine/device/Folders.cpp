#include "engine/device/Folders.h"

#include <cerrno>
#include <cstdlib>

namespace engine {
namespace {

// The desktop's rules: an unset or relative path counts as none.
Folders::Path place(const char* variable, const char* belowHome) {
    const char* value = std::getenv(variable);
    const Folders::Path given = value ? value : "";
    if (given.is_absolute()) return given / program_invocation_short_name;
    const char* home = std::getenv("HOME");
    return Folders::Path(home ? home : "/") / belowHome / program_invocation_short_name;
}

}  // namespace

Folders::Folders() : data_(place("XDG_DATA_HOME", ".local/share")), cache_(place("XDG_CACHE_HOME", ".cache")) {}

}  // namespace engine
