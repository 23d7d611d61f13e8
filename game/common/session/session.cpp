/*
 * Keeps what the client remembers between screens: locks and repeated are reachable only through
 * the functions here, while the other values are the header's inline variables, which any code can
 * set directly.
 */
#include "game/common/session/session.h"

#include "framework/text/Manager.h"
#include "framework/time/Manager.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/widgets.h"

namespace Ashgrove::Common::Context {

namespace {

uint64_t locks = 0;
std::unordered_map<int64_t, RepeatAutoSkill> repeated;

}  // namespace

bool CanGetLoginBonus() {
    constexpr int64_t day = 86'400'000;
    // The remainder takes home_ts back to the start of its UTC day, and the bonus time is added to
    // that.
    int64_t next = home_ts - home_ts % day + login_bonus_ts;
    if (home_ts > next) next += day;
    return ZORNFW::Common::Time::Manager::clientTime() >= next;
}

// Type 1 reads bit 0 and type 64 bit 63. The mask keeps the shift within 64 bits, so type 65 reads
// bit 0 again.
bool IsLock(int type) { return locks >> ((type - 1) & 63) & 1; }

void DispLockMsg() {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::SYS_ERROR_NRM);
    // The display is a hook that may not be set; then only the sound plays.
    if (UI::showFlyText) UI::showFlyText(ZORNFW::Text::Manager::GetText("game_lock_msg"));
}

bool UpdateLockFlag(int64_t lock_flag) { return std::exchange(locks, uint64_t(lock_flag)) != uint64_t(lock_flag); }

bool IsInGameTutorialList(int tutorial_id) {
    return std::find(igt_list.begin(), igt_list.end(), tutorial_id) != igt_list.end();
}

void RemoveInGameTutorialList(int tutorial_id) {
    const auto tutorial = std::find(igt_list.begin(), igt_list.end(), tutorial_id);
    // Overwritten with 0 instead of erased, so the list keeps its length and the other entries
    // their places.
    if (tutorial != igt_list.end()) *tutorial = 0;
}

RepeatAutoSkill GetRepeatAutoSkill(int64_t uniq) {
    const auto choice = repeated.find(uniq);
    // An unknown devil gets a fresh record of type 0, and nothing is added to the map.
    return choice != repeated.end() ? choice->second : RepeatAutoSkill{uniq};
}

void UpdateRepeatAutoSkill(const RepeatAutoSkill& choice) { repeated[choice.uniq] = choice; }

}  // namespace Ashgrove::Common::Context
