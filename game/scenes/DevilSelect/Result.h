#pragma once

#include "game/http/party/records.h"

namespace Ashgrove::Scenes::DevilSelect {

struct Result {
    std::shared_ptr<Http::Party::SCParty> party;  // as it is now
};

}  // namespace Ashgrove::Scenes::DevilSelect
