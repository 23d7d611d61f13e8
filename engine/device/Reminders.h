#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "engine/base/Service.h"

namespace engine {

// What the player wants to be told of while the client is in the background, such as full stamina.
class Reminders : public Service<Reminders> {
public:
    // One for each number. The time is a Unix time in milliseconds.
    void set(int id, std::string text, int64_t time) { list_[id] = {std::move(text), time}; }
    void remove(int id) { list_.erase(id); }

    // Called about once a second while the client is in the background.
    void showDue(int64_t now);
    void showDue();

private:
    struct Reminder {
        std::string text;
        int64_t time;
    };
    std::map<int, Reminder> list_;
};

}  // namespace engine
