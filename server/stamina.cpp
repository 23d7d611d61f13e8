/*
 * Works out AP and PP from the points and time last stored, so no timer has to run. spend and
 * refill both settle the gauge through stamina before they change it.
 */
#include "server/stamina.h"

#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Refusal.h"

namespace GameServer {

StaminaNow stamina(const Player& player, Stamina kind) {
    StaminaNow now = kind == Stamina::AP ? StaminaNow{player.ap, 28 + 2 * player.level, 300}  //
                                         : StaminaNow{player.pp, 5, 1800};
    const int64_t time = player.game->clock.now(), span = now.seconds * Clock::second;
    if (now.since == 0 || now.since > time) now.since = time;
    // The smaller of what is missing and what time has brought, and 0 for an overfull gauge. 40 of
    // 48 AP after 700 seconds gain 2, and the odd 100 seconds count on.
    const int64_t gained = std::clamp<int64_t>(now.most - now.points, 0, (time - now.since) / span);
    now.points += int(gained);
    now.since = now.points < now.most ? now.since + gained * span : 0;
    now.next = now.since != 0 ? now.since + span : 0;
    return now;
}

void spend(Player& player, Stamina kind, int points) {
    // A negative number would add points.
    if (points < 0 || stamina(player, kind).points < points)
        throw Refusal{kind == Stamina::AP ? Code::USER_STAMINA_LESS : Code::USER_POWER_LESS, "Too few points."};
    refill(player, kind, -points);
}

void refill(Player& player, Stamina kind, int points) {
    Gauge& gauge = kind == Stamina::AP ? player.ap : player.pp;
    gauge = stamina(player, kind);
    gauge.points += points;
    gauge = stamina(player, kind);  // starts or stops the wait for the next
}

int refillWholly(Player& player, Stamina kind) {
    const StaminaNow now = stamina(player, kind);
    if (now.points >= now.most)
        throw Refusal{kind == Stamina::AP ? Code::USER_STAMINA_FULL : Code::USER_POWER_FULL, "The gauge is full."};
    // Adds a whole maximum to what is left: 40 of 48 become 88.
    refill(player, kind, now.most);
    return now.most;
}

}  // namespace GameServer
