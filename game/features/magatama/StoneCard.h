#pragma once

#include "game/features/magatama/EffectItemView.h"
#include "game/features/magatama/RarityView.h"
#include "game/features/magatama/rules.h"

namespace Ashgrove::Game::Magatama {

// All about one stone. "stone_card" is 232 high and as wide as its place, "stone_card_wide" is 580 by 180.
class StoneCard : public engine::Component {
public:
    struct Look {
        bool lockedOptions = true;  // with the levels at which they open
        bool setEffect = true;
    };
    void Setup(const SCMagatama& stone, Look look);
    // Points at the effects that are better than they were, until the next Setup.
    void markRaised(const SCMagatama& before, const SCMagatama& after);

    Ref<engine::Text> txtLv;
    std::array<Ref<EffectItemView>, 5> effects;  // by their slot

private:
    Ref<engine::RawImage> iconImg, seriesImg;
    Ref<engine::Text> txtName;
    Ref<RarityView> rareView;
    Ref<EffectItemView> setEffect;
    std::array<Ref<Node>, 5> goRaised;
    FIELDS(txtLv, effects, iconImg, seriesImg, txtName, rareView, setEffect, goRaised)
};

// The stone that the player has tapped, over what can be done with it. A template leaves out the buttons that it
// doesn't offer.
class MagaDlgView : public engine::Component {
public:
    engine::Action<const StoneRef&> onClickEnhance, onClickSell, onClickSet;
    engine::Action<> onClickClose;

    // None closes it. One that is only there to be compared with has no buttons.
    void Setup(const StoneRef& stone, bool isCompared = false);
    const StoneRef& stone() const { return stone_; }

    Ref<engine::Button> btnEnhance, btnSet;

protected:
    void created() override;

private:
    Ref<StoneCard> card;
    Ref<engine::Button> btnSell, btnClose;
    Ref<Node> buttons, equiped_root;
    FIELDS(btnEnhance, btnSet, card, btnSell, btnClose, buttons, equiped_root)

    StoneRef stone_;
};

}  // namespace Ashgrove::Game::Magatama
