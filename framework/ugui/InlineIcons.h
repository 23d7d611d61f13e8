#pragma once

#include <string>
#include <vector>

#include "engine/base/fields.h"
#include "engine/canvas/LayoutPart.h"
#include "engine/canvas/RawImage.h"
#include "engine/space/Material.h"

namespace ZORNFW::uGUI {

// The pictures in the lines of the text on its node. Each lies over a place that the text leaves free, as wide as that.
class InlineIcons : public engine::LayoutPart {
public:
    static constexpr std::string_view freePlace = "<color=#00000000>[+]</color>";

    float iconScale = 1;
    glm::vec4 uvRect{0, 0, 1, 1};                // the part of each picture that is shown: x, y, width, height
    std::shared_ptr<engine::Material> material;  // none: the usual one
    FIELDS(iconScale, uvRect, material)

    // A text with free places, and the names of the pictures for them. When somebody else changes the text, they go.
    void show(const std::string& text, const std::vector<std::string>& names);
    std::vector<std::string> names() const;

    void arrange(int axis) override;

private:
    engine::Ref<engine::RawImage> makeIcon(const std::string& name) const;

    std::string text_;
    std::vector<engine::Ref<engine::RawImage>> icons_;
};

}  // namespace ZORNFW::uGUI
