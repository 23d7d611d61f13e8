/*
 * Fills players with what an outfit lists, for real accounts through equip and for invented people
 * through madeUp. The invented ones are built when first asked for and then kept in the game, by
 * language and id. Lists and lookups mix them with the real players, and findPlayer tries the
 * guest first, then the invented, then the real, so an id that two share finds the earlier kind.
 */
#include "server/people.h"

#include "server/Game.h"
#include "server/devils.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/stamina.h"
#include "server/summoners.h"

namespace GameServer {
namespace {

struct OutfitStone {
    int id = 0, lv = 1;
    FIELDS(id, lv)
};

struct OutfitDevil {
    int id = 0, lv = 1, arc = 0, spt = 0;
    bool is_awk = false, is_lck = false, is_new = false;
    std::vector<OutfitStone> stones;
    FIELDS(id, lv, arc, spt, is_awk, is_lck, is_new, stones)
};

struct OutfitSummoner {
    int id = 0, level = 1;
    std::vector<int> party;  // places among the devils, from 1; 0 leaves a slot empty
    FIELDS(id, level, party)
};

// What somebody has.
struct Outfit {
    std::string name, comment;
    int gender = 0, alignment = 0, level = 1, rank = 1, cp = 0, devilRoom = 30;
    std::map<int, int> items, souls, pieces;
    std::vector<OutfitDevil> devils;
    std::vector<OutfitStone> stones;
    std::vector<OutfitSummoner> summoners;
    int helper = 1;  // places among the devils
    std::vector<int> defence;
    std::set<int> friends;
    FIELDS(name, comment, gender, alignment, level, rank, cp, devilRoom, items, souls, pieces, devils, stones,
           summoners, helper, defence, friends)
};

struct People {
    // The first two are for equip, the guest is the one behind guestHelper, and the others fill
    // the lists of players.
    Outfit new_, seasoned, guest;
    std::vector<Outfit> others;
    FIELDS(new_, seasoned, guest, others)
};

struct MadeUp {
    // A std::map never moves its entries, so pointers handed out by madeUpPlayers stay good while
    // more people are added.
    std::map<std::pair<Language, int>, Player> players;
};

void dressDevil(Player& player, Http::Devil::SCDevil& devil, const OutfitDevil& plan) {
    devil.spt = plan.spt;
    devil.is_awk = plan.is_awk;
    devil.is_lck = plan.is_lck;
    devil.is_new = plan.is_new;
    for (const OutfitStone& stone : plan.stones) {
        // A stone set into a devil mustn't lie loose as well, so it is taken off the player's list
        // again. This counts on addStone putting it last.
        devil.mgtms.entries().push_back(addStone(player, stone.id, stone.lv));
        player.stones.entries().pop_back();
    }
    // Comes last, when flags and stones are in place.
    refresh(devil);
}

// Meant for a player without devils: the outfit's places are used directly as places in
// player.devils. The outfit needs at least one summoner, and its level must have an entry in
// playerLevels.
void wear(Player& player, const Outfit& outfit) {
    const Rules rules;
    // The listeners belong to the whole game and are put back at the end, after the player's deeds
    // are cleared.
    const auto listeners = std::exchange(player.game->onDeed, {});  // none of this is a deed
    player.name = outfit.name;
    player.comment = outfit.comment;
    player.gender = outfit.gender;
    player.alignment = outfit.alignment;
    player.level = outfit.level;
    player.exp = playerLevels()[size_t(outfit.level)];
    player.rank = outfit.rank;
    player.cp = outfit.cp;
    player.devilRoom = outfit.devilRoom;
    player.souls = outfit.souls;
    player.pieces = outfit.pieces;
    player.friends = outfit.friends;
    for (const Stamina kind : {Stamina::AP, Stamina::PP}) refill(player, kind, stamina(player, kind).most);
    for (const auto& [id, number] : outfit.items) give(player, item(id, number));

    for (const OutfitDevil& plan : outfit.devils) addDevil(player, makeDevil(plan.id, plan.lv, plan.arc));
    for (size_t i = 0; i < outfit.devils.size(); ++i) dressDevil(player, *player.devils[i], outfit.devils[i]);
    player.stones.entries();
    for (const OutfitStone& stone : outfit.stones) {
        player.newStones.clear();  // only the last is new
        addStone(player, stone.id, stone.lv);
    }

    // Outfits count devils from 1: a party of 3, 0, 1 becomes the uniqs of the third and the first
    // devil with an empty slot between, and a fourth slot left at 0.
    const auto uniqAt = [&](int place) { return place == 0 ? 0 : player.devils[size_t(place - 1)]->uniq; };
    const auto slots = [&](const std::vector<int>& places) {
        // There are four slots, so an outfit may name no more than four places.
        Array<int64_t> uniqs{0, 0, 0, 0};
        std::ranges::transform(places, uniqs.entries().begin(), uniqAt);
        return uniqs;
    };
    for (const OutfitSummoner& summoner : outfit.summoners) {
        addSummoner(player, summoner.id, summoner.level);
        // Takes the last party to be that of the summoner just added.
        player.parties.entries().back()->devils = slots(summoner.party);
    }
    player.helper = uniqAt(outfit.helper);
    player.defence.summoner = outfit.summoners.front().id;
    // Without a defence of its own, the first summoner's party defends.
    player.defence.devils = slots(outfit.defence.empty() ? outfit.summoners.front().party : outfit.defence);
    player.deeds.clear();
    player.game->onDeed = listeners;
}

Player& madeUp(Game& game, Language language, int id, const Outfit& outfit) {
    Player& player = game.part<MadeUp>().players[{language, id}];
    // A game already set means that this player was dressed before; a new map entry has none.
    if (player.game) return player;
    player.game = &game;
    player.language = language;
    player.id = id;
    // Gives each a range of a thousand: id 2 starts at 1,000,002,000.
    player.nextUniq = 1'000'000'000 + 1000 * id;
    player.tutorialStep = Ashgrove::Server::Define::Tutorial::NONE;
    wear(player, outfit);
    return player;
}

}  // namespace

void equip(Player& player, bool isSeasoned) {
    const People& people = player.game->world<People>("people");
    wear(player, isSeasoned ? people.seasoned : people.new_);
}

std::vector<const Player*> madeUpPlayers(Game& game, Language language) {
    std::vector<const Player*> all;
    // Ids are the places in the list, from 1, so the order in the content decides who is who.
    for (const Outfit& outfit : game.world<People>("people", language).others)
        all.push_back(&madeUp(game, language, int(all.size()) + 1, outfit));
    return all;
}

std::vector<const Player*> otherPlayers(const Player& viewer) {
    auto others = madeUpPlayers(*viewer.game, viewer.language);
    // Leaves out the viewer and accounts that have no name yet.
    for (const auto& [account, player] : viewer.game->players)
        if (player.get() != &viewer && !player->name.empty()) others.push_back(player.get());
    std::ranges::sort(others, {}, &Player::id);
    return others;
}

const Player* findPlayer(const Player& viewer, int id) {
    if (id == guestHelper) {
        const auto& outfit = viewer.game->world<People>("people", viewer.language).guest;
        const Player& guest = madeUp(*viewer.game, viewer.language, id, outfit);
        // The guest is shared by all viewers of a language, so the lent devil is set to the
        // viewer's party level at every call, and holds it only until the next.
        Http::Devil::SCDevil& lent = *findDevil(guest, guest.helper);
        lent.lv = partyLevelOf(viewer);
        refresh(lent);
        return &guest;
    }
    for (const Player* player : madeUpPlayers(*viewer.game, viewer.language))
        if (player->id == id) return player;
    // Gives null when no real player has the id either.
    return findRealPlayer(*viewer.game, id);
}

Player* findRealPlayer(Game& game, int id) {
    for (const auto& [account, player] : game.players)
        if (player->id == id) return player.get();
    return nullptr;
}

// An invented person can't use a present, so the favour goes to the sender instead, in that
// person's name. The id must be one that findPlayer knows.
void sendFavour(Player& player, int to, const SCPrize& favour) {
    if (Player* other = findRealPlayer(*player.game, to))
        sendPresent(*other, favour, player.name, true);
    else
        sendPresent(player, favour, findPlayer(player, to)->name, true);
}

}  // namespace GameServer
