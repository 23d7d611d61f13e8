/*
 * Checks what a player wants to feed to a devil, takes it away, and lends devils for the lessons
 * that teach this. addPractice registers a lesson, and beginPractice fills the places in it that
 * stand empty. selectionOf turns a request into a checked selection and throws before anything is
 * spent; consume then does the spending. practise has to see the selection before consume removes
 * the materials, since practiceDevils gives 0 for a devil it can't find. LessonDevils remembers
 * which devils were lent, when, and which one was fed.
 */
#include "server/growth.h"

#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Refusal.h"
#include "server/prizes.h"
#include "server/stock.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

namespace GrowthCode = Ashgrove::Server::Define::ResCode;

struct LessonDevils {
    static constexpr const char* savedAs = "lesson_devils";
    // A 0 marks a place whose devil was fed away in the lesson, which may be filled again.
    std::map<int, std::map<int, int64_t>> uniqs;  // by the tutorial and the place in its practice
    std::map<int, int> days;                      // on which the last of a tutorial's came
    std::map<int, int64_t> pupils;                // whom the tutorial has fed, unless the player has done so since
    FIELDS(uniqs, days, pupils)

    int64_t uniqAt(int tutorial, int place) const {
        // Gives 0 both for a place never filled and for one used up. If a tutorial has 812 at
        // place 0 and 0 at place 1, then places 1 and 2 both give 0.
        const auto known = uniqs.find(tutorial);
        return known != uniqs.end() && known->second.contains(place) ? known->second.at(place) : 0;
    }
};

using Practices = std::map<int, std::function<Practice(const Player&)>>;

Practice practiceOf(const Player& player, int tutorial) { return player.game->part<Practices>().at(tutorial)(player); }

// Those that are still lent, and the pupil in the player's box; none for what is gone, and for what the player has made
// their own.
std::vector<DevilPointer> handedOut(const Player& player, int tutorial, const Practice& practice) {
    LessonDevils& known = player.state<LessonDevils>();
    std::vector<DevilPointer> devils;
    for (size_t i = 0; i < practice.size(); ++i) {
        const int64_t uniq = known.uniqAt(tutorial, int(i));
        // The pupil is looked for among the player's own devils, the others among the lent. Once
        // practise has cleared the pupil, its number is sought among the lent, where a devil of
        // the player's own isn't found.
        const bool isPupil = uniq != 0 && uniq == known.pupils[tutorial];
        devils.push_back((isPupil ? player.devils : player.lent).find(&Http::Devil::SCDevil::uniq, uniq));
    }
    return devils;
}

bool canPractise(const Player& player, int tutorial) {
    const auto devils = handedOut(player, tutorial, practiceOf(player, tutorial));
    const Growth::Duties duties = dutiesOf(player);
    const LessonDevils& known = player.state<LessonDevils>();
    const bool cameToday = known.days.contains(tutorial) && known.days.at(tutorial) == player.game->clock.today();
    for (size_t i = 0; i < devils.size(); ++i) {
        // A number without a devil means that the player used it outside the lesson. Another comes
        // on a later day but not on the same one, or the lesson would hand out devils without end.
        const bool isGivenAway = !devils[i] && known.uniqAt(tutorial, int(i)) != 0;
        if (isGivenAway && cameToday) return false;
        // A devil in the gate dungeon would be refused by selectionOf, so the lesson waits for it.
        if (devils[i] && duties.has(*devils[i], Growth::Duty::Dungeon)) return false;
    }
    return true;
}

void refuseIfInUse(const Growth::Duties& duties, const Http::Devil::SCDevil& material) {
    using enum Growth::Duty;
    // Lock is what remains at the end of the chain, so a duty added to this list needs a branch of
    // its own.
    if (const auto duty = duties.first(material, {Dungeon, Helper, Defence, Lock}))
        throw Refusal{duty == Dungeon   ? GrowthCode::CARD_CANNOT_COMBINE_GATE_PLAYING
                      : duty == Helper  ? GrowthCode::CARD_CANNOT_LEARN_HELPER
                      : duty == Defence ? GrowthCode::CARD_CANNOT_CONSUME_DEFENSE
                                        : GrowthCode::CARD_CANNOT_COMBINE_LOCK,
                      "This material is in use."};
}

}  // namespace

void refuseIfLocked(const Player& player, int lock) {
    if (player.locks.contains(lock)) throw Refusal{GrowthCode::FACILITY_LOCK, "This is locked."};
}

// Pieces and devils share the same slots: with 5 slots, 3 pieces leave room for 2 devils. The
// player isn't changed here.
Growth::Selection selectionOf(const Player& player, const Http::Growth::Feeding& request, int itemType, size_t slots) {
    Http::Devil::StockResponse box;
    fillStock(player, box);
    const Growth::Stock stock(box, itemType);
    Growth::Selection selection{heldDevil(player, request.base_devil), std::vector<DevilPointer>(slots)};
    if (stock.duties.has(*selection.base, Growth::Duty::Dungeon))
        throw Refusal{GrowthCode::CARD_CANNOT_COMBINE_GATE_PLAYING, "The base is in the gate dungeon."};

    const auto add = [&](const DevilPointer& material) {
        if (selection.isFull())
            throw Refusal{GrowthCode::CARD_ENHANCE_MATERIAL_CARDS_EXCEEDS_UPPER_LIMIT, "Too many materials."};
        selection.add(material);
    };
    // The pieces come first, since a devil of their kind in a slot counts as one of them.
    if (request.devil_item_id.size() != request.devil_item_num.size())
        throw Refusal{GrowthCode::CARD_ENHANCE_MATERIAL_ITEMS_INSUFFICIENT, "Items and numbers don't match."};
    for (size_t i = 0; i < request.devil_item_id.size(); ++i) {
        const auto* item = stock.item(request.devil_item_id[i]);
        const auto piece = item ? std::make_shared<Http::Devil::SCDevil>(*item) : nullptr;
        // Measured against the selection so far, so an item named twice can't be counted twice: of
        // 4 pieces, a first entry of 3 leaves 1, and a second entry of 2 is refused.
        if (!piece || request.devil_item_num[i] > stock.rest(*piece, selection))
            throw Refusal{GrowthCode::CARD_ENHANCE_MATERIAL_ITEMS_INSUFFICIENT, "The player hasn't these pieces."};
        for (int taken = 0; taken < request.devil_item_num[i]; ++taken) add(piece);
    }
    for (const int64_t uniq : request.ingredient_devils) {
        // A 0 is an empty slot in the request.
        if (uniq == 0) continue;
        const DevilPointer devil = heldDevil(player, uniq);
        if (selection.isBase(*devil))
            throw Refusal{GrowthCode::CARD_ENHANCE_MATERIAL_NOT_SELECTED, "A devil can't be fed with itself."};
        if (selection.slotOf(*devil) >= 0) throw Refusal{Code::PARAMETER, "A devil is named twice."};
        refuseIfInUse(stock.duties, *devil);
        add(devil);
    }
    if (selection.count() == 0) throw Refusal{GrowthCode::CARD_ENHANCE_MATERIAL_NOT_SELECTED, "No material."};
    return selection;
}

void consume(Player& player, const Growth::Selection& selection) {
    // The base may be a lent devil. From here on it must be the player's own, since handedOut
    // looks for the pupil there.
    ownDevil(player, selection.base->uniq);
    // Each piece has an entry of its own, so three of a kind are taken one by one.
    for (const DevilPointer& material : selection.materials())
        material->isItem ? take(player, item(material->itemId, 1)) : removeDevil(player, material->uniq);
}

Array<Http::Item::SCItem> awakeItemsOf(const Player& player) {
    namespace Items = Ashgrove::Server::Define::Item;
    Array<Http::Item::SCItem> owned;
    // The ids are walked in even steps, so they must stay evenly spaced: if the first two were 100
    // and 110, then 120 would be next. Items the player lacks are listed with 0.
    constexpr int next = Items::AWAKEN_NEUTRAL_2 - Items::AWAKEN_NEUTRAL_1;
    for (int id = Items::AWAKEN_NEUTRAL_1; id <= Items::AWAKEN_DARK_3; id += next)
        owned.entries().push_back(
            std::make_shared<Http::Item::SCItem>(id, player.items.contains(id) ? player.items.at(id) : 0));
    return owned;
}

void addPractice(Game& game, int tutorial, std::function<Practice(const Player&)> devils,
                 std::function<bool(const Player&)> isTime) {
    game.part<Practices>()[tutorial] = std::move(devils);
    game.part<LessonConditions>()[tutorial] = [=](const Player& player) {
        // Without an isTime, canPractise alone decides.
        return (!isTime || isTime(player)) && canPractise(player, tutorial);
    };
}

void beginPractice(Player& player, int tutorial, Http::Devil::StockResponse& reply) {
    reply.igt = igt(player, {tutorial});
    if (reply.igt) {
        const Practice practice = practiceOf(player, tutorial);
        const auto devils = handedOut(player, tutorial, practice);
        LessonDevils& known = player.state<LessonDevils>();
        for (size_t i = 0; i < devils.size(); ++i) {
            // Devils still at hand keep their place, so asking again lends nothing more. If only
            // place 1 of three is empty, only that one gets a new devil and number.
            if (devils[i]) continue;
            known.uniqs[tutorial][int(i)] = practice[i]->uniq = player.newUniq();
            player.lent.entries().push_back(practice[i]);
            known.days[tutorial] = player.game->clock.today();
        }
    }
    reply.tut_ingr_devils = practiceDevils(player, tutorial);
}

bool practise(Player& player, int tutorial, const Growth::Selection& selection) {
    const bool isLesson = selection.isAmong(practiceDevils(player, tutorial));
    LessonDevils& known = player.state<LessonDevils>();
    int64_t& pupil = known.pupils[tutorial];
    if (!isLesson) {
        // Feeding the pupil outside the lesson makes it the player's own, and the lesson no longer
        // counts on it.
        if (pupil == selection.base->uniq) pupil = 0;
        return false;
    }
    pupil = selection.base->uniq;
    // What was fed in the lesson is set to 0. Its old number would look to canPractise like a
    // devil given away, and would hold the lesson back for the rest of the day.
    for (auto& [place, uniq] : known.uniqs[tutorial])
        if (std::ranges::count(selection.devils(), uniq, &Http::Devil::SCDevil::uniq) > 0) uniq = 0;
    return true;
}

Array<int64_t> practiceDevils(const Player& player, int tutorial) {
    Array<int64_t> uniqs;
    if (!player.pendingTutorials.contains(tutorial)) return uniqs;
    // A missing devil is listed as 0, so that the others keep their places.
    for (const DevilPointer& devil : handedOut(player, tutorial, practiceOf(player, tutorial)))
        uniqs.entries().push_back(devil ? devil->uniq : 0);
    return uniqs;
}

bool hasEverPractised(const Player& player, int tutorial) {
    // Stays true after the devils are gone, as their numbers are set to 0 and the entry isn't
    // removed.
    return player.state<LessonDevils>().uniqs.contains(tutorial);
}

}  // namespace GameServer
