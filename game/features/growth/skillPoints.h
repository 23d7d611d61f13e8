#pragma once

#include <map>
#include <span>

#include "game/features/growth/Selection.h"
#include "game/http/learn/messages.h"

// Feeding a devil with others of its kind or rarity, for the points that it learns skills with. The rarity that counts
// is that of a devil's kind, however often it has evolved.
namespace Ashgrove::Game::Growth::SkillPoints {

using Tables = Http::Learn::PointTables;

constexpr int SLOTS = 5, ITEM_TYPE = 5, ITEM_LEARN_SKILL_POINT = 99999;

// What a devil gives; a piece counts by its item's value instead.
int GetSkillPoint(const Tables& tables, const SCDevil& base, const SCDevil& material);
// -1 without a base.
int AfterSkillPoint(const Tables& tables, const Stock& stock, const Selection& selection);

// Keeps the devils of the base's kind, and after them those of its rarity.
void keepCandidates(std::vector<DevilRef>& devils, const SCDevil& base);

// Whether the player has anything to feed a devil with, counted once for all icons of a list.
class Supply {
public:
    Supply() = default;
    Supply(const Stock& stock, std::span<const DevilRef> box);
    bool isSelectable(const SCDevil& entry) const;

private:
    bool hasItems_ = false;
    std::map<int, int> byRarity_;
};

Refusal refuseBase(const Duties& duties, const Supply& supply, const SCDevil& entry);
Refusal refuseMaterial(const Duties& duties, const Supply& supply, const Selection& selection, const SCDevil& entry);
Refusal refuseOk(const Selection& selection);

}  // namespace Ashgrove::Game::Growth::SkillPoints
