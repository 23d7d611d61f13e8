#pragma once

#include "game/battle/hud/parts/Panel.h"

namespace Ashgrove::Scenes::Battle::UI {

// Words that come slowly out of the dark, and then the tips of those who know better.
class GameOverView : public Panel {
public:
    // A tap completes the words while they come, and the next one ends it.
    Routine Initialize(std::string words, std::string advice);

private:
    Ref<engine::Text> mText, mTips;
    Ref<Panel> tips;  // none are shown without any
    Ref<engine::Button> mTouch;
    FIELDS_BEFORE(Panel, mText, mTips, tips, mTouch)
};

}  // namespace Ashgrove::Scenes::Battle::UI
