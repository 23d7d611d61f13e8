#pragma once

#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::Summoner {

struct Result {
    int partyIndex = 0;                                      // the place of the one that was shown last
    Http::Array<Http::Summoner::SCSummoner> summoners = {};  // what they have learned is in these very records
};

}  // namespace Ashgrove::Scenes::Summoner
