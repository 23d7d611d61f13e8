/*
 * Brings opponents, logged attacks and rivals into the one form of an Adversary. Players share
 * otherPlayer and differ by type and log id; rivals carry a rival id and a picture instead of a
 * user id. A missing user is replaced by a default record, so the fields can be read regardless.
 */
#include "game/features/pvp/Adversary.h"

#include "game/common/labels/icons.h"

namespace Ashgrove::Game::Pvp {
namespace {

// Its devils go by their slots, from 1, as they will in the battle.
Party::PartyRef partyOf(const Http::Pvp::SCAdversary& record, int summoner, int level) {
    Party::Party party{
        .summoner = std::make_shared<Http::Summoner::SCSummoner>(), .idx = 1, .battleSpeed = record.battle_speed};
    party.summoner->id = summoner;
    party.summoner->level = level;
    for (size_t slot = 0; slot < record.devils.size(); ++slot) {
        // Added before the check, so an empty slot stays as a null and later devils keep their
        // places: devil, nothing, devil gives uniq 1, null, 3.
        DevilRef& devil = party.devils.emplace_back();
        if (!record.devils[slot] || record.devils[slot]->id < 1) continue;
        // Copied, so that the new uniq is not written into the server's record.
        devil = std::make_shared<SCDevil>(*record.devils[slot]);
        devil->uniq = int64_t(slot) + 1;
    }
    return std::make_shared<Party::Party>(std::move(party));
}

Adversary otherPlayer(const Http::Pvp::SCPlayerAdversary& record, Adversary::Type type, int64_t log) {
    const auto user = record.user ? *record.user : Http::User::SCUser();
    return {.type = type,
            .user_id = user.usr_id,
            .log_id = log,
            .name = user.name,
            .usePoint = record.use_point,
            .party = partyOf(record, user.smn_id, record.smn_lv)};
}

}  // namespace

Adversary Adversary::of(const Http::Pvp::SCOpponent& opponent) { return otherPlayer(opponent, Opponent, 0); }

Adversary Adversary::of(const Http::Pvp::SCLog& attack) { return otherPlayer(attack, Log, attack.uniq_id); }

// A rival's level comes from its user record, whereas a player's comes from the adversary record
// itself.
Adversary Adversary::of(const Http::Pvp::SCRival& rival) {
    const auto user = rival.user ? *rival.user : Http::Pvp::SCRivalUser();
    return {.type = Rival,
            .rival_id = user.id,
            .name = user.name,
            .picture = GetImageFilePath(Common::Static::Icon::PvpRivalTall, user.img),
            .usePoint = rival.use_point,
            .party = partyOf(rival, user.summoner_id, user.lv)};
}

}  // namespace Ashgrove::Game::Pvp
