#pragma once

#include "game/http/define/Tutorial.h"
#include "game/http/party/records.h"
#include "game/http/present/records.h"
#include "game/http/setting/records.h"
#include "game/http/summoner/records.h"
#include "server/States.h"
#include "server/language.h"

namespace Ashgrove {
namespace Common::Context {}
namespace Server::Define::Game {}
}  // namespace Ashgrove

namespace GameServer {

struct Game;

namespace Http = Ashgrove::Http;
namespace Context = Ashgrove::Common::Context;
namespace Numbers = Ashgrove::Server::Define::Game;
using Http::Array;

// AP or PP, which come back by themselves. Read and spend them through server/stamina.h.
struct Gauge {
    int points = 0;
    int64_t since = 0;  // when the next point began to come; 0 while none does
    FIELDS(points, since)
};

// What several features know of a player.
struct Belongings {
    std::string account, uuid, transferId, transferPassword;  // the password as the digest that the client sends
    bool isMoving = false;                                    // to another device, which hasn't logged in yet
    std::string session;                                      // in which they are logged in, by its id
    int id = 0;
    std::string name, comment;
    int gender = 0;
    int alignment = 0;  // from the answers in stories: toward law above 0, toward chaos below
    int64_t loginTime = 0;
    Http::Setting::SCSetting setting{.quality = 1,
                                     .text_speed = 1,
                                     .skip_readed = 1,
                                     .push_ap = 1,
                                     .push_pp = 1,
                                     .push_cp_full = 1,
                                     .push_dsp_comp = 1,
                                     .push_rival = 1,
                                     .volume_bgm = 7,
                                     .volume_se = 7,
                                     .volume_voice = 7};

    int exp = 0, level = 1;
    int rank = 1;  // in the society
    Gauge ap, pp;
    int cp = 0;  // what players pay for
    int macca = 0, magnetite = 0, fame = 0, arenaCoins = 0;
    std::map<int, int> items;          // how many, by id; not the currencies above
    std::map<int, int> souls, pieces;  // by the kind of devil
    std::map<int, int64_t> boosts;     // until when an item works, by its ITEM_EFFECT_...
    Array<Http::Present::SCPresent> presents, socialPresents;

    Array<Http::Devil::SCDevil> devils;  // the box; everything else names them by their uniq
    Array<Http::Devil::SCDevil> lent;    // by lessons, beside the box
    int devilRoom = 30;
    std::map<int, std::set<int>> compendium;   // the archetypes that the player has ever had of each kind
    Array<Http::Magatama::SCMagatama> stones;  // that no devil wears
    std::set<int64_t> newStones;
    int stoneRoom = 100;
    Array<Http::Summoner::SCSummoner> summoners;
    Array<Http::Party::SCParty> parties;  // numbered from 1, of four slots each
    Http::Party::SCParty defence;         // in the arena
    std::vector<int64_t> dispatched;      // by slot; 0 in an empty one
    int64_t helper = 0;                   // the devil that is lent to others
    int64_t nextUniq = 1001;

    int tutorialStep = Ashgrove::Server::Define::Tutorial::INPUT_NAME;
    std::set<int> pendingTutorials;     // the in-game ones that are yet to be shown
    std::set<int> locks;                // of Define::LockMenu
    std::map<int, int> facilityLevels;  // by Define::Facility; one that isn't listed is on level 1
    std::set<int> friends;              // by their id
    std::set<int> clearedQuests;
    std::set<std::string> knownStories;  // by their path
    std::map<std::string, int> deeds;    // see server/deeds.h

    FIELDS(account, uuid, transferId, transferPassword, isMoving, session, id, name, comment, gender, alignment,
           loginTime, setting, exp, level, rank, ap, pp, cp, macca, magnetite, fame, arenaCoins, items, souls, pieces,
           boosts, presents, socialPresents, devils, lent, devilRoom, compendium, stones, newStones, stoneRoom,
           summoners, parties, defence, dispatched, helper, nextUniq, tutorialStep, pendingTutorials, locks,
           facilityLevels, friends, clearedQuests, knownStories, deeds)
};

// Everything that the server knows of one player.
struct Player : Belongings {
    Game* game = nullptr;
    Language language = Language::Japanese;  // of the device that they last played on
    States states;

    // What one feature keeps of the player, saved with them.
    template <class T>
    T& state() const {
        return states.get<T>();
    }
    // For a devil, a stone, a summoner or a present.
    int64_t newUniq() { return nextUniq++; }
    int facilityLevel(int facility) const {
        return facilityLevels.contains(facility) ? facilityLevels.at(facility) : 1;
    }
};

}  // namespace GameServer
