#include "game/components.h"

#include "engine/ComponentTable.h"
#include "framework/components.h"

namespace Ashgrove {

void addComponents(engine::ComponentTable& table) { ZORNFW::addComponents(table); }

}  // namespace Ashgrove
