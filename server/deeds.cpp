/*
 * Counts deeds per player under text keys; note raises them and then tells the listeners, tally
 * reads them.
 */
#include "server/deeds.h"

#include "server/Game.h"

namespace GameServer {
namespace {

std::string deedKey(std::string_view deed, int subject) {
    return std::string(deed) + (subject != 0 ? ' ' + std::to_string(subject) : "");
}

}  // namespace

void note(Player& player, std::string_view deed, int subject, int times) {
    // Clearing quest 12 raises "quest cleared" and "quest cleared 12", so that a tally without
    // subject gives the total.
    player.deeds[deedKey(deed, 0)] += times;
    if (subject != 0) player.deeds[deedKey(deed, subject)] += times;
    for (const auto& hear : player.game->onDeed) hear(player, deed, subject, times);
}

int tally(const Player& player, std::string_view deed, int subject) {
    const auto found = player.deeds.find(deedKey(deed, subject));
    return found == player.deeds.end() ? 0 : found->second;
}

}  // namespace GameServer
