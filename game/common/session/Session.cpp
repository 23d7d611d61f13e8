/*
 * Answers questions about the logged-in player straight from the shared session and keeps no state
 * of its own, so a replaced session counts at once.
 */
#include "game/common/session/Session.h"

#include <algorithm>

#include "framework/time/Manager.h"

namespace Ashgrove::Common::Context {

bool CanGetLoginBonus() {
    constexpr int64_t day = 86'400'000;
    int64_t next = session.home_ts - session.home_ts % day + session.login_bonus_ts;
    // With login_bonus_ts at 04:00, a player who came home at 03:00 can get the bonus from 04:00
    // that day, and one who came at 05:00 from 04:00 the next.
    if (session.home_ts > next) next += day;
    return ZORNFW::Common::Time::Manager::clientTime() >= next;
}

bool IsLock(int type) { return session.locks >> ((type - 1) & 63) & 1; }

bool UpdateLockFlag(int64_t lock_flag) {
    // The new flags are stored in any case; only the answer depends on the old ones.
    return std::exchange(session.locks, uint64_t(lock_flag)) != uint64_t(lock_flag);
}

bool IsInGameTutorialList(int tutorial_id) {
    return std::find(session.igt_list.begin(), session.igt_list.end(), tutorial_id) != session.igt_list.end();
}

void RemoveInGameTutorialList(int tutorial_id) {
    const auto tutorial = std::find(session.igt_list.begin(), session.igt_list.end(), tutorial_id);
    if (tutorial != session.igt_list.end()) *tutorial = 0;
}

RepeatAutoSkill GetRepeatAutoSkill(int64_t uniq) {
    const auto choice = session.repeatAutoSkills.find(uniq);
    return choice != session.repeatAutoSkills.end() ? choice->second : RepeatAutoSkill{uniq};
}

void UpdateRepeatAutoSkill(const RepeatAutoSkill& choice) { session.repeatAutoSkills[choice.uniq] = choice; }

}  // namespace Ashgrove::Common::Context
