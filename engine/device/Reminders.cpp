#include "engine/device/Reminders.h"

#include <chrono>

#include "engine/device/Device.h"

namespace engine {

void Reminders::showDue(int64_t now) {
    std::erase_if(list_, [now](const auto& entry) {
        if (entry.second.time > now) return false;
        Device::current().notify(entry.second.text);
        return true;
    });
}

void Reminders::showDue() {
    using namespace std::chrono;
    showDue(duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count());
}

}  // namespace engine
