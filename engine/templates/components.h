#pragma once

namespace engine {

class ComponentTable;

// What templates can be made of, as far as the engine has it.
void addComponents(ComponentTable& table);

}  // namespace engine
