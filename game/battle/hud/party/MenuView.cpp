/*
 * Wires the wall and the four entries once, then opens and closes the menu together with its hold
 * on the back key. An entry's refusal is read at the tap, but its dimming is set in Open(), so a
 * refusal that changes meanwhile shows at the next opening.
 */
#include "game/battle/hud/party/MenuView.h"

#include "game/common/ui/flytext/View.h"

namespace Ashgrove::Scenes::Battle::UI {

void MenuView::created() {
    wall->onClick = [this] { Close(); };
    for (Entry* entry : {&change, &item, &situation, &withdraw})
        entry->button->onClick.add([this, entry] {
            if (!entry->refusal.empty()) return Common::UI::FlyText::View::Add(entry->refusal);
            // Closed first, so the back key is given up before the entry's own action runs.
            Close();
            entry->onClick();
        });
}

void MenuView::Open() {
    for (const Entry* entry : {&change, &item, &situation, &withdraw})
        entry->button->node().getOrAdd<engine::CanvasGroup>()->setAlpha(entry->refusal.empty() ? 1 : 0.45f);
    show(true);
    ZORNFW::Scene::BackKey::Mount(*this);
}

void MenuView::Close() {
    // Close() may come when the menu is already closed, and then there is nothing to unmount.
    if (isShown()) ZORNFW::Scene::BackKey::Unmount(*this);
    show(false);
}

}  // namespace Ashgrove::Scenes::Battle::UI
