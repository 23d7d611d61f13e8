/*
 * Fetches the town's buildings and lets the player upgrade one or collect what it has made.
 * FacilityResponse brings the whole town, while the other two requests name a building by id and
 * get back just that building and its owner.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/facility/records.h"
#include "game/http/tutorial/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::Facility {

struct FacilityResponse : Response {
    // Of these only facs is under NEEDS; igt, resource and words start out null.
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    bool is_lock_upgrade = false;
    Array<SCFacility> facs;
    Array<SCChara> charas;
    std::shared_ptr<User::SCResource> resource;
    std::shared_ptr<SCWords> words;
    FIELDS_BEFORE(Response, igt, is_lock_upgrade, facs, charas, resource, words)
    NEEDS(facs)
};
struct FacilityRequest : Message<FacilityRequest, FacilityResponse> {
    static constexpr Route route{.url = "Facility.do"};
};

// A building and its owner after something was done to it.
struct FacilityLevelUpResponse : Response {
    std::shared_ptr<User::SCUser> usr;
    std::shared_ptr<SCFacility> fac;
    FIELDS_BEFORE(Response, usr, fac)
    NEEDS(usr, fac)
};
struct FacilityLevelUpRequest : Message<FacilityLevelUpRequest, FacilityLevelUpResponse> {
    static constexpr Route route{.url = "FacilityLevelUp.do"};
    int id = 0;
    FIELDS(id)
};

using FacilityHarvestResponse = FacilityLevelUpResponse;
// Shares its reply type with FacilityLevelUpRequest, so a field added for one appears in both.
struct FacilityHarvestRequest : Message<FacilityHarvestRequest, FacilityHarvestResponse> {
    static constexpr Route route{.url = "FacilityHarvest.do"};
    int id = 0;
    FIELDS(id)
};

}  // namespace Ashgrove::Http::Facility
