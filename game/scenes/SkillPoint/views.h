#pragma once

#include "game/features/devil/skillViews.h"
#include "game/features/growth/Screen.h"
#include "game/features/growth/pointViews.h"

namespace Ashgrove::Scenes::SkillPoint {

// Beside the base: its skills, and the points that the materials will bring it to.
class View : public Game::Growth::View {
public:
    void Show(const Game::DevilRef& base, int afterSkillPoint);

    Ref<Game::Devil::SimpleSkillView> skillView;
    Ref<Game::Growth::PointsView> points;

private:
    Ref<Node> goBase;
    Ref<engine::Text> lvText;
    FIELDS_BEFORE(Game::Growth::View, skillView, points, goBase, lvText)
};

// The points that a devil has gained.
class ResultPanel : public engine::Component {
public:
    void Setup(int before, int after);

private:
    Ref<engine::Text> txtGetSkillPoint, txtPlusSkillPoint;
    Ref<Game::Growth::PointsView> points;
    FIELDS(txtGetSkillPoint, txtPlusSkillPoint, points)
};

}  // namespace Ashgrove::Scenes::SkillPoint
