/*
 * Plays lessons as stories over the current screen and keeps track of which are still due. play
 * turns the story's callbacks into one Ending; step adds the lesson's path and id, and marks the
 * lesson over when the ending is Quit; finish reports to the server and does the same on a
 * refusal. The lessons that are over lie in a part of the world, so one failed part silences the
 * later ones until the visit's first scene changes.
 */
#include "game/features/tutorial/steps.h"

#include "engine/canvas/Hold.h"
#include "engine/world/World.h"
#include "framework/scene/Manager.h"
#include "game/common/connect/ask.h"
#include "game/common/session/Session.h"
#include "game/http/tutorial/messages.h"

namespace Ashgrove::Game::Tutorial {
namespace {

using Drama::ViewOnDrama;

// The targets' tags and the story over them, for as long as this lives.
class RunningStep {
public:
    explicit RunningStep(Targets targets) : targets_(std::move(targets)) {
        for (size_t i = 0; i < targets_.size(); ++i) {
            auto& [node, tag, onTap] = targets_[i];
            if (tag.empty()) tag = "tutorial_tgt_node_" + std::to_string(i);
            tagsBefore_.push_back(node ? node->tag() : "");
            if (node) node->setTag(tag);
        }
    }
    RunningStep(const RunningStep&) = delete;
    ~RunningStep() {
        if (overlay) overlay->DramaQuit();
        // Goes backwards for a node that is given twice. One tagged "a" becomes number 0, then
        // number 1; undone from the end it returns to 0 and then to "a". Forwards it would be left
        // at 0. A tag that was changed meanwhile stays.
        for (size_t i = targets_.size(); i-- > 0;)
            if (const auto& [node, tag, onTap] = targets_[i]; node && node->tag() == tag) node->setTag(tagsBefore_[i]);
    }

    int placeOf(const std::string& tag) const {
        const auto found = std::ranges::find(targets_, tag, &Target::tag);
        return found == targets_.end() ? -1 : int(found - targets_.begin());
    }
    engine::Action<> actionOf(int place) const {
        return place < 0 ? engine::Action<>() : targets_[size_t(place)].onTap;
    }

    Ref<ViewOnDrama> overlay;

private:
    Targets targets_;
    std::vector<std::string> tagsBefore_;
};

// Screens that ask the server anew when they come back are offered the same lessons again.
struct Visit {
    ZORNFW::Scene::SceneIDRef first;
    std::set<int> over;  // lessons
};

// The scene to which the way back leads in the end. One that is still loading asks, too.
ZORNFW::Scene::SceneIDRef firstScene() {
    using ZORNFW::Scene::Manager;
    const auto& way = Manager::Stack();
    const auto& next = Manager::NextScene();
    if (next && (way.empty() || next->attr->clearStack)) return next->sceneId;
    if (way.empty()) return Manager::CurrentScene()->sceneId;
    return way.front()->scene ? way.front()->scene->sceneId : way.front()->backID;
}

// The set is emptied here, on the first call after the first scene has changed, so go through this
// function and don't keep the reference.
std::set<int>& lessonsOver() {
    auto& visit = engine::World::current().part<Visit>();
    if (const auto first = firstScene(); visit.first != first) visit = {first, {}};
    return visit.over;
}

bool isDue(int id) { return id != 0 && !lessonsOver().contains(id) && Common::Context::IsInGameTutorialList(id); }

}  // namespace

void endForVisit(const Lesson& lesson) { lessonsOver().insert(lesson->id); }

bool isDue(const Lesson& lesson) { return lesson && isDue(lesson->id); }
bool isDue(const Lesson& lesson, int id) { return isDue(lesson) && lesson->id == id; }

Task<Lesson> check(int id) {
    if (!isDue(id)) co_return nullptr;
    const auto reply = co_await ask(Http::Tutorial::IngameTutorialCheckRequest::Create(id));
    co_return reply ? reply->igt : nullptr;
}

Task<Ending> step(Lesson lesson, int part, Targets targets, ViewOnDrama::Options options) {
    // Doesn't ask the list of lessons still to be seen, so a part can be told after finish, too.
    if (!lesson || lessonsOver().contains(lesson->id)) co_return Ending{Ending::Quit};
    options.igt_id = lesson->id;
    const Ending ending =
        co_await play(part == 0 ? lesson->prfx : lesson->prfx + Suffix(part), std::move(targets), std::move(options));
    if (!ending) endForVisit(lesson);
    co_return ending;
}

Task<Ending> play(std::string path, Targets targets, ViewOnDrama::Options options) {
    // Declared before running, so it goes last: the story quits and the tags are back before the
    // hold ends.
    const engine::Hold hold;
    RunningStep running(std::move(targets));
    const engine::Signal<Ending> ended;
    const auto endWith = [ended](Ending ending) {
        // The signal goes first, so that an endAction run by End can't get Told in before the tap.
        ended(std::move(ending));
        ViewOnDrama::End();
    };
    if (!options.tapAction)
        options.tapAction = [&running, endWith](const std::string& tag) {
            const int target = running.placeOf(tag);
            const auto act = running.actionOf(target);
            // With its own action a tap leaves the step running. Otherwise a tap on the second
            // target ends it as {Tapped, 1}, and a tag that no target has gives -1.
            act ? act() : endWith({Ending::Tapped, target});
        };
    if (!options.longPressAction)
        options.longPressAction = [&running, endWith](const std::string& tag) {
            endWith({Ending::LongPressed, running.placeOf(tag)});
        };
    if (!options.eventAction)
        options.eventAction = [=](const std::vector<std::string>& event) {
            endWith({.how = Ending::Event, .event = event});
        };
    options.failAction = [ended] { ended({Ending::Quit}); };
    options.endAction = [ended, own = options.endAction] {
        ended(Ending());
        own();
    };

    running.overlay = ViewOnDrama::Create(path, std::move(options));
    // Under another screen there is nothing to explain any more.
    const auto scene = ZORNFW::Scene::Manager::TopScene();
    while (running.overlay && !ended.hasCome() && ZORNFW::Scene::Manager::TopScene() == scene)
        co_await engine::nextFrame;
    // Covers a lost story and a change of scene. After a tap this is a second value, so the signal
    // has to keep the first.
    ended({Ending::Quit});
    co_return co_await ended.wait();
}

Routine tell(std::string path, Targets targets) { std::ignore = co_await play(std::move(path), std::move(targets)); }

void InGameTutorialEnd(int id, engine::Action<bool> answered, int64_t about) {
    Connect::Request(Http::Tutorial::IngameTutorialEndRequest::Create(about, id),
                     [=](const std::shared_ptr<Http::Tutorial::IngameTutorialEndResponse>& reply) {
                         // For 0 only the reply knows the lesson. Without a reply the list stays
                         // as it is.
                         if (reply) Common::Context::RemoveInGameTutorialList(id != 0 ? id : reply->igt_id);
                         answered(bool(reply));
                     });
}

Task<bool> finish(int id, int64_t about) {
    const engine::Signal<bool> answered;
    InGameTutorialEnd(id, answered, about);
    co_return co_await answered.wait();
}

Task<bool> finish(Lesson lesson, int64_t about) {
    // A missing lesson, or one off the list, sends nothing and yields true, unless the visit has
    // it as over, which yields false.
    if (isDue(lesson) && !co_await finish(lesson->id, about)) endForVisit(lesson);
    co_return !lesson || !lessonsOver().contains(lesson->id);
}

Routine teach(Lesson lesson, Targets targets, int part) {
    if (co_await step(lesson, part, std::move(targets))) co_await finish(lesson);
}

std::string Suffix(int part) {
    const std::string digits = std::to_string(part);
    // min keeps the unsigned difference from wrapping: 12 gives "012", 1234 stays "1234".
    return std::string(3 - std::min<size_t>(3, digits.size()), '0') + digits;
}

}  // namespace Ashgrove::Game::Tutorial
