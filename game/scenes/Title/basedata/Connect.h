#pragma once

#include <functional>

#include "game/http/BaseData.h"

// Brings the master data up to date: each group from the cache, or from the server when there is a newer one.
namespace Ashgrove::Game::BaseData::Connect {

// Loads the groups that the login announced, one after the other. When one can't be had, the player is led back to the
// first step of the client, and finished is never called.
void GetBaseDataStart(const Http::Array<Http::SCBDVersion>& groups, std::function<void()> finished);

// Remembers the names of the groups, so that RemoveBaseDataCaches finds them all.
void SaveBaseDataVersionType(const Http::Array<Http::SCBDVersion>& groups);
void RemoveBaseDataCaches();

}  // namespace Ashgrove::Game::BaseData::Connect
