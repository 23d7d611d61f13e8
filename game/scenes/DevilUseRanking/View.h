#pragma once

#include "game/features/devil/IconSView.h"
#include "game/http/quest/records.h"

namespace Ashgrove::Scenes::DevilUseRanking {

// A devil under its bar, which grows to its share of the first place's. The figure comes when the bar stands.
class ItemView : public engine::Component {
public:
    void Setup(int rank, float gaugeCriteria, const Http::Quest::SCUseDevil& useDevil);

    engine::Action<const Game::DevilRef&> onLongPressDevil;

private:
    Routine grow(float sizeYMax, float percent);

    Ref<engine::Text> txtRank, txtUseRate;
    Ref<Node> trsDevil;
    Ref<engine::Image> imgGauge;  // as high as the first place's
    Ref<engine::Animator> anim;
    engine::Color clr1st, clr2st, clr3st, clrOther;
    FIELDS(txtRank, txtUseRate, trsDevil, imgGauge, anim, clr1st, clr2st, clr3st, clrOther)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

// The devils side by side, in the order in which they came.
class View : public engine::Component {
public:
    void SetupList(const Http::Array<Http::Quest::SCUseDevil>& useDevils);

    engine::Action<const Game::DevilRef&> onLongPressDevil;

private:
    Ref<Node> trsContent, goEmpty;
    Ref<engine::Animator> anim;
    FIELDS(trsContent, goEmpty, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Scenes::DevilUseRanking
