/*
 * Places the facility's characters in their slots and lets one in the first slot speak. The speech
 * starts from the callback of the loaded figure, since it needs its speaker to be there.
 */
#include "game/scenes/Facility/CharasView.h"

#include "engine/base/numbers.h"
#include "engine/world/waits.h"
#include "game/common/sound/voice/Player.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Scenes::Facility {

void CharasView::Setup(const Http::Array<Http::Facility::SCChara>& charas,
                       std::shared_ptr<Http::Facility::SCWords> words) {
    for (const auto& chara : charas) {
        // Positions count from 1; those outside the slots are skipped.
        if (chara.pos_id < 1 || size_t(chara.pos_id) > slots.size()) continue;
        // An empty cueSheet_ means that nobody has been chosen to speak yet, so at most one
        // character gets the balloon.
        const bool speaks = chara.pos_id == 1 && cueSheet_.empty() && words && !words->msg.empty();
        if (speaks) {
            cueSheet_ = "vo_chr_" + chara.img;
            txtName->setText(chara.name);
            txtMsg->setText(words->msg);
        }
        const Chara slot = slots[size_t(chara.pos_id - 1)];
        Game::Chara::View::Load(chara.img, slot.root, "idle", [=, this](const Ref<Game::Chara::View>& figure) {
            slot.shadow->setActive(true);
            if (speaks) run(speak(figure, words->voice));
        });
    }
}

void CharasView::destroyed() {
    if (!cueSheet_.empty()) Sys::Sound::Voice::Player::RemoveCueSheet(cueSheet_);
}

Routine CharasView::speak(Ref<Game::Chara::View> speaker, std::string voice) {
    constexpr float timeToRead = 4;
    Sys::Sound::Voice::Player::AddCueSheet(cueSheet_);
    // The sheet has to arrive before a voice from it is set.
    co_await Sys::Sound::Voice::Player::arrival(cueSheet_);
    co_await engine::seconds(1);
    // A voice that is no number falls back to 0.
    speaker->SetVoice("facility_" + Game::Tutorial::Suffix(engine::parseNumber<int>(voice).value_or(0)), cueSheet_);
    balloonAnim->trigger("entry");
    // The balloon stays for at least four seconds, and longer while the voice still plays.
    co_await engine::seconds(timeToRead);
    while (speaker->IsPlaying()) co_await engine::nextFrame;
    balloonAnim->trigger("out");
}

}  // namespace Ashgrove::Scenes::Facility
