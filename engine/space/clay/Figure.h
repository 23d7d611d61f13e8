#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/vec3.hpp>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"

namespace engine::clay {

// A figure or a stage described by the lumps of clay that make it up, as the files in content/models/ have it:
//
//   <figure detail="0.02">                                          the size of its smallest features, in metres
//     <surface name="skin" gloss="0.4" metal="0" glow="#000000" blend="0.05" detail="0.03"/>
//     <bone name="hips" at="0,0.9,0">                               seen from the bone above it
//       <ball surface="skin" at="0,0,0" size="0.3,0.2,0.2" turn="0,0,20" color="#803040"/>
//       <limb surface="skin" from="0,0,0" to="0,0.4,0" width="0.2,0.1" color="#803040" tip="#201018"/>
//       <web surface="skin" from="0,0,0" to="0.3,0,0" and="0.1,0.3,0" width="0.02" color="#803040"/>
//       <block surface="stone" at="0,0,0" size="1,1,1" round="0.05" color="#808080"/>
//       <bone name="arm" side="both" at="0.2,0.3,0"> ... </bone>    arm_r, and arm_l as its mirror image
//       <limb side="left" .../>                                       only on the left one of two
//       <bone name="horn" copies="3" at="0.1,0.2,0"> ... </bone>    horn_1 to horn_3, around the bone above it
//     </bone>
//     <motion name="idle" length="2">
//       <turn bone="arm_r" keys="0 0,0,0; 1 10,0,0; 2 0,0,0"/>      without _r and _l both arms, each its way
//       <move bone="hips" keys="..."/>
//       <grow bone="hips" keys="..."/>
//     </motion>
//   </figure>
//
// Lumps of one surface flow into each other; one with cut="true" is taken away from those before it. It looks along +z,
// and its right hand is at +x.
struct Figure {
    struct Surface {
        std::string name;
        float gloss = 0.3f, metal = 0, blend = 0.05f, detail = 0.02f;
        Color glow = black;
    };
    struct Bone {
        std::string name;
        int parent = -1;
        glm::vec3 place{0};            // in the figure
        bool mirrored = false;         // the left one of two
        glm::quat facing{1, 0, 0, 0};  // of one of several copies
    };
    struct Lump {
        enum class Kind { Ball, Limb, Web, Block } kind;
        int surface = 0, bone = 0;
        glm::vec3 from{0}, to{0}, third{0};  // the ends of a limb, the corners of a web, or the middle
        glm::vec3 size{0};                   // half of what it measures; of a limb, half the widths of its ends
        glm::quat turn{1, 0, 0, 0};
        float round = 0;
        Color color{}, tip{};
        bool cut = false;
    };
    struct Track {
        enum class What { Turn, Move, Grow } what;
        int bone;
        std::vector<std::pair<float, glm::vec3>> keys;
        glm::vec3 at(float time) const;
    };
    struct Motion {
        std::string name;
        float length;
        std::vector<Track> tracks;
    };

    std::vector<Surface> surfaces;
    std::vector<Bone> bones;
    std::vector<Lump> lumps;
    std::vector<Motion> motions;

    // Throws when something in it makes no sense.
    static Figure read(std::string_view xml);
};

// The figure as a binary glTF file.
std::string model(const Figure& figure);

}  // namespace engine::clay
