#pragma once

#include <filesystem>
#include <map>
#include <pugixml.hpp>
#include <string>
#include <string_view>
#include <vector>

namespace Packing {

// Makes figures of clay out of what is known of somebody: "frost_hare", a beast of the ice, gets a hare's body, fur as
// white as frost and crystals on its back. content/figures/README.md says how bodies, parts and words go together.
class Sculptor {
public:
    explicit Sculptor(const std::filesystem::path& folder);

    // What somebody is comes first, from the general to the special, then the words of the name. The same words give
    // the same figure, as the XML that engine::clay::Figure reads.
    std::string sculpt(const std::vector<std::string>& kinds, const std::vector<std::string>& name) const;
    // What a word says of itself, such as the colour of an element; empty when it says nothing of the kind.
    std::string trait(std::string_view word, const char* name) const;
    // All that a figure can be made of.
    const std::string& source() const { return source_; }

private:
    struct Plan;

    std::string source_;
    pugi::xml_document all_;
    std::vector<pugi::xml_node> surfaces_;
    std::map<std::string, pugi::xml_node, std::less<>> bodies_, parts_, words_;
};

}  // namespace Packing
