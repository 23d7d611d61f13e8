#pragma once

#include "game/http/loginbonus/records.h"

namespace Ashgrove::Scenes::LoginBonus {

struct Argument {
    static constexpr const char* scene = "LoginBonus";
    std::shared_ptr<const Http::LoginBonus::SCLoginBonus> loginBonus;
    std::string faqName = {};  // the help script that follows, if any
};

}  // namespace Ashgrove::Scenes::LoginBonus
