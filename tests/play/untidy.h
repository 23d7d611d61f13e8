#pragma once

#include <random>

#include "game/http/define/Tutorial.h"
#include "server/devils.h"
#include "server/dungeons.h"
#include "server/tutorials.h"

namespace tests {

// Does to a seasoned player what players do to themselves: each of these by half a chance, and the same for one seed.
inline void makeUntidy(GameServer::Player& own, uint32_t seed) {
    std::mt19937 dice(seed);
    const auto chance = [&] { return dice() % 2 == 0; };
    if (chance())  // new devils on top of every list
        for (int i = 0; i < 3; ++i) {
            const auto devil = GameServer::makeDevil(101 + int(dice() % 9), 1 + int(dice() % 20), int(dice() % 5));
            devil->is_new = true;
            GameServer::addDevil(own, devil);
        }
    if (chance()) {  // some lessons, which others follow
        for (const int lesson : GameServer::writtenTutorials(*own.game))
            if (chance()) own.pendingTutorials.insert(lesson);
        own.pendingTutorials.erase(Ashgrove::Server::Define::Tutorial::DUNGEON_START);  // has no way out but the stairs
    }
    if (chance()) own.cp = own.macca = own.magnetite = own.fame = int(dice() % 60);
    if (chance()) own.devilRoom = int(own.devils.size());
    if (chance()) GameServer::Gate::beginRun(own, 1 + int(dice() % 3), 1, 2);
}

}  // namespace tests
