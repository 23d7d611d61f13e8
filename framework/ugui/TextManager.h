#pragma once

#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "framework/text/Manager.h"

namespace ZORNFW::uGUI {

// Every text of the engine can have pictures in its lines and breaks them where Japanese readers expect it. Views can
// say by these names that they count on it.
using TextWithRawImage = engine::Text;
using TextWithIcon = engine::Text;
using TextHyphenation = engine::Text;

// Puts texts on the screen that have colours and pictures in them: "[cus icon=item_ic_gold] 300",
// "[cus color=gold]...[cus color=end]" with a colour of the theme.
//
//     TextManager::SetText(txtPrice, "game_icon_num", "item_ic_gold", price);
class TextManager {
public:
    static constexpr const char* keyword = "cus";

    using Target = engine::Ref<engine::Text>;

    // The text of a key, with these arguments; or a text as it stands.
    template <class... Values>
    static void SetText(const Target& text, std::string_view key, const Values&... values) {
        put(
            text, [&] { return Text::Manager::GetText(key, values...); }, false);
    }
    static void SetTextRaw(const Target& text, std::string_view raw) {
        put(
            text, [&] { return Text::Manager::Process(raw); }, false);
    }
    static void AddTextRaw(const Target& text, std::string_view raw) {
        put(
            text, [&] { return Text::Manager::Process(raw); }, true);
    }

    // Puts the picture of an icon's name into an image, now or later.
    static inline std::function<void(const engine::Ref<engine::RawImage>& image, const std::string& name)>
        onCreateRawImage;

private:
    static void put(const Target& text, const std::function<std::string()>& produce, bool adds);
};

}  // namespace ZORNFW::uGUI
