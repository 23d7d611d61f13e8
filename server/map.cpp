/*
 * Turns the quests of a world into what the map's messages show: rows with the player's progress,
 * enemies in short, prizes, and the devils that others lead there. The lists are built anew from
 * the quest and the player, who is only read here. An enemy gets a made-up uniq that holds its
 * kind and level, so that a later question about it can be answered from that number alone.
 */
#include "server/map.h"

#include "game/http/define/Game.h"
#include "game/http/event/records.h"
#include "game/http/magatama/records.h"
#include "game/http/master/master.h"
#include "server/devils.h"
#include "server/people.h"

namespace GameServer {

namespace {

// A uniq holds kind * 1000 + level, so a level has to stay below 1000 or it would run into the
// kind.
constexpr int levelsInUniq = 1000;

void addOnce(Array<int>& ids, int id) {
    if (std::ranges::count(ids, id) == 0) ids.entries().push_back(id);
}

}  // namespace

bool runsEvent(const Player& player, int type) {
    const auto open = Ashgrove::Common::Context::GetOpenEvent(player.game->clock.now());
    return std::ranges::any_of(open, [type](const auto& event) { return event->event_type == type; });
}

Array<Http::Quest::SCUseDevil> favourites(const Player& viewer, const Encounter& quest) {
    constexpr size_t listed = 5;
    constexpr int favoured = 4;  // times as many as elsewhere lead a devil that fits the quest
    const auto others = madeUpPlayers(*viewer.game, viewer.language);
    int weak = 0;
    // Collects the weaknesses of the last wave as bits, so the quest needs at least one wave.
    for (const auto& enemy : quest.waves.back().enemies) weak |= Context::FindDevil(enemy.id)->weak;
    const auto hitsWeakness = [weak](const Http::DevilSkill::SCSkill& slot) {
        const auto& skill = Context::FindDevilSkill(slot.id);
        return skill && skill->active && (skill->active->attr & weak) != 0;
    };
    std::map<int, int> users;
    for (const Player* other : others)
        for (const DevilPointer& devil : membersOf(*other, leaderParty(*other)))
            users[devil->id] += std::ranges::any_of(devil->skl, hitsWeakness) ? favoured : 1;
    std::vector<std::pair<int, int>> ranked(users.begin(), users.end());
    // The map is ordered by kind, and a stable sort keeps that order among equals: of two devils
    // with the same count, the lower id comes first.
    std::ranges::stable_sort(ranked, std::greater(), &std::pair<int, int>::second);
    ranked.resize(std::min(ranked.size(), listed));

    Array<Http::Quest::SCUseDevil> usages;
    // The share is measured against the highest weight. With 10 other players, a fitting devil in
    // 3 parties counts 12 and gets 12 / 40 = 0.3, another one 3 / 40 = 0.075. Without other
    // players the list is empty, and nothing is divided by 0.
    for (const auto& [kind, count] : ranked)
        usages.entries().push_back(std::make_shared<Http::Quest::SCUseDevil>(
            makeDevil(kind), float(count) / float(favoured * int(others.size()))));
    return usages;
}

void describe(Http::Quest::SCQuestBase& row, const Player& player, const ListedQuest& quest, int category,
              bool isOpen) {
    row.id = quest.id;
    row.name = quest.name;
    row.ap = quest.ap;
    row.pty = quest.pty;
    row.ctgr = category;
    row.is_opn = isOpen;
    row.is_clr = player.clearedQuests.contains(quest.id);
    row.is_new = isOpen && !row.is_clr;
}

std::shared_ptr<Http::Quest::SCQuestStory> storyRow(const Player& player, const ListedQuest& quest, int category,
                                                    bool isOpen) {
    const auto row = std::make_shared<Http::Quest::SCQuestStory>();
    describe(*row, player, quest, category, isOpen);
    row->lv = Numbers::QUEST_LEVEL_NORMAL;
    row->dvls = enemiesOf(quest);
    if (!row->is_clr) row->rwd = quest.first_prize;
    return row;
}

Array<Http::Devil::SCDevilSimple> enemiesOf(const Encounter& quest) {
    Array<Http::Devil::SCDevilSimple> kinds;
    auto& all = kinds.entries();
    // Goes from the last wave to the first, so a kind that comes in several is shown with the
    // level and rank that it has in the latest.
    for (auto wave = quest.waves.rbegin(); wave != quest.waves.rend(); ++wave) {
        for (const auto& enemy : wave->enemies) {
            if (std::ranges::count(kinds, enemy.id, &Http::Devil::SCDevilSimple::id) > 0) continue;
            const auto shown = inShort(*makeDevil(enemy.id, enemy.lv));
            // Kind 12 on level 30 becomes -12030.
            shown->uniq = -(enemy.id * levelsInUniq + shown->lv);
            shown->is_bos = enemy.enemy_type != Numbers::ENEMY_TYPE_NORMAL;
            all.insert(shown->is_bos ? all.begin() : all.end(), shown);
        }
    }
    return kinds;
}

std::shared_ptr<Http::Devil::SCDevil> enemyByUniq(const Player& player, int64_t uniq) {
    // The lower bound keeps -uniq within an int, so the casts below lose nothing. -12030 gives
    // 12030 / 1000 = 12 and 12030 % 1000 = 30 again.
    if (uniq >= 0 || uniq < -std::numeric_limits<int>::max()) return {};
    const DevilPointer enemy = makeDevil(int(-uniq / levelsInUniq), int(-uniq % levelsInUniq));
    enemy->anlz = analysedOf(player, enemy->id);
    return enemy;
}

// Devils are listed by id and magatama by their series, so two of one series make one entry. Other
// prizes are told apart by type and id, and are shown as one piece whatever the quest gives.
void addDrops(Http::Map::SCDrop& drop, const Encounter& quest) {
    for (const Drop& prize : quest.drops) {
        const auto isSame = [&](const Http::Prize::SCPrize& known) {
            return known.type == prize.type && known.id == prize.id;
        };
        if (prize.type == Numbers::PRIZE_TYPE_DEVIL)
            addOnce(drop.dvls, prize.id);
        else if (prize.type == Numbers::PRIZE_TYPE_MAGATAMA)
            addOnce(drop.mgtms, Ashgrove::Common::Context::FindMagatama(prize.id)->series);
        else if (std::ranges::none_of(drop.przs, isSame))
            drop.przs.entries().push_back(std::make_shared<Http::Prize::SCPrize>(prize.type, prize.id, 1));
    }
}

// The place in `logs` is the quest's place among the recent ones. A quest that isn't among them is
// passed over; `at` throws if the empty entries haven't been put there before.
void addToLog(const Player& player, MapResponse& reply, int quest, const Http::Map::SCQuickQuest& entry) {
    const auto& recent = player.state<RecentQuests>().ids;
    if (const auto found = std::ranges::find(recent, quest); found != recent.end())
        reply.qck->logs.entries().at(size_t(found - recent.begin())) = std::make_shared<Http::Map::SCQuickQuest>(entry);
}

}  // namespace GameServer
