/*
 * Shows the recipes for blending items and carries one out. Both requests read the same
 * BlendWorld, and both answer with the player's present counts, so the client needn't work out
 * what a blend has changed.
 */
#include "game/http/blend/messages.h"
#include "game/http/define/Facility.h"
#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/facilities.h"
#include "server/prizes.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

struct BlendWorld {
    std::vector<int> items;
    Array<Http::Blend::SCBlendBase> recipes;
    FIELDS(items, recipes)
};

// Lists each item of the blend world, also those of which the player has none. The 0 given to
// item() is no amount, as only the kind matters for the count.
Array<Http::Item::SCItem> blendItemsOf(const Player& player) {
    Array<Http::Item::SCItem> counts;
    for (const int id : player.game->world<BlendWorld>("blend").items)
        counts.entries().push_back(std::make_shared<Http::Item::SCItem>(id, owned(player, item(id, 0))));
    return counts;
}

}  // namespace

void addBlend(Server& server, Game& game) {
    using namespace Http::Blend;
    namespace Define = Ashgrove::Server::Define;

    server.on<BlendRequest>([&game](Player& player, const auto&, BlendResponse& reply) {
        reply.items = blendItemsOf(player);
        reply.blend_data = game.world<BlendWorld>("blend").recipes;
        reply.macca = player.macca;
        reply.facility = facilityOf(player, Define::Facility::BLEND);
        reply.igt = igt(player, {Define::Tutorial::INGAME_BLEND});
    });
    server.on<BlendExecRequest>([&game](Player& player, const BlendExecRequest& request, BlendExecResponse& reply) {
        const auto& recipes = game.world<BlendWorld>("blend").recipes;
        // The client names only the two kinds, and both must match. Price and amounts come from
        // the recipe.
        const auto found = std::ranges::find_if(recipes, [&](const SCBlendBase& recipe) {
            return recipe.mat_id == request.before_item_id && recipe.create_id == request.after_item_id;
        });
        if (found == recipes.end())
            throw Refusal{Define::ResCode::BLEND_SPECIFIED_COMBINATION_CANNOT_BE_MIXED, "There is no such recipe."};
        const SCBlendBase& recipe = *found;
        // Each request blends once. A recipe with mat_num 3 and create_num 1 takes three and gives
        // one, and the counts for the reply are read after that.
        take(player, macca(recipe.cost));
        take(player, item(recipe.mat_id, recipe.mat_num));
        give(player, item(recipe.create_id, recipe.create_num));
        note(player, Deed::blended, recipe.create_id);
        reply.items = blendItemsOf(player);
        reply.macca = player.macca;
    });
}

}  // namespace GameServer
