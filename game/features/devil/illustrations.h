#pragma once

#include <string>
#include <string_view>

namespace engine {
class Node;
}

// Where the pictures of devils go in their frames. Each kind of frame has a list of its own, with a place for each
// picture that needs one.
namespace Ashgrove::Common::Context {

struct DevilIllust {
    std::string name;
    float posX = 0, posY = 0;
    float scl = 1;
    float rot = 0;  // degrees

    // Moves the picture from where it is.
    void Apply(engine::Node& picture) const;
};

void ClearDevilIllust();
// Takes in a list, in place of the one of that name: a line "name,x,y,scale,rotation" for each picture.
void EntryDevilIllust(std::string_view list, std::string_view lines);
// None when the picture stays where the frame has it.
const DevilIllust* GetDevilIllust(std::string_view list, std::string_view name);

}  // namespace Ashgrove::Common::Context
