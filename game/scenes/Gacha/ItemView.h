#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/gacha/draws.h"
#include "game/features/playerinfo/RestTimeView.h"

namespace Ashgrove::Scenes::Gacha {

using Http::Gacha::SCGacha;
using GachaRef = std::shared_ptr<SCGacha>;

// So many of an entry's material, behind its icon.
std::string materialText(const SCGacha& gacha, const std::string& amount);
// How much of it the player has.
int ownOf(const SCGacha& gacha);

// A button that draws, with its cost on it. It also tells of taps while it is grey, so that the player can hear why.
class ButtonView : public engine::Component {
public:
    engine::Action<> onClick;
    void Setup(const SCGacha& gacha, bool multi);

protected:
    void created() override;

private:
    Ref<engine::Text> txtLabel, txtValue;
    Ref<Node> goRefused;
    FIELDS(txtLabel, txtValue, goRefused)
};

// One summoning or exchange. Each tab has a template of its own, with some of these parts.
class ItemView : public engine::Component {
public:
    engine::Action<bool> onExec;  // with whether it is a multiple draw
    engine::Action<> onSell, onDetail;

    static Ref<ItemView> Create(const SCGacha& gacha, const Ref<Node>& root);
    void Setup(const SCGacha& gacha);
    // Takes away the multiple draw, and returns the button that is left.
    Ref<Node> offerOneDraw();

protected:
    void created() override;

private:
    void showPictures(const SCGacha& gacha);

    Ref<engine::RawImage> rimgBanner, rimgTitle, rimgDevil, rimgOwn, rimgOwnSub;
    Ref<ButtonView> btnViewExec, btnViewExec10;
    Ref<engine::Button> btnDetail, btnSell;
    Ref<engine::Text> txtTitle, txtDesc, txtOwn, txtSell;
    Ref<Game::RestTimeView> restTime;
    Ref<engine::Animator> anim;
    FIELDS(rimgBanner, rimgTitle, rimgDevil, rimgOwn, rimgOwnSub, btnViewExec, btnViewExec10, btnDetail, btnSell,
           txtTitle, txtDesc, txtOwn, txtSell, restTime, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Scenes::Gacha
