#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "game/common/sound/SE.h"

namespace Ashgrove::Common::UI {

class ButtonSE;

// A button with a text, in one of three sizes and colours: what dialogs and pop-ups have at their lower edge.
class ButtonCommon : public engine::Component {
public:
    enum class Size { Small, Medium, Large };
    enum class Color { Blue, Red, Yellow };

    static engine::Ref<ButtonCommon> Create(Size size, Color color, const std::string& label,
                                            std::function<void()> click, const engine::Ref<engine::Node>& root,
                                            const std::string& group = {}, SE::Cue cue = SE::Cue::DecideNormal);

    engine::Action<> onClick;

    void SetText(const std::string& text);
    engine::Ref<engine::Button> Btn() const;
    engine::Ref<ButtonSE> BtnSe() const;

protected:
    void created() override;

private:
    engine::Ref<engine::Text> txt;
    FIELDS(txt)
};

}  // namespace Ashgrove::Common::UI
