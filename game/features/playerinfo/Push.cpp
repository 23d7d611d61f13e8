/*
 * Stores when each reminder is due and schedules it with the device. An Update call writes the
 * values to the preferences and schedules that one reminder from them. On pause all of them are
 * scheduled again from the stored values, and on resume all are withdrawn. Since only the
 * preferences hold the times, a pause needs no Update call before it in the same session.
 */
#include "game/features/playerinfo/Push.h"

#include <chrono>

#include "engine/device/Reminders.h"
#include "engine/world/World.h"
#include "framework/text/Manager.h"
#include "framework/time/Manager.h"
#include "game/common/settings/preferences.h"

namespace Ashgrove::Game {
namespace {

namespace Static = Common::Static;

struct Reminder {
    int id;
    Static::Preference<bool> isWanted;
    const char *name, *text;  // what is remembered lies under the name
    bool isStamina = false;

    int recall(const char* what) const { return engine::Preferences::current().integer(key(what)); }
    // The value is narrowed to int, so times must arrive in seconds: today's Unix milliseconds
    // would not fit in 32 bits.
    void remember(const char* what, int64_t value) const { engine::Preferences::current().set(key(what), int(value)); }
    // In Unix seconds; 0 for never.
    int64_t due() const {
        if (!isStamina) return recall("_time");
        // The first missing point comes at _next and each further one a span later. With 47 of 50,
        // next at 1000 and a span of 300, the due time is 1000 + 300 * 2 = 1600.
        const int missing = recall("_max") - recall("_cur");
        const int64_t next = recall("_next");
        return missing > 0 && next > 0 ? next + int64_t(recall("_span")) * (missing - 1) : 0;
    }
    // Goes by the server's clock, but the device reminds by its own.
    void set() const {
        using namespace std::chrono;
        const int64_t rest = due() - ZORNFW::Common::Time::Manager::clientUnixTime();
        // Removed before the test below, so that a time that has passed or a reminder the player
        // has switched off also cancels what was scheduled earlier.
        engine::Reminders::current().remove(id);
        if (rest < 1 || !isWanted.get()) return;
        // Only the remaining seconds pass from one clock to the other: with 90 left, the device
        // reminds 90 seconds after its own present time, even if the two clocks differ.
        const auto time = system_clock::now().time_since_epoch() + seconds(rest);
        engine::Reminders::current().set(id, ZORNFW::Text::Manager::GetText(text),
                                         duration_cast<milliseconds>(time).count());
    }

private:
    // For "ap" and "_max" this gives "local_push_ap_max". Changing a name or suffix loses touch
    // with values already stored.
    std::string key(const char* what) const { return std::string("local_push_") + name + what; }
};

// The device knows a reminder by its id and the preferences by its name, so both must differ
// between all entries.
constexpr Reminder ap{1, Static::PushAp, "ap", "push_ap", true}, pp{2, Static::PushPp, "pp", "push_pp", true},
    cpFull{3, Static::PushCpFull, "cp_full", "push_cp_full"},
    dispatchComplete{4, Static::PushDispatchComplete, "dsp_comp", "push_dispatch_complete"},
    rivalRematch{5, Static::PushPvpRivalRematch, "rival", "push_pvp_rival_rematch"};
constexpr const Reminder* all[] = {&ap, &pp, &cpFull, &dispatchComplete, &rivalRematch};

void note(const Reminder& stamina, int cur, int max, int span, int64_t next) {
    stamina.remember("_cur", cur);
    stamina.remember("_max", max);
    stamina.remember("_span", span);
    stamina.remember("_next", next / 1000);
    stamina.set();
}
void note(const Reminder& reminder, int64_t time) {
    reminder.remember("_time", time / 1000);
    reminder.set();
}

}  // namespace

void Push::UpdateAp(int cur, int max, int span, int64_t next) { note(ap, cur, max, span, next); }
void Push::UpdatePp(int cur, int max, int span, int64_t next) { note(pp, cur, max, span, next); }
void Push::UpdateCpFull(int64_t time) { note(cpFull, time); }
void Push::UpdateDispatchComplete(int64_t time) { note(dispatchComplete, time); }
void Push::UpdateRivalRematch(int64_t time) { note(rivalRematch, time); }

void Push::created() {
    engine::World& world = engine::World::current();
    onPause_ = world.onPause.add([] {
        // The player's wish is read inside set, so a switch changed during play counts from here
        // on.
        for (const Reminder* reminder : all) reminder->set();
    });
    onResume_ = world.onResume.add([] {
        for (const Reminder* reminder : all) engine::Reminders::current().remove(reminder->id);
    });
}

void Push::destroyed() {
    engine::World::current().onPause.remove(onPause_);
    engine::World::current().onResume.remove(onResume_);
}

}  // namespace Ashgrove::Game
