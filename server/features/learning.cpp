/*
 * Raises a devil's skill points by using up chosen material, and spends those points on teaching
 * it a skill that another devil carries. For both, one handler opens the screen and another
 * carries the work out, with figures from the "learning" world and rules from SkillPoints and
 * Learning. The two halves share one tutorial: the first is over when the lent pupil has points,
 * and learnSkill ends the tutorial with the second.
 */
#include "game/features/growth/learning.h"

#include "game/features/growth/skillPoints.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/master/master.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/growth.h"
#include "server/stock.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

namespace Define = Ashgrove::Server::Define;
namespace Learning = Growth::Learning;
namespace SkillPoints = Growth::SkillPoints;
using Define::Tutorial::INGAME_BUILDUP_LEARN;
using Define::Tutorial::INGAME_SKILL_LEARN_MULTI;

struct LearningWorld : SkillPoints::Tables {
    int lesson_pupil = 0, lesson_teacher = 0;  // kinds; the second carries the skill that the tutorial names
    FIELDS(rarity_point_ary, point_add_base, point_div_base, lesson_pupil, lesson_teacher)
};

const LearningWorld& learningWorld(const Player& player) {
    return player.game->world<LearningWorld>("learning", player.language);
}

// The tutorial's devils: the one that learns, the one that teaches it, and the one that it gets its points from.
Practice learningPractice(const Player& player) {
    const LearningWorld& world = learningWorld(player);
    // The order matters: openSkillPoints shows devils 0 and 2, and openLearning shows 0 and 1.
    return {makeDevil(world.lesson_pupil), makeDevil(world.lesson_teacher), makeDevil(world.lesson_pupil)};
}

void openSkillPoints(Player& player, const Http::Learn::LearnPointGetRequest&,
                     Http::Learn::LearnPointGetResponse& reply) {
    // The reply has the tables as a base, so this copies the tables alone and leaves the lesson's
    // kinds behind.
    static_cast<SkillPoints::Tables&>(reply) = learningWorld(player);
    if (!hasPractisedPoints(player)) beginPractice(player, INGAME_BUILDUP_LEARN, reply);
    // devils is a copy, because the assignment replaces the list that it reads from.
    if (const auto devils = reply.tut_ingr_devils; reply.igt) reply.tut_ingr_devils = {devils[0], devils[2]};
    fillStock(player, reply);
}

void gainSkillPoints(Player& player, const Http::Learn::LearnPointGetExecRequest& request,
                     Http::Learn::LearnPointGetExecResponse& reply) {
    refuseIfLocked(player, Define::LockMenu::FACILITY_BUILDUP_SKILL);
    const auto selection = selectionOf(player, request, SkillPoints::ITEM_TYPE, SkillPoints::SLOTS);
    Http::Devil::StockResponse box;
    fillStock(player, box);
    // AfterSkillPoint gives the new total, not the gain. With 30 points before and 50 after, spt
    // becomes 50 and get_point is 50 - 30 = 20.
    const int points = SkillPoints::AfterSkillPoint(learningWorld(player), {box, SkillPoints::ITEM_TYPE}, selection);

    practise(player, INGAME_BUILDUP_LEARN, selection);
    consume(player, selection);
    reply.get_point = points - std::exchange(selection.base->spt, points);
    reply.result_devil = selection.base;
}

void openLearning(Player& player, const Http::Learn::LearnRequest&, Http::Learn::LearnResponse& reply) {
    // While the tutorial is pending and the pupil has no points yet, neither branch runs and no
    // lesson is set here.
    if (!player.pendingTutorials.contains(INGAME_BUILDUP_LEARN)) {
        reply.igt = igt(player, {INGAME_SKILL_LEARN_MULTI});
    } else if (hasPractisedPoints(player)) {
        // Another teacher is lent for one that the player has made their own.
        if (practiceDevils(player, INGAME_BUILDUP_LEARN)[1] == 0) beginPractice(player, INGAME_BUILDUP_LEARN, reply);
        // Read again, since beginPractice may just have lent another teacher.
        const auto devils = practiceDevils(player, INGAME_BUILDUP_LEARN);
        reply.igt = igt(player, {INGAME_BUILDUP_LEARN});
        reply.tut_ingr_devils = {devils[0], devils[1]};
    }
    fillStock(player, reply);
}

void learnSkill(Player& player, const Http::Learn::LearnExecRequest& request, Http::Learn::LearnExecResponse& reply) {
    refuseIfLocked(player, Define::LockMenu::FACILITY_BUILDUP_SKILL);
    const auto selection = selectionOf(player, {request.base_devil, {request.ingredient_devil}, {}, {}}, 0, 1);
    Http::Devil::SCDevil& base = *selection.base;
    const auto slots = Ashgrove::Game::Devil::slotsOf(base);
    // skl_idx counts from 1. A 0 wraps round to the largest size_t, which the range check below
    // refuses like an index past the end.
    const auto place = size_t(request.skl_idx) - 1;
    if (place >= slots.size() || slots[place].isLock) throw Refusal{Code::CARD_NOT_HAVE_SKILL, "No such slot is open."};

    const auto& slot = slots[place];
    const auto& skill = Ashgrove::Common::Context::FindDevilSkill(request.skl_id);
    // Naming the skill that the slot already has raises its level; another skill is inherited and
    // starts at level 1. Only the second way has to pass canInherit and refuseInherit.
    const bool isRankUp = Learning::isRankUp(slot, request.skl_id);
    if (!skill || (!isRankUp && !Learning::canInherit(base, *skill)))
        throw Refusal{Code::CARD_LEARN_INVALID_SKILL, "It can't learn this skill."};
    if (isRankUp && Learning::isMaxLevel(slot)) throw Refusal{Code::CARD_CANNOT_LEARN_LEVEL_MAX, "It can't be raised."};
    if (!isRankUp && Learning::refuseInherit(slot))
        throw Refusal{Code::CARD_LEARN_NOT_SKILL_SUCCESSION_FRAME, "This slot doesn't learn."};
    if (!Learning::carries(*selection.slots[0], skill->id))
        throw Refusal{Code::CARD_LEARN_MATERIAL_NOT_HAVE_SKILL, "The material doesn't carry it."};
    const int price = Learning::GetSkillPoint(slot, *skill);
    if (base.spt < price) throw Refusal{Code::CARD_CANNOT_LEARN_POINT_LESS, "Too few skill points."};

    // The checks above come before the points and the material are touched, so failing one of them
    // costs neither.
    if (practise(player, INGAME_BUILDUP_LEARN, selection)) endTutorial(player, INGAME_BUILDUP_LEARN);
    consume(player, selection);
    base.spt -= price;
    // The slots and the skill entries share one index. A rank-up from level 3 stores level 4.
    base.skl.entries()[place] =
        std::make_shared<Http::DevilSkill::SCSkill>(skill->id, isRankUp ? slot.skill->lv + 1 : 1);
    refresh(base);
    note(player, Deed::skillLearned, base.id);
    reply.result_devil = selection.base;
}

}  // namespace

bool hasPractisedPoints(const Player& player) {
    const auto devils = practiceDevils(player, INGAME_BUILDUP_LEARN);
    // A practice that hasn't begun and a pupil that is gone both count as having no points.
    const DevilPointer pupil = devils.empty() ? nullptr : findDevil(player, devils[0]);
    return pupil && pupil->spt > 0;
}

void addLearning(Server& server, Game& game) {
    addPractice(game, INGAME_BUILDUP_LEARN, learningPractice);
    server.on<Http::Learn::LearnPointGetRequest>(openSkillPoints);
    server.on<Http::Learn::LearnPointGetExecRequest>(gainSkillPoints);
    server.on<Http::Learn::LearnRequest>(openLearning);
    server.on<Http::Learn::LearnExecRequest>(learnSkill);
}

}  // namespace GameServer
