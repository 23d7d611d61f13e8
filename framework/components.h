#pragma once

namespace engine {
class ComponentTable;
}

namespace ZORNFW {

// What templates can be made of: the components of this room and of those below it.
void addComponents(engine::ComponentTable& table);

}  // namespace ZORNFW
