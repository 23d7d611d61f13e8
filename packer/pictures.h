#pragma once

#include <filesystem>
#include <functional>
#include <initializer_list>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace engine {
class Texture;
}

namespace Packing {

class Packer;

using Picture = std::shared_ptr<engine::Texture>;

using Values = std::map<std::string, std::string>;
// Puts in what a text leaves open, such as {color}.
std::string fill(std::string text, const Values& values);

// The SVG drawings in content/cards/, from which pictures are made for everything that the master data names. {glyphs}
// stands for the symbols that they share.
class Cards {
public:
    explicit Cards(const std::filesystem::path& folder);
    // Throws when there is no such drawing.
    Picture draw(const std::string& name, Values values) const;
    // The symbol that a name such as "blue_bottle" has in it, or else one of the others, always the same for it.
    std::string glyph(std::string_view wanted, std::initializer_list<const char*> others) const;
    const std::string& source() const { return source_; }

private:
    std::map<std::string, std::string> files_;
    std::string source_, glyphs_;
};

// An SVG drawing; throws when it isn't one.
Picture draw(const std::string& svg);
// Lays a picture onto another one of the same size.
void lay(engine::Texture& under, const engine::Texture& over);

// A file with nothing in it but this picture.
void addPicture(Packer& packer, const std::string& name, std::string source, std::function<Picture()> make);

}  // namespace Packing
