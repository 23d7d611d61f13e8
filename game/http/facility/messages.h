#pragma once

#include "game/http/Message.h"
#include "game/http/facility/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::Facility {

// A building and its owner after something was done to it.
struct FacilityLevelUpResponse : Response {
    std::shared_ptr<User::SCUser> usr;
    std::shared_ptr<SCFacility> fac;
    FIELDS_BEFORE(Response, usr, fac)
};
struct FacilityLevelUpRequest : Message<FacilityLevelUpRequest, FacilityLevelUpResponse> {
    static constexpr Route route{.url = "FacilityLevelUp.do"};
    int id = 0;
    FIELDS(id)
};

}  // namespace Ashgrove::Http::Facility
