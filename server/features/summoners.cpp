/*
 * Gives each summoner of a player a trial that awakens them, and answers requests about summoners
 * and their skills. conditionsOf works out how far a summoner has come, and the map, the quest
 * source and the awakening request all read the trial from it. The trial's quest id is a base plus
 * the summoner's id, so either can be had from the other without a table. When a trial ends with
 * is_first set, the summoner awakens. The handlers change is_awaken or skl first and then call
 * refresh, which brings what depends on them up to date.
 */
#include "server/summoners.h"
#include "framework/text/Manager.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "game/http/item/messages.h"
#include "game/http/master/master.h"
#include "game/http/party/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/battles.h"
#include "server/deeds.h"
#include "server/map.h"
#include "server/prizes.h"

namespace GameServer {

using namespace Http::Party;
using Http::Summoner::SCSummoner;
using Http::Summoner::SCSummonerAwakenInfo;
using Http::SummonerSkill::SCSummonerSkillLineup;

namespace {

struct Profile {
    std::string text;
    FIELDS(text)
};

// A summoner awakens by a trial, which opens with a level and some victories.
struct Summoners {
    std::map<int, Profile> profiles;
    SCSummonerAwakenInfo level, victories, trial;  // the trial's quest is its quest_id plus the summoner's id
    int after = 0;                                 // the quest that opens the trial's area
    ListedQuest battle;
    Array<std::string> effects;
    FIELDS(profiles, level, victories, trial, after, battle, effects)
};

const Summoners& summonersOf(const Player& player) {
    return player.game->world<Summoners>("summoners", player.language);
}

// The trial is the last.
Array<SCSummonerAwakenInfo> conditionsOf(const Player& player, const SCSummoner& summoner) {
    const Summoners& world = summonersOf(player);
    // The condition comes by value, so the shared world data stays as it was. Progress stops at
    // the goal: with a goal of 10, level 14 shows as 10 of 10 and is clear, while level 7 shows as
    // 7 of 10 and isn't.
    const auto counted = [](SCSummonerAwakenInfo condition, int count) {
        condition.achv_numer = std::min(count, condition.achv_denom);
        condition.is_clear = count >= condition.achv_denom;
        return std::make_shared<SCSummonerAwakenInfo>(condition);
    };
    const auto level = counted(world.level, summoner.level);
    const auto victories = counted(world.victories, tally(player, Deed::battleWon, summoner.id));
    const auto trial = std::make_shared<SCSummonerAwakenInfo>(world.trial);
    trial->quest_id += summoner.id;
    // One unmet condition keeps the trial shut: the level, the victories or the quest that opens
    // the area.
    trial->is_lock = !level->is_clear || !victories->is_clear || !player.clearedQuests.contains(world.after);
    trial->is_clear = summoner.is_awaken;
    return {level, victories, trial};
}

// Undoes the sum made in conditionsOf: with a base of 9000, quest 9012 belongs to summoner 12. The
// callers take an empty result to mean that the quest is no trial of this player's.
SummonerPointer onTrial(const Player& player, int quest) {
    return findSummoner(player, quest - summonersOf(player).trial.quest_id);
}

std::string awakeningOf(const SCSummoner& summoner) { return "awakening/" + std::to_string(summoner.id); }

// For its story, which shows what the awakening has given, whatever has been spent since.
std::shared_ptr<SCSummoner> justAwake(const SCSummoner& summoner) {
    const auto shown = std::make_shared<SCSummoner>(summoner);
    // If the awakening gives 30 points and 12 are left, the story shows 30; with 45 in hand it
    // shows 45. Only the copy changes, never the player's own points.
    shown->skl_p = std::max(summoner.skl_p, Ashgrove::Common::Context::FindSummoner(summoner.id)->awaken_skl_p);
    return shown;
}

void addTrials(Quests& quests) {
    quests.sources.push_back([](Player& player, int quest) -> std::optional<Encounter> {
        const SummonerPointer summoner = onTrial(player, quest);
        if (!summoner) return {};
        // The map lists locked trials too, so the lock has to be checked again when one is
        // started.
        if (conditionsOf(player, *summoner).entries().back()->is_lock)
            throw Refusal{Code::QUEST_START_ERROR, "This trial isn't open yet."};
        Encounter trial = summonersOf(player).battle;
        trial.id = quest;
        trial.limit_type = Numbers::QUEST_SUMMONER_LIMIT_TYPE_ALLOW;
        trial.limit_smn_ids = {summoner->id};
        trial.drama = awakeningOf(*summoner);
        return trial;
    });
    quests.onEnded.push_back([](Player& player, const Encounter& quest, const auto&, auto& reply) {
        const SummonerPointer summoner = onTrial(player, quest.id);
        if (!summoner) return;
        if (reply.is_first) {
            summoner->is_awaken = true;
            // Has to follow the flag and come before justAwake, which copies the summoner as
            // refresh leaves it.
            refresh(player, *summoner);
        }
        if (!reply.drama.empty() && !reply.is_read) reply.awake_summoner = justAwake(*summoner);
    });
}

void listTrials(Player& player, MapResponse& map) {
    auto& area = *map.dngs.find(&Http::Map::SCDungeon::id, summonersOf(player).trial.dungeon_id);
    for (const SCSummoner& summoner : player.summoners) {
        const auto condition = conditionsOf(player, summoner).entries().back();
        ListedQuest trial = summonersOf(player).battle;
        trial.id = condition->quest_id;
        const std::string& name = Ashgrove::Common::Context::FindSummoner(summoner.id)->name;
        // A summoner whose name is empty goes by the player's own name.
        trial.name += name.empty() ? ZORNFW::Text::Manager::Literal(player.name) : name;
        area.qsts.entries().push_back(
            storyRow(player, trial, Numbers::QUEST_CATEGORY_STORY_CHARA, !condition->is_lock));
        // A missed story needs the awakened summoner as well, just as the reply to a trial's end
        // does.
        if (const auto story = map.missed.find(&Http::Map::SCMissedStory::drama_path, awakeningOf(summoner)))
            story->awake_summoner = justAwake(summoner);
    }
}

}  // namespace

void addSummoners(Server& server, Game& game) {
    onMap(game, listTrials);
    addTrials(game.part<Quests>());

    server.on<SummonerAwakenInfoRequest>(
        [](Player& player, const SummonerAwakenInfoRequest& request, SummonerAwakenInfoResponse& reply) {
            reply.awaken_list = conditionsOf(player, *ownSummoner(player, request.uniq));
            reply.awaken_effect = summonersOf(player).effects;
        });

    server.on<SummonerDetailInfoRequest>(
        [](Player& player, const SummonerDetailInfoRequest& request, SummonerDetailInfoResponse& reply) {
            const auto& profiles = summonersOf(player).profiles;
            if (!profiles.contains(request.id)) throw Refusal{Code::DATA_NOT_EXIST, "There is no such summoner."};
            reply.profile = profiles.at(request.id).text;
        });

    server.on<SummonerSkillLearnRequest>(
        [](Player& player, const SummonerSkillLearnRequest& request, SummonerSkillLearnResponse& reply) {
            // The reply holds the same summoner that is changed below, so it also shows what
            // refresh does.
            SCSummoner& summoner = *(reply.summoner = ownSummoner(player, request.uniq));
            const auto found = summoner.lineup.find(&SCSummonerSkillLineup::id, request.skill_id);
            if (!found) throw Refusal{Code::SUMMONER_SKILL_IMPOSSIBLE_TO_MASTER, "It isn't on the board."};
            const SCSummonerSkillLineup skill = *found;
            if (skill.is_learned) throw Refusal{Code::SUMMONER_SKILL_ALREADY_HAVE, "It has been learned."};
            if (skill.is_lock)
                throw Refusal{skill.is_awaken ? Code::SUMMONER_SKILL_UNAWARENESS
                                              : Code::SUMMONER_SKILL_MANDATORY_SKILLS_NOT_LEARNED,
                              "It isn't open yet."};
            if (skill.need_point > summoner.skl_p)
                throw Refusal{Code::SUMMONER_SKILL_POINT_SHORTAGE, "Too few points."};
            // Only the id is stored. The points aren't lowered here, because refresh works them
            // out from skl, and the reset below relies on that too.
            summoner.skl.entries().push_back(skill.id);
            refresh(player, summoner);
            note(player, Deed::summonerSkillLearned, summoner.id);
        });

    using Http::Item::SummonerSkillResetRequest;
    server.on<SummonerSkillResetRequest>([](Player& player, const SummonerSkillResetRequest& request, Http::Response&) {
        SCSummoner& summoner = *ownSummoner(player, request.uniq_id);
        const int points = summoner.skl_p;
        summoner.skl = {};
        refresh(player, summoner);
        // If the points are the same after skl was emptied, nothing had been spent: going from 4
        // to 10 is a reset, staying at 10 is refused. The check stands before take, so a reset
        // that frees nothing costs no ticket.
        if (summoner.skl_p == points) throw Refusal{Code::ITEM_NO_SKILL_TO_RESET, "No points have been spent."};
        take(player, item(Ashgrove::Server::Define::Item::SKILL_RESET_TICKET, 1));
    });
}

}  // namespace GameServer
