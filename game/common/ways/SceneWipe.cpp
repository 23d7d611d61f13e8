/*
 * Play shows the root and starts one clip; the animator's events later set the flag that IsDone
 * reports.
 */
#include "game/common/ways/SceneWipe.h"

#include "engine/animation/Animator.h"

namespace Ashgrove::Common {

void SceneWipe::created() {
    goRoot->setActive(false);
    anim->onEvent.add([this](const engine::AnimationEvent& event) {
        isDone_ = true;
        if (event.number == 0) goRoot->setActive(false);
    });
}

void SceneWipe::Play(bool forward) {
    isDone_ = false;
    goRoot->setActive(true);
    anim->setEnabled(true);
    // A trigger left over from the opposite direction would otherwise still be waiting beside the
    // new one.
    anim->resetTrigger(forward ? "out" : "entry");
    anim->trigger(forward ? "entry" : "out");
}

void SceneWipe::PreActive() {
    anim->resetTrigger("entry");
    anim->resetTrigger("out");
    anim->setEnabled(false);
    goRoot->setActive(true);
}

void SceneWipe::setMode(bool reversed) { anim->set("mode", reversed); }

}  // namespace Ashgrove::Common
