/*
 * Shows a StatusView for each side in one window and passes updates on to the right one.
 * Everything that updates the cards checks isShown() first, so changes made while the window is
 * closed are skipped, and Show() catches up by refreshing both sides.
 */
#include "game/battle/hud/party/SituationView.h"

#include "game/battle/rules/ModelGroup.h"

namespace Ashgrove::Scenes::Battle::UI {

void SituationView::created() {
    btnClose->onClick.add([this] { Hide(); });
}

void SituationView::Show(const ModelGroup& own, const ModelGroup& opposite) {
    show(true);
    party->show(true);
    enemies->show(true);
    // Has to follow show(true), since Refresh() does nothing while the window is closed.
    for (const ModelGroup* side : {&own, &opposite}) Refresh(*side, Gauge::Change::AtOnce);
    mount();
}

void SituationView::Hide() {
    if (isShown()) ZORNFW::Scene::BackKey::Unmount(*this);
    show(false);
}

void SituationView::Refresh(const ModelGroup& side, Gauge::Change change) {
    if (isShown()) (side.IsPlayer() ? party : enemies)->Refresh(side, change);
}

void SituationView::SetActiveUnit(const ModelDevil* unit) {
    using enum StatusItemView::Pose;
    if (!isShown()) return;
    // Cards are matched by the unit's address, so a null unit puts them all to rest.
    for (const auto& side : {party, enemies})
        for (const auto& item : side->items()) item->setPose(&item->Devil() == unit ? Acting : Resting);
}

Ref<StatusItemView> SituationView::itemOf(const ModelDevil& unit) const {
    return isShown() ? (unit.IsPlayer() ? party : enemies)->itemOf(unit) : nullptr;
}

}  // namespace Ashgrove::Scenes::Battle::UI
