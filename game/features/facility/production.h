#pragma once

#include "game/http/facility/records.h"

// What the producers of macca, magnetite and CP hold at a time, in Unix milliseconds.
namespace Ashgrove::Game::Facility {

using Http::Facility::SCFacility;

enum class ResourceStatus { None, Can, Max };  // too little to collect; enough; the store is full

bool IsResourceFacility(const SCFacility& facility);
int GetProductionVolume(const SCFacility& facility, int64_t now);
ResourceStatus GetResourceStatus(const SCFacility& facility, int64_t now);
// When a store that is emptied now will be full; never, for one that makes nothing.
int64_t fullTimeFrom(const SCFacility& facility, int64_t now);

}  // namespace Ashgrove::Game::Facility
