#pragma once

#include "engine/world/World.h"
#include "game/battle/hud/View.h"
#include "game/common/connect/Connect.h"
#include "game/features/load/toBattle.h"
#include "game/http/battle/messages.h"
#include "tests/play/Journey.h"

namespace tests {

// A player in a battle, who has nothing but the screen to go by.
class Fight : public Journey {
protected:
    using Entry = Ashgrove::Http::Battle::BattleEntryResponse;
    using Argument = Ashgrove::Scenes::Battle::Argument;
    using Change = std::function<void(Entry&)>;

    Fight() { own->pendingTutorials.clear(); }

    template <class Request>
    void enter(const std::function<std::shared_ptr<Request>()>& request, Argument argument, const Change& change) {
        using namespace Ashgrove;
        if (!phone) begin("Home");
        player().patience = 120;
        Game::Connect::Request(request(), [=](const std::shared_ptr<Entry>& reply) {
            if (change) change(*reply);
            Argument whole = argument;
            whole.response = reply;
            Sys::Scene::Manager::Change("Load", Game::Load::ToBattle(whole));
        });
        reach("Battle");
    }
    void enterQuest(int quest, const Change& change = {}, int helper = 0) {
        using Request = Ashgrove::Http::Battle::BattleEntryRequest;
        enter<Request>([=] { return Request::Create(quest, 1, 2, helper); }, {.id = quest}, change);
    }

    void picture(const std::string& name) {
        player().waitUntil([] { return engine::HttpExchange::count() == 0; });
        Journey::picture(name);
    }

    // The party moves first, and neither side falls soon.
    static void standOff(Entry& entry) {
        for (auto& party : entry.parties)
            for (auto& devil : party.devils) devil.agi = 99, devil.hp = devil.hpmx = 5000;
        for (auto& enemy : entry.enemies) enemy.hp = enemy.hpmx = 50000;
        entry.assist_queue = {};
    }

    engine::Ref<Ashgrove::Scenes::Battle::UI::View> hud() {
        return engine::World::current().find<Ashgrove::Scenes::Battle::UI::View>();
    }
    Ashgrove::Scenes::Battle::GameManager& battle() { return hud()->status->items().front()->Devil().battle(); }
    bool isAsked() { return hud() && hud()->command->isShown(); }
    void awaitCommand() {
        if (!player().waitUntil([&] { return isAsked(); }))
            throw std::runtime_error("nobody is asked:\n" + player().screen());
    }
    void menu(const char* entry) {
        awaitCommand();
        player().tap("btnMenu");
        player().tap(text(entry));
    }
    // Attacks at every command.
    void fightUntil(const std::function<bool()>& happened) {
        while (player().waitUntil([&] { return happened() || isAsked(); }) && !happened()) player().tap("btnAttack");
        if (!happened()) throw std::runtime_error("the fight doesn't get there:\n" + player().screen());
    }
    void fightToTheEnd() {
        fightUntil([&] { return !hud(); });
    }
};

}  // namespace tests
