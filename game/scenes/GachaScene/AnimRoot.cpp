/*
 * Plays the entry, skip and exit of one node, whose active flag tells whether it has entered;
 * ResetAnim must clear that flag before PlayAnim works again.
 */
#include "game/scenes/GachaScene/AnimRoot.h"

namespace Ashgrove::Scenes::GachaScene {

void AnimRoot::PlayAnim() {
    if (node().isActiveSelf()) return;
    node().setActive(true);
    // A remembered skip wins over both entries; else rarity 4 gives "entry_04" where stars count.
    anim->trigger(isSkipped_ ? "skip" : countsStars ? "entry_0" + std::to_string(rarity_) : "next_entry");
    onAnim();
}

void AnimRoot::PlayAnimSkip() {
    isSkipped_ = true;
    if (node().isActive()) anim->trigger("skip");
}

Routine AnimRoot::PlayAnimOut() {
    if (!node().isActive()) co_return;
    anim->reset();  // or a skip that is still set would follow
    anim->trigger("out");
    while (node().isActive() && (anim->state() != "out" || anim->normalizedTime() < 1)) co_await engine::nextFrame;
}

void AnimRoot::ResetAnim() {
    isSkipped_ = false;
    node().setActive(false);
}

}  // namespace Ashgrove::Scenes::GachaScene
