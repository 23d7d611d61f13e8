/*
 * Passes the client's wishes on to the desktop: clipboard, browser and screen saver through SDL,
 * notifications through libnotify, and the language from the environment. Failures are logged, and
 * only open also reports them to its caller.
 */
#include "engine/device/Device.h"

#include <SDL.h>
#include <libnotify/notify.h>

#include <cerrno>

#include "engine/base/log.h"

namespace engine {
namespace {

// "zh_TW.UTF-8" is the language zh in the country TW.
std::string localePart(bool country) {
    // The first variable that is set and not empty decides, even if it is "C" and so names no
    // language.
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        if (!value || !*value) continue;
        std::string_view locale = value;
        locale = locale.substr(0, locale.find_first_of(".@"));
        // Without an underscore this is the end of the text: "de" gives the language "de" and an
        // empty country.
        const auto line = std::min(locale.find('_'), locale.size());
        if (locale == "C" || locale == "POSIX") return {};
        return std::string(country ? locale.substr(std::min(line + 1, locale.size())) : locale.substr(0, line));
    }
    return {};
}

}  // namespace

std::string Device::clipboard() {
    char* text = SDL_GetClipboardText();
    // Copied because SDL owns the text and wants it back through SDL_free.
    const std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

void Device::setClipboard(const std::string& text) {
    if (SDL_SetClipboardText(text.c_str()) != 0) logError(std::string("clipboard: ") + SDL_GetError());
}

bool Device::open(const std::string& address) {
    // Refuses spaces and control characters. Compared as unsigned, bytes above 0x7f pass.
    const bool isPlain = std::ranges::all_of(address, [](char c) { return uint8_t(c) > ' ' && c != 0x7f; });
    const bool hasHost = address.starts_with("https://") && address.size() > 8 && std::isalnum(uint8_t(address[8]));
    if (!hasHost || !isPlain) {
        logError("not an address for the browser: " + address);
        return false;
    }
    if (SDL_OpenURL(address.c_str()) == 0) return true;
    logError("can't open " + address + ": " + SDL_GetError());
    return false;
}

std::string Device::language() { return localePart(false); }
std::string Device::country() { return localePart(true); }

void Device::notify(const std::string& text) {
    // The library needs a program name once, before the first notification.
    if (!notify_is_initted()) notify_init(program_invocation_short_name);
    NotifyNotification* notification = notify_notification_new(text.c_str(), nullptr, nullptr);
    GError* error = nullptr;
    if (!notify_notification_show(notification, &error)) {
        logWarning("notification: " + std::string(error ? error->message : "not shown"));
        g_clear_error(&error);
    }
    g_object_unref(notification);
}

void Device::keepScreenOn(bool isOn) { isOn ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }

}  // namespace engine
