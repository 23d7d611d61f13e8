/*
 * Builds an icon from the first textIcon entry that the theme gives for a name, or nothing when
 * the name is empty, no entry exists or the sprite can't be read.
 */
#include "framework/ugui/Icon.h"

#include "engine/assets/Theme.h"
#include "engine/assets/values.h"
#include "engine/space/Material.h"

namespace ZORNFW::uGUI {

std::optional<Icon> Icon::find(std::string_view name) {
    const auto examples = engine::Theme::shared().examples("textIcon", name);
    if (name.empty() || examples.empty()) return {};
    const pugi::xml_node entry = examples.front();
    Icon icon;
    if (!engine::readValue(entry.attribute("sprite").as_string(), icon.sprite)) return {};
    icon.scale = entry.attribute("scale").as_float(1);
    if (const auto material = entry.attribute("material")) engine::readValue(material.as_string(), icon.material);
    return icon;
}

}  // namespace ZORNFW::uGUI
