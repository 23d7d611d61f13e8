/*
 * Gets films from a library that is loaded at run time; without it, the caller gets a Film that
 * has already failed, not a null.
 */
#include "engine/Film.h"

#include <dlfcn.h>

#include "engine/log.h"

namespace engine {

std::unique_ptr<Film> Film::open(const std::shared_ptr<GrowingFile>& file) {
    using Open = Film*(const std::shared_ptr<GrowingFile>&);
    // Set on the first call only, so a failed load is logged once and not tried again.
    static Open* const open = [] {
        void* library = dlopen("libashgrove_film.so", RTLD_NOW);
        void* found = library ? dlsym(library, "openFilm") : nullptr;
        if (!found) logError(std::string("films can't be played: ") + dlerror());
        return reinterpret_cast<Open*>(found);
    }();
    if (open) return std::unique_ptr<Film>(open(file));
    auto none = std::make_unique<Film>();
    none->state = State::Failed;
    none->failure = Failure{2, 0};
    return none;
}

}  // namespace engine
