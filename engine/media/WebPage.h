#pragma once

#include <functional>
#include <glm/vec2.hpp>
#include <map>
#include <memory>
#include <string>

#include "engine/device/Input.h"

namespace engine {

class Texture;

// A web page that is drawn into a texture, by a browser engine that is loaded when the first page is opened. Pages come
// over https only.
class WebPage {
public:
    // What a page tells the game by going to an address of the game's own scheme, such as "game://Gacha?id=3".
    struct Message {
        std::string text;  // the whole address
        std::string scheme, path;
        std::map<std::string, std::string> arguments;
        std::string page;  // the address of the page that sent it
    };
    struct Settings {
        std::string messageScheme = "game";
        int pixelsPerPoint = 1;  // pages are laid out in points
        // A certificate in a PEM file that this host may use although no known authority has signed it.
        std::string trustedHost = {}, trustedCertificate = {};
    };

    // None when this machine has no browser engine. The size is in pixels.
    static std::unique_ptr<WebPage> open(int width, int height, const Settings& settings);
    virtual ~WebPage() = default;

    std::function<void(bool succeeded, const std::string& error)> onLoaded;
    std::function<void()> onClose;  // the page asks to be closed
    std::function<void(const Message&)> onMessage;

    virtual void load(const std::string& address) = 0;
    virtual void loadText(const std::string& html) = 0;
    virtual void stop() = 0;
    virtual void clearCache() = 0;
    virtual void resize(int width, int height) = 0;
    // Goes along with requests to this host only, and only over https.
    virtual void setCookie(const std::string& host, const std::string& name, const std::string& value) = 0;

    // Positions are in pixels from the page's top left.
    virtual void touch(int finger, PointerInput::Phase phase, glm::vec2 position) = 0;
    virtual void scroll(glm::vec2 position, glm::vec2 pixels) = 0;

    // Once a frame: takes in what the page has done, and calls the handlers.
    virtual void step() = 0;
    // The page as it looks now; none before it was first drawn.
    virtual const std::shared_ptr<Texture>& picture() const = 0;
};

}  // namespace engine
