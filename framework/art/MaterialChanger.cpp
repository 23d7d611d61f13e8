/*
 * Swaps the materials of the graphics on and below a node while the component is enabled, and puts
 * the old ones back afterwards. The pairs read by readValue say which name gets which replacement,
 * and replaced_ remembers what to restore.
 */
#include "framework/art/MaterialChanger.h"

#include "engine/assets/values.h"
#include "engine/canvas/Graphic.h"
#include "engine/space/Material.h"
#include "engine/world/Node.h"
#include "framework/ugui/AlphaMask.h"

namespace ZORNFW::Art::GUI {

// "canvas > grey, Glitch > grey" gives two pairs. A part without exactly one ">" fails the whole
// value, as does an empty result.
bool readValue(std::string_view text, MaterialChanger::Pairs& value) {
    for (const std::string_view part : engine::split(text, ',')) {
        const auto names = engine::split(part, '>');
        MaterialChanger::MaterialPair pair;
        if (names.size() != 2 || !engine::readValue(names[1], pair.replacement)) return false;
        pair.original = names[0];
        value.push_back(std::move(pair));
    }
    return !value.empty();
}

void MaterialChanger::enabled() {
    for (const MaterialPair& pair : materials) pair.replacement->set("_Color", engine::toNumbers(color));
    for (const auto& graphic : node().below<engine::Graphic>(true))
        if (const auto* replacement = find(*graphic->material())) {
            replaced_.emplace_back(graphic, graphic->material());
            graphic->setMaterial(*replacement);
        }
    // The mask above has to treat the newly set materials as well.
    refreshAlphaMask();
}

void MaterialChanger::disabled() {
    // The list is emptied as it is walked, and graphics destroyed meanwhile are skipped.
    for (const auto& [graphic, original] : std::exchange(replaced_, {}))
        if (graphic) graphic->setMaterial(original);
    if (node().isActive()) refreshAlphaMask();
}

void MaterialChanger::refreshAlphaMask() {
    if (const auto mask = node().above<uGUI::AlphaMask>()) mask->Apply(node());
}

// The last one counts. What a mask fades has the same name in the folder Hidden.
const std::shared_ptr<engine::Material>* MaterialChanger::find(const engine::Material& original) const {
    std::string_view name = mode == Mode::ReplaceByShaderName ? original.shader() : original.name;
    // "Hidden/canvas" is matched as "canvas", so a masked graphic is found too.
    if (name.starts_with("Hidden/")) name.remove_prefix(7);
    const std::shared_ptr<engine::Material>* found = nullptr;
    for (const MaterialPair& pair : materials)
        if (pair.original == name) found = &pair.replacement;
    return found;
}

}  // namespace ZORNFW::Art::GUI
