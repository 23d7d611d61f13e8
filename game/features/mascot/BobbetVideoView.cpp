/*
 * Plays the mascot's logo clips, each with its sound, and destroys the view's node afterwards. A
 * view is therefore good for one of the two routines, and must not be used once that has ended.
 */
#include "game/features/mascot/BobbetVideoView.h"

#include "engine/animation/waits.h"
#include "framework/ugui/Manager.h"
#include "game/common/sound/se/Player.h"

namespace Ashgrove::Game::Faq {

Ref<BobbetVideoView> BobbetVideoView::Create(const Ref<Node>& story) {
    return ZORNFW::uGUI::Manager::Create<BobbetVideoView>(
        story ? "Prefabs/Drama/drama_bobbet_video_logo" : "Prefabs/Faq/bobbet_video_logo_ui",
        {.root = story, .layer = ZORNFW::uGUI::Layer::Overlay});
}

Routine BobbetVideoView::EntryBobbetVideo(LoginBonus::SkipRef skip) {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BBV_START_ANM01);
    // Runs beside this routine instead of being awaited, so that the loop can look at the skip in
    // each frame. Without a skip object the clip plays to its end.
    const engine::RunningRoutine clip = run(engine::played(anim, "entry"));
    while (clip.isRunning() && !(skip && skip->IsSkip)) co_await engine::nextFrame;
    node().destroy();
}

Routine BobbetVideoView::AnimEnd() {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BBV_END_ANM01);
    co_await engine::played(anim, "out");
    node().destroy();
}

}  // namespace Ashgrove::Game::Faq
