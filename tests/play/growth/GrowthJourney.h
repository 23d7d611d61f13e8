#pragma once

#include "server/devils.h"
#include "tests/play/Journey.h"
#include "tests/play/lessons.h"

namespace tests {

class GrowthJourney : public Journey {
protected:
    // Before begin. The newest devils stand at the top of a list.
    GameServer::DevilPointer give(int kind, int level = 1) {
        return GameServer::addDevil(*own, GameServer::makeDevil(kind, level));
    }
    static std::string iconOf(const GameServer::DevilPointer& devil) { return "devil_" + std::to_string(devil->uniq); }

    void expectRefusal(const std::string& what, const char* key) {
        player().tap(what);
        player().find(text(key));
    }
};

}  // namespace tests
