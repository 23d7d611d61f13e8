/*
 * Turns the server's party records into parties with their summoners and devils, and works out
 * speed, turn order, quest limits and the choice for a screen's slots. The Model holds the
 * records; GetParty looks up what they refer to by number and builds a new Party at each call. A
 * Party is thus a snapshot: after Update or SetLeader, callers have to fetch it again to see the
 * change.
 */
#include "game/features/party/Model.h"

#include "game/http/define/Game.h"
#include "game/http/master/master.h"
#include "game/http/party/messages.h"

namespace Ashgrove::Game::Party {
namespace {

namespace Numbers = Server::Define::Game;

std::vector<std::shared_ptr<const Http::DevilSkill::SCPassive>> passivesOf(const SCDevil& devil) {
    std::vector<std::shared_ptr<const Http::DevilSkill::SCPassive>> passives;
    for (const auto& slot : devil.skl)
        if (const auto& skill = Common::Context::FindDevilSkill(slot.id); skill && skill->passive)
            passives.push_back(skill->passive);
    return passives;
}

int speedPercentOf(const SCDevil& devil) {
    // Percentages add up and don't multiply: a skill of 10 and a stone of 5 make 115, not 115.5.
    int percent = 100;
    for (const auto& passive : passivesOf(devil)) percent += passive->GetOtherInt(Numbers::PASSIVE_SKILL_OTHER_MUL_SPD);
    const auto wear = [&percent](const Http::Magatama::SCMagatamaEffect& effect) {
        if (effect.type == Numbers::MAGATAMA_EFFECT_PARTY_SPD_MUL) percent += effect.val;
    };
    for (const auto& stone : devil.mgtms) std::ranges::for_each(stone.effs, wear);
    // Set effects come on top of those of the single stones, by the same rule.
    std::ranges::for_each(devil.getMgtmSetEffects(), wear);
    return percent;
}

int agilityOf(const DevilRef& devil) {
    int agility = devil->agi;
    for (const auto& passive : passivesOf(*devil)) agility += passive->up ? passive->up->agi : 0;
    return agility;
}

}  // namespace

bool Party::has(int64_t uniq) const { return indexOf(Devils(devils), uniq) >= 0; }

Devils Party::members() const {
    Devils present(devils);
    std::erase(present.entries(), nullptr);
    return present;
}

int Party::speed() const {
    // A speed that was given, even 0, wins over the computed one.
    if (battleSpeed >= 0) return battleSpeed;
    const Devils present = members();
    int sum = 0;
    // Each devil is rounded down on its own: agility 55 at 115 percent counts as 63. With a second
    // devil that counts 40, the result is 103 * 100 / 2 = 5150.
    for (const SCDevil& devil : present) sum += devil.agi * speedPercentOf(devil) / 100;
    return present.empty() ? 0 : sum * 100 / int(present.size());
}

std::vector<DevilRef> Party::actingOrder() const {
    std::vector<DevilRef> order = members().entries();
    // Stable, so devils of equal agility act in the order of their slots.
    std::ranges::stable_sort(order, std::greater(), agilityOf);
    return order;
}

int Party::placeInTurn(int slot) const {
    const DevilRef devil = at(slot);
    if (!devil) return 0;
    // One more than the number of swifter devils: agilities 50, 70, 50 give the places 2, 1, 2.
    return 1 + int(std::ranges::count_if(members(), [&](const SCDevil& other) { return other.agi > devil->agi; }));
}

Devils sharedDevils(const Party& first, const Party& second) {
    Devils shared = first.members();
    std::erase_if(shared.entries(), [&](const DevilRef& devil) { return !second.has(devil->uniq); });
    return shared;
}

ModelRef Model::of(const Http::Party::PartyResponse& reply) {
    // The values go to the fields by position, so their order must follow the declarations in
    // Model; two numbers that change places would still compile.
    return std::make_shared<Model>(reply.parties, reply.devils, reply.summoners, reply.devil_max, reply.helper,
                                   reply.tut_organize_devil, reply.is_magatama_max, reply.is_card_max, reply.limit_type,
                                   reply.limit_smn_ids);
}

std::vector<PartyRef> Model::Parties() const {
    std::vector<PartyRef> all;
    for (const SCParty& record : parties) all.push_back(GetParty(record.idx));
    return all;
}

PartyRef Model::GetParty(int partyIdx) const {
    const auto record = GetSCParty(partyIdx);
    if (!record) return nullptr;
    Party party{.summoner = GetSummoner(record->summoner),
                .idx = partyIdx,
                .isLeader = record->is_leader,
                .isGd = record->is_gd};
    // Adds one entry for each number in the record, so that an index here remains the slot.
    for (const int64_t uniq : record->devils) party.devils.push_back(GetDevil(uniq));
    return std::make_shared<Party>(std::move(party));
}

std::shared_ptr<SCParty> Model::GetSCParty(int partyIdx) const { return parties.find(&SCParty::idx, partyIdx); }
SummonerRef Model::GetSummoner(int id) const { return summoners.find(&Http::Summoner::SCSummoner::id, id); }
DevilRef Model::GetDevil(int64_t uniq) const { return devils.find(&SCDevil::uniq, uniq); }

int Model::Update(const std::shared_ptr<SCParty>& party) {
    // A null party takes the same way out as an unknown number, and nothing changes.
    const auto found = party ? std::ranges::find(parties, party->idx, &SCParty::idx) : parties.end();
    if (found == parties.end()) return -1;
    *found = *party;
    return int(std::distance(parties.begin(), found));
}

void Model::SetLeader(int partyIdx) {
    // Clears the mark on all the others in the same pass, so a number that no party has leaves no
    // leader at all.
    for (SCParty& party : parties) party.is_leader = party.idx == partyIdx;
}

bool Model::isBarred(const Party& party) const {
    if (limit_type == Numbers::QUEST_SUMMONER_LIMIT_TYPE_NONE || limit_smn_ids.empty()) return false;
    const bool isListed = std::ranges::count(limit_smn_ids, party.summonerId()) > 0;
    // On a deny list the listed summoners are barred; under another limit type it is those who
    // aren't listed. With 7 on the list, deny bars 7, and the other way round 7 is the one let in.
    return isListed == (limit_type == Numbers::QUEST_SUMMONER_LIMIT_TYPE_DENY);
}

std::vector<PartyRef> Model::chooseParties(const std::vector<int>& summonerIds) const {
    const std::vector<PartyRef> all = Parties();
    std::vector<PartyRef> chosen(summonerIds.size());
    const auto offer = [&chosen](size_t slot, const PartyRef& party) {
        // Compares pointers, which works because all candidates come from the single call to
        // Parties above.
        if (!chosen[slot] && std::ranges::count(chosen, party) == 0) chosen[slot] = party;
    };
    // The wanted summoners are matched for every slot first. In a single pass, the fallback of
    // slot 0 could take the party that slot 1 asks for.
    for (size_t slot = 0; slot < chosen.size(); ++slot)
        for (const PartyRef& party : all)
            if (party->summoner && party->summoner->id == summonerIds[slot]) offer(slot, party);
    // Slot 1 starts its search at the second party and wraps round, so unmatched slots get parties
    // in list order where they can. When the parties run out, the slot stays null.
    for (size_t slot = 0; slot < chosen.size(); ++slot)
        for (size_t further = 0; further < all.size(); ++further) offer(slot, all[(slot + further) % all.size()]);
    return chosen;
}

}  // namespace Ashgrove::Game::Party
