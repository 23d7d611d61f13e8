#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Http::Map {

// What can be found in an area or dungeon.
struct SCDrop {
    Array<int> dvls;   // kinds of devils
    Array<int> mgtms;  // and of magatama
    Array<Prize::SCPrize> przs;
    std::string desc;
    FIELDS(dvls, mgtms, przs, desc)
};

}  // namespace Ashgrove::Http::Map
