#pragma once

#include <memory>

namespace Ashgrove::Http::Summoner {
struct SCSummoner;
}

namespace Ashgrove::Scenes::SummonerSimple {

// The summoner whose details open over the present screen.
struct Argument {
    std::shared_ptr<const Http::Summoner::SCSummoner> summoner;
};

}  // namespace Ashgrove::Scenes::SummonerSimple
