#pragma once

#include "engine/canvas/Hold.h"
#include "game/common/words.h"
#include "game/features/playerinfo/Model.h"

#include "tests/play/Journey.h"

namespace tests {

namespace Game = Ashgrove::Game;
namespace Purse = Game::PlayerInfo::Model;
using Ashgrove::GetText;
using Game::PlayerInfo::ResourceType;

// For what no screen owns: it is run over one that has nothing to do with it.
class PlayerJourney : public Journey {
protected:
    void beginAnywhere() { begin("TransferEntry"); }

    // As a screen's action, so that the screen waits meanwhile.
    void act(engine::Routine action) {
        struct Actor : engine::Component {};
        isOver = false;
        engine::Node::create("actor")->add<Actor>()->run(held(std::move(action)));
    }
    template <class Value>
    void act(engine::Task<Value> action, Value& result) {
        act(keep(std::move(action), &result));
    }
    bool ends() {
        return player().waitUntil([this] { return isOver; });
    }

    bool isOver = false;

private:
    engine::Routine held(engine::Routine action) {
        const engine::Hold hold;
        co_await std::move(action);
        isOver = true;
    }
    template <class Value>
    static engine::Routine keep(engine::Task<Value> action, Value* result) {
        *result = co_await action;
    }
};

}  // namespace tests
