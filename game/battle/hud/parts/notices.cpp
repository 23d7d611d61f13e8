#include "game/battle/hud/parts/notices.h"

#include "framework/ugui/TextManager.h"
#include "game/common/context/prizes.h"

namespace Ashgrove::Scenes::Battle::UI {

void ActionView::initialize(const std::string& message, int attribute) {
    show(!message.empty());
    if (isShown())
        ZORNFW::uGUI::TextManager::SetTextRaw(text, Common::Context::AttrToLocalizeIconTag(attribute) + message);
}

void BuffView::SetValue(const Buff& buff) {
    for (const Stat stat : {Atk, Vit, Agi}) {
        const BuffStage &now = buff[stat], before = std::exchange(shown_[stat], now);
        if (now.stage == before.stage && now.turns == before.turns) continue;
        const Badge& badge = badges[stat];
        badge.root->setActive(now.stage != 0 && now.turns != 0);
        badge.up->setActive(now.stage > 0);
        badge.down->setActive(now.stage < 0);
        badge.txtTurns->setText(std::to_string(now.turns));
        badge.animator->play(now.stage == before.stage && now.turns < before.turns ? "count" : "entry");
    }
}

}  // namespace Ashgrove::Scenes::Battle::UI
