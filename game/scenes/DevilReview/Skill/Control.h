#pragma once

#include "game/features/devil/skillViews.h"
#include "game/http/devil/reviews.h"
#include "game/scenes/DevilReview/Skill/Argument.h"
#include "game/scenes/DevilReview/UsagePage.h"

namespace Ashgrove::Scenes::DevilReview::Skill {

// A skill and its share. Of one that the client doesn't know there is only the share.
class ItemView : public UsageRow {
public:
    void Setup(const Http::Devil::SCSkillRank& record);

    engine::Action<int> onClick;  // with the skill

private:
    void showUse(const Http::DevilSkill::SCBD& skill);

    Ref<engine::Button> btnSkill;
    Ref<engine::RawImage> rimgIcon;
    Ref<engine::Text> txtName, txtAttr, txtCost;
    Ref<Game::Devil::SkillTargetView> target;
    Ref<Node> goActive, goPassive;
    FIELDS_BEFORE(UsageRow, btnSkill, rimgIcon, txtName, txtAttr, txtCost, target, goActive, goPassive)
};

// The skills that players let a kind of devil have.
class Control : public Common::Scene::With<Argument, UsagePage> {
    void open() override;
};

}  // namespace Ashgrove::Scenes::DevilReview::Skill
