#pragma once

#include <cstdint>
#include <memory>

namespace Ashgrove::Http::Magatama {
struct MagatamaResponse;
}

namespace Ashgrove::Scenes::Magatama::Equip {

struct Result {
    int64_t uniq = 0;  // the argument's
};

struct Argument {
    static constexpr const char* scene = "Magatama.Equip";
    using Result = Equip::Result;
    int64_t uniq = 0;                                             // of the devil that is shown first; 0 for none
    std::shared_ptr<Http::Magatama::MagatamaResponse> resp = {};  // none: the screen asks for it
};

}  // namespace Ashgrove::Scenes::Magatama::Equip
