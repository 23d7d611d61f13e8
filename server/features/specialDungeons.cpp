/*
 * Shows the special dungeons, opens their quests for battle and lets victories uncover the secret
 * one. What is open is worked out anew for each request from the world's data, the clock, events,
 * boosts and locks; the only state kept here is when the secret dungeon ends. shownDungeon builds
 * the rows that the lists show, and findSpecialQuest takes its row from there as well, so a battle
 * can't start where the list shows a closed quest. uncoverSecret runs when a quest has ended and
 * sets the time that isCategoryOpen then reads for the home mark, the lists and the lessons.
 */
#include "game/features/specialdungeon/kinds.h"
#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "game/http/event/records.h"
#include "game/http/master/master.h"
#include "game/http/specialdungeon/messages.h"
#include "server/Server.h"
#include "server/devils.h"
#include "server/home.h"
#include "server/items.h"
#include "server/map.h"
#include "server/people.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/tutorials.h"

namespace GameServer {

namespace Special = Http::SpecialDungeon;
using Ashgrove::Game::SpecialDungeon::kindOf;

namespace {

struct SpecialPlace : Http::SCDataImage {
    std::string desc;
    // It is open for `hours` of every `period`, from the hour `opensAt` on. Without a period it is always open.
    int period = 0, opensAt = 0, hours = 0;
    std::vector<ListedQuest> quests;  // each opens the next
    FIELDS_BEFORE(SCDataImage, desc, period, opensAt, hours, quests)
};

struct SpecialKind : Special::SCCategory {
    std::string stage;  // of all their fights
    std::vector<SpecialPlace> dungeons;
    FIELDS_BEFORE(SCCategory, stage, dungeons)
};

// content/world/special_dungeons.json
struct SpecialWorld {
    std::vector<SpecialKind> categories;
    int secretPercent = 0, secretMinutes = 0;  // how often a victory uncovers the secret dungeon, and for how long
    FIELDS(categories, secretPercent, secretMinutes)
};

struct SecretDungeon {
    static constexpr const char* savedAs = "secret dungeon";
    int64_t end = 0;  // 0 until it has been found for the first time
    FIELDS(end)
};

const SpecialWorld& specialsOf(const Player& player) {
    return player.game->world<SpecialWorld>("special_dungeons", player.language);
}

const SpecialKind& categoryOf(const Player& player, int type) {
    const auto& all = specialsOf(player).categories;
    const auto found = std::ranges::find(all, type, &SpecialKind::type);
    if (found == all.end()) throw Refusal{Code::DATA_NOT_EXIST, "There are no such dungeons."};
    return *found;
}

// 0 when none of this kind runs.
int64_t endOfEvent(const Player& player, int type) {
    // When several events of this type are open, the first one listed decides, even if another
    // ends later.
    for (const auto& event : Ashgrove::Common::Context::GetOpenEvent(player.game->clock.now()))
        if (event->event_type == type) return event->term_end;
    return 0;
}

int64_t endOfCommand(const Player& player) {
    return isBoosted(player, Numbers::ITEM_EFFECT_AWAKEN_BOOST) ? player.boosts.at(Numbers::ITEM_EFFECT_AWAKEN_BOOST)
                                                                : 0;
}

// Until when a command or an event opens dungeons of this kind at any hour; 0 when none does.
int64_t releasedUntil(const Player& player, int type) {
    // Other kinds are never released. Of a command until 500 and an event until 800 the later
    // counts, 800; a missing one is 0 and so loses to the other.
    if (type != Numbers::DUNGEON_TYPE_AWAKEN) return 0;
    return std::max(endOfCommand(player), endOfEvent(player, Numbers::EVENT_TYPE_ALL_AWAKEN_QUEST_OPEN));
}

// The secret dungeon depends on the player's own find and the hero dungeons on an event. Every
// other type counts as open here, and its places may still keep hours of their own.
bool isCategoryOpen(const Player& player, int type) {
    if (type == Numbers::DUNGEON_TYPE_SECRET) return player.state<SecretDungeon>().end > player.game->clock.now();
    return type != Numbers::DUNGEON_TYPE_HERO || endOfEvent(player, Numbers::EVENT_TYPE_HERO_MISSION_OPEN) != 0;
}

std::shared_ptr<Special::SCDungeon> shownDungeon(const Player& player, int type, const SpecialPlace& place) {
    const auto dungeon = std::make_shared<Special::SCDungeon>();
    // Copies just the image part of the place; the description, hours and quests are turned into
    // the reply's own fields below.
    static_cast<Http::SCDataImage&>(*dungeon) = place;
    dungeon->is_open = isCategoryOpen(player, type);
    if (place.period > 0) {
        // Counts the hours since the last opening. With period 24, opensAt 10 and hours 2, hour 35
        // gives 1: open, from 34 to 36. Hour 37 gives 3: closed, so one period is added and the
        // next opening, 58 to 60, is shown. The hour must not be below opensAt, since % would give
        // a negative rest. The result replaces the category's answer.
        const int64_t hour = player.game->clock.now() / Clock::hour, since = (hour - place.opensAt) % place.period;
        dungeon->is_open = since < place.hours;
        dungeon->start_ts = (hour - since + (dungeon->is_open ? 0 : place.period)) * Clock::hour;
        dungeon->end_ts = dungeon->start_ts + place.hours * Clock::hour;
    }
    // Goes by the regular hours, not by a release, and by the first quest alone, so each place
    // needs at least one quest.
    dungeon->is_new = dungeon->is_open && !player.clearedQuests.contains(place.quests.front().id);
    dungeon->drop = std::make_shared<Http::Map::SCDrop>();
    dungeon->drop->desc = place.desc;

    const int64_t released = releasedUntil(player, type);
    // A release leaves is_open as the hours made it, but opens the quests below and moves the end.
    // With a release until 50, an open dungeon ending at 36 now ends at 50; a closed one shows 50
    // too, even if its next regular end would be 60.
    if (released != 0) dungeon->end_ts = dungeon->is_open ? std::max(dungeon->end_ts, released) : released;
    // The player's lock outweighs both the hours and a release.
    bool isOpen = (dungeon->is_open || released != 0) && !player.locks.contains(kindOf(type)->lock);
    for (const ListedQuest& quest : place.quests) {
        const auto row = dungeon->quests.entries().emplace_back(std::make_shared<Http::Quest::SCQuestSpecialDungeon>());
        describe(*row, player, quest, kindOf(type)->questCategory, isOpen);
        row->dvl = enemiesOf(quest)[0];
        row->is_evt = type == Numbers::DUNGEON_TYPE_HERO;
        if (type == Numbers::DUNGEON_TYPE_SECRET) {
            row->end_ts = player.state<SecretDungeon>().end;
            row->finder = player.name;
        }
        addDrops(*dungeon->drop, quest);
        // Once false this stays false for the rest: with only the first of three quests cleared,
        // the second is open and the third closed.
        isOpen = isOpen && row->is_clr;
    }
    return dungeon;
}

// Those that are open come first.
Array<Special::SCDungeon> dungeonsOf(const Player& player, int type) {
    Array<Special::SCDungeon> dungeons;
    for (const SpecialPlace& place : categoryOf(player, type).dungeons) {
        // The answer is the same for every place, so a closed category gives an empty list. Places
        // that are merely outside their hours are still listed. An unknown type has been refused
        // by categoryOf before this.
        if (!isCategoryOpen(player, type)) break;
        dungeons.entries().push_back(shownDungeon(player, type, place));
        if (type == Numbers::DUNGEON_TYPE_SECRET) continue;
        // shownDungeon adds one row for each quest in the same order, so one index fits both.
        for (size_t i = 0; i < place.quests.size(); ++i)
            dungeons.entries().back()->quests[i]->usages = favourites(player, place.quests[i]);
    }
    // An open place started in the past and a closed one starts in the future, so sorting by start
    // is enough: 34 comes before 58. Equal starts keep the order of the content.
    std::ranges::stable_sort(dungeons.entries(), {}, [](const auto& dungeon) { return dungeon->start_ts; });
    return dungeons;
}

std::shared_ptr<Special::SCCategory> shownCategory(const Player& player, const SpecialKind& kind) {
    const auto category = std::make_shared<Special::SCCategory>(kind);
    category->is_open = isCategoryOpen(player, kind.type);
    // New until the first quest of any of its dungeons has been cleared.
    category->is_new = category->is_open && !player.locks.contains(kindOf(kind.type)->lock) &&
                       std::ranges::none_of(kind.dungeons, [&](const SpecialPlace& place) {
                           return player.clearedQuests.contains(place.quests.front().id);
                       });
    return category;
}

// The quest points into the world's data and mustn't outlive it, while the row is built for this
// player at the time of the search.
struct FoundQuest {
    int type = 0, dungeon = 0;
    const ListedQuest* quest = nullptr;
    std::shared_ptr<Http::Quest::SCQuestSpecialDungeon> row;
};

// An id that belongs to no special dungeon gives nothing rather than a refusal, because callers
// also pass the ids of other quests. A closed quest is still found; its row tells whether it is
// open.
std::optional<FoundQuest> findSpecialQuest(const Player& player, int id) {
    for (const SpecialKind& kind : specialsOf(player).categories)
        for (const SpecialPlace& place : kind.dungeons)
            for (size_t i = 0; i < place.quests.size(); ++i)
                if (place.quests[i].id == id)
                    return FoundQuest{kind.type, place.id, &place.quests[i],
                                      shownDungeon(player, kind.type, place)->quests[i]};
    return {};
}

// The first victory in which it can be found always does.
void uncoverSecret(Player& player, const Encounter& quest, const Http::Battle::BattleResultRequest& request,
                   Http::Battle::BattleResultResponse& reply) {
    constexpr int secret = Numbers::DUNGEON_TYPE_SECRET;
    // A defeat and a quest from elsewhere both end up as nullopt, so one check below covers them.
    const auto won = request.result == Numbers::BATTLE_RESULT_WIN ? findSpecialQuest(player, quest.id) : std::nullopt;
    if (!won || !kindOf(won->type)->hasList || player.locks.contains(kindOf(secret)->lock)) return;
    int64_t& end = player.state<SecretDungeon>().end;
    // While the secret dungeon is open, another victory neither prolongs it nor rolls. An end of 0
    // skips the roll, which makes the first find certain; an end in the past leaves it to
    // secretPercent.
    if (isCategoryOpen(player, secret) || (end != 0 && !player.game->chance(specialsOf(player).secretPercent))) return;

    // end refers to the player's state, so this alone opens the category. With 30 minutes it is
    // open from now until just before now plus 30.
    end = player.game->clock.now() + specialsOf(player).secretMinutes * Clock::minute;
    const ListedQuest& found = categoryOf(player, secret).dungeons.front().quests.front();
    reply.is_secret_open = true;
    reply.secret_name = found.name;
    reply.secret_devil_id = enemiesOf(found)[0]->id;
}

std::shared_ptr<Http::Tutorial::SCInGameTutorial> lessonAmong(const Player& player, int type) {
    using namespace Ashgrove::Server::Define::Tutorial;
    // The secret dungeon's lesson goes first in the list of any type; the type's own lesson has
    // its turn when there is none to give.
    if (isCategoryOpen(player, Numbers::DUNGEON_TYPE_SECRET))
        if (const auto lesson = igt(player, {INGAME_SECRET_QUEST_MAP})) return lesson;
    return type == Numbers::DUNGEON_TYPE_MAGATAMA ? igt(player, {INGAME_MAGATAMA_QUEST}) : nullptr;
}

}  // namespace

void addSpecialDungeons(Server& server, Game& game) {
    using Ashgrove::Server::Define::Item::AWAKEN_COMMAND_1D;

    game.part<Quests>().sources.push_back([](Player& player, int id) -> std::optional<Encounter> {
        const auto found = findSpecialQuest(player, id);
        if (!found) return {};
        // Refuses instead of returning nothing, since the quest does exist and is only closed to
        // this player now.
        if (!found->row->is_opn) throw Refusal{Code::QUEST_START_CANNOT_TERM, "This quest is closed."};
        // A copy, because the stage is kept once for the whole category and has to be set on the
        // fight.
        Encounter fight = *found->quest;
        fight.stage = categoryOf(player, found->type).stage;
        return fight;
    });
    game.part<Quests>().onEnded.push_back(uncoverSecret);
    game.part<ItemUses>().onUsed.push_back([](Player& player, int used, Http::Item::ItemUseResponse& reply) {
        if (used == AWAKEN_COMMAND_1D) reply.dungeons = dungeonsOf(player, Numbers::DUNGEON_TYPE_AWAKEN);
    });
    onHome(game, [](Player& player, HomeResponse& reply) {
        if (isCategoryOpen(player, Numbers::DUNGEON_TYPE_SECRET))
            markTab(reply, Ashgrove::Game::MainMenu::Scene::Map, reason(player, "secret_found"));
    });
    onMap(game, [](Player& player, MapResponse& reply) {
        // mapOf sizes the log by all recent quests and drops the entries that stay empty, so ids
        // that aren't found here can be passed over.
        for (const int id : player.state<RecentQuests>().ids)
            if (const auto found = findSpecialQuest(player, id))
                addToLog(player, reply, id, {0, found->dungeon, {}, found->row});
    });

    server.on<Special::SpecialDungeonRequest>([](Player& player, const auto&, Special::SpecialDungeonResponse& reply) {
        for (const SpecialKind& kind : specialsOf(player).categories)
            reply.categories.entries().push_back(shownCategory(player, kind));
        reply.usr = usr(player);
    });

    server.on<Special::SpecialDungeonListRequest>([](Player& player, const Special::SpecialDungeonListRequest& request,
                                                     Special::SpecialDungeonListResponse& reply) {
        reply.category = shownCategory(player, categoryOf(player, request.type));
        reply.dungeons = dungeonsOf(player, request.type);
        reply.usr = usr(player);
        reply.igt = lessonAmong(player, request.type);
        // What follows concerns the awaken dungeons alone. The ends of command and event are sent
        // separately, though releasedUntil goes by the later one.
        if (request.type != Numbers::DUNGEON_TYPE_AWAKEN) return;
        reply.item_num = owned(player, item(AWAKEN_COMMAND_1D, 0));
        reply.awaken_comannd_ts = endOfCommand(player);
        reply.event_ts = endOfEvent(player, Numbers::EVENT_TYPE_ALL_AWAKEN_QUEST_OPEN);
        reply.is_event = reply.event_ts != 0;
    });
}

}  // namespace GameServer
