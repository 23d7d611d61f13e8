#include "engine/media/WebPage.h"

#include "engine/base/library.h"

namespace engine {

std::unique_ptr<WebPage> WebPage::open(int width, int height, const Settings& settings) {
    using Open = WebPage*(int, int, const Settings&);
    static Open* const open =
        reinterpret_cast<Open*>(findInLibrary("libashgrove_web.so", "openWebPage", "web pages can't be shown"));
    return std::unique_ptr<WebPage>(open ? open(width, height, settings) : nullptr);
}

}  // namespace engine
