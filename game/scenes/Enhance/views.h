#pragma once

#include "game/features/growth/Screen.h"

namespace Ashgrove::Scenes::Enhance {

using Game::SCDevil;

// Beside the base: the level that the materials will bring it to.
class View : public Game::Growth::View {
public:
    void RefreshExpData(const Game::DevilRef& base, int plusExp);

    Ref<engine::Button> autoBtn;
    Ref<Node> goExp;

private:
    Ref<engine::Text> nxtPntNumTxt, nowLvNumTxt, nxtLvNumTxt;
    Ref<engine::Image> nowLvGauge, nxtLvGauge;
    FIELDS_BEFORE(Game::Growth::View, autoBtn, nxtPntNumTxt, goExp, nowLvNumTxt, nxtLvNumTxt, nowLvGauge, nxtLvGauge)
};

// The experience and the levels that a devil has gained, over its numbers.
class ResultPanel : public engine::Component {
public:
    void Setup(const SCDevil& before, const SCDevil& after);
    // Fills the bar once for each level.
    Routine countUp(SCDevil before, SCDevil after, std::function<bool()> isHurried);

    Ref<Game::Growth::Stats> stats;

private:
    Ref<Node> obLvUp;
    Ref<engine::Text> txtLvNum, txtLvUpNum, txtExpNext, txtExpGain;
    Ref<engine::Image> imgExpGauge, imgExpIncGauge;
    FIELDS(stats, obLvUp, txtLvNum, txtLvUpNum, txtExpNext, txtExpGain, imgExpGauge, imgExpIncGauge)
};

}  // namespace Ashgrove::Scenes::Enhance
