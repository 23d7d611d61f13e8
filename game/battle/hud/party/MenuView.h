#pragma once

#include "framework/scene/BackKey.h"
#include "game/battle/hud/parts/Panel.h"

namespace Ashgrove::Scenes::Battle::UI {

// What the summoner can do: it folds out over the portrait, and closes with a choice, a tap beside it or the back key.
class MenuView : public Panel, private ZORNFW::Scene::IBackKey {
public:
    struct Entry {
        Ref<engine::Button> button;
        FIELDS(button)

        engine::Action<> onClick;
        std::string refusal;  // why it can't be used, if so
    };
    Entry change, item, situation, withdraw;
    Ref<engine::Toggle> tglTalkAuto;

    void Open();
    void Close();

protected:
    void created() override;

private:
    void OnBackKey() override { Close(); }

    Ref<Common::UI::Wall> wall;
    FIELDS_BEFORE(Panel, change, item, situation, withdraw, tglTalkAuto, wall)
};

}  // namespace Ashgrove::Scenes::Battle::UI
