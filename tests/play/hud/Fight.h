/*
 * Lets a test play a battle through the screen alone. An enter call sends a request, lets the test
 * alter the server's reply before the battle scene is built from it, and waits for that scene.
 * After that the helpers look at the live scene again on each poll, and isAsked and isTold tell
 * the waiting loops whether to give a command or to read on. Loops that come to nothing throw with
 * the screen's contents, so a stuck test shows what the player saw.
 */
#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/world/World.h"
#include "game/battle/hud/View.h"
#include "game/common/connect/Connect.h"
#include "game/features/drama/DramaPlayer.h"
#include "game/features/drama/ViewOnDrama.h"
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
        // A phone already in use is kept. A test that resets it before entering again starts anew
        // from Home.
        if (!phone) begin("Home");
        player().patience = 20;
        // Captures copies, and copies the argument once more because a captured copy is const in
        // here. The change runs before the scene is asked for, so the battle starts from the
        // altered entry.
        Game::Connect::Request(request(), [=](const std::shared_ptr<Entry>& reply) {
            if (change) change(*reply);
            Argument whole = argument;
            whole.response = reply;
            Sys::Scene::Manager::Change(Game::Load::ToBattle(whole));
        });
        reach("Battle");
    }
    void enterQuest(int quest, const Change& change = {}, int helper = 0) {
        using Request = Ashgrove::Http::Battle::BattleEntryRequest;
        enter<Request>([=] { return Request::Create(quest, 1, 2, helper); }, {.id = quest}, change);
    }

    // The party moves first, and neither side falls soon.
    static void standOff(Entry& entry) {
        for (auto& party : entry.parties)
            for (auto& devil : party.devils) devil.agi = 99, devil.hp = devil.hpmx = 5000;
        for (auto& enemy : entry.enemies) enemy.hp = enemy.hpmx = 50000;
        entry.assist_queue = {};
        entry.smn_skl_support_list = {};
    }
    // Each of its blows ends an enemy.
    static void overwhelm(Entry& entry) {
        for (auto& party : entry.parties)
            for (auto& devil : party.devils) devil.agi = 99, devil.patk = devil.matk = 3000;
    }

    engine::Ref<Ashgrove::Scenes::Battle::UI::View> hud() {
        return engine::World::current().find<Ashgrove::Scenes::Battle::UI::View>();
    }
    // Goes through the first status item, so the hud must exist and its status must hold at least
    // one item.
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
    static bool isTold() {
        using namespace Ashgrove::Game::Drama;
        // A story is shown by either of two objects, and one of them is enough.
        return ViewOnDrama::GetInstance() || engine::World::current().find<DramaPlayer>();
    }
    void tapAt(glm::vec2 place) {
        player().touch(place);
        player().lift();
    }
    // The node must lie under a canvas, whose toScreen turns its position into a place to touch.
    glm::vec2 placeOf(const engine::Node& node) { return node.above<engine::Canvas>()->toScreen(node.position()); }
    // Taps where it does no harm, until so much has been said.
    void readUntil(const std::function<bool()>& happened) {
        // Nothing is tapped if it has happened already. Taps 0 to 300 are allowed, 301 in all, and
        // the up to 8 frames after each end early once it happens.
        for (int taps = 0; !happened(); ++taps) {
            if (taps > 300) throw std::runtime_error("the player reads in vain:\n" + player().screen());
            tapAt({size.x * 0.02f, size.y * 0.55f});
            for (int frames = 0; frames < 8 && !happened(); ++frames) player().wait(player().frame);
        }
    }
    void readUntilSeen(const std::string& words) {
        readUntil([&] { return player().sees(words); });
    }
    // Attacks at every command, reads every story, and takes note of a defeat.
    void fightUntil(const std::function<bool()>& happened) {
        const auto isLost = [&] { return player().sees("battle_fail"); };
        // Leaves the loop when it has happened or when patience runs out. The check after the loop
        // tells the two apart.
        while (player().waitUntil([&] { return happened() || isAsked() || isTold() || isLost(); }) && !happened()) {
            if (isLost()) {
                tapAt(glm::vec2(size) / 2.0f);
                continue;
            }
            // A tutorial may be about to begin.
            const double settled = engine::frameTime().unscaledTime + 0.7;
            // Counts unscaled time, which runs on while the game's clock is slowed or stopped. The
            // state is then asked for again, since a page may have taken the place of the command.
            player().waitUntil([&] { return isTold() || engine::frameTime().unscaledTime > settled; });
            if (isTold())
                readUntil([&] { return happened() || !isTold(); });
            else if (isAsked() && !happened())
                player().tap("btnAttack");
        }
        if (!happened()) throw std::runtime_error("the fight doesn't get there:\n" + player().screen());
    }
    void fightToTheEnd() {
        // The end, won or lost, is the moment when the hud is gone from the world.
        fightUntil([&] { return !hud(); });
    }
};

}  // namespace tests
