#pragma once

#include <memory>
#include <set>
#include <string>

#include "game/http/setting/records.h"
#include "game/server/define/Tutorial.h"
#include "server/language.h"

namespace GameServer {

struct Battle;

// Everything that the server knows of one player.
struct Player {
    std::string account, uuid, transferId, transferPassword;  // the password as the digest that the client sends
    int id = 0;
    std::string name;
    Language language = Language::Japanese;  // of the device that they last played on
    int gender = 0;
    Ashgrove::Http::Setting::SCSetting setting{.quality = 1,
                                               .text_speed = 1,
                                               .skip_readed = 1,
                                               .push_ap = 1,
                                               .push_pp = 1,
                                               .volume_bgm = 7,
                                               .volume_se = 7,
                                               .volume_voice = 7};
    int tutorialStep = Ashgrove::Server::Define::Tutorial::INPUT_NAME;
    int cp = 200, macca = 1000;  // cp is what players pay for

    std::shared_ptr<Battle> battle;  // that the player is in
    std::set<int> clearedQuests;
    int64_t gatekeeperDamage = 0;
    int arenaPoints = 100;
};

}  // namespace GameServer
