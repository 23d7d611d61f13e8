#pragma once

namespace engine {
class ComponentTable;
}

namespace Ashgrove::Scenes {

// The views of all screens, for their templates.
void addViews(engine::ComponentTable& table);

}  // namespace Ashgrove::Scenes
