#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string_view>

#include "engine/canvas/RawImage.h"

namespace engine {
struct Sprite;
}

namespace ZORNFW::uGUI {

// A picture for the lines of texts that comes with the client, and not by the name of a file as the others do. The
// theme lists them; "[cus icon=star] 4" shows this one, a little larger than a letter:
//
//     <textIcon style="star" sprite="devil/star" scale="1.2" material="grey"/>
struct Icon {
    std::shared_ptr<engine::Sprite> sprite;
    float scale = 1;
    std::shared_ptr<engine::Material> material;  // none: as any other picture

    static std::optional<Icon> find(std::string_view name);

    // Told of each one that has been put into a text, and whenever its text has moved it.
    static inline std::function<void(const engine::Ref<engine::RawImage>& image, const Icon& icon)> onCreateImage;
    static inline std::function<void(const engine::Ref<engine::RawImage>& image)> onUpdateImage;
};

// Whether the theme has an icon of this name.
inline bool ContainsIcon(std::string_view name) { return Icon::find(name).has_value(); }

}  // namespace ZORNFW::uGUI
