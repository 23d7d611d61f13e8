/*
 * Lets summoners join a player and keeps their level, skill points and skill board in step with
 * their experience. The experience is what counts: gainExp derives the level and its bounds from
 * it and ends with refresh, which works out the points and the board from level, awakening and
 * known skills. Whoever changes one of these without gainExp has to call refresh, or the lineup
 * and the points stay as they were.
 */
#include "server/summoners.h"

#include "game/http/define/ResCode.h"
#include "game/http/master/growth.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/Refusal.h"

namespace GameServer {

using Http::Summoner::SCSummoner;
using Http::SummonerSkill::SCSummonerSkillLineup;

namespace {

// An entry of the board as the world's data has it: what the client gets and, on top, the skill
// before it, which only the server looks at.
struct BoardSkill : SCSummonerSkillLineup {
    int after = 0;  // the skill that has to be learned first
    FIELDS_BEFORE(SCSummonerSkillLineup, after)
};
using Boards = std::map<int, std::vector<BoardSkill>>;  // by the summoner

}  // namespace

SummonerPointer addSummoner(Player& player, int id, int level) {
    if (const auto known = findSummoner(player, id)) return known;
    const Rules rules;
    if (!Context::FindSummoner(id)) throw Refusal{Code::DATA_NOT_EXIST, "There is no such summoner."};
    const auto summoner = std::make_shared<SCSummoner>();
    summoner->id = id;
    summoner->uniq = player.newUniq();
    // This goes before the summoner is added to the player, which works as refresh needs no more
    // of the player than the game.
    gainExp(player, *summoner, Context::GetExpFloor(level));
    player.summoners.entries().push_back(summoner);
    // Which they lead for good: without one they would never fight, nor awaken.
    const int parties = int(player.parties.size());
    // Parties are numbered from 1, so with two there already this one becomes 3. The four zeros
    // are places without a devil.
    player.parties.entries().push_back(
        std::make_shared<Http::Party::SCParty>(parties + 1, id, Array<int64_t>{0, 0, 0, 0}, parties == 0));
    return summoner;
}

SummonerPointer findSummoner(const Player& player, int id) { return player.summoners.find(&SCSummoner::id, id); }

SummonerPointer ownSummoner(const Player& player, int64_t uniq) {
    if (const auto summoner = player.summoners.find(&SCSummoner::uniq, uniq)) return summoner;
    throw Refusal{Code::SUMMONER_AWAKEN_DO_NOT_HAVE_SUMMONER, "This summoner isn't yours."};
}

void gainExp(Player& player, SCSummoner& summoner, int exp) {
    const Rules rules;
    const int top = Context::GetSummonerMaxLevel(summoner.id);
    // Experience beyond the floor of the top level is dropped, so a summoner at the top stays
    // exactly on that floor.
    summoner.exp = std::min(summoner.exp + exp, Context::GetExpFloor(top));
    summoner.level = Context::GetLevel(summoner.exp);
    summoner.now_lv_exp = Context::GetExpFloor(summoner.level);
    // The width of the whole level and not what is still lacking: with floors at 100 and 250 it is
    // 150, however much has been gained since 100.
    summoner.next_lv_exp = summoner.level < top ? Context::GetExpFloor(summoner.level + 1) - summoner.now_lv_exp : 0;
    refresh(player, summoner);
}

// A skill that costs nothing is known as soon as it is open.
void refresh(Player& player, SCSummoner& summoner) {
    const Rules rules;
    const auto& board = player.game->world<Boards>("boards").at(summoner.id);
    // A reference into the summoner, so a skill added in the loop below is known to the entries
    // that follow it at once.
    auto& known = summoner.skl.entries();
    const auto knows = [&](int skill) { return std::ranges::count(known, skill) > 0; };
    // At level 5 and not awakened there are 4 points; learned skills for 1 and 2 points leave 1.
    summoner.skl_p = summoner.level - 1 + (summoner.is_awaken ? Context::FindSummoner(summoner.id)->awaken_skl_p : 0);
    summoner.lineup = {};
    // The order of the board matters: a free skill opens what comes after it in the same pass only
    // if it stands earlier in the list.
    for (const BoardSkill& skill : board) {
        auto& entry = *summoner.lineup.entries().emplace_back(std::make_shared<SCSummonerSkillLineup>(skill));
        entry.is_lock = (skill.is_awaken && !summoner.is_awaken) || (skill.after != 0 && !knows(skill.after));
        if (!entry.is_lock && skill.need_point == 0 && !knows(skill.id)) known.push_back(skill.id);
        entry.is_learned = knows(skill.id);
        entry.exist_up_skill = std::ranges::count(board, skill.id, &BoardSkill::after) > 0;
        if (entry.is_learned) summoner.skl_p -= skill.need_point;
    }
}

}  // namespace GameServer
