#pragma once

#include "game/common/scene/Card.h"
#include "game/common/ui/parts.h"
#include "game/scenes/SummonerSkillSimple/Argument.h"

namespace Ashgrove::Scenes::SummonerSkillSimple {

class View : public Common::UI::Dialog::View {
public:
    Ref<engine::Text> txtName;
    Ref<Node> imgBackup, imgSummoner;
    FIELDS_BEFORE(Common::UI::Dialog::View, txtName, imgBackup, imgSummoner)
};

// Tells what a summoner's skill does, over whatever screen names it.
class Control : public Common::Scene::With<Argument, Common::Scene::Card> {
protected:
    void open() override;
};

}  // namespace Ashgrove::Scenes::SummonerSkillSimple
