/*
 * Spreads one devil over the parts of a card and passes taps on them to the card's own actions.
 * UpdateDevil fills both sides at once, so turn has only to switch which one is seen.
 */
#include "game/features/devil/CardView.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"

namespace Ashgrove::Game::Devil {

void CardView::created() {
    // The power side's own active flag is the only record of which side is up.
    btnInfo->onClick.add([this] { turn(!goPower->isActiveSelf()); });
    btnReview->onClick.add([this] { onClickReview(devil_); });
    skillView->onClickSkill = [this](const SkillRef& skill) { onClickSkill(skill); };
    magatamaView->onMagatama = [this](const StoneRef& stone) { onClickMagatama(stone); };
}

void CardView::UpdateDevil(const DevilRef& devil, Look look) {
    const auto kind = devil ? devil->BD() : nullptr;
    if (!kind) return;
    devil_ = devil;
    goDevil->setActive(true);
    Common::UI::showPicture(rimgDevil, GetImageFilePath(Common::Static::Icon::DevilMedium, kind->img));
    illustView->Setup(kind->img);
    profileView->Setup(*devil, *kind);
    showLevel(*txtLv, *txtLvLabel, devil->lv, devil->rarity);
    txtHp->setText(std::to_string(devil->hpmx));

    // The added bit tells a devil of which nothing is found out yet, with an anlz of 0, from a
    // card that sets no such limit.
    const int analysed = look.isAnalyze ? devil->anlz | isAnalysed : 0;
    if (look.isPvp)
        resistView->SetupFake(*devil, analysed, look.fakeAlz);
    else
        resistView->Setup(devil, analysed);
    statusView->Setup(devil);
    skillView->Setup(devil, {.isPvp = look.isPvp});
    powerView->Setup(devil, false);
    magatamaView->Setup(look.isPvp ? nullptr : devil);
    btnReview->node().setActive(look.isReview);
    // Each devil starts on its stats side. This comes after the skills are set up, because turn
    // restarts their animation.
    turn(false);
}

void CardView::turn(bool showsPower) {
    goStats->setActive(!showsPower);
    goPower->setActive(showsPower);
    // The label names the side that the next tap brings.
    txtInfo->setText(GetText(showsPower ? "devil_card_stats" : "devil_card_power"));
    if (!showsPower) skillView->RestartAnim();
}

}  // namespace Ashgrove::Game::Devil
