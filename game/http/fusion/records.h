#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::Fusion {

// The race that two races make.
struct SCChart {
    int size = 0;    // races
    Array<int> tbl;  // row by row, each row from its own race on; 0 where nothing comes of it
    FIELDS(size, tbl)
};

// A devil that only certain three or four devils make.
struct SCBDRecipe {
    int id = 0;
    int res_id = 0;      // the devil that it makes
    Array<int> ingr_id;  // of these
    int mag = 0;         // magnetite
    int fac_lv = 0;      // of the fusion facility
    FIELDS(id, res_id, ingr_id, mag, fac_lv)
};

}  // namespace Ashgrove::Http::Fusion
