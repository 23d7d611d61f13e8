#pragma once

#include <functional>
#include <string>

#include "framework/scene/Handover.h"
#include "server/Player.h"

namespace tests {

// Where something can go wrong: the first message of a scene, or the one behind a button on it.
struct Door {
    std::string scene;
    std::string button = {};
    std::string url = {};  // of the message, such as "Login.do"; the first one when empty
    // What the scene is entered with
    std::function<ZORNFW::Scene::Handover(const GameServer::Player& own)> argument = {};
};

inline const Door doors[] = {
    {"Init"},
    {"Init", "", "LoadInfo.do"},
    {"Title", "btnStart", "Login.do"},
    {"Shop"},
    {"Setting"},
    {"Park"},
    {"Enhance"},
    {"Map"},
};

}  // namespace tests
