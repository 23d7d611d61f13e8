#pragma once

#include "game/common/scene/Card.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/common/ui/parts.h"
#include "game/scenes/SummonerSimple/Argument.h"

namespace Ashgrove::Http::Summoner {
struct SCSummoner;
}

namespace Ashgrove::Scenes::SummonerSimple {

class ItemSkillView : public engine::Component {
public:
    Ref<engine::Text> txtName, txtDetail;
    Ref<Common::UI::LongPressEvent> evt;
    FIELDS(txtName, txtDetail, evt)
};

class View : public Common::UI::Dialog::View {
public:
    // Once the skills are in it: grows by them, or says that there are none.
    void fitSkills();

    Ref<engine::Text> txtName, txtHN, txtLevel;
    Ref<engine::RawImage> rimgIcon;
    Ref<Node> trsSkillContainsRoot, goNoSkills;
    FIELDS_BEFORE(Common::UI::Dialog::View, txtName, txtHN, txtLevel, rimgIcon, trsSkillContainsRoot, goNoSkills)
};

// A summoner with the skills that they have learned, over whatever screen shows them.
class Control : public Common::Scene::With<Argument, Common::Scene::Card> {
protected:
    Task<bool> load() override;
    void open() override;

private:
    void showPerson(View& view) const;
    void addSkill(int id, const Ref<Node>& root);

    std::shared_ptr<const Http::Summoner::SCSummoner> summoner_;
};

}  // namespace Ashgrove::Scenes::SummonerSimple
