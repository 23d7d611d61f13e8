#pragma once

#include "game/http/load/records.h"

// For the screens that the player sees while something loads, from the client's first step on.
namespace Ashgrove::Common::Context {

inline Http::Array<Http::Load::SCDevil> loadDevils;
inline Http::Array<Http::Load::SCTips> tips;

}  // namespace Ashgrove::Common::Context
