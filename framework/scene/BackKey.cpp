/*
 * Notes a press of the back key and delivers it in the next update.
 */
#include "framework/scene/BackKey.h"

#include "engine/world/World.h"

namespace ZORNFW::Scene {

IBackKey::~IBackKey() { BackKey::Unmount(*this); }

void BackKey::Mount(IBackKey& target) {
    Unmount(target);
    targets_.push_back(&target);
}

void BackKey::Unmount(IBackKey& target) { std::erase(targets_, &target); }

void BackKey::OnSingletonAwake() { listening_ = engine::World::current().onBack.add(Entry); }

void BackKey::OnSingletonDestroy() { engine::World::current().onBack.remove(listening_); }

void BackKey::update() {
    // The flag is cleared even when nothing is mounted, so an old press can't reach a later
    // target.
    if (std::exchange(isInput_, false) && !targets_.empty()) targets_.back()->OnBackKey();
}

}  // namespace ZORNFW::Scene
