#pragma once

#include "game/battle/hud/parts/Panel.h"
#include "game/battle/hud/party/SkillItemView.h"

namespace Ashgrove::Scenes::Battle::UI {

// What the unit whose turn it is can do.
//
//     race  name
//     [attack] [skill] [skill] [skill]
//     [ pass ] [skill] [skill] [skill]
class CommandView : public Panel {
public:
    void Initialize(const ModelDevil& unit);

    Ref<engine::Button> btnAttack, btnPass;
    std::vector<Ref<SkillItemView>> skills;  // by slot
    Ref<Node> skillArea;

private:
    Ref<engine::Text> txtName, txtTribe;
    Ref<engine::RawImage> rimgAttack;
    FIELDS_BEFORE(Panel, btnAttack, btnPass, skills, skillArea, txtName, txtTribe, rimgAttack)
};

}  // namespace Ashgrove::Scenes::Battle::UI
