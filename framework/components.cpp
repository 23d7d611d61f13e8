#include "framework/components.h"

#include "engine/ComponentTable.h"
#include "engine/components.h"

namespace ZORNFW {

void addComponents(engine::ComponentTable& table) { engine::addComponents(table); }

}  // namespace ZORNFW
