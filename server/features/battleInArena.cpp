/*
 * Runs an arena fight from entry to result. The entry request turns a rival or another player's
 * defence into an encounter, notes in the player's Duel state whom it is against, charges stamina
 * unless the fight is free, and opens the battle. The result request closes the battle, settles
 * the Duel and then moves the player's points. The result handler learns the opponent from Duel
 * alone, so Duel has to be written on entry and is emptied when the fight ends. A login that finds
 * an arena fight still open ends it as a defeat through the same steps.
 */
#include "game/features/pvp/tiers.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/define/Tutorial.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/arena.h"
#include "server/battles.h"
#include "server/deeds.h"
#include "server/news.h"
#include "server/people.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/stamina.h"

namespace GameServer {

using namespace Http::Battle;

namespace {

// Whom the player is fighting.
struct Duel {
    static constexpr const char* savedAs = "duel";
    std::shared_ptr<Http::User::SCUser> enemy;
    // 0 unless the enemy is a rival. settleDuel tests this before the other cases.
    int rival = 0;
    // The id of the attack in the player's own log that this fight answers, or 0 when it is no
    // revenge.
    int64_t avenges = 0;
    // The season in which the fight began. It decides whether a fight left open still costs
    // points.
    int season = 0;
    FIELDS(enemy, rival, avenges, season)
};

Encounter duelWith(const Player& player, const std::vector<DevilPointer>& defenders, int coins) {
    Encounter encounter;
    encounter.battle_type = Numbers::BATTLE_TYPE_PVP;
    encounter.has_items = false;
    encounter.exp = 40;
    encounter.tutorials = {Ashgrove::Server::Define::Tutorial::INGAME_ARENA_BATTLE};
    const int times = Arena::eventBonus(*player.game);
    Drop& won = encounter.drops.emplace_back();
    // Without an event the bonus is 0 and the coins stay as they are. With a bonus of 3, 10 coins
    // become 30 and carry the event's tag.
    static_cast<SCPrize&>(won) = item(Ashgrove::Server::Define::Item::PVP_COIN, coins * std::max(times, 1));
    if (times > 0) won.tag = Http::Result::SCItemTag::EventPvpCoin;
    auto& enemies = encounter.waves.emplace_back().enemies.entries();
    for (const DevilPointer& devil : defenders) {
        SCDevilEnemy& enemy = *enemies.emplace_back(std::make_shared<SCDevilEnemy>());
        // The cast assigns only the part that both types share, so what belongs to an enemy alone
        // keeps its defaults.
        static_cast<Http::Devil::SCDevil&>(enemy) = *devil;
        enemy.ai_type = 1;
    }
    return encounter;
}

Encounter meetRival(Player& player, int id) {
    const Arena::Rival& rival = Arena::rivalOf(player, id);
    const auto user = std::make_shared<Http::User::SCUser>();
    user->name = rival.name;
    user->smn_id = rival.summoner_id;
    user->lv = rival.lv;
    player.state<Duel>() = {.enemy = user, .rival = id};

    Encounter encounter = duelWith(player, rival.party(), rival.coins);
    encounter.battle_type = Numbers::BATTLE_TYPE_PVP_RIVAL;
    // The extra prize is there only until the first victory, which settleDuel counts after the
    // battle is finished.
    if (Arena::standingOf(player).rivals[id].victories == 0) encounter.drops.push_back({cp(rival.cp)});
    return encounter;
}

// A revenge counts as lost until it has been won, so that there is only one try.
Encounter meetPlayer(Player& player, int id, int64_t log) {
    // For a revenge the opponent comes from the logged attack, and the id in the request is
    // ignored.
    if (log != 0) {
        Arena::Attack& attack = Arena::attackToAvenge(player, log);
        attack.revenge = Http::Pvp::SCLog::Lost;
        id = attack.attacker;
    }
    const Player& opponent = Arena::opponentOf(player, id);
    player.state<Duel>() = {.enemy = usr(opponent), .avenges = log};
    Encounter encounter = duelWith(player, membersOf(opponent, opponent.defence), Arena::coinsForBeating(opponent));
    encounter.id = id;
    return encounter;
}

// A real player reads of the attack in their log. A made-up one who has lost strikes back.
void settleDuel(Player& player, const Duel& duel, bool isWon) {
    Arena::Standing& standing = Arena::standingOf(player);
    if (duel.rival != 0) {
        // A defeat by a rival leaves no trace: neither the victories nor the rest change, so it
        // can be challenged again at once.
        if (!isWon) return;
        const int rest = Arena::rivalOf(player, duel.rival).restMinutes;
        ++standing.rivals[duel.rival].victories;
        standing.rivals[duel.rival].restsUntil = player.game->clock.now() + rest * Clock::minute;
    } else if (duel.avenges != 0) {
        // The attack may have left the log since the fight began, hence the check against the end.
        // A defeat needs no write, because meetPlayer has already marked it as lost.
        const auto attack = std::ranges::find(standing.attacks, duel.avenges, &Arena::Attack::id);
        if (isWon && attack != standing.attacks.end()) attack->revenge = Http::Pvp::SCLog::Won;
    } else if (Player* defender = findRealPlayer(*player.game, duel.enemy->usr_id)) {
        // The outcome is turned round, since the log tells it from the defender's side.
        Arena::logAttack(*defender, player.id, !isWon);
    } else if (isWon) {
        Arena::sufferAttack(player, *findPlayer(player, duel.enemy->usr_id));
    }
    if (isWon) std::erase(standing.opponents, duel.enemy->usr_id);
}

std::shared_ptr<SCPvp> score(Player& player, bool isWon) {
    Arena::Standing& standing = Arena::standingOf(player);
    standing.season = Arena::seasonOf(*player.game);
    // A victory brings 20 points and a defeat takes 10, but never below 0: from 5 points a defeat
    // leads to 0. The exchange hands back the old points, which the reply needs beside the new
    // ones.
    const int points = std::exchange(standing.points, std::max(standing.points + (isWon ? 20 : -10), 0));
    const int victories = standing.victories;
    if (isWon && victories < Ashgrove::Game::Pvp::DAILY_BONUS_MAX) ++standing.victories;
    const auto change = std::make_shared<SCPvp>(Arena::tierOf(points), Arena::tierOf(standing.points), points,
                                                standing.points, victories, standing.victories);
    const auto& gifts = Arena::worldOf(player).dailyGifts;
    // A gift is due only when the count has just risen. A defeat, or a victory beyond the daily
    // maximum, therefore doesn't give the same gift again.
    if (standing.victories > victories && gifts.contains(standing.victories))
        change->daily_bonus_reward =
            std::make_shared<Http::Prize::SCPrizeEx>(give(player, gifts.at(standing.victories)));
    return change;
}

void endFight(Player& player, bool isWon, PvpBattleResultResponse& reply) {
    reply.reward = finishBattle(player, Fight::Arena, isWon);
    note(player, Deed::arenaFought);
    if (isWon) note(player, Deed::arenaWon);

    // Emptied while it is read, so that the same duel can't be settled twice. Without an enemy
    // there was no duel to settle.
    const Duel duel = std::exchange(player.state<Duel>(), {});
    if (duel.enemy) settleDuel(player, duel, isWon);
    reply.enemy_user = duel.enemy;
}

// Otherwise a client that is closed in time would never lose. A season that has ended since is settled without it.
void loseFightLeft(Player& player) {
    if (player.state<Fight>().kind != Fight::Arena) return;
    // Has to be read before endFight, which empties the Duel and its season with it.
    const bool counts = player.state<Duel>().season == Arena::seasonOf(*player.game);
    PvpBattleResultResponse unread;
    endFight(player, false, unread);
    if (!counts) return;
    score(player, false);
    tellLater(player, "arena_left");
}

}  // namespace

// Against another player's defence, or a rival.
void addBattleInArena(Server& server, Game& game) {
    game.onLogin.push_back(loseFightLeft);
    game.onDeed.push_back([](Player& player, std::string_view deed, int tutorial, int) {
        if (deed == Deed::tutorialEnded && tutorial == Ashgrove::Server::Define::Tutorial::INGAME_ARENA)
            Arena::standingOf(player).hasFreeFight = true;
    });

    server.on<PvpBattleEntryRequest>(
        [](Player& player, const PvpBattleEntryRequest& request, BattleEntryResponse& reply) {
            // The free fight is used up by the first entry, whoever the opponent is, because the
            // exchange runs before the rival is looked at. It waives the cost only against a
            // rival.
            const bool isFree = std::exchange(Arena::enter(player).hasFreeFight, false) && request.rival_id != 0;
            const Encounter encounter = request.rival_id != 0 ? meetRival(player, request.rival_id)
                                                              : meetPlayer(player, request.user_id, request.log_id);
            // Set after the opponent is met, as meetRival and meetPlayer replace the whole Duel
            // and would wipe it.
            player.state<Duel>().season = Arena::seasonOf(*player.game);
            if (!isFree) spend(player, Stamina::PP, Arena::fightCost);
            enterBattle(player, Fight::Arena, encounter, request.main, 0, reply);
            reply.enemy_user = player.state<Duel>().enemy;
        });

    server.on<PvpBattleResultRequest>(
        [](Player& player, const PvpBattleResultRequest& request, PvpBattleResultResponse& reply) {
            takeReport(player, request.item_use, request.an_info);
            const bool isWon = request.result == Numbers::BATTLE_RESULT_WIN;
            endFight(player, isWon, reply);
            reply.pvp = score(player, isWon);
        });
}

}  // namespace GameServer
