#pragma once

#include "game/http/devil/records.h"

namespace Ashgrove::Scenes::ItemList::SelectDevil {

struct Argument {
    static constexpr const char* scene = "ItemList.SelectDevil";
    Http::Array<Http::Devil::SCDevil> devils = {};  // that can take the souls
    int max_num = 0;                                // souls that the player has
    int focus = 0;                                  // the place in the list that is seen first
};

struct Result {};

}  // namespace Ashgrove::Scenes::ItemList::SelectDevil
