#pragma once

#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::ItemList::SelectSummoner {

struct Argument {
    static constexpr const char* scene = "ItemList.SelectSummoner";
    Http::Array<Http::Summoner::SCSummoner> summoners = {};
    int item_num = 0;  // tickets that the player has
};

struct Result {};

}  // namespace Ashgrove::Scenes::ItemList::SelectSummoner
