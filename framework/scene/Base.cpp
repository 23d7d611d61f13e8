/*
 * Carries a scene through its states and runs its tasks. Every state change goes through enter,
 * which calls the matching hook and then the listener. Progress entries and holding tasks together
 * decide whether the scene is ready, and UpdateTask advances each task by one step per call.
 * Errors thrown by hooks and tasks are logged, so that they don't stop the scene change.
 */
#include "framework/scene/Base.h"

#include "engine/base/log.h"
#include "engine/base/utf8.h"
#include "engine/world/World.h"
#include "framework/scene/Manager.h"

namespace ZORNFW::Scene {

std::string Attribute::sceneName() const { return scene ? scene->sceneName() : backID ? backID->name : ""; }

void Base::OnBackScene() { Manager::BackSceneResultNothing(); }

void Base::report(const std::exception& error) const { engine::logError("scene " + sceneName() + ": " + error.what()); }

void Base::enter(State state, bool isNextAddScene) {
    if (state_ == State::Destroy) return;  // ended by what it did in its last state
    // Set before the hook runs, because startHolding compares it with the state in which a holding
    // task may be started.
    state_ = state;
    guard([&] {
        switch (state) {
            case State::None:
                break;
            case State::Init:
                OnInitScene();
                break;
            case State::Start:
                OnStartScene();
                break;
            case State::Play:
                OnStartControl();
                break;
            case State::Stop:
                OnStopControl();
                break;
            case State::PrepareEnd:
                OnPrepareEndScene(isNextAddScene);
                break;
            case State::End:
                OnEndScene();
                break;
            case State::Destroy:
                OnDestroyScene();
                break;
        }
    });
    // Guarded on its own, so the listener is told of the state even when the hook has thrown.
    guard([&] {
        if (onChangeState) onChangeState(state);
    });
}

void Base::finish() {
    if (state_ == State::Destroy) return;
    // Relies on the order of the enum. A scene that never reached Start goes to Destroy without
    // OnEndScene, and one already at End doesn't get it twice.
    if (state_ >= State::Start && state_ < State::End) enter(State::End);
    enter(State::Destroy);
    stopAllTask();
}

// Hand-over

void Base::SendArgument(const SceneIDRef& previous, const Handover& argument) {
    prevSceneId = previous;
    guard([&] { argument ? offerArgument(previous->name, argument) : ReceiveArgumentNothing(previous->name); });
}

void Base::SendResult(const SceneIDRef& previous, const SceneIDRef& from, const Handover& result) {
    guard([&] { offerResult(previous->name, from->name, result); });
}

// Readiness

bool Base::Ready() const {
    return isDoneProgressAll() && std::ranges::none_of(tasks_, [](const auto& task) { return task->holdsReady; });
}

const Progress* Base::find(uint32_t id) const {
    const auto found = std::ranges::find(progress_, id, &Progress::id);
    return found == progress_.end() ? nullptr : &*found;
}

uint32_t Base::addProgress(uint32_t id) {
    if (find(id))
        engine::logError("progress id collision: " + std::to_string(id));
    else
        progress_.push_back({id});
    return id;
}

void Base::removeProgress(uint32_t id) {
    Progress* entry = find(id);
    if (!entry) return;
    *entry = progress_.back();
    // The last entry has taken the removed one's place, so removal doesn't keep the order.
    progress_.pop_back();
}

bool Base::checkDoneProgress(uint32_t id) const {
    const Progress* entry = find(id);
    return !entry || entry->done;
}

bool Base::isDoneProgressAll() const { return std::ranges::all_of(progress_, &Progress::done); }

void Base::setDoneProgress(uint32_t id, bool done) {
    if (Progress* entry = find(id)) entry->done = done;
}

void Base::setProgress(uint32_t id, float value) {
    if (Progress* entry = find(id)) entry->value = value;
}

float Base::getProgress(uint32_t id) const {
    const Progress* entry = find(id);
    return entry ? entry->value : 100;
}

uint32_t Base::calcHash(std::string_view text) {
    uint32_t hash = 5381;
    // Counts in UTF-16 units and wraps at 32 bits. For "a" the result is 5381 * 33 + 97 = 177670.
    for (const char16_t unit : engine::toUtf16(text)) hash = hash * 33 + unit;
    return hash;
}

uint32_t Base::calcHash(uint32_t number) {
    uint32_t hash = 5381;
    // Takes the four bytes of the number, the lowest first.
    for (int shift = 0; shift < 32; shift += 8) hash = hash * 33 + (number >> shift & 0xff);
    return hash;
}

// Tasks

bool Base::start(const std::string& name, engine::Routine task, bool holdsReady) {
    if (!isFinishTask(name)) {
        engine::logError("scene " + sceneName() + " already runs a task " + name);
        return false;
    }
    tasks_.push_back(std::make_shared<Task>(Task{name, std::move(task), holdsReady}));
    return true;
}

// In any other state the task is logged and dropped, not started without its hold.
void Base::startHolding(const std::string& name, engine::Routine task, State where, const char* hook) {
    if (state_ == where)
        start(name, std::move(task), true);
    else
        engine::logError("scene " + sceneName() + ": the task " + name + " has to be started from " + hook);
}

void Base::startTaskWaitBeforeStartScene(const std::string& name, engine::Routine task) {
    startHolding(name, std::move(task), State::Init, "OnInitScene");
}
void Base::startTaskWaitBeforeStartControl(const std::string& name, engine::Routine task) {
    startHolding(name, std::move(task), State::Start, "OnStartScene");
}
void Base::startTaskWaitBeforeEndScene(const std::string& name, engine::Routine task) {
    startHolding(name, std::move(task), State::PrepareEnd, "OnPrepareEndScene");
}

void Base::stopTask(const std::string& name) {
    std::erase_if(tasks_, [&](const auto& task) { return task->name == name; });
}

bool Base::isFinishTask(const std::string& name) const {
    return std::ranges::none_of(tasks_, [&](const auto& task) { return task->name == name; });
}

engine::Routine Base::waitForSeconds(float seconds) {
    float elapsed = 0;
    // Waits before it counts, so the frame of the call adds nothing. With 0.1 seconds and frames
    // of 0.04, the sum reaches 0.12 in the third frame, and the task goes on in the fourth.
    do {
        co_await engine::nextFrame;
        elapsed += engine::frameTime().delta;
    } while (elapsed < seconds);
    co_await engine::nextFrame;
}

void Base::UpdateTask() {
    // The copied pointers also keep a routine alive while it runs, even if it stops itself. Tasks
    // started during this pass aren't in the copy and wait for the next one.
    const auto tasks = tasks_;  // a task may start and stop others, and itself
    for (auto task = tasks.rbegin(); task != tasks.rend(); ++task) {
        // A newer task, which runs earlier in this pass, may have stopped this one.
        if (std::ranges::find(tasks_, *task) == tasks_.end()) continue;
        bool more = false;
        guard([&] { more = (*task)->routine.next(); });
        // An error leaves more at false, so a failed task is removed like a finished one. Erasing
        // by pointer, not by name, spares a successor that the task started under its own name
        // after stopping itself.
        if (!more) std::erase(tasks_, *task);
    }
}

}  // namespace ZORNFW::Scene
