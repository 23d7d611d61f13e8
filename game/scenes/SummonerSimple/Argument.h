#pragma once

#include <memory>
#include <string>

namespace Ashgrove::Http::Summoner {
struct SCSummoner;
}

namespace Ashgrove::Scenes::SummonerSimple {

// The summoner whose details open over the present screen.
struct Argument {
    static constexpr const char* scene = "SummonerSimple";
    std::shared_ptr<const Http::Summoner::SCSummoner> summoner = {};
    std::string user_name = {};  // of another player whose summoner it is
    int user_id = -1;            // of one whose summoner is to be fetched
};

}  // namespace Ashgrove::Scenes::SummonerSimple
