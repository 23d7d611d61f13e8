#pragma once

#include <string>

#include "engine/base/Routine.h"

// The cue sheets of the bundle server: name + ".acb", and with waves also name + ".awb".
namespace ZORNFW::Sound {

// Makes one from the cache playable. True when it is playable now, false when a file isn't there.
bool addSheet(const std::string& name, bool withWaves);
// The same for one that may not be on this device yet, or has suffered there: it comes while the player goes on, who
// hears nothing of a server that is slow or away.
engine::Task<bool> fetchSheet(std::string name, bool withWaves);
void removeSheet(const std::string& name);
bool hasSheet(const std::string& name);

}  // namespace ZORNFW::Sound
