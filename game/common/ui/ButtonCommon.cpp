/*
 * Builds a labelled button from the prefab for its size and colour, then gives it its text, click
 * handler and sound.
 */
#include "game/common/ui/ButtonCommon.h"

#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/ui/ButtonSE.h"

namespace Ashgrove::Common::UI {

using engine::Ref;

Ref<ButtonCommon> ButtonCommon::Create(Size size, Color color, const std::string& label, std::function<void()> click,
                                       const Ref<engine::Node>& root, const std::string& group, SE::Cue cue) {
    // Both tables follow the order of Size and Color, whose values index them: Medium and Red give
    // "btn_m_red". A new value needs its entry at the same place, or the index runs past the end.
    static constexpr const char* sizes[] = {"s_", "m_", "l_"};
    static constexpr const char* colors[] = {"blue", "red", "yellow"};
    const auto button = ZORNFW::uGUI::Manager::Create<ButtonCommon>(
        std::string("Prefabs/Common/UI/btn_") + sizes[int(size)] + colors[int(color)], {.group = group, .root = root});
    button->SetText(label);
    button->onClick = std::move(click);
    button->BtnSe()->cue = cue;
    return button;
}

void ButtonCommon::SetText(const std::string& text) { ZORNFW::uGUI::TextManager::SetTextRaw(txt, text); }
Ref<engine::Button> ButtonCommon::Btn() const { return node().get<engine::Button>(); }
Ref<ButtonSE> ButtonCommon::BtnSe() const { return node().get<ButtonSE>(); }

void ButtonCommon::created() {
    // Looks up onClick at the time of the tap, so a handler set or replaced after creation is the
    // one that runs.
    Btn()->onClick.add([this] { onClick(); });
}

}  // namespace Ashgrove::Common::UI
