/*
 * Reads the texts of templates into typed values; the result says whether the text fitted. Single
 * vectors and curves are left alone when it didn't, but flags, point lists, pictures and some
 * colours may be written all the same, so callers have to look at the result first. Colours by
 * name come from the theme, pictures from the resources.
 */
#include "engine/assets/values.h"

#include "engine/assets/Resources.h"
#include "engine/assets/Theme.h"
#include "engine/base/Color.h"
#include "engine/base/Curve.h"

namespace engine {

std::string inSpace(std::string_view property, std::string_view value) {
    const auto commas = std::ranges::count(value, ',');
    // A single angle would otherwise be read as the same turn about all three axes; "15" becomes
    // "0,0,15". A single scale may stay as it is, since there one number for all is right.
    if (property == "rotate" && commas == 0) return "0,0," + std::string(value);
    if (property == "scale" && commas == 1) return std::string(value) + ",1";
    return std::string(value);
}

bool readValue(std::string_view text, bool& value) {
    value = text == "true";
    return value || text == "false";
}

bool readValue(std::string_view text, std::string& value) {
    value = text;
    return true;
}

namespace {

// One number stands for all.
template <int count, class Vector>
bool readVector(std::string_view text, Vector& value) {
    const auto numbers = parseNumbers(text);
    if (!numbers || (numbers->size() != count && numbers->size() != 1)) return false;
    for (int i = 0; i < count; ++i) value[i] = numbers->size() == 1 ? numbers->front() : (*numbers)[size_t(i)];
    return true;
}

}  // namespace

bool readValue(std::string_view text, glm::vec2& value) { return readVector<2>(text, value); }
bool readValue(std::string_view text, glm::vec3& value) { return readVector<3>(text, value); }
bool readValue(std::string_view text, glm::vec4& value) { return readVector<4>(text, value); }

bool readValue(std::string_view text, std::vector<glm::vec2>& value) {
    const auto points = split(text, ' ');
    // The list gets its full length first, so a point that doesn't fit leaves it partly filled.
    value.resize(points.size());
    return std::ranges::equal(points, value,
                              [](std::string_view text, glm::vec2& point) { return readValue(text, point); });
}

bool readValue(std::string_view text, Color& value) {
    if (!text.starts_with('#')) {
        const auto parts = split(text, ' ');
        const auto named = parts.empty() ? std::optional<Color>() : Theme::shared().color(parts[0]);
        if (!named || parts.size() > 2) return false;
        value = *named;
        if (parts.size() == 1) return true;
        if (!parts[1].ends_with('%')) return false;
        const auto opacity = parseNumber<float>(parts[1].substr(0, parts[1].size() - 1));
        // The percentage multiplies the theme's own opacity: 50% of a colour with 0.8 gives 0.4.
        value.a *= opacity.value_or(0) / 100;
        return opacity.has_value();
    }
    text.remove_prefix(1);
    uint32_t bits = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), bits, 16);
    // from_chars stops without an error at the first character that is no hex digit, and takes
    // shorter numbers too, so both the end and the length are checked.
    if (error != std::errc() || end != text.data() + text.size() || (text.size() != 6 && text.size() != 8))
        return false;
    // Six digits move up to make room for full opacity: d8b36a becomes d8b36aff. Red is then the
    // highest byte, the reverse of Color::bytes().
    if (text.size() == 6) bits = bits << 8 | 255;
    const auto channel = [bits](int shift) { return float(bits >> shift & 255) / 255; };
    value = {channel(24), channel(16), channel(8), channel(0)};
    return true;
}

bool readValue(std::string_view text, Curve& value) {
    const auto curve = Curve::parse(text);
    if (curve) value = *curve;
    return curve.has_value();
}

bool readValue(std::string_view text, std::shared_ptr<Sprite>& value) {
    // No text means no picture, and fits. A name that finds nothing also leaves null behind, but
    // fails.
    value = text.empty() ? nullptr : Resources::sprite(text);
    return value || text.empty();
}

bool readValue(std::string_view text, std::shared_ptr<Texture>& value) {
    value = text.empty() ? nullptr : Resources::texture(text);
    return value || text.empty();
}

glm::vec4 toNumbers(const Color& value) { return {value.r, value.g, value.b, value.a}; }
void fromNumbers(const glm::vec4& numbers, Color& value) { value = {numbers.r, numbers.g, numbers.b, numbers.a}; }

}  // namespace engine
