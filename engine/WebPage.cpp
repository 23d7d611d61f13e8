/*
 * Opens web pages through a function looked up in a separate shared library; null when it isn't
 * there.
 */
#include "engine/WebPage.h"

#include <dlfcn.h>

#include "engine/log.h"

namespace engine {

std::unique_ptr<WebPage> WebPage::open(int width, int height, const Settings& settings) {
    using Open = WebPage*(int, int, const Settings&);
    // Looked up once, on the first call; a failure is kept too and logged once.
    static Open* const open = [] {
        void* library = dlopen("libashgrove_web.so", RTLD_NOW);
        void* found = library ? dlsym(library, "openWebPage") : nullptr;
        if (!found) logError(std::string("web pages can't be shown: ") + dlerror());
        return reinterpret_cast<Open*>(found);
    }();
    return std::unique_ptr<WebPage>(open ? open(width, height, settings) : nullptr);
}

}  // namespace engine
