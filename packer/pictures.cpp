/*
 * Turns SVG templates into pictures and hands them to the packer. Cards reads the templates once;
 * its draw puts the values and the shared symbols into one of them, and the free draw renders the
 * text. lay blends one finished picture over another, and addPicture wraps a picture as a packer
 * entry.
 */
#include "packer/pictures.h"

#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/assets/svg.h"
#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "engine/base/numbers.h"
#include "framework/ab/CRC32.h"
#include "packer/Packer.h"

namespace Packing {

Cards::Cards(const std::filesystem::path& folder) {
    for (const auto& file : std::filesystem::directory_iterator(folder))
        files_[file.path().stem()] = engine::readFile(file.path()).value();
    // Joined in the map's sorted order, so source_ doesn't depend on the order in which the folder
    // is listed.
    for (const auto& [name, text] : files_) source_ += text;
    const std::string& glyphs = files_.at("glyphs");
    // Cuts off the outer tag, from the first > to the last <, so that the symbols can stand inside
    // another drawing.
    const size_t begin = glyphs.find('>') + 1;
    glyphs_ = glyphs.substr(begin, glyphs.rfind('<') - begin);
}

std::string fill(std::string text, const Values& values) {
    for (const auto& [key, value] : values) {
        const std::string gap = '{' + key + '}';
        // Goes on behind the inserted value, so a value that contains its own gap can't loop for
        // ever.
        for (size_t at = 0; (at = text.find(gap, at)) != text.npos; at += value.size())
            text.replace(at, gap.size(), value);
    }
    return text;
}

Picture Cards::draw(const std::string& name, Values values) const {
    values["glyphs"] = glyphs_;
    return Packing::draw(fill(files_.at(name), values));
}

std::string Cards::glyph(std::string_view wanted, std::initializer_list<const char*> others) const {
    for (const auto word : engine::split(wanted, '_'))
        if (glyphs_.find("<symbol id=\"" + std::string(word) + '"') != glyphs_.npos) return std::string(word);
    // The hash picks the fallback by remainder, so others must not be empty.
    return others.begin()[ZORNFW::Ab::CRC32::GetHashUint(wanted) % others.size()];
}

Picture draw(const std::string& svg) {
    const auto sprite = engine::drawSvg(svg);
    if (!sprite) throw std::runtime_error("this is no drawing: " + svg.substr(0, 200));
    return sprite->texture;
}

void lay(engine::Texture& under, const engine::Texture& over) {
    if (under.width() != over.width() || under.height() != over.height())
        throw std::runtime_error("pictures of two sizes can't lie on each other");
    std::vector<uint8_t>& below = under.change();
    const std::vector<uint8_t>& above = over.pixels();
    for (size_t i = 0; i < below.size(); i += 4) {
        // Opacity 128 over a solid pixel leaves rest 127 and sum 255; colours 200 over 100 then
        // give 150.
        const int opacity = above[i + 3], rest = below[i + 3] * (255 - opacity) / 255, sum = opacity + rest;
        // Where both pixels are clear, sum is 0 and the division below would fail.
        if (opacity == 0) continue;
        for (size_t channel = i; channel < i + 3; ++channel)
            below[channel] = uint8_t((above[channel] * opacity + below[channel] * rest + sum / 2) / sum);
        below[i + 3] = uint8_t(sum);
    }
}

void addPicture(Packer& packer, const std::string& name, std::string source, std::function<Picture()> make) {
    packer.add(
        {.name = name, .category = "picture", .source = std::move(source), .make = [name, make = std::move(make)] {
             return engine::Archive::pack({{name, make()->encode()}});
         }});
}

}  // namespace Packing
