#pragma once

#include "game/http/summoner/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::Summoner {

struct Result {
    int partyIndex = 0;                                      // the place of the one that was shown last
    Http::Array<Http::Summoner::SCSummoner> summoners = {};  // what they have learned is in these very records
};

// The summoners to page through.
struct Argument {
    static constexpr const char* scene = "Summoner";
    using Result = Summoner::Result;
    int selected = 0;  // the id of the one that was tapped ...
    Http::Array<Http::Summoner::SCSummoner> summoners = {};
    int partyIndex = 0;  // ... and its place among them
    std::shared_ptr<const Http::Tutorial::SCInGameTutorial> igt = {};
};

}  // namespace Ashgrove::Scenes::Summoner
