#pragma once

#include <string>
#include <vector>

#include "engine/base/Service.h"

namespace engine {

// What the player's device does for the client, beside its window and its sound.
class Device : public Service<Device> {
public:
    virtual ~Device() = default;

    virtual std::string clipboard();
    virtual void setClipboard(const std::string& text);

    // Shows an address in the player's browser. Only https addresses are opened; says whether it was.
    virtual bool open(const std::string& address);

    // The player's language and country, such as "zh" and "TW"; empty when the device doesn't say.
    virtual std::string language();
    virtual std::string country();

    // Tells the player something while the client isn't on screen.
    virtual void notify(const std::string& text);

    // Whether the screen stays on while nobody touches it.
    virtual void keepScreenOn(bool isOn);

    // The addresses that the client was opened with. Whoever takes care of them empties the list.
    std::vector<std::string> launchAddresses;
};

}  // namespace engine
