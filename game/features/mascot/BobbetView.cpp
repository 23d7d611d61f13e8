/*
 * Brings the mascot on, lets him speak in a balloon and takes him off again. Create runs Setup,
 * which makes the figure and the text box that the other methods rely on. The figure is checked
 * before each use, while the text box is taken to be there.
 */
#include "game/features/mascot/BobbetView.h"

#include "framework/ugui/Manager.h"
#include "game/features/chara/View.h"
#include "game/features/drama/DramaTextBox.h"

namespace Ashgrove::Game::LoginBonus {

Ref<BobbetView> BobbetView::Create(const Ref<Node>& parent) {
    const auto view =
        ZORNFW::uGUI::Manager::Create<BobbetView>("Prefabs/LoginBonus/login_bonus_bobbet_item", {.root = parent});
    view->Setup();
    return view;
}

void BobbetView::Setup() {
    chara_ = Chara::View::Create(CHARA_NAME, trsBobbetRoot);
    dramaTextBox_ = Drama::DramaTextBox::Create(trsBalloonRoot, Drama::DramaTextBox::POS_NONE, {});
    trsBalloonRoot->setActive(false);
}

Routine BobbetView::Entry(SkipRef skip) {
    // Marks him as present before the clip starts, so a second call does nothing until Out clears
    // the mark. Without an animator the mark isn't set.
    if (anim && !std::exchange(isEntry_, true)) co_await playHurried(anim, "entry", skip);
}

Routine BobbetView::Out(SkipRef skip) {
    isEntry_ = false;
    if (anim) co_await playHurried(anim, "out", skip);
}

Routine BobbetView::PlayBalloon(std::string str, std::string vo, std::string name, SkipRef skip) {
    // A line without a voice moves his lips by its text instead.
    if (chara_) vo.empty() ? chara_->PlayLipSync(str) : chara_->SetVoice(vo, CueSheetName);
    trsBalloonRoot->setActive(true);
    dramaTextBox_->ChangeText({.text = str, .name = name});
    dramaTextBox_->Show();
    co_await waitForTouch(touchArea, skip);
    // The tap may come before the voice has finished.
    if (chara_) chara_->StopVoice();
    trsBalloonRoot->setActive(false);
}

void BobbetView::CharaAnim(const std::string& anim_name) {
    if (chara_) chara_->SetAnimation(anim_name);
}

}  // namespace Ashgrove::Game::LoginBonus
