/*
 * Fetches a story, loads it, tells it and moves on, one state after another. path and toDramaNext
 * both look at model.Result, so the same steps serve the story before a wave and the one after a
 * victory.
 */
#include "game/battle/flow/Stories.h"

namespace Ashgrove::Scenes::Battle {

const std::string& Stories::path() const {
    return model.Result == Model::WIN ? model.wave().drama_after : model.wave().drama_before;
}

engine::Routine Stories::fetch() {
    script_ = *co_await need(connect.RequestDrama(path()));
    co_await show.comesToFront();
}

void Stories::DramaConnect_Init() { wait(fetch()); }

void Stories::DramaConnect_Proc() {
    if (!keepsWaiting()) SetMode(State::DramaLoad);
}

void Stories::DramaLoad_Init() {
    // exchange hands the script over and leaves script_ empty for the next story.
    dramaPlayer_ = show.story(path(), std::exchange(script_, {}));
    dramaPlayer_ ? wait(load()) : toDramaNext();
}

engine::Routine Stories::load() {
    // The first pictures come while the battle goes out of sight.
    int next = dramaPlayer_->RequestResources(0);
    co_await show.storyBegins();
    while (true) {
        while (dramaPlayer_->isLoading()) co_await engine::nextFrame;
        // Checked after the wait, so the last group is loaded too: if 0 yields 5 and 5 yields 0,
        // both groups are waited for.
        if (next <= 0) co_return;
        next = dramaPlayer_->RequestResources(next);
    }
}

void Stories::DramaLoad_Proc() {
    if (!keepsWaiting()) SetMode(State::DramaProc);
}

void Stories::DramaProc_Proc() {
    if (!keepsWaiting()) SetMode(State::DramaTerm);
}

void Stories::DramaTerm_Init() {
    dramaPlayer_.reset();
    show.storyEnds();
    toDramaNext();
}

void Stories::toDramaNext() {
    if (model.Result != Model::WIN) return SetMode(State::WaveStart);
    SetMode(model.EnemyGroup().findBossOrGateKeeper() ? State::EnemyBossDead : State::Term);
}

}  // namespace Ashgrove::Scenes::Battle
