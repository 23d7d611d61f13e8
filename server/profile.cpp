/*
 * Fills the records that show a player, and keeps the scale of experience on which their level
 * rests. usr is the player's own view with balances and gauges, while cardOf is what another
 * player sees. gainExp is the one that changes the player: it settles the AP gauge before it moves
 * the level, because the gauge's maximum depends on the level.
 */
#include "server/profile.h"

#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/master/growth.h"
#include "server/Game.h"
#include "server/devils.h"
#include "server/friends.h"
#include "server/prizes.h"
#include "server/stamina.h"

namespace GameServer {

namespace Items = Ashgrove::Server::Define::Item;

namespace {

int alignmentOf(const Player& player) {
    // 2 is law and -2 chaos, while -1 to 1 stay neutral.
    constexpr int leaning = 2;
    return player.alignment >= leaning    ? Numbers::LNC_TYPE_LAW
           : player.alignment <= -leaning ? Numbers::LNC_TYPE_CHAOS
                                          : Numbers::LNC_TYPE_NEUTRAL;
}

}  // namespace

std::shared_ptr<Http::User::SCResource> resource(const Player& player) {
    return std::make_shared<Http::User::SCResource>(player.cp, player.macca, player.magnetite, player.fame,
                                                    owned(player, item(Items::POT_STAMINA, 0)),
                                                    owned(player, item(Items::POT_POWER, 0)), player.arenaCoins);
}

std::shared_ptr<Http::User::SCUser> usr(const Player& player) {
    const auto user = std::make_shared<Http::User::SCUser>();
    static_cast<Http::User::SCResource&>(*user) = *resource(player);
    user->usr_id = player.id;
    user->name = player.name;
    user->smn_id = leaderParty(player).summoner;
    user->rnk = rankOf(player).letters;
    user->rnknm = rankOf(player).name;
    user->lv = player.level;
    user->exp = expOf(player);
    user->clv_exp = playerLevels()[size_t(player.level)];
    // The highest level has no next one, so the index stops at the last entry and both values are
    // alike.
    user->nlv_exp = playerLevels()[std::min(size_t(player.level) + 1, playerLevels().size() - 1)];
    const StaminaNow ap = stamina(player, Stamina::AP), pp = stamina(player, Stamina::PP);
    user->ap = ap.points;
    user->apmx = ap.most;
    user->ap_spn = ap.seconds;
    user->ap_rec_ts = ap.next;
    user->pp = pp.points;
    user->ppmx = pp.most;
    user->pp_spn = pp.seconds;
    user->pp_rec_ts = pp.next;
    user->gnd = player.gender;
    user->lnc = alignmentOf(player);
    user->fndmx = roomForFriends(player);
    return user;
}

// An empty account marks a made-up player: id 5 was here five hours ago, and an id below 0 is here
// now.
std::shared_ptr<Http::Friend::SCFriend> cardOf(const Player& player, const Player& viewer) {
    const auto card = std::make_shared<Http::Friend::SCFriend>();
    // Ranks count from 1, the list from 0. The name comes in the viewer's language, not the
    // player's.
    const Rank& rank = ranks(*player.game, viewer.language).at(size_t(player.rank - 1));
    card->user_id = player.id;
    card->fid = friendCode(player);
    card->name = player.name;
    card->summoner_id = leaderParty(player).summoner;
    card->rank = rank.letters;
    card->rank_name = rank.name;
    card->lv = player.level;
    card->msg = player.comment;
    card->gender = player.gender;
    card->lnc_type = alignmentOf(player);
    card->is_offer = viewer.state<FriendRequests>().sent.contains(player.id);
    card->is_friend = viewer.friends.contains(player.id);
    if (const DevilPointer helper = findDevil(player, player.helper)) card->helper = inShort(*helper);
    // Made-up players were here some hours ago, whenever one looks.
    card->login_ts =
        player.account.empty() ? player.game->clock.now() - std::max(player.id, 0) * Clock::hour : player.loginTime;
    return card;
}

std::string friendCode(const Player& player) {
    // Eight digits for ids from 0: id 1 gives 17654321, and id 12 wraps round to 11851852. The
    // factor shares no divisor with 90,000,000, so codes don't repeat among ids below that. The
    // product outgrows an int from id 281 on.
    return std::to_string(10'000'000 + int64_t(player.id) * 7'654'321 % 90'000'000);
}

const std::vector<Rank>& ranks(Game& game, Language language) {
    return game.world<std::vector<Rank>>("ranks", language);
}

const Rank& rankOf(const Player& player) { return ranks(*player.game, player.language).at(size_t(player.rank - 1)); }

const Array<int>& playerLevels() {
    static const Array<int> floors = [] {
        const Rules rules;
        Array<int> all{0};
        for (int level = 1; level <= Context::GetUserMaxLevel(); ++level) {
            const int late = std::max(level - 20, 0);  // new levels give AP back, and would follow one another in a day
            // Level 2 begins at 100, level 3 at 220, and level 25 at 7920 + 375 = 8295.
            all.entries().push_back(10 * (level - 1) * (level + 8) + 3 * late * late * late);
        }
        return all;
    }();
    return floors;
}

int expOf(const Player& player) { return std::max(player.exp, playerLevels()[size_t(player.level)]); }

void gainExp(Player& player, int exp) {
    const Array<int>& floors = playerLevels();
    const int most = stamina(player, Stamina::AP).most;
    refill(player, Stamina::AP, 0);  // what time has brought counts by the level so far
    // Stops where the highest level begins, and what goes beyond is dropped.
    player.exp = std::min(expOf(player) + exp, floors[floors.size() - 1]);
    player.level = Context::findLevel(floors, player.exp);
    // The maximum grows by 2 a level, so going from 5 to 7 adds 4 AP. Without a new level this
    // adds 0.
    refill(player, Stamina::AP, stamina(player, Stamina::AP).most - most);
}

}  // namespace GameServer
