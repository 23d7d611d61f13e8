#pragma once

#include <map>
#include <memory>
#include <optional>
#include <pugixml.hpp>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"

namespace engine {

// The one look that all templates share, from "theme.xml" in the resources: colours by name, and examples of elements.
//
//     <theme>
//       <colors gold="#d8b36a" .../>
//       <text fontSize="24" color="ink"/>                every text, unless it says otherwise
//       <text style="title" fontSize="34"/>              those with style="title"
//       <gauge is="image" sprite="gauge">                an element of its own, made of others:
//         <image name="{name}" sprite="gauge_fill"/>     {name} takes the attribute from the one who uses it
//       </gauge>
//       <richText like="text"/>                          looks like a text, but is what its own name says
//     </theme>
class Theme {
public:
    static const Theme& shared();
    // Has it read again when it is next needed.
    static void forget();

    std::optional<Color> color(std::string_view name) const;
    // The examples of an element in this style; in none, how it always looks.
    std::vector<pugi::xml_node> examples(std::string_view element, std::string_view style = "") const;

private:
    Theme();

    pugi::xml_document file_;
    std::map<std::string, Color, std::less<>> colors_;
    std::multimap<std::string, pugi::xml_node, std::less<>> examples_;  // by element
};

}  // namespace engine
