/*
 * Edits a player's parties, leader and helper, and lists the helpers that others lend. The
 * handlers check a change, write it to the Player and then note a deed or end a tutorial. The
 * party lessons run beside them: devilToOrganize and hasBetterLeader tell when a lesson makes
 * sense, and followTutorial, called on deeds, carries out the change that a lesson showed.
 */
#include "game/features/party/Model.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/party/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/battles.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/people.h"
#include "server/profile.h"
#include "server/tutorials.h"

namespace GameServer {

using namespace Http::Party;
namespace Tutorial = Ashgrove::Server::Define::Tutorial;

namespace {

// Whether one of its kind stands in the party, other than itself and the one that makes room for it.
bool hasTwin(const Player& player, const SCParty& party, const Http::Devil::SCDevil& devil, int64_t leaving = 0) {
    // Members are told apart by uniq and kinds by org_id, so a devil isn't its own twin. The
    // default of 0 for leaving excludes nobody, as 0 marks an empty slot.
    return std::ranges::any_of(membersOf(player, party), [&](const DevilPointer& member) {
        return member->uniq != devil.uniq && member->uniq != leaving && member->BD()->org_id == devil.BD()->org_id;
    });
}

// The best that could join the first party in its open place; if possible one that no other party would miss.
int64_t devilToOrganize(const Player& player) {
    const SCParty& party = *player.parties[0];
    // 0 means that there is nothing to put in: a party in the gate dungeon can't be edited, and a
    // filled slot needs nobody.
    if (party.is_gd || party.devils[Ashgrove::Game::Party::lessonSlot] != 0) return 0;
    std::tuple<bool, int, int, int64_t> best;
    for (const auto& devil : player.devils) {
        const auto hasIt = [&](const SCParty& any) { return std::ranges::count(any.devils, devil.uniq) > 0; };
        // Tuples compare from the left: a devil in no party beats one of higher rarity that stands
        // in another, and after that rarity, level and uniq decide. best starts as zeros, so
        // without a candidate the result is 0.
        if (!hasIt(party) && !hasTwin(player, party, devil))
            best = std::max(best, {std::ranges::none_of(player.parties, hasIt), devil.rarity, devil.lv, devil.uniq});
    }
    return std::get<int64_t>(best);
}

// These tutorials show the devil in its slot without a message, so their end puts it there.
void followTutorial(Player& player, std::string_view deed, int tutorial, int) {
    if (deed != Deed::tutorialEnded) return;
    if (tutorial != Tutorial::INGAME_PARTY_EDIT && tutorial != Tutorial::INGAME_BATTLE_PARTY) return;
    SCParty& party = *player.parties[0];
    const int64_t devil = devilToOrganize(player);
    if (devil == 0) return;
    party.devils.entries().at(Ashgrove::Game::Party::lessonSlot) = devil;
    note(player, Deed::partyEdited);
}

int levelsOf(const Player& player, const SCParty& party) {
    int levels = 0;
    for (const DevilPointer& member : membersOf(player, party)) levels += member->lv;
    return levels;
}

// The lesson on leaders puts the first of the others in front, which nobody would do with a weaker one.
bool hasBetterLeader(const Player& player) {
    // Takes the first party that doesn't lead: the second if the first one leads, otherwise the
    // first. If there is none, the test against end() has to come before the iterator is read.
    const auto other = std::ranges::find(player.parties, false, &SCParty::is_leader);
    return other != player.parties.end() && levelsOf(player, *other) > levelsOf(player, leaderParty(player));
}

std::shared_ptr<SCHelper> offerOf(const Player& player, const Player& other) {
    return std::make_shared<SCHelper>(fameForHelper(player, other.id), isHelperResting(player, other.id),
                                      cardOf(other, player));
}

}  // namespace

void addParty(Server& server, Game& game) {
    game.onDeed.push_back(followTutorial);
    auto& isTimeFor = game.part<LessonConditions>();
    // The uniq serves as the condition: 0 means not now, another number means yes.
    isTimeFor[Tutorial::INGAME_PARTY_EDIT] = isTimeFor[Tutorial::INGAME_BATTLE_PARTY] = devilToOrganize;
    isTimeFor[Tutorial::INGAME_LEADER_EDIT] = hasBetterLeader;

    server.on<PartyRequest>([](Player& player, const PartyRequest& request, PartyResponse& reply) {
        reply.devil_max = player.devilRoom;
        reply.devils = player.devils;
        reply.summoners = player.summoners;
        reply.parties = player.parties;
        reply.helper = player.helper;
        reply.is_magatama_max = isStoneStockFull(player);
        reply.is_card_max = isBoxFull(player);
        reply.tut_organize_devil = devilToOrganize(player);
        if (request.edit)
            reply.igt =
                igt(player, {Tutorial::INGAME_PARTY_EDIT, Tutorial::INGAME_DEVIL_DETAIL, Tutorial::INGAME_LEADER_EDIT,
                             Tutorial::INGAME_COOP_EDIT, Tutorial::INGAME_SUMMONER_DETAIL});
        if (request.quest_id == 0) return;
        // Replaces the list set for editing if the request asks for both.
        reply.igt = igt(player, {Tutorial::INGAME_BATTLE_PARTY});
        if (const auto quest = findQuest(player, request.quest_id)) {
            reply.limit_type = quest->limit_type;
            reply.limit_smn_ids = quest->limit_smn_ids;
        }
    });

    // A devil may stand in several parties. Within one it changes places with whoever has the slot.
    server.on<PartySetRequest>([](Player& player, const PartySetRequest& request, PartySetResponse& reply) {
        SCParty& party = ownParty(player, request.party);
        const DevilPointer devil = ownDevil(player, request.devil);
        auto& slots = party.devils.entries();
        if (party.is_gd) throw Refusal{Code::PARTY_CANNOT_EDIT_GATE_PLAYING, "This party is in the gate dungeon."};
        // A negative idx turns into a huge size_t, so one comparison refuses both ends.
        if (size_t(request.idx) >= slots.size()) throw Refusal{Code::PARTY_EDIT_ERROR, "There is no such slot."};
        int64_t& slot = slots[size_t(request.idx)];
        if (!request.is_set) {
            // The slot must still hold the devil that the client named, or a request based on an
            // old view would take out another one.
            if (slot != devil->uniq) throw Refusal{Code::PARTY_EDIT_ERROR, "It isn't in this slot."};
            slot = 0;
        } else if (const auto place = std::ranges::find(slots, devil->uniq); place != slots.end()) {
            // With slots 5, 8, 0, putting 8 in slot 0 gives 8, 5, 0. An empty slot trades its 0 in
            // the same way, so no devil is lost or doubled. Twins needn't be checked, as the
            // members stay the same.
            std::swap(*place, slot);
        } else {
            // The one in the slot is left out of the check, so a devil can be replaced by another
            // of its kind.
            if (hasTwin(player, party, *devil, slot))
                throw Refusal{Code::PARTY_SAME_DEVIL, "One of its kind is there."};
            slot = devil->uniq;
        }
        note(player, Deed::partyEdited);
        reply.party = std::make_shared<SCParty>(party);
    });

    server.on<PartyLeaderSetRequest>([](Player& player, const PartyLeaderSetRequest& request, Http::Response&) {
        const SCParty& chosen = ownParty(player, request.party);
        // Compares addresses, so chosen has to be the element in player.parties and not a copy.
        // One pass both sets the new leader and clears the old.
        for (SCParty& party : player.parties) party.is_leader = &party == &chosen;
        endTutorial(player, Tutorial::INGAME_LEADER_EDIT);
    });

    server.on<HelperSetRequest>([](Player& player, const HelperSetRequest& request, Http::Response&) {
        player.helper = ownDevil(player, request.uniq)->uniq;
        note(player, Deed::helperSet);
    });

    // The society's own helper, then friends, then strangers.
    server.on<HelperRequest>([](Player& player, const auto&, HelperResponse& reply) {
        reply.helper_max = 10;
        auto others = otherPlayers(player);
        std::ranges::stable_partition(others, [&](const Player* other) { return player.friends.contains(other->id); });
        // Inserted after the partition, which could otherwise move it away from the front.
        others.insert(others.begin(), findPlayer(player, guestHelper));
        std::vector<int> offered;
        for (const Player* other : others) {
            // The society's helper counts toward the ten; players who lend nothing take no place.
            if (!lendsDevil(*other, player) || int(offered.size()) == reply.helper_max) continue;
            reply.helpers.entries().push_back(offerOf(player, *other));
            offered.push_back(other->id);
        }
        offerHelpers(player, offered);
        reply.igt = igt(player, {Tutorial::INGAME_COOP_SELECT});
    });
}

}  // namespace GameServer
