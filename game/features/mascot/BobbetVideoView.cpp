#include "game/features/mascot/BobbetVideoView.h"

#include "engine/animation/waits.h"
#include "framework/ugui/Manager.h"
#include "game/common/sys/sound/se/Player.h"

namespace Ashgrove::Game::Faq {

Ref<BobbetVideoView> BobbetVideoView::Create() {
    return ZORNFW::uGUI::Manager::Create<BobbetVideoView>("Prefabs/Faq/bobbet_video_logo_ui",
                                                          {.layer = ZORNFW::uGUI::Layer::Overlay});
}

Routine BobbetVideoView::EntryBobbetVideo(LoginBonus::SkipRef skip) {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BBV_START_ANM01);
    const engine::RunningRoutine clip = run(engine::played(anim, "entry"));
    while (clip.isRunning() && !skip->IsSkip) co_await engine::nextFrame;
    node().destroy();
}

Routine BobbetVideoView::AnimEnd() {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BBV_END_ANM01);
    co_await engine::played(anim, "out");
    node().destroy();
}

}  // namespace Ashgrove::Game::Faq
