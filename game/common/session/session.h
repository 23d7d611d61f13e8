#pragma once

#include <cstdint>
#include <memory>

#include "framework/common/Array.h"

namespace Ashgrove::Http::Load {
struct SCDevil;
struct SCTips;
}  // namespace Ashgrove::Http::Load

// What the client remembers from the login until it is closed.
namespace Ashgrove::Common::Context {

using ZORNFW::Common::Array;

inline bool isLogin = false;

// For the screens that the player sees while something loads.
inline Array<Http::Load::SCDevil> loadDevils;
inline Array<Http::Load::SCTips> tips;
inline int tipsLv = 0;

// In milliseconds: when in the UTC day the login bonus comes anew, and when the player last came home.
inline int64_t login_bonus_ts = 0, home_ts = 0;
bool CanGetLoginBonus();

// The features that the server keeps from the player for now; type is one of Define::LockMenu.
bool IsLock(int type);
void DispLockMsg();  // tells the player so
// Says whether anything changed.
bool UpdateLockFlag(int64_t lock_flag);

// The in-game tutorials that the player has yet to see.
inline Array<int> igt_list;
bool IsInGameTutorialList(int tutorial_id);
void RemoveInGameTutorialList(int tutorial_id);

// What the player last told a devil to do, for battles that repeat it by themselves.
struct RepeatAutoSkill {
    int64_t uniq = 0;  // the devil
    int type = 0;      // of command: 1 attack, 2 pass, 3 skill; 0 when it was never told anything
    int skill = 0;
};
RepeatAutoSkill GetRepeatAutoSkill(int64_t uniq);
void UpdateRepeatAutoSkill(const RepeatAutoSkill& choice);

}  // namespace Ashgrove::Common::Context
