#pragma once

#include "game/features/devil/devils.h"
#include "game/http/party/records.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Http::Party {
struct PartyResponse;
}

namespace Ashgrove::Game::Party {

using Http::Party::SCParty;
using SummonerRef = std::shared_ptr<Http::Summoner::SCSummoner>;

constexpr int slotCount = 4;
constexpr int lessonSlot = 2;  // which the tutorials fill

// A party as it is shown: the summoner and the devils themselves, be they the player's or somebody else's.
struct Party {
    SummonerRef summoner = {};
    std::vector<DevilRef> devils = {};  // by slot; none for an empty one
    int idx = 0;
    bool isLeader = false, isGd = false;
    int battleSpeed = -1;  // below 0 it follows from the devils

    DevilRef at(int slot) const { return size_t(slot) < devils.size() ? devils[size_t(slot)] : nullptr; }
    bool has(int64_t uniq) const;
    Devils members() const;
    int summonerId() const { return summoner ? summoner->id : 0; }

    // A hundred times the devils' mean agility, with what skills and stones add.
    int speed() const;
    // The swiftest first, with the agility that skills add.
    std::vector<DevilRef> actingOrder() const;
    // From 1, by bare agility; equal ones share a place. 0 for an empty slot.
    int placeInTurn(int slot) const;
};
using PartyRef = std::shared_ptr<const Party>;

// Those of the first that also stand in the second.
Devils sharedDevils(const Party& first, const Party& second);

// The player's parties, and all who can go into them. Screens and their pickers hand one and the same on, and change it
// together.
struct Model {
    Http::Array<SCParty> parties = {};
    Devils devils = {};
    Http::Array<Http::Summoner::SCSummoner> summoners = {};
    int devilMax = 0;
    int64_t helper = 0;              // the devil that the player lends
    int64_t tutorialPartyDevil = 0;  // and the one that a tutorial puts into a party
    bool is_magatama_max = false, is_card_max = false;
    int limit_type = 0;  // QUEST_SUMMONER_LIMIT_TYPE_...
    Http::Array<int> limit_smn_ids = {};

    static std::shared_ptr<Model> of(const Http::Party::PartyResponse& reply);

    // As they stand now. Parties go by their numbers.
    std::vector<PartyRef> Parties() const;
    PartyRef GetParty(int partyIdx) const;
    std::shared_ptr<SCParty> GetSCParty(int partyIdx) const;
    SummonerRef GetSummoner(int id) const;
    DevilRef GetDevil(int64_t uniq) const;

    // Takes the place of the one with its number, and gives its place among Parties; -1 when there is none.
    int Update(const std::shared_ptr<SCParty>& party);
    void SetLeader(int partyIdx);
    // Whether the quest keeps this party's summoner out.
    bool isBarred(const Party& party) const;

    // A party for each slot of a screen: the one that this summoner leads, or else one that no other slot has, or none.
    std::vector<PartyRef> chooseParties(const std::vector<int>& summonerIds) const;
};
using ModelRef = std::shared_ptr<Model>;

// What a picker's result has at least: the screen that is made anew from it needn't ask the server again.
struct Returned {
    ModelRef model;
};

}  // namespace Ashgrove::Game::Party
