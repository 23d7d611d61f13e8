#pragma once

#include <memory>
#include <set>
#include <string>
#include <unordered_map>
#include <vector>

#include "game/http/user/records.h"

namespace Ashgrove::Game {
class DevilBox;
}
namespace Ashgrove::Http::Home {
struct HomeResponse;
}
namespace Ashgrove::Http::Item {
struct SCItem;
}

namespace Ashgrove::Common::Context {

// What the player last told a devil to do, for battles that repeat it by themselves.
struct RepeatAutoSkill {
    int64_t uniq = 0;  // the devil
    int type = 0;      // of command: 1 attack, 2 pass, 3 skill; 0 when it was never told anything
    int skill = 0;
};

}  // namespace Ashgrove::Common::Context

namespace Ashgrove {

// All that the client knows of the player who is logged in. A login replaces it whole, and at the title it is empty, so
// nothing of another player is ever left over.
struct Session {
    bool isLogin = false;

    // Changed through Game::PlayerInfo::Model, which tells those who show it. The record is never none.
    std::shared_ptr<Http::User::SCUser> user = std::make_shared<Http::User::SCUser>();
    int UserID() const { return user->usr_id; }
    int tickets = 0;
    Http::Array<Http::Item::SCItem> awakeItems;

    std::string TutorialPrefix;  // the first stories are called this and "001", "002" and so on
    Http::Array<int> igt_list;   // the in-game tutorials that the player has yet to see
    int tipsLv = 0;              // how far they are, for the tips while something loads
    uint64_t locks = 0;          // a bit for each of Define::LockMenu

    std::shared_ptr<Game::DevilBox> devilBox;  // made when Game::devilBox() is first asked for it

    // In milliseconds: when in the UTC day the login bonus comes anew, and when the player last came home.
    int64_t login_bonus_ts = 0, home_ts = 0;

    // What the home screen has yet to tell: the server names each bonus and reward once, and the player can leave the
    // login's news for the summoning before they have heard of it.
    std::vector<std::shared_ptr<Http::Home::HomeResponse>> untold = {};

    // From the reward campaign; the home screen shows it once.
    std::string QuarvelRewardMessage;
    bool HasNewQuarvelRewardMessage = false;

    std::unordered_map<int64_t, Common::Context::RepeatAutoSkill> repeatAutoSkills = {};

    // What has been on since the login
    std::set<std::string> toldStories = {};  // by their paths; of all others, replies say whether they are known
    bool hasBeenLed = false;                 // from the map's panel, by a lesson; after that the player chooses
};
inline Session session;

}  // namespace Ashgrove

// Questions to the session.
namespace Ashgrove::Common::Context {

bool CanGetLoginBonus();

// The features that the server keeps from the player for now; type is one of Define::LockMenu.
bool IsLock(int type);
// Says whether anything changed.
bool UpdateLockFlag(int64_t lock_flag);

bool IsInGameTutorialList(int tutorial_id);
void RemoveInGameTutorialList(int tutorial_id);

RepeatAutoSkill GetRepeatAutoSkill(int64_t uniq);
void UpdateRepeatAutoSkill(const RepeatAutoSkill& choice);

}  // namespace Ashgrove::Common::Context
