/*
 * Lists what a player owns and applies the items they use. An item's effect, looked up in the
 * master data, decides which tab it is listed under, while the item rules say which can be sold
 * and which start a boost. Using an item takes it first, then applies it, and then tells the
 * listeners that other features have registered. Devil souls go their own way and become skill
 * points.
 */
#include "server/items.h"
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/prizes.h"
#include "server/stamina.h"
#include "server/tutorials.h"

namespace GameServer {

using namespace Http::Item;
using namespace Ashgrove::Server::Define::Game;
namespace Define = Ashgrove::Server::Define;

namespace {

const ItemRules& rulesOf(const Player& player) { return player.game->world<ItemRules>("items"); }

// An unknown id counts as having no effect, so listOf puts it among the materials.
int effectOf(int id) { return Context::FindItem(id) ? Context::FindItem(id)->effect_type : ITEM_EFFECT_NONE; }

int listOf(int id) {
    switch (effectOf(id)) {
        case ITEM_EFFECT_RESOURCE:
            return ITEM_LIST_TYPE_RESOURCE_ITEM;
        case ITEM_EFFECT_BATTLE:
        case ITEM_EFFECT_TALK_ITEM:
            return ITEM_LIST_TYPE_BATTLE_ITEM;
        case ITEM_EFFECT_NONE:
        case ITEM_EFFECT_SKILL_POINT_DEVIL:
        case ITEM_EFFECT_EXP_DEVIL:
        case ITEM_EFFECT_EVOLVE_DEVIL:
        case ITEM_EFFECT_AWAKEN_MATERIAL:
        case ITEM_EFFECT_GACHA:
            return ITEM_LIST_TYPE_MATERIAL_ITEM;
        // Effects that aren't named above are taken to be usable, so a new kind of material needs
        // its own case.
        default:
            return ITEM_LIST_TYPE_USE_ITEM;
    }
}

// Resources are listed even when the player has none.
Array<SCPrizeItem> rowsOf(const Player& player) {
    const ItemRules& rules = rulesOf(player);
    Array<SCPrizeItem> rows;
    // Returns the new row so that the caller can add a price or a parameter. The rows are held by
    // pointer, so the reference stays good as the list grows.
    const auto add = [&](SCPrize prize, int list) -> SCPrizeItem& {
        return *rows.entries().emplace_back(std::make_shared<SCPrizeItem>(prize, list));
    };
    add({PRIZE_TYPE_CP, 1, player.cp, {}}, ITEM_LIST_TYPE_RESOURCE_ITEM);
    for (const auto& kind : Context::master().items) {
        // The 0 is just a filler, as the item is built here to name what is being counted.
        const int number = owned(player, item(kind->id, 0));
        if (number == 0 && kind->effect_type != ITEM_EFFECT_RESOURCE) continue;
        SCPrizeItem& row = add(item(kind->id, number), listOf(kind->id));
        if (rules.sales.contains(kind->id)) row.sales = rules.sales.at(kind->id);
        // For an item tied to a devil, the row carries that devil's rarity as text.
        for (const SCDevilItem& material : rules.devil_items)
            if (material.id == kind->id) row.param = std::to_string(Context::FindDevil(material.devil_id)->rarity);
    }
    for (const auto& [kind, number] : player.souls)
        add({PRIZE_TYPE_DEVIL_SOUL, kind, number, {}}, ITEM_LIST_TYPE_DEVIL_SOUL_ITEM);
    for (const auto& [kind, number] : player.pieces)
        add({PRIZE_TYPE_DEVIL_PIECE, kind, number, {}}, ITEM_LIST_TYPE_MATERIAL_ITEM);
    return rows;
}

// Says how much it has brought. A boost that is used while one works lengthens it.
int use(Player& player, int id, int number) {
    const ItemRules& rules = rulesOf(player);
    const int effect = effectOf(id);
    // Sales come first, so an item with a price is sold whatever its effect is. The product is
    // made in 64 bits and then capped: 3000000000 becomes 2147483647 and doesn't overflow.
    if (rules.sales.contains(id))
        return give(player, macca(int(std::min<int64_t>(int64_t(rules.sales.at(id)) * number, INT32_MAX)))).num;
    if (rules.hours.contains(id)) {
        // A missing boost is created here with an end of 0. Boosts are kept by effect, so
        // different items with the same effect lengthen the same one.
        int64_t& end = player.boosts[effect];
        // Counts from now or from the end of the running boost, whichever is later. Two items of 1
        // hour used at 10:00 last until 12:00, or until 12:30 if the boost was to end at 10:30.
        end = std::max(end, player.game->clock.now()) + Clock::hour * rules.hours.at(id) * number;
        return 0;
    }
    // Stamina is refilled wholly, so a second item at once would bring nothing. That is why the
    // number has to be 1 here and for the arena's.
    if (number == 1 && effect == ITEM_EFFECT_STAMINA) return refillWholly(player, Stamina::AP);
    if (number != 1 || effect != ITEM_EFFECT_PVP_STAMINA) throw Refusal{Code::ITEM_CANNOT_USE, "It isn't used so."};
    if (player.locks.contains(Define::LockMenu::PVP)) throw Refusal{Code::ITEM_PVP_NOT_OPEN, "The arena is closed."};
    return refillWholly(player, Stamina::PP);
}

}  // namespace

// Gives the rules' items with the player's own numbers. Each is a copy, so the shared rules keep
// theirs.
Array<SCDevilItem> devilItems(const Player& player) {
    Array<SCDevilItem> all;
    for (SCDevilItem material : rulesOf(player).devil_items) {
        material.num = owned(player, item(material.id, 0));
        all.entries().push_back(std::make_shared<SCDevilItem>(material));
    }
    return all;
}

void addItems(Server& server, Game& game) {
    server.on<ItemListRequest>([](Player& player, const auto&, ItemListResponse& reply) {
        reply.item_list = rowsOf(player);
        reply.devils = player.devils;
        reply.summoners = player.summoners;
        reply.igt = igt(player, {Define::Tutorial::INGAME_ITEM});
    });

    server.on<ItemUseRequest>([&game](Player& player, const ItemUseRequest& request, ItemUseResponse& reply) {
        // Turned down before take, so a zero or negative number never reaches the stock.
        if (request.num < 1) throw Refusal{Code::PARAMETER, "At least one has to be used."};
        take(player, item(request.id, request.num));
        reply.param1 = use(player, request.id, request.num);
        // Counted after use, so the reply tells what is left.
        reply.num = owned(player, item(request.id, 0));
        // isBoosted is asked first, because at() throws if the boost isn't there.
        if (isBoosted(player, ITEM_EFFECT_AWAKEN_BOOST))
            reply.time_awaken_comannd = player.boosts.at(ITEM_EFFECT_AWAKEN_BOOST);
        note(player, Deed::itemUsed, request.id, request.num);
        // The listeners come last and get the filled reply, so they can add to it or change it.
        for (const auto& hear : game.part<ItemUses>().onUsed) hear(player, request.id, reply);
    });

    // Each is a skill point.
    server.on<DevilSoulUseRequest>([](Player& player, const DevilSoulUseRequest& request, Http::Response&) {
        // Tested ahead of ownDevil, so that a devil the player lacks is answered with the code
        // meant for souls.
        if (!findDevil(player, request.uniq_id))
            throw Refusal{Code::DEVIL_SOUL_NOT_HAVE_A_CARD, "This devil isn't yours."};
        const DevilPointer devil = ownDevil(player, request.uniq_id);
        // Souls are kept by kind, so any devil of that kind draws on the same store.
        take(player, {PRIZE_TYPE_DEVIL_SOUL, devil->id, request.num, {}});
        devil->spt += request.num;
    });
}

}  // namespace GameServer
