#pragma once

#include "game/features/devil/devils.h"
#include "game/features/sortfilter/Choices.h"
#include "game/http/pictures/messages.h"

namespace Ashgrove::Scenes::Pictures {

// The compendium's entries in one archetype, sorted and filtered as the player has chosen.
class Model {
public:
    // In the order of the pop-up's entries, and of its last tab's.
    enum class Sort { Order, Rarity, Grade, PhyAtk, PhyDef, MagAtk, MagDef, Hp, Race, Name, Speed };
    enum FilterOther { Have, HaveNot };

    explicit Model(const Http::Array<Http::Pictures::SCPictureDevil>& entries);

    Game::SortFilter::Choices choices;
    int viewing_type = 0;

    void ResetSortAndFilter();
    // Whether the list is in any other order than that of the numbers, or lacks entries.
    bool CheckFilter() const;
    Game::Devils SortAndFilter() const;

    // A new record, whose uniq is its kind.
    Game::DevilRef devilOf(int kind) const;
    bool CheckFlg(int kind) const;  // whether it is registered
    // "12/47": those registered in the basic archetype, of all.
    std::string counter() const;

private:
    std::map<int, Http::Pictures::SCPictureDevil> entries_;  // by kind: all that have a number
};

}  // namespace Ashgrove::Scenes::Pictures
