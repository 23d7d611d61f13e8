#pragma once

#include <span>

#include "game/features/devil/devils.h"
#include "game/features/sortfilter/Choices.h"

namespace Ashgrove::Game::DevilList {

// In the order of the pop-up's entries and tabs. Num is how many of its kind the player has.
enum class Sort { Unknown = -1, Order, Lv, Rarity, Grade, PhyAtk, PhyDef, MagAtk, MagDef, Hp, Race, Name, Speed, Num };
enum class Filter { Unknown = -1, Race, Attr, Skill, Other };

// The player's devil box, which all screens share, and one screen's view of it: sorted and filtered as the player has
// chosen for that screen.
//
//     Model::SetOwnDevils(reply->devils, reply->devil_max);
//     Model list("devilsale", Sort::Grade);
//     list.SortAndFilter();
//     show(list.Devils());
class Model {
public:
    // The box. It has one record for each devil, which all screens hold: what the server tells later is written into
    // that. Changing the box sorts no list anew.

    static inline int DevilNum = 0;  // the login tells it before any devil has come
    static inline int DevilMax = 0;

    // All that the player has; an absent array changes nothing. The array holds the box's own records afterwards.
    static void SetOwnDevils(Game::Devils devils, int devilMax);
    static void AddOwnDevils(const Game::Devils& devils);  // those that it doesn't have yet
    // After they have changed: a reply about one devil says nothing of its lock or whether it is new.
    static void UpdateOwnDevils(const Game::Devils& devils);
    static void RemoveOwnDevils(std::span<const int64_t> uniqs);
    static void SetOwnDevilMax(int devilMax) { DevilMax = devilMax; }
    static void SetOwnDevilNum(int devilNum) { DevilNum = devilNum; }
    static Game::Devils OrgDevils() { return Game::Devils(box_); }  // as they came
    static DevilRef FindOwnDevil(int64_t uniq);

    // One screen's list. Screens with the same identifier share their choices.

    explicit Model(const std::string& identifier, Sort defaultSort = Sort::Order, bool ascend = false);

    SortFilter::Choices choices;
    Game::Devils items;  // devil items, which stand before the devils whatever the filter
    int64_t top = 0;     // the devil that stands before the others, such as the one in the slot being filled

    void SortAndFilter();
    void UpdateDevils(const Game::Devils& devils);
    void RemoveDevils(std::span<const int64_t> uniqs);
    // These hold until the list is sorted again.
    void SortTop(int64_t uniq);
    void SortSelected(std::span<const int64_t> selected);

    const Game::Devils& Devils() const { return ordered_; }
    Sort SortIndex() const { return Sort(choices.get().sortIndex); }
    int GetOrderedIndex(int64_t uniq) const { return indexOf(ordered_, uniq); }
    // To page through: a new list, with this devil in front if the filter hides it.
    Game::Devils GetOrderedDevilsWith(const DevilRef& devil) const;

    // Any devils by the same choices, such as one of each kind.
    Game::Devils arranged(const Game::Devils& devils) const;

private:
    static inline std::vector<DevilRef> box_;

    Game::Devils ordered_;
};

}  // namespace Ashgrove::Game::DevilList
