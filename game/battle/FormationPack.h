#pragma once

#include <glm/vec3.hpp>
#include <string_view>
#include <vector>

namespace Ashgrove::Scenes::Battle {

// Where the units of a side stand on the stage.
class FormationPack {
public:
    FormationPack() = default;
    // From a formation file: the number of places, and three floats for each, all of them little-endian. Throws when
    // the file is shorter than it says.
    explicit FormationPack(std::string_view file);

    const std::vector<glm::vec3>& Positions() const { return positions_; }
    // Where so many enemies stand; up to three of them move to the middle, unless there is a boss.
    std::vector<glm::vec3> places(int num, bool existsBoss) const;

private:
    std::vector<glm::vec3> positions_;
};

}  // namespace Ashgrove::Scenes::Battle
