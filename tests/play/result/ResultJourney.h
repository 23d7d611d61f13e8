#pragma once

#include "framework/scene/Manager.h"
#include "game/battle/rules/GameManager.h"
#include "game/common/connect/Connect.h"
#include "game/scenes/Result/Argument.h"
#include "server/battles.h"
#include "tests/play/Journey.h"

namespace tests {

// A player whose battle is over as soon as it has begun.
class ResultJourney : public Journey {
protected:
    using Entry = Ashgrove::Http::Battle::BattleEntryResponse;
    using Argument = Ashgrove::Scenes::Battle::Argument;
    using Battle = Ashgrove::Scenes::Battle::GameManager;

    // The screen that is left for it stays on the way back.
    template <class Request>
    void win(const std::shared_ptr<Request>& request, Argument argument,
             const std::function<void(Battle&)>& fight = {}) {
        using namespace Ashgrove;
        Game::Connect::Request(request, [=](const std::shared_ptr<Entry>& reply) {
            Argument whole = argument;
            whole.response = reply;
            const auto battle = std::make_shared<Battle>(whole);
            battle->model.Result = Scenes::Battle::Model::WIN;
            if (fight) fight(*battle);
            Sys::Scene::Manager::Change(Sys::Scene::Attribute::BackableNoAnim(Scenes::Result::Argument{battle}));
        });
    }
    void turnPages() {
        player().tap("btnNext");
        player().tap("btnNext");
    }
};

}  // namespace tests
