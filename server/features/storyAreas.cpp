#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/drama/messages.h"
#include "game/http/event/records.h"
#include "game/http/master/master.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/dungeons.h"
#include "server/home.h"
#include "server/map.h"
#include "server/news.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/society.h"
#include "server/tutorials.h"

namespace GameServer {

namespace Locks = Ashgrove::Server::Define::LockMenu;

namespace {

struct StoryQuest : ListedQuest {
    int ctgr = Numbers::QUEST_CATEGORY_STORY_MAIN;
    int after = 0;           // the quest that has to be cleared first
    std::string drm;         // before the battle
    std::vector<int> opens;  // features that are locked until it is cleared ...
    std::string news;        // ... and what then tells of them, or of what comes next
    int orders = 0;          // of the society that have to be carried out first
    int apOff = 0;           // percent, while an event lowers it
    int level = Numbers::QUEST_LEVEL_NORMAL;
    FIELDS_BEFORE(ListedQuest, ctgr, after, drm, opens, news, orders, apOff)
};

struct StoryArea : Http::SCDataImage {
    std::string desc, stage;  // where its battles are fought
    int after = 0;
    std::vector<StoryQuest> quests;
    FIELDS_BEFORE(SCDataImage, desc, stage, after, quests)
};

// The main battles of an area once more, when those of the level below are won.
struct Difficulty {
    int idStep = 0, levels = 0, ap = 0;  // added to each quest's and its enemies'
    int times = 1;                       // as much experience and macca
    std::shared_ptr<SCPrize> first_prize;
    FIELDS(idStep, levels, ap, times, first_prize)
};

// A tutorial that sends the player from the quest list into the town.
struct Errand {
    int after = 0, tutorial = 0;  // the quest that it follows, and its id
    std::string lastPart;
    std::string deed;  // that it leads to; who has done that needs no errand
    FIELDS(after, tutorial, lastPart, deed)
};

// content/world/map.json
struct StoryWorld {
    std::vector<StoryArea> areas;
    std::vector<Difficulty> harder;
    int eventExpPercent = 100;  // while an event raises it
    int seasonedUpTo = 0;       // the last quest that a seasoned player has cleared
    std::vector<Errand> errands;
    FIELDS(areas, harder, eventExpPercent, seasonedUpTo, errands)
};

// An area is shown opening until the player has gone on from there: a client that was closed meanwhile shows it again.
struct SeenAreas {
    static constexpr const char* savedAs = "seen areas";
    std::set<int> ids, opening;
    int64_t toldTo = 0;  // the login that was told of those opening
    FIELDS(ids, opening, toldTo)
};

const StoryWorld& storyOf(const Player& player) { return player.game->world<StoryWorld>("map", player.language); }

bool hasPassed(const Player& player, int quest) { return quest == 0 || player.clearedQuests.contains(quest); }

StoryQuest madeHarder(StoryQuest quest, const Difficulty& difficulty) {
    quest.id += difficulty.idStep;
    quest.ap += difficulty.ap;
    quest.exp *= difficulty.times;
    quest.macca *= difficulty.times;
    quest.first_prize = difficulty.first_prize;
    quest.drm = quest.drama = {};
    quest.opens = quest.tutorials = {};
    for (Wave& wave : quest.waves) {
        wave.drama_before = wave.drama_after = {};
        for (const auto& enemy : std::exchange(wave.enemies, {})) {
            wave.enemies.entries().push_back(std::make_shared<Http::Battle::SCDevilEnemy>(enemy));
            wave.enemies.entries().back()->lv += difficulty.levels;
        }
    }
    return quest;
}

// Of all levels, for what they cost now.
std::vector<StoryQuest> questsIn(const Player& player, const StoryArea& area) {
    std::vector<StoryQuest> all = area.quests, battles;
    std::ranges::copy_if(area.quests, std::back_inserter(battles),
                         [](const StoryQuest& quest) { return quest.ctgr == Numbers::QUEST_CATEGORY_STORY_MAIN; });
    int last = battles.empty() ? 0 : battles.back().id, level = Numbers::QUEST_LEVEL_NORMAL;
    for (const Difficulty& difficulty : storyOf(player).harder) {
        ++level;
        for (const StoryQuest& battle : battles) {
            StoryQuest& harder = all.emplace_back(madeHarder(battle, difficulty));
            harder.level = level;
            harder.after = std::exchange(last, harder.id);
        }
    }
    const bool isLess = runsEvent(player, Numbers::EVENT_TYPE_ALL_QUEST_STAMINA_OFF);
    for (StoryQuest& quest : all) {
        if (!isLess) quest.apOff = 0;
        quest.ap -= quest.ap * quest.apOff / 100;
        quest.stage = area.stage;
    }
    return all;
}

bool awaitsOrder(const Player& player, const StoryQuest& quest) {
    return ordersCarriedOut(player) < quest.orders && !player.clearedQuests.contains(quest.id);
}

// Refuses one that isn't open yet.
std::optional<StoryQuest> findStoryQuest(const Player& player, int id) {
    for (const StoryArea& area : storyOf(player).areas) {
        for (const StoryQuest& quest : questsIn(player, area)) {
            if (quest.id != id) continue;
            if (hasPassed(player, area.after) && hasPassed(player, quest.after) && !awaitsOrder(player, quest))
                return quest;
            throw Refusal{Ashgrove::Server::Define::ResCode::QUEST_START_ERROR, "This quest isn't open yet."};
        }
    }
    return {};
}

std::optional<Encounter> storyBattle(Player& player, int id) {
    auto quest = findStoryQuest(player, id);
    if (!quest || quest->waves.empty()) return {};
    if (runsEvent(player, Numbers::EVENT_TYPE_EXP_UP)) quest->expPercent = storyOf(player).eventExpPercent;
    // After its own lessons come those for which the fights before had no time; last those that wait for an occasion,
    // since they would hold up the others.
    std::vector<int> left;
    for (const StoryArea& area : storyOf(player).areas)
        for (const StoryQuest& cleared : area.quests)
            if (cleared.id != id && player.clearedQuests.contains(cleared.id))
                left.insert(left.end(), cleared.tutorials.begin(), cleared.tutorials.end());
    std::ranges::stable_partition(left, std::not_fn(waitsForOccasion));
    quest->tutorials.insert(quest->tutorials.end(), left.begin(), left.end());
    return quest;
}

// What was told to an earlier login may not have been seen.
void goOnFromMap(Player& player) {
    SeenAreas& seen = player.state<SeenAreas>();
    if (seen.toldTo == player.loginTime) seen.ids.merge(seen.opening);
    seen.opening.clear();
    seen.toldTo = player.loginTime;
}

void addArea(Player& player, const StoryArea& area, MapResponse& reply) {
    const auto shown = reply.dngs.entries().emplace_back(std::make_shared<Http::Map::SCDungeon>());
    static_cast<Http::SCDataImage&>(*shown) = area;
    shown->is_opn = shown->is_new = hasPassed(player, area.after);
    SeenAreas& seen = player.state<SeenAreas>();
    shown->is_add = shown->is_opn && !seen.ids.contains(area.id);
    if (shown->is_add) seen.opening.insert(area.id);
    shown->opn_lv = Numbers::QUEST_LEVEL_NORMAL;
    shown->drp = std::make_shared<Http::Map::SCDrop>();
    shown->drp->desc = area.desc;

    for (const StoryQuest& quest : questsIn(player, area)) {
        const bool isReached = shown->is_opn && hasPassed(player, quest.after), waits = awaitsOrder(player, quest);
        const auto row = storyRow(player, quest, quest.ctgr, isReached && !waits);
        row->is_lck = isReached && waits;
        row->per_ap = quest.apOff;
        row->lv = quest.level;
        row->drm = quest.drm;
        row->is_rd = player.knownStories.contains(quest.drm);
        shown->qsts.entries().push_back(row);
        addDrops(*shown->drp, quest);
        addToLog(player, reply, quest.id, {area.id, 0, row, {}});
        if (row->is_opn) shown->opn_lv = std::max(shown->opn_lv, quest.level);
        if (row->is_clr) shown->is_new = false;

        const bool goesOnHere = row->is_new && !quest.drm.empty() && quest.ctgr != Numbers::QUEST_CATEGORY_STORY_SUB;
        if (!goesOnHere || reply.qck->story) continue;
        reply.qck->story = std::make_shared<Http::Map::SCQuickQuest>(area.id, 0, row);
        shown->is_cur = true;
    }
}

void addLessons(const Player& player, MapResponse& reply) {
    using namespace Ashgrove::Server::Define::Tutorial;
    if (!player.locks.contains(Locks::MAINMENU_MAP)) reply.igt = igt(player, {INGAME_MAP});
    // Not all report their end, so one is over once the player has read its last part.
    for (const Errand& errand : storyOf(player).errands) {
        const auto lesson = igt(player, {errand.tutorial});
        if (!reply.igt_quest && lesson && hasPassed(player, errand.after) && tally(player, errand.deed) == 0 &&
            !player.knownStories.contains(lesson->prfx + errand.lastPart))
            reply.igt_quest = lesson;
    }
}

void openFeatures(Player& player, std::string_view deed, int id, int) {
    if (deed != Deed::questCleared) return;
    goOnFromMap(player);
    for (const StoryArea& area : storyOf(player).areas)
        for (const StoryQuest& quest : area.quests) {
            if (quest.id != id) continue;
            const auto opened =
                std::erase_if(player.locks, [&](int lock) { return std::ranges::count(quest.opens, lock); });
            if (!quest.news.empty() && (opened > 0 || quest.opens.empty())) tellLater(player, quest.news);
        }
}

void season(Player& player) {
    for (const StoryArea& area : storyOf(player).areas) {
        for (const StoryQuest& quest : area.quests)
            if (quest.id <= storyOf(player).seasonedUpTo) player.clearedQuests.insert(quest.id);
        if (hasPassed(player, area.after)) player.state<SeenAreas>().ids.insert(area.id);
    }
}

void rememberQuest(Player& player, const Encounter& quest, const Http::Battle::BattleResultRequest&,
                   Http::Battle::BattleResultResponse&) {
    auto& recent = player.state<RecentQuests>().ids;
    std::erase(recent, quest.id);
    recent.insert(recent.begin(), quest.id);
}

}  // namespace

std::shared_ptr<MapResponse> mapOf(Player& player) {
    constexpr size_t listed = 6;
    goOnFromMap(player);
    const auto reply = std::make_shared<MapResponse>();
    reply->qck = std::make_shared<Http::Map::SCQuick>();
    reply->qck->logs.entries().resize(player.state<RecentQuests>().ids.size());
    for (const StoryArea& area : storyOf(player).areas) addArea(player, area, *reply);
    reply->gd = gateDungeon(player);
    if (player.locks.contains(Locks::GATE_DUNGEON)) reply->gd->is_opn = false;
    reply->tips_lv = player.level;
    addLessons(player, *reply);
    for (const MapPart& part : player.game->part<std::vector<MapPart>>()) part(player, *reply);
    auto& logs = reply->qck->logs.entries();
    std::erase(logs, nullptr);  // the park's and the trials, which the list can't show
    logs.resize(std::min(logs.size(), listed));
    reply->usr = usr(player);
    return reply;
}

void addStoryAreas(Server& server, Game& game) {
    game.onNewPlayer.push_back([](Player& player) {
        for (const StoryArea& area : storyOf(player).areas)
            for (const StoryQuest& quest : area.quests) player.locks.insert(quest.opens.begin(), quest.opens.end());
    });
    game.onSeasonedPlayer.push_back(season);
    game.onDeed.push_back(openFeatures);
    game.part<Quests>().sources.push_back(storyBattle);
    game.part<Quests>().onBegun.push_back(goOnFromMap);
    game.part<Quests>().onEnded.push_back(rememberQuest);

    onHome(game, [](Player& player, const auto&) { goOnFromMap(player); });
    server.on<Http::Map::MapRequest>([](Player& player, const auto&, MapResponse& reply) { reply = *mapOf(player); });

    server.on<Http::Drama::DramaQuestRequest>([](Player& player, const auto& request, Http::Response&) {
        const auto quest = findStoryQuest(player, request.quest_id);
        if (!quest || quest->ctgr != Numbers::QUEST_CATEGORY_DRAMA)
            throw Refusal{Ashgrove::Server::Define::ResCode::QUEST_END_ERROR, "This quest isn't a story to read."};
        if (!player.clearedQuests.insert(quest->id).second) return;
        if (quest->first_prize) give(player, *quest->first_prize);
        note(player, Deed::questCleared, quest->id);
    });
}

}  // namespace GameServer
