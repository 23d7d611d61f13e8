#include "engine/base/library.h"

#include <dlfcn.h>

#include "engine/base/log.h"

namespace engine {

void* findInLibrary(const char* library, const char* function, const char* withoutIt) {
    void* loaded = dlopen(library, RTLD_NOW);
    void* found = loaded ? dlsym(loaded, function) : nullptr;
    if (!found) logError(std::string(withoutIt) + ": " + dlerror());
    return found;
}

}  // namespace engine
