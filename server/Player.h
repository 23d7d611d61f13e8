#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>

#include "game/http/battle/records.h"
#include "game/http/define/Tutorial.h"
#include "game/http/setting/records.h"
#include "server/language.h"

namespace GameServer {

class Battle;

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
    int exp = 0, level = 1;

    // Devils: those that fight, and those that have joined since
    Ashgrove::Http::Array<Ashgrove::Http::Battle::SCParty> parties;
    Ashgrove::Http::Array<Ashgrove::Http::Devil::SCDevil> devils;
    int devilRoom = 20;
    int64_t nextDevil = 1001;
    int contracts = 2;  // with which a devil joins without more ado

    std::shared_ptr<Battle> battle;  // that the player is in
    std::set<int> clearedQuests;
    std::set<std::string> knownStories;  // by their path
    std::map<int64_t, int> dungeonHp;    // what the devils have left in the gate dungeon
    int64_t gatekeeperDamage = 0;
    int arenaPoints = 100;

    // What the server still knows when it starts again
    FIELDS(account, uuid, transferId, transferPassword, id, name, gender, setting, tutorialStep, cp, macca, exp, level,
           parties, devils, devilRoom, nextDevil, contracts, arenaPoints)
};

}  // namespace GameServer
