/*
 * Holds the one lesson being taught, for the screens that share it. A begin takes an offer only if
 * it is due and the devils or stone it needs are there; tell, leads and teach then play its parts.
 * A part with a false ending, finish or a different offer ends the lesson.
 */
#include "game/features/tutorial/Course.h"

#include "engine/world/World.h"
#include "game/common/scene/Screen.h"
#include "game/features/devillist/DevilBox.h"
#include "game/http/define/Tutorial.h"
#include "game/http/magatama/messages.h"

namespace Ashgrove::Game::Tutorial {
namespace {

using namespace Server::Define::Tutorial;

// How many devils a lesson has to be lent.
int devilsFor(int lesson) {
    switch (lesson) {
        case INGAME_FUSION:
        case INGAME_BUILDUP_ENHANCE:
        case INGAME_BUILDUP_EVOLVE:
        case INGAME_BUILDUP_LEARN:
            return 2;
        case INGAME_BUILDUP_AWAKEN:
            return 1;
        case INGAME_BUILDUP_AWAKEN_NG:
        case INGAME_SKILL_LEARN_MULTI:
        case INGAME_DEVIL_FUSION_MULTI:
            return 0;
        default:
            return std::numeric_limits<int>::max();  // it is taught elsewhere
    }
}

}  // namespace

std::shared_ptr<Course> Course::ofVisit() {
    // The world holds only a weak reference: the course lives as long as someone keeps it, and
    // after that the next caller gets a new one.
    auto& shared = engine::World::current().part<std::weak_ptr<Course>>();
    auto course = shared.lock();
    if (!course) shared = course = std::make_shared<Course>();
    return course;
}

bool Course::begin(const Lesson& offered) {
    const bool isDueNow = isDue(offered);
    // The same lesson offered again while due goes on without being ended for the visit.
    if (lesson_ && !(isDueNow && isOn(offered->id))) end();
    lesson_ = isDueNow ? offered : nullptr;
    return isOn();
}

bool Course::begin(const Lesson& offered, const Http::Array<int64_t>& devils) {
    devils_ = devils;
    const auto isThere = [](int64_t uniq) { return devilBox().FindOwnDevil(uniq) != nullptr; };
    // Counts the lent devils that are still in the box: for INGAME_FUSION, two lent with one gone
    // gives 1 of 2, and nothing begins.
    return begin(offered && std::ranges::count_if(devils_, isThere) >= devilsFor(offered->id) ? offered : nullptr);
}

bool Course::begin(const Lesson& offered, const Http::Magatama::MagatamaResponse& reply) {
    stone_ = reply.mgtms.find(&Stone::uniq, reply.in_game_tutorial_mgtm);
    // Only INGAME_BUILDUP_MAGATAMA needs the stone; other lessons begin without it.
    return begin(stone_ || !isDue(offered, INGAME_BUILDUP_MAGATAMA) ? offered : nullptr);
}

DevilRef Course::lent(size_t place) const { return devilBox().FindOwnDevil(devils_[place]); }

void Course::putFirst(std::vector<DevilRef>& devils) const {
    if (!isOn()) return;
    // Devils that weren't lent all get the end's distance and keep their order behind the others:
    // with 7 and 3 lent, 5, 3, 7 becomes 7, 3, 5.
    std::ranges::stable_sort(devils, {}, [this](const DevilRef& devil) {
        return std::distance(devils_.begin(), std::ranges::find(devils_, devil->uniq));
    });
}

Routine Course::share(const Common::Scene::Screen& screen, Routine part) {
    if (!isOn()) co_return;
    co_await std::move(part);
    // When the part leads off this screen the lesson stays on, so that another can continue it.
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

Task<bool> Course::finish(int id, int64_t about) {
    const bool isAgreed = co_await Tutorial::finish(id, about);
    // Without agreement the lent devils and the stone are kept, though the lesson ends either way.
    if (isAgreed) {
        devils_ = {};
        stone_ = nullptr;
    }
    end();
    co_return isAgreed;
}

Routine Course::teach(Targets targets) {
    if (co_await tell(1, std::move(targets))) co_await finish();
}

void Course::end() {
    if (lesson_) endForVisit(lesson_);
    lesson_ = nullptr;
}

}  // namespace Ashgrove::Game::Tutorial
