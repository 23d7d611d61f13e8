#pragma once

#include "framework/scene/BackKey.h"
#include "game/battle/hud/party/StatusView.h"

namespace Ashgrove::Scenes::Battle::UI {

// Both sides at a glance, in a window under which the battle goes on.
class SituationView : public Panel, private ZORNFW::Scene::IBackKey {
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
    void OnBackKey() override;

    Ref<engine::Button> btnClose;
    FIELDS_BEFORE(Panel, party, enemies, partyBuffs, enemyBuffs, btnClose)

    int64_t opened_ = 0;  // the moment, as holds count
};

}  // namespace Ashgrove::Scenes::Battle::UI
