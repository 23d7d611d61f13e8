#pragma once

#include "framework/scene/BackKeyWindow.h"
#include "game/battle/hud/party/StatusView.h"

namespace Ashgrove::Scenes::Battle::UI {

// Both sides at a glance, in a window under which the battle goes on.
class SituationView : public Panel, private ZORNFW::Scene::BackKeyWindow {
public:
    void Show(const ModelGroup& party, const ModelGroup& enemies);
    void Hide();

    // These do nothing while it is closed.
    void Refresh(const ModelGroup& side, Gauge::Change change);
    void SetActiveUnit(const ModelDevil* unit);
    Ref<StatusItemView> itemOf(const ModelDevil& unit) const;

    Ref<StatusView> party, enemies;
    Ref<BuffView> partyBuffs, enemyBuffs;

protected:
    void created() override;

private:
    void closeByKey() override { Hide(); }

    Ref<engine::Button> btnClose;
    FIELDS_BEFORE(Panel, party, enemies, partyBuffs, enemyBuffs, btnClose)
};

}  // namespace Ashgrove::Scenes::Battle::UI
