/*
 * Takes the player through a quest's battle, from the entry over the waves to the result, and
 * handles the help that players give each other on the way. The entry opens a fight in the
 * player's state, and the later requests read their Encounter from it through fightOf, so they
 * need an entry first. A result closes it, pays the prizes and tells the listeners in Quests.
 * Assistants are made-up players from the world's content, known to the client by their place in
 * the list.
 */
#include "game/battle/rules/Kind.h"
#include "game/http/const/records.h"
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/battles.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/news.h"
#include "server/people.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/stamina.h"
#include "server/tutorials.h"

namespace GameServer {

using namespace Http::Battle;
namespace Tutorial = Ashgrove::Server::Define::Tutorial;

namespace {

constexpr int fameForYell = 1, fameForAssist = 5, fameForThanks = 1;

// A made-up player's devil that comes to help once.
struct Assistant {
    int player = 0, devil = 0, skill = 0;  // the devil by its kind
    FIELDS(player, devil, skill)
};

// The content of the quests' battles: the encounters, those who may help, and what helping with a
// skill brings.
struct Battles {
    std::vector<Encounter> quests;
    std::vector<Assistant> assistants;
    Array<SCAssistPrize> assist_prizes;
    FIELDS(quests, assistants, assist_prizes)
};

const Battles& battlesOf(const Player& player) { return player.game->world<Battles>("battles", player.language); }

// Their uniq is their place, from 1. None when nobody has it.
const Assistant* assistantBy(const Player& player, int64_t uniq) {
    const auto& all = battlesOf(player).assistants;
    return uniq >= 1 && size_t(uniq) <= all.size() ? &all[size_t(uniq) - 1] : nullptr;
}

// The place counts from 0 and the uniq sent from 1, which assistantBy turns back.
std::shared_ptr<SCAssist> assistAt(const Player& player, size_t place) {
    const Assistant& assistant = battlesOf(player).assistants.at(place);
    const Player& friend_ = *findPlayer(player, assistant.player);
    const auto devil = friend_.devils.find(&Http::Devil::SCDevil::id, assistant.devil);
    // A mistake in the content rather than in the request, hence no Refusal.
    if (!devil) throw std::logic_error("an assistant lacks their devil");
    return std::make_shared<SCAssist>(int64_t(place) + 1, assistant.skill, usr(friend_), copyOf(*devil));
}

// Who is in need during a battle: never the first, who comes to help in the lesson about assists.
size_t placeInNeed(const Player& player, const Encounter& encounter) {
    // Depends on the encounter alone, so the same person is in need from wave to wave. With five
    // assistants and id 10 it is 1 + 10 % 4 = 3. The content must list at least two, or this
    // divides by zero.
    return 1 + size_t(encounter.id) % (battlesOf(player).assistants.size() - 1);
}

// Anybody but them.
std::shared_ptr<SCAssist> drawAssist(const Player& player, size_t inNeed) {
    // The lesson takes place 0, which is never the one in need, so the step over them below
    // doesn't move it.
    const bool isLesson = player.pendingTutorials.contains(Tutorial::INGAME_BATTLE_ASSIST);
    const int others = int(battlesOf(player).assistants.size()) - 1;
    const auto place = size_t(isLesson ? 0 : player.game->roll(others));
    // The roll is over one fewer than there are, and places from the one in need on move up by
    // one. With five assistants and 3 in need, a roll of 2 stays 2 and a roll of 3 becomes 4.
    return assistAt(player, place < inNeed ? place : place + 1);
}

bool hasAssists(const Player& player, const Encounter& encounter) {
    return encounter.has_assists && !player.locks.contains(Ashgrove::Server::Define::LockMenu::BATTLE_ASSIST);
}

// The first pending one for which the result has something to point at.
std::shared_ptr<Http::Tutorial::SCInGameTutorial> lessonFor(Player& player, const BattleResultResponse& reply) {
    const auto isStone = [](const SCPrize& prize) { return prize.type == Numbers::PRIZE_TYPE_MAGATAMA; };
    const auto awakens = [](const SCPrize& prize) {
        // The type is tested along with the item, because the id of another kind of prize could
        // also be found among the items.
        const auto& item = Ashgrove::Common::Context::FindItem(prize.id);
        return prize.type == Numbers::PRIZE_TYPE_ITEM && item &&
               item->effect_type == Numbers::ITEM_EFFECT_AWAKEN_MATERIAL;
    };
    // The reward must be in the reply by now, so this can run only after finishBattle.
    const auto& reward = *reply.reward;
    // The order is the priority: the first lesson that both fits and is pending wins. igt isn't
    // asked about one that doesn't fit.
    for (const auto& [tutorial, fits] :
         {std::pair(Tutorial::INGAME_BATTLE_RESULT, bool(reply.first_prize)),
          {Tutorial::INGAME_MAGATAMA_GET, !reply.is_magatama_max && std::ranges::any_of(reward.item, isStone)},
          {Tutorial::INGAME_AWAKEN_GET, std::ranges::any_of(reward.item, awakens)},
          {Tutorial::INGAME_FRIEND_OFFER, !reward.assist.empty() && !reward.assist[0]->is_friend}})
        if (const auto pending = fits ? igt(player, {tutorial}) : nullptr) return pending;
    return {};
}

// Taught in the first quest, which opens it for good only when it is won.
void openAutoBattle(Player& player, std::string_view deed, int tutorial, int) {
    if (deed == Deed::tutorialEnded && tutorial == Tutorial::INGAME_AUTO_BATTLE)
        player.locks.erase(Ashgrove::Server::Define::LockMenu::AUTO_BATTLE);
}

void addQuestBattles(Server& server, Game& game) {
    game.onDeed.push_back(openAutoBattle);
    // Makes these encounters known to findQuest, which the entry below uses too.
    game.part<Quests>().sources.push_back(
        [](Player& player, int quest) { return findEncounter(battlesOf(player).quests, quest); });

    server.on<BattleEntryRequest>(
        [&game](Player& player, const BattleEntryRequest& request, BattleEntryResponse& reply) {
            const auto quest = findQuest(player, request.stage);
            if (!quest) throw Refusal{Code::BATTLE_START_ERROR, "There is no such battle."};
            // AP are paid on entry, whatever the result will be.
            spend(player, Stamina::AP, quest->ap);
            enterBattle(player, Fight::Quest, *quest, request.main, request.sub, reply);
            // Zero means that nobody comes along.
            if (request.helper != 0) takeHelperAlong(player, request.helper, reply);
            for (const auto& hear : game.part<Quests>().onBegun) hear(player);
            // Who is taught about assists sends one before the first comes.
            if (reply.igts.find(&Http::Tutorial::SCInGameTutorial::id, Tutorial::INGAME_BATTLE_ASSIST))
                reply.assist_target = assistAt(player, placeInNeed(player, *quest))->user;
        });

    server.on<BattleResultRequest>(
        [&game](Player& player, const BattleResultRequest& request, BattleResultResponse& reply) {
            // A copy, not a reference: the quest is still read after finishBattle, when the fight
            // that holds it may be gone.
            const Encounter quest = fightOf(player, Fight::Quest).encounter;
            if (request.stage != quest.id) throw Refusal{Code::BATTLE_ERROR, "This isn't your battle."};
            const bool isWon = request.result == Numbers::BATTLE_RESULT_WIN;
            // The report and the assistants go into the fight, so both must be noted before
            // finishBattle ends it.
            takeReport(player, request.item_use, request.an_info);
            noteAssists(player, request.assist);
            addBonuses(player, isWon, reply);
            reply.reward = finishBattle(player, Fight::Quest, isWon);
            if (isWon) {
                // The insert succeeds only for a quest never won before, so the first prize is
                // given once. Its presence in the reply also decides about the first lesson in
                // lessonFor.
                reply.is_first = player.clearedQuests.insert(quest.id).second;
                if (reply.is_first && quest.first_prize) give(player, *(reply.first_prize = quest.first_prize));
                reply.drama = quest.drama;
                // Must be read before tellUnlessRead, which may make the story a known one.
                reply.is_read = player.knownStories.contains(quest.drama);
                tellUnlessRead(player, quest.drama);
                reply.igt = lessonFor(player, reply);
                note(player, Deed::questCleared, quest.id);
            }
            // Called after a defeat too, so listeners have to look at the result themselves.
            for (const auto& hear : game.part<Quests>().onEnded) hear(player, quest, request, reply);
            // Comes last, so that the player is shown with the prizes and whatever the listeners
            // have changed.
            reply.reward->usr = usr(player);
        });
}

void addAssists(Server& server) {
    server.on<BattleAssistAddRequest>([](Player& player, const auto&, BattleAssistAddResponse& reply) {
        fightOf(player);
        for (size_t i = 0; i < battlesOf(player).assistants.size(); ++i)
            reply.assist_queue.entries().push_back(assistAt(player, i));
    });
    server.on<BattleAssistSelectRequest>([](Player& player, const auto&, BattleAssistSelectResponse& reply) {
        fightOf(player);
        reply.assist_prizes = battlesOf(player).assist_prizes;
        reply.yell_fame = fameForYell;
        reply.assist_fame = fameForAssist;
    });
    server.on<BattleAssistSendRequest>(
        [](Player& player, const BattleAssistSendRequest& request, BattleAssistSendResponse& reply) {
            // Tested and set in one step: a second try is turned away until the flag is cleared
            // again.
            if (std::exchange(fightOf(player).hasAssisted, true))
                throw Refusal{Code::BATTLE_ASSIST_NO_TARGET, "Nobody needs more help in this wave."};
            note(player, Deed::assisted);
            const bool isYell = request.type == Numbers::BATTLE_ASSIST_ACTION_TYPE_YEAL;
            // The inner assignment puts the fame into the reply, and the same number is added to
            // the player: 1 for a yell, 5 for a skill.
            player.fame += reply.fame = isYell ? fameForYell : fameForAssist;
            if (isYell) return;
            // Help by a skill needs a devil that the player owns; a yell has already returned,
            // without prizes.
            if (request.type != Numbers::BATTLE_ASSIST_ACTION_TYPE_SKILL || !findDevil(player, request.card))
                throw Refusal{Code::BATTLE_ASSIST_INCORRECT_DESIGNATION, "This devil can't help."};
            for (const SCAssistPrize& prize : battlesOf(player).assist_prizes) {
                give(player, item(prize.id, prize.num));
                reply.prizes.entries().push_back(std::make_shared<Http::Item::SCItem>(prize.id, prize.num));
            }
        });
    server.on<BattleAssistThankRequest>(
        [](Player& player, const BattleAssistThankRequest& request, BattleAssistThankResponse& reply) {
            // Unknown assistants are sorted out before the insert, so they never get into the set.
            // Thanking the same one again brings no fame, but isn't refused.
            if (assistantBy(player, request.id) && fightOf(player).thanked.insert(request.id).second)
                player.fame += reply.fame = fameForThanks;
        });
}

}  // namespace

// Turns the client's uniqs into player ids and keeps each player once, even if the reports of
// several waves name them again. Unknown uniqs are passed over.
void noteAssists(Player& player, const Array<int64_t>& uniqs) {
    auto& known = fightOf(player).assistants;
    for (const int64_t uniq : uniqs)
        if (const Assistant* come = assistantBy(player, uniq); come && std::ranges::count(known, come->player) == 0)
            known.push_back(come->player);
}

void addBattle(Server& server, Game& game) {
    // A login gives up the quest that was still being fought.
    game.onLogin.push_back(abandonQuest);
    addQuestBattles(server, game);
    addAssists(server);

    server.on<BattleNextRequest>([](Player& player, const BattleNextRequest& request, BattleNextResponse& reply) {
        const Encounter& encounter = fightOf(player).encounter;
        if (request.stage != encounter.id) throw Refusal{Code::BATTLE_ERROR, "This isn't your battle."};
        // What happened in the wave is noted before nextWave moves the fight on.
        takeReport(player, request.item_use, request.an_info);
        noteAssists(player, request.assist);
        nextWave(player, request.wave, reply);
        if (!hasAssists(player, encounter)) return;
        const size_t inNeed = placeInNeed(player, encounter);
        reply.assist_target = assistAt(player, inNeed)->user;
        // nextWave has set the wave by now. Somebody comes to help only on the second, and never
        // the one who is in need.
        if (reply.wave == 2) reply.assist_queue = {drawAssist(player, inNeed)};
    });

    server.on<BattleContinueRequest>([](Player& player, const auto&, BattleContinueResponse& reply) {
        const Encounter& encounter = fightOf(player).encounter;
        // The kind of battle decides, given the encounter's own setting. This stands before the
        // payment, so a refusal costs nothing.
        if (!Ashgrove::Scenes::Battle::kindOf(encounter.battle_type).canContinue(encounter.is_continue))
            throw Refusal{Code::BATTLE_ERROR, "This battle can't go on."};
        payInFight(player, cp(Ashgrove::Common::Context::consts().battle_continue_cost));
        // Read after the payment, so the client gets what is left.
        reply.cp_num = player.cp;
    });
}

}  // namespace GameServer
