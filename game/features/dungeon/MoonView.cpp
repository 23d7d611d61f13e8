/*
 * Shows the moon's count and draws its phase from a half disc and an oval. Create hands over the
 * record and draws it once; after that update advances the record by the client's time and redraws
 * only when advance reports a change. Each redraw also sets the glow and plays a sound.
 */
#include "game/features/dungeon/MoonView.h"

#include <numbers>

#include "framework/time/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/labels/prizes.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/dungeon/times.h"

namespace Ashgrove::Game::Dungeon {

Ref<MoonView> MoonView::Create(const std::shared_ptr<Http::Dungeon::SCMoon>& moon, const Ref<Node>& root) {
    if (!moon) return {};
    const auto view = ZORNFW::uGUI::Manager::Create<MoonView>("Prefabs/Dungeon/dungeon_moon", {.root = root});
    view->moon_ = moon;
    view->btn->onClick.add([view] {
        if (const auto age = view->CurrentMoonAge()) view->onClick(age);
    });
    view->txtMoonMax->setText("/" + std::to_string(moon->max));
    view->anim->trigger("entry");
    // This runs before the caller has the view and can add to onEffect, so an effect already under
    // way must be asked for through CurrentMoonAge.
    view->show();
    return view;
}

MoonView::Age MoonView::CurrentMoonAge() const { return currentAge(*moon_); }

void MoonView::update() {
    if (!moon_ || !advance(*moon_, ZORNFW::Common::Time::Manager::clientTime())) return;
    anim->trigger("change");
    show();
}

void MoonView::show() {
    txtMoonNum->setText(std::to_string(moon_->cur));
    const int phase = phaseOf(*moon_);
    // The cosine is the oval's width, and its sign the colour. With a max of 8, phase 0 gives 1, a
    // dark oval over the whole lit half; 4 gives about 0, a half moon; 8 gives -1, a bright oval
    // that fills the disc. Beyond 8 the lit half is mirrored and the moon wanes.
    const float width = std::cos(std::numbers::pi_v<float> * float(phase) / float(std::max(moon_->max, 1)));
    lit->setLocalScale({phase > moon_->max ? -1 : 1, 1, 1});
    shadow->setLocalScale({std::abs(width), 1, 1});
    oval->setColor(width > 0 ? dark : bright);

    const auto age = CurrentMoonAge();
    const bool hasEffect = age && effectOf(*age);
    eff_anim->play(hasEffect ? "moon_base_effect_stay" : "out");
    Sys::Sound::SE::Player::Play(hasEffect ? Sound::SE_SYS_CMN::GD_MOON_SHIFT_SP
                                           : Sound::SE_SYS_CMN::GD_MOON_SHIFT_NRM);
    if (hasEffect) onEffect(age);
}

// The age must not be null. It is taken by value, so the coroutine holds on to the record while
// the player reads.
Routine explain(MoonView::Age age) {
    if (const auto* effect = effectOf(*age)) co_await reads(Common::Context::GetMoonText(*age, *effect));
}

}  // namespace Ashgrove::Game::Dungeon
