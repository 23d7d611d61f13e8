#include "game/features/tutorial/Course.h"

#include "engine/world/World.h"
#include "game/common/scene/Screen.h"

namespace Ashgrove::Game::Tutorial {

std::shared_ptr<Course> Course::ofVisit() {
    auto& shared = engine::World::current().part<std::weak_ptr<Course>>();
    auto course = shared.lock();
    if (!course) shared = course = std::make_shared<Course>();
    return course;
}

bool Course::begin(const Lesson& offered) {
    const bool isDueNow = isDue(offered) && !ended_.contains(offered->id);
    if (lesson_ && !(isDueNow && isOn(offered->id))) end();
    lesson_ = isDueNow ? offered : nullptr;
    return isOn();
}

Routine Course::share(const Common::Scene::Screen& screen, Routine part) {
    if (!isOn()) co_return;
    co_await std::move(part);
    if (!screen.isLeaving()) end();
}

Task<Ending> Course::tell(int part, Targets targets, Drama::ViewOnDrama::Options options) {
    const Ending ending = co_await step(lesson_, part, std::move(targets), std::move(options));
    if (!ending) end();
    co_return ending;
}

Task<bool> Course::leads(int part, Targets targets) {
    co_return (co_await tell(part, std::move(targets))).how == Ending::Tapped;
}

Task<bool> Course::finish() {
    const bool isAgreed = co_await Tutorial::finish(lesson_);
    end();
    co_return isAgreed;
}

Routine Course::teach(Targets targets) {
    if (co_await tell(1, std::move(targets))) co_await finish();
}

void Course::end() {
    if (lesson_) ended_.insert(lesson_->id);
    lesson_ = nullptr;
}

}  // namespace Ashgrove::Game::Tutorial
