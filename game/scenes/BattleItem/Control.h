#pragma once

#include "game/battle/rules/Item.h"
#include "game/common/scene/Screen.h"
#include "game/common/touch/EventTrigger.h"
#include "game/common/ui/parts.h"
#include "game/common/ui/rows.h"
#include "game/scenes/BattleItem/Argument.h"

namespace Ashgrove::Scenes::BattleItem {

// An item's line: what it does, and how many are left.
class ItemView : public engine::Component {
public:
    void Refresh(const Common::Item& item);
    Ref<Utility::EventTrigger> eventTrigger;

private:
    Ref<engine::RawImage> rimgIcon;
    Ref<engine::Text> txtName, txtNum, txtDesc;
    Ref<Node> use;
    FIELDS(eventTrigger, rimgIcon, txtName, txtNum, txtDesc, use)
};

class View : public engine::Component {
public:
    Ref<ZORNFW::uGUI::ReuseScroll> list;
    Ref<Node> empty;
    Ref<engine::Button> btnClose;
    Ref<Common::UI::Wall> wall;
    FIELDS(list, empty, btnClose, wall)
};

// The party's items, over the battle. It only tells which one the player has chosen.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
protected:
    void open() override;

private:
    void choose(const Common::Item& item);
};

}  // namespace Ashgrove::Scenes::BattleItem
