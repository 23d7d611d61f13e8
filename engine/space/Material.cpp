/*
 * Keeps the material that holds common properties, and reads materials from text.
 */
#include "engine/space/Material.h"

#include "engine/assets/Resources.h"
#include "engine/base/numbers.h"

namespace engine {

Material& Material::common() {
    static Material common("");
    return common;
}

bool readValue(std::string_view text, std::shared_ptr<Material>& value) {
    const auto parts = split(text, ';');
    if (parts.empty()) return false;
    auto material = std::make_shared<Material>(std::string(parts.front()));
    for (size_t i = 1; i < parts.size(); ++i) {
        const size_t space = parts[i].find(' ');
        const std::string name(parts[i].substr(0, space));
        const std::string_view rest = space == parts[i].npos ? std::string_view() : trim(parts[i].substr(space));
        // One number becomes a float and four a vector; anything else, two or three numbers too,
        // is looked up as a texture, and the text is refused if there is none.
        if (const auto numbers = parseNumbers(rest, ' '); numbers && numbers->size() == 1)
            material->set(name, numbers->front());
        else if (numbers && numbers->size() == 4)
            material->set(name, glm::vec4((*numbers)[0], (*numbers)[1], (*numbers)[2], (*numbers)[3]));
        else if (auto texture = Resources::texture(rest))
            material->set(name, std::move(texture));
        else
            return false;
    }
    // Assigned at the very end, so text that fails halfway leaves the caller's material as it was.
    value = std::move(material);
    return true;
}

}  // namespace engine
