#pragma once

#include <string>

namespace ZORNFW::Sound {

// Makes a cue sheet from the bundle cache playable: name + ".acb", and with waves also name + ".awb". True when it is
// playable now, false when a file isn't there.
bool addSheet(const std::string& name, bool withWaves);
void removeSheet(const std::string& name);
bool hasSheet(const std::string& name);

}  // namespace ZORNFW::Sound
