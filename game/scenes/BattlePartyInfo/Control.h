#pragma once

#include "game/common/scene/Card.h"
#include "game/scenes/BattlePartyInfo/Argument.h"

namespace Ashgrove::Scenes::BattlePartyInfo {

class View : public Common::UI::Dialog::View {
public:
    // Grows with its lines, as far as there is room.
    void fit();

    Ref<Node> trsContentRoot, goNone;
    FIELDS_BEFORE(Common::UI::Dialog::View, trsContentRoot, goNone)
};

// The skills that a party's summoner brings into battle.
class Control : public Common::Scene::With<Argument, Common::Scene::Card> {
    void open() override;
};

}  // namespace Ashgrove::Scenes::BattlePartyInfo
