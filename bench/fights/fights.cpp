#include <cstdio>

#include "game/battle/ai/ComputerPlayer.h"
#include "game/battle/flow/Control.h"
#include "game/features/devil/Attribute.h"
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/dungeons.h"
#include "server/map.h"
#include "server/people.h"
#include "tests/support/TemporaryFolder.h"

// How hard the chapter is: a newcomer's party goes from quest to quest, fights each some hundred times, and takes along
// what one victory brings. The computer plays it, on auto, which finds out about the enemies by hitting them, and as
// somebody who knows their weaknesses from the start.
//
//     cmake --build build/bench --target fights && build/bench/bench/fights [times]

namespace {

using namespace Ashgrove::Scenes::Battle;
using namespace GameServer;
namespace Locks = Ashgrove::Server::Define::LockMenu;
using Http::Battle::BattleEntryResponse, Http::Battle::BattleNextResponse;

struct Style {
    const char* name;
    int helper = 0;
    bool knowsWeaknesses = false;
    int levels = 0;        // that the party has gained since a defeat
    bool isLucky = false;  // a summoning has brought it a devil of five stars
};
constexpr Style styles[] = {{"alone, auto"},
                            {"helped, auto", guestHelper},
                            {"helped, knowing", guestHelper, true},
                            {"2 levels on, auto", guestHelper, false, 2},
                            {"lucky, auto", guestHelper, false, 0, true},
                            {"lucky, knowing", guestHelper, true, 0, true}};

struct Waves : Connect {
    Waves(Player& player, const Style& style) : player(player), style(style) {}
    Player& player;
    const Style& style;

    // Without stories and talks.
    void look(BattleNextResponse& reply) const {
        reply.drama_before = reply.drama_after = {};
        reply.talk = nullptr;
        if (style.knowsWeaknesses)
            for (auto& enemy : reply.enemies) enemy.anlz = Ashgrove::Game::Attribute::Resistible;
    }
    Ashgrove::Task<Ashgrove::Answer<BattleNextResponse>> RequestNext(const Model& model) override {
        const auto reply = std::make_shared<BattleNextResponse>();
        nextWave(player, model.wave().wave, *reply);
        look(*reply);
        co_return {reply};
    }
};

// In the place of the party's last, and as far as that has come. Each can be the one.
void joinLuckily(Http::Battle::SCParty& party, int seed) {
    std::vector<int> kinds;
    for (const auto& kind : Ashgrove::Common::Context::master().devil)
        if (kind->rarity == 5 && kind->pictures_no > 0) kinds.push_back(kind->id);
    Http::Battle::SCDevilPlayer& last = *party.devils.entries().back();
    const int64_t uniq = last.uniq;
    static_cast<Http::Devil::SCDevil&>(last) = *makeDevil(kinds[size_t(seed) % kinds.size()], last.lv);
    last.uniq = uniq;
}

struct Tally {
    int won = 0, turns = 0;
    double hp = 0;  // that the party had left after its victories, of all it can have
};

void fight(Player& player, Fight::Kind kind, const Encounter& encounter, int sub, const Style& style, int seed,
           Tally& tally) {
    const auto reply = std::make_shared<BattleEntryResponse>();
    enterBattle(player, kind, encounter, 1, sub, *reply);
    if (style.helper != 0) takeHelperAlong(player, style.helper, *reply);
    if (style.isLucky) joinLuckily(*reply->parties[0], seed);
    for (auto& party : reply->parties)
        for (auto& devil : party.devils) {
            devil.lv += style.levels;
            refresh(devil);
        }
    Waves waves(player, style);
    waves.look(*reply);

    GameManager battle({.response = reply});
    battle.random.srand(seed);
    battle.chance.seed(uint64_t(seed));
    Show show;
    ComputerPlayer computer;
    Control control(battle, show, waves, computer);
    control.isAuto = true;
    bool isOver = false;
    control.onResult = [&] { isOver = true; };
    for (control.start(); !isOver && battle.phase() < 1000;) control.step();

    tally.turns += battle.Turn();
    if (battle.model.Result != Model::WIN) return;
    ++tally.won;
    double left = 0, all = 0;
    for (const auto& party : battle.model.PlayerGroups())
        for (const ModelDevil* unit : *party) {
            left += unit->HP();
            all += unit->HPMax();
        }
    tally.hp += left / all;
}

// A line of the table.
void fightOften(Player& player, Fight::Kind kind, const Encounter& encounter, int sub, int times) {
    for (const auto& devil : membersOf(player, ownParty(player, 1))) std::printf("%3d", devil->lv);
    for (const Style& style : styles) {
        if (kind == Fight::Dungeon && style.helper != 0) continue;
        Tally tally;
        for (int seed = 1; seed <= times; ++seed) fight(player, kind, encounter, sub, style, seed, tally);
        std::printf("  %3d%% %4.1f t %3.0f%%", tally.won * 100 / times, double(tally.turns) / times,
                    tally.hp * 100 / std::max(tally.won, 1));
    }
    std::printf("\n");
}

// The next that the map opens on the normal level.
std::optional<Http::Quest::SCQuestStory> nextQuest(Player& player) {
    const auto map = mapOf(player);
    for (const auto& area : map->dngs)
        for (const auto& quest : area.qsts)
            if (quest.is_new && quest.lv == Numbers::QUEST_LEVEL_NORMAL) return quest;
    return {};
}

}  // namespace

int main(int count, char** words) {
    const int times = count > 1 ? std::atoi(words[1]) : 200;
    const TemporaryFolder folder;
    Game game("content");
    Server server({.folder = folder.path});
    addMessages(server, game);
    const Rules rules;

    Player& player = *game.addPlayer("newcomer", "newcomer");
    player.pendingTutorials.clear();
    note(player, Deed::tutorialEnded, Ashgrove::Server::Define::Tutorial::INGAME_BATTLE_PARTY);  // completes the party
    std::printf("%-17s", "quest  party");
    for (const Style& style : styles) std::printf("  %-17s", style.name);
    std::printf("\n");
    while (const auto row = nextQuest(player)) {
        if (const auto quest = findQuest(player, row->id)) {
            const int sub = row->pty == 2 ? 2 : 0;
            std::printf("%5d", row->id);
            fightOften(player, Fight::Quest, *quest, sub, times);
            enterBattle(player, Fight::Quest, *quest, 1, sub, *std::make_shared<BattleEntryResponse>());
            player.state<Fight>().wave = int(quest->waves.size());
            finishBattle(player, Fight::Quest, true);
        }
        player.clearedQuests.insert(row->id);
        const bool wasLocked = player.locks.contains(Locks::GATE_DUNGEON);
        note(player, Deed::questCleared, row->id);
        if (!wasLocked || player.locks.contains(Locks::GATE_DUNGEON)) continue;
        const Gate::World& dungeon = Gate::worldOf(player);
        for (const auto& floor : dungeon.floors) {
            auto battles = floor.battles;
            if (floor.boss != 0) battles.push_back(floor.boss);
            for (const int battle : battles) {
                std::printf("  F%d ", floor.num);
                fightOften(player, Fight::Dungeon, *findEncounter(dungeon.encounters, battle), 2, times);
            }
        }
    }
}
