/*
 * Puts a player into the dungeon with the clock near noon and gives the tests short words for what
 * is done there. A test begins with enter() for a fresh floor or resume() for a prepared run,
 * steers with walk() and the menu, and reads the outcome on both sides: run() is the server's
 * state, context() and place() are the client's. These two go through party(), which is empty
 * outside the dungeon, so rest() has to come before them.
 */
#pragma once

#include "engine/space/Camera.h"
#include "game/features/drama/ViewOnDrama.h"
#include "game/features/dungeon/times.h"
#include "game/scenes/Dungeon/Dungeon.h"
#include "server/dungeons.h"
#include "tests/play/Journey.h"

namespace tests {

// A seasoned player in the gate dungeon, under a young moon and long before it closes.
class Gate : public Journey {
protected:
    using Party = Ashgrove::Scenes::Dungeon::Dungeon;
    using Entry = Ashgrove::Scenes::Dungeon::Argument;

    Gate() {
        constexpr int64_t month = 16 * GameServer::Clock::minute;
        const int64_t noon =
            game.clock.now() - Ashgrove::Game::Dungeon::timeOfDay(game.clock.now()) + 12 * GameServer::Clock::hour;
        // A lunar month lasts 16 minutes here, so this is three minutes into the month that noon
        // falls into, at most 13 minutes before noon or 3 after it.
        game.clock.stopAt(noon - noon % month + 3 * GameServer::Clock::minute);
        game.luck = 1;
        own->knownStories.insert("dungeon/entrance");
    }

    GameServer::Gate::Run& run() { return own->state<GameServer::Gate::Run>(); }
    void enter(int floor) {
        begin(Entry{.main = 1, .sub = 2, .dungeon = 1, .floor = floor});
        rest();
    }
    // A run that was left on this cell, after the test has changed it.
    void resume(
        int floor, int x, int y, const std::function<void()>& change = [] {}) {
        GameServer::Gate::beginRun(*own, floor, 1, 2);
        // A row of the plan takes two characters for each cell, so half its length is the floor's
        // width: on a floor 7 cells wide, (4, 5) is cell 4 + 5 * 7 = 39.
        run().pos = x + y * int(GameServer::Gate::floorOf(*own).plan[0].size() / 2);
        change();
        // There is no rest() here, since the cell may open with a question that the test has to
        // answer first.
        begin(Entry{.is_restart = true});
    }

    engine::Ref<Party> party() {
        for (const auto* camera : engine::Listed<engine::Camera>::all())
            if (const auto scene = camera->node().above<Ashgrove::Scenes::Dungeon::Control>())
                return scene->node().below<Party>().at(0);
        return {};
    }
    const Ashgrove::Http::Dungeon::SCFloorContext& context() { return *party()->model().floorCtx; }
    std::pair<int, int> place() {
        return {party()->pos() % context().floor->size_x, party()->pos() / context().floor->size_x};
    }

    // Until the player has the controls.
    void rest() {
        if (!player().waitUntil([&] { return phone->scene() == "Dungeon" && party() && !party()->isBusy(); }))
            throw std::runtime_error("the party doesn't come to rest:\n" + player().screen());
    }
    // By the points of the compass; it doesn't wait for what the last step leads to.
    void walk(std::string_view ways) {
        static constexpr const char* buttons[] = {"btnUp", "btnRight", "btnDown", "btnLeft"};
        for (const char way : ways) {
            rest();
            // The letter's index less the party's direction is the turn to make, and the unsigned
            // wrap does no harm before % 4: facing west (3), north is 0 - 3, which leaves 1,
            // btnRight. The direction is read anew for each letter because a zone can turn the
            // party.
            player().tap(buttons[(std::string_view("NESW").find(way) - size_t(party()->dir())) % 4]);
        }
    }
    void await(const std::string& words) {
        if (!player().waitUntil([&] { return player().screen().find(words) != std::string::npos; }))
            throw std::runtime_error("the player doesn't read " + words + ", but:\n" + player().screen());
    }
    // Taps the words of this key away.
    void read(const char* key) {
        // Words with a placeholder are known by what precedes it: "Floor {0}" is awaited as "Floor
        // ".
        await(text(key).substr(0, text(key).find_first_of("{\n")));
        player().tap(player().sees("bannerWall") ? "bannerWall" : "btnWall");
    }
    // Taps through the next story.
    void hearOut() {
        const auto story = Ashgrove::Game::Drama::ViewOnDrama::GetInstance;
        ASSERT_TRUE(player().waitUntil([&] { return bool(story()); })) << player().screen();
        for (int taps = 0; story() && taps < 40; ++taps) {
            player().wait(0.5f);
            const std::string close = text("common_close");
            if (player().sees(close)) {
                player().tap(close);
            } else if (story()) {
                player().touch({320, 560});
                player().lift();
            }
        }
    }
    void fromMenu(const char* button) {
        rest();
        player().tap("menuBtn");
        player().tap(button);
    }
    // Until the player is out of the dungeon.
    void expectEnd() {
        // The count covers the whole test, so a test can end one run only.
        ASSERT_TRUE(player().waitUntil([&] { return server.count("GateDungeonResult.do") == 1; })) << player().screen();
        EXPECT_EQ(run().end, 0);
        expectMap();
    }
    void expectMap() {
        EXPECT_TRUE(player().waitUntil([&] { return phone->scene().starts_with("Map"); }));
    }
};

}  // namespace tests
