#pragma once

#include <string>
#include <string_view>

// The tables of a battle as clients read them. Both throw when their source makes no sense.
namespace Packing {

// content/bundles/prerequisites/Animations/Battle/cameras.xml tells how shots are written. None may be missing.
std::string compileCameras(std::string_view xml);
// <formation> with a <place at="x,y,z"/> for each.
std::string compileFormation(std::string_view xml);

}  // namespace Packing
