#pragma once

#include "game/http/Message.h"

// The compendium.
namespace Ashgrove::Http::Pictures {

// What the player knows of one kind of devil.
struct SCPictureDevil {
    int devil_id = 0;
    int type_flag = 0;  // a bit for each archetype that is registered
    int analyze = 0;    // the attributes whose resistance is known
    FIELDS(devil_id, type_flag, analyze)
};

struct PicturesResponse : Response {
    Array<SCPictureDevil> pictures_devil_data;
    int limit_devil_num = 0, have_devil_num = 0;  // of the box
    int cost_resource = 0;                        // the player's tickets
    FIELDS_BEFORE(Response, pictures_devil_data, limit_devil_num, have_devil_num, cost_resource)
    NEEDS(limit_devil_num, have_devil_num, cost_resource)
};
struct PicturesRequest : Message<PicturesRequest, PicturesResponse> {
    static constexpr Route route{.url = "Pictures.do", .timeout = 5};
};

// Summons a registered devil for tickets.
struct PicturesBrowseExecResponse : Response {
    int have_devil_num = 0, cost_resource = 0;
    FIELDS_BEFORE(Response, have_devil_num, cost_resource)
    NEEDS(have_devil_num, cost_resource)
};
struct PicturesBrowseExecRequest : Message<PicturesBrowseExecRequest, PicturesBrowseExecResponse> {
    static constexpr Route route{.url = "PicturesBrowseExec.do", .timeout = 5};
    int devil_id = 0, arche_type = 0;
    FIELDS(devil_id, arche_type)
};

// Locks or unlocks an entry.
struct PicturesRegistrationLockResponse : Response {
    bool is_lock = false;
    FIELDS_BEFORE(Response, is_lock)
};
struct PicturesRegistrationLockRequest : Message<PicturesRegistrationLockRequest, PicturesRegistrationLockResponse> {
    static constexpr Route route{.url = "PicturesRegistrationLock.do", .timeout = 5};
    int devil_id = 0;
    FIELDS(devil_id)
};

}  // namespace Ashgrove::Http::Pictures
