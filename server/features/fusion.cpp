/*
 * Fuses a player's devils into new ones, either two of them or by a recipe with its own
 * ingredients. The same terms, gathered from the player's state and the world's data, go to the
 * client when the fusion screen opens and into a Manager when a fusion is carried out, so both
 * sides judge by the same rules. Each of the two ways checks that its own kind of fusion is
 * unlocked and builds a plan. They then share one path that checks the plan, takes the magnetite,
 * makes the new devil and removes the ingredients.
 */
#include "game/features/fusion/Manager.h"
#include "game/http/define/Facility.h"
#include "game/http/define/Item.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/master/growth.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/dungeons.h"
#include "server/facilities.h"
#include "server/growth.h"
#include "server/prizes.h"
#include "server/stock.h"
#include "server/tutorials.h"

namespace GameServer {

namespace Fusing {
namespace {

using namespace Ashgrove::Http::Fusion;
using namespace Ashgrove::Game::Fusion;
namespace Define = Ashgrove::Server::Define;

// content/world/fusion.json
struct World {
    // What must be done before a kind can be made; its master record says so in words.
    struct Condition {
        // The kind that is held back. A quest or floor of 0 asks for nothing, and 0 pictures are
        // reached by everybody.
        int devil = 0;
        int quest = 0, floor = 0, pictures = 0;  // cleared, cleared, and how many kinds the compendium has
        FIELDS(devil, quest, floor, pictures)
    };
    std::vector<Condition> conditions;
    Array<int> limit_invalid;
    Array<SCResourceTable> mag_tbl;
    Array<int> result_grad_thr;
    Array<float> result_grad_val;
    Array<int> exp_bonus_per;
    std::vector<std::string> greetings;  // "{0}" is the devil's name
    Array<int> lesson_devils;            // the kinds of the tutorial's two, which anybody can fuse
    FIELDS(conditions, limit_invalid, mag_tbl, result_grad_thr, result_grad_val, exp_bonus_per, greetings,
           lesson_devils)
};

const World& worldOf(const Player& player) { return player.game->world<World>("fusion", player.language); }

// Sorts the kinds that can't be made by reason. One kind may stand in several lists, and one with
// several unmet conditions does.
void fillLimits(const Player& player, FusionResponse& terms) {
    terms.limit_invalid = worldOf(player).limit_invalid;
    for (const auto& kind : Context::master().devil) {
        // Two limits on the same number: with a highest level of 50 and a player of level 40, a
        // kind that needs 60 is in both lists, one that needs 45 just in the second, and one that
        // needs 40 in neither.
        if (kind->fusion_limit_level > Context::GetUserMaxLevel()) terms.limit_level_cap.entries().push_back(kind->id);
        if (kind->fusion_limit_level > player.level) terms.limit_level.entries().push_back(kind->id);
    }
    for (const auto& [devil, quest, floor, pictures] : worldOf(player).conditions) {
        if (quest != 0 && !player.clearedQuests.contains(quest)) terms.limit_quest.entries().push_back(devil);
        if (floor != 0 && !player.state<Gate::Progress>().cleared.contains(floor))
            terms.limit_dungeon.entries().push_back(devil);
        if (int(player.compendium.size()) < pictures) terms.limit_pict.entries().push_back(devil);
    }
}

// Used for the reply and for managerOf alike. A term added here reaches both, while one set in
// just one of them would let the client's view and the check drift apart.
void fillTerms(const Player& player, FusionResponse& terms) {
    const World& world = worldOf(player);
    terms.tut_ingr_devils = practiceDevils(player, Define::Tutorial::INGAME_FUSION);
    fillStock(player, terms);
    fillLimits(player, terms);
    terms.magn_own = player.magnetite;
    auto& known = terms.get_devil.entries();
    for (const auto& [kind, archetypes] : player.compendium) known.push_back(kind);
    terms.facility = facilityOf(player, Define::Facility::FUSION);
    terms.fac_level = terms.facility->level;
    terms.double_lock = player.locks.contains(Define::LockMenu::FACILITY_FUSION);
    terms.multi_lock = player.locks.contains(Define::LockMenu::FACILITY_FUSION_MULTI);
    terms.mag_tbl = world.mag_tbl;
    terms.result_grad_thr = world.result_grad_thr;
    terms.result_grad_val = world.result_grad_val;
    terms.exp_bonus_per = world.exp_bonus_per;
    terms.mag_disc_per = {facilityBonus(player, Define::Facility::FUSION)};
}

// Built anew for each fusion, so the checks go by the player's present stock, level and locks and
// not by those from when the screen was opened.
Manager managerOf(const Player& player, int lock) {
    if (player.locks.contains(lock)) throw Refusal{Code::FACILITY_LOCK, "This kind of fusion isn't open yet."};
    FusionResponse terms;
    fillTerms(player, terms);
    return Manager(terms);
}

// Too little magnetite is left to the payment.
void check(const Manager& manager, const Plan& plan) {
    // Turns the manager's reason into a code for the client. A reason missing from this table
    // raises no refusal here, so a new one in the manager needs an entry.
    static const std::map<std::string, int> codes{{"fusion_select_devil", Code::CARD_FUSION_MATERIAL_NOT_ENOUGH},
                                                  {"fusion_because_lock", Code::CARD_CANNOT_FUSION_LOCK},
                                                  {"fusion_because_helper", Code::CARD_CANNOT_FUSION_HELPER},
                                                  {"fusion_because_dungeon", Code::CARD_CANNOT_FUSION_GATE_PLAYING},
                                                  {"fusion_because_defence", Code::CARD_CANNOT_COMBINE_PARTY},
                                                  {"fusion_because_premium", Code::CARD_CANNOT_FUSION_BUY}};
    if (const auto code = codes.find(manager.refusal(plan)); code != codes.end())
        throw Refusal{code->second, code->first};

    // Indexed by the kind of the limit, so the order must match that enumeration. If several
    // limits apply, just the first is reported.
    constexpr int byLimit[] = {Code::CARD_FUSION_CANNOT_MAKE_DEVIL,
                               Code::CARD_FUSION_CANNOT_PLAYER_LEVEL,
                               Code::CARD_FUSION_CANNOT_BECAUSE_QUEST_NOT_CLEARED,
                               Code::CARD_FUSION_CANNOT_BECAUSE_NOT_ENOUGH_FLOORS,
                               Code::CARD_FUSION_CANNOT_ENTRIES_INSUFFICIENT,
                               Code::CARD_FUSION_LEVEL_NOT_ENOUGH};
    if (const auto limits = manager.limits(plan.result, plan.recipe); !limits.empty())
        throw Refusal{byLimit[limits[0].kind], limits[0].key};
}

// The common end of both ways. The checks and the payment come before the stock is touched. The
// ingredients leave before the new devil is added, so it doesn't need a place beside them.
void fuse(Player& player, const Manager& manager, const Plan& plan, MultiFusionExecResponse& reply) {
    check(manager, plan);
    take(player, item(Define::Item::MAGNETITE, plan.cost));
    // The new devil starts at level 1, takes its archetype from the ingredients and then gains the
    // experience they yield, which may raise it at once.
    const DevilPointer devil = makeDevil(plan.result, 1, manager.GetArche(plan.uniqs));
    gainExp(*devil, manager.GetResultExp(plan.uniqs));
    for (const int64_t uniq : plan.uniqs) removeDevil(player, uniq);
    reply.result = addDevil(player, devil);
    note(player, Deed::fused, plan.result);

    const auto& greetings = worldOf(player).greetings;
    // The remainder keeps the index within the list: speak type 7 with five greetings picks number
    // 2. The list must therefore not be empty.
    reply.greeting = greetings.at(size_t(devil->BD()->speak_type) % greetings.size());
    // The 3 is the length of the placeholder. A greeting without one stays as it is.
    if (const size_t name = reply.greeting.find("{0}"); name != std::string::npos)
        reply.greeting.replace(name, 3, devil->BD()->name);
}

void open(Player& player, const FusionRequest&, FusionResponse& reply) {
    using namespace Define::Tutorial;
    const auto isOpen = [&](int lock) { return !player.locks.contains(lock); };
    // The practice goes first. The lesson on recipes is offered only when the practice has left no
    // lesson in the reply.
    if (isOpen(Define::LockMenu::FACILITY_FUSION)) beginPractice(player, INGAME_FUSION, reply);
    if (!reply.igt && isOpen(Define::LockMenu::FACILITY_FUSION_MULTI))
        reply.igt = igt(player, {INGAME_DEVIL_FUSION_MULTI});
    // Comes after beginPractice because it asks for the practice devils.
    fillTerms(player, reply);
}

void fuseTwo(Player& player, const FusionExecRequest& request, FusionExecResponse& reply) {
    const Manager manager = managerOf(player, Define::LockMenu::FACILITY_FUSION);
    const DevilPointer a = ownDevil(player, request.uniq_a), b = ownDevil(player, request.uniq_b);
    const Plan plan = manager.plan(a->uniq, b->uniq);
    // A result of 0 means that the pair makes nothing. Kinds barred as ingredients get the same
    // refusal, even if the plan names a result.
    if (plan.result == 0 || a->BD()->ingr_disable || b->BD()->ingr_disable)
        throw Refusal{Code::CARD_FUSION_CANNOT_COMBINATIONS, "Nothing comes of these two."};
    // The client says which devil it has promised the player, and a different outcome is refused
    // before anything is paid or lost.
    if (plan.result != request.id) throw Refusal{Code::FUSION_RESULTS_DIFFERENT, "Another devil comes of these two."};
    if (manager.isPractice(plan.uniqs)) endTutorial(player, Define::Tutorial::INGAME_FUSION);
    fuse(player, manager, plan, reply);
}

void fuseByRecipe(Player& player, const MultiFusionExecRequest& request, MultiFusionExecResponse& reply) {
    const Manager manager = managerOf(player, Define::LockMenu::FACILITY_FUSION_MULTI);
    const Recipe* recipe = manager.GetRecipe(request.recipe_id);
    if (!recipe) throw Refusal{Code::DATA_NOT_EXIST, "There is no such recipe."};
    Plan plan = manager.plan(*recipe);
    // The manager's plan supplies the result and the cost, but the devils given up are those the
    // player has chosen.
    plan.uniqs.assign(request.uniqs.begin(), request.uniqs.end());
    // Compares kinds place by place, so number and order both count: for a recipe of kinds 12 and
    // 7, devils of kinds 7 and 12 are refused.
    if (!std::ranges::equal(ownDevils(player, request.uniqs), recipe->BD->ingr_id, {}, &Http::Devil::SCDevil::id))
        throw Refusal{Code::CARD_FUSION_MATERIAL_NOT_ENOUGH, "These aren't the recipe's devils."};
    fuse(player, manager, plan, reply);
}

}  // namespace
}  // namespace Fusing

void addFusion(Server& server, Game& game) {
    // One devil of each lesson kind is made for the practice, so the player needn't own the two.
    addPractice(game, Fusing::Define::Tutorial::INGAME_FUSION, [](const Player& player) {
        Practice practice;
        for (const int kind : Fusing::worldOf(player).lesson_devils) practice.push_back({makeDevil(kind)});
        return practice;
    });
    server.on<Http::Fusion::FusionRequest>(Fusing::open);
    server.on<Http::Fusion::FusionExecRequest>(Fusing::fuseTwo);
    server.on<Http::Fusion::MultiFusionExecRequest>(Fusing::fuseByRecipe);
}

}  // namespace GameServer
