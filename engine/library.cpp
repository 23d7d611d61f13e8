#include "engine/library.h"

#include <dlfcn.h>

#include "engine/log.h"

namespace engine {

void* findInLibrary(const char* library, const char* function, const char* withoutIt) {
    void* loaded = dlopen(library, RTLD_NOW);
    void* found = loaded ? dlsym(loaded, function) : nullptr;
    if (!found) logError(std::string(withoutIt) + ": " + dlerror());
    return found;
}

}  // namespace engine
