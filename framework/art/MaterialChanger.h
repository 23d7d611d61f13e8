#pragma once

#include <memory>

#include "engine/base/Color.h"
#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace engine {
class Graphic;
class Material;
}  // namespace engine

namespace ZORNFW::Art::GUI {

// While it is enabled, everything on its node and below it is drawn in another way: grey, for something that can't be
// chosen.
//
//     <MaterialChanger materials="canvas > grey"/>
class MaterialChanger : public engine::Component {
public:
    enum class Mode { ReplaceByShaderName, ReplaceByMaterialName };
    struct MaterialPair {
        std::string original;  // of a shader or a material
        std::shared_ptr<engine::Material> replacement;
    };
    struct Pairs : std::vector<MaterialPair> {};

    Mode mode = Mode::ReplaceByShaderName;
    Pairs materials;
    engine::Color color;  // of all replacements
    FIELDS(mode, materials, color)

protected:
    void enabled() override;
    void disabled() override;

private:
    void refreshAlphaMask();
    const std::shared_ptr<engine::Material>* find(const engine::Material& original) const;

    std::vector<std::pair<engine::Ref<engine::Graphic>, std::shared_ptr<engine::Material>>> replaced_;
};

constexpr std::string_view valueNames(MaterialChanger::Mode) { return "shader, name"; }
bool readValue(std::string_view text, MaterialChanger::Pairs& value);  // "canvas > grey, Glitch > grey; _Strength 1"

}  // namespace ZORNFW::Art::GUI
