#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/features/drama/ViewOnDrama.h"
#include "game/http/tutorial/records.h"

// How a screen explains itself. The words are in content/stories/igt/<id>.story; see the README there.
//
//     Routine Control::begin() { co_await Tutorial::teach(igt_, {view_->list(), view_->btnSort()}); }
//
//     Routine Control::explain() {                   // act(explain())
//         if (!Tutorial::isDue(igt_)) co_return;
//         if (!co_await Tutorial::step(igt_, 1, {view_->btnBuy()})) co_return;   // "tap 0"
//         if (!co_await buy()) co_return;                                        // the button itself hears nothing
//         co_await Tutorial::teach(igt_, {}, 2);
//     }
//
// A lesson that couldn't be told is over for this visit, does nothing for the player, and comes again. A visit lasts
// until the player can't go back to its first screen any more.
//
// Each of these always returns. While a step runs, the screen below takes no taps and no back key; a routine that is
// stopped meanwhile takes the story and the tags with it.
namespace Ashgrove::Game::Tutorial {

using Lesson = std::shared_ptr<const Http::Tutorial::SCInGameTutorial>;

// What a script points at: the nodes by its 0, 1, 2 ..., which are tagged "tutorial_tgt_node_0" and so on meanwhile.
// Any may be none. It also finds nodes that have a tag of their own.
struct Target {
    Target() = default;
    Target(const Ref<Node>& node, std::string tag = {}) : node(node), tag(std::move(tag)) {}
    Target(const Ref<Node>& node, engine::Action<> onTap) : node(node), onTap(std::move(onTap)) {}
    template <std::derived_from<engine::Component> Part, class... More>
    Target(const Ref<Part>& part, More... more) : Target(part ? &part->node() : Ref<Node>(), std::move(more)...) {}

    Ref<Node> node;
    std::string tag;         // a whole one, in place of that by its number
    engine::Action<> onTap;  // a tap does this, and the script goes on
};
using Targets = std::vector<Target>;

struct [[nodiscard]] Ending {
    enum How {
        Told,  // to its end
        Tapped,
        LongPressed,
        Event,
        Quit  // not told: the script couldn't be had, another story came, or the player has seen it
    };
    How how = Told;
    int target = -1;  // what was tapped or pressed, by its place among the targets
    std::vector<std::string> event = {};

    explicit operator bool() const { return how != Quit; }
};

// Whether there is one, and the player has yet to see it.
bool isDue(const Lesson& lesson);
bool isDue(const Lesson& lesson, int id);  // and it is this one
void endForVisit(const Lesson& lesson);    // it isn't due again before the next one
// Asks the server, unless it is known not to be due. None when it isn't.
Task<Lesson> check(int id);

// Plays a part, from 1, or with 0 the only one of a lesson whose record names it in full; up to its end or to the first
// tap, long press or event that it reports. One for which the target or the options have an action goes to that
// instead, and the script goes on.
Task<Ending> step(Lesson lesson, int part, Targets targets = {}, Drama::ViewOnDrama::Options options = {});
// The same for any story.
Task<Ending> play(std::string path, Targets targets = {}, Drama::ViewOnDrama::Options options = {});
// The same for one after which all goes on, also when it couldn't be had: an order's, or a stop of the first run.
Routine tell(std::string path, Targets targets = {});

// Tells the server that the player has seen it, and says whether it agreed; for 0 the server decides which, by what it
// was about.
Task<bool> finish(int id, int64_t about = 0);
Task<bool> finish(Lesson lesson, int64_t about = 0);
// The same without waiting.
void InGameTutorialEnd(int id, engine::Action<bool> answered = {}, int64_t about = 0);

// The last part of a lesson, or its only one, if it is due. Then the server hears that the player has seen it.
Routine teach(Lesson lesson, Targets targets = {}, int part = 1);

// "001" for 1.
std::string Suffix(int part);

}  // namespace Ashgrove::Game::Tutorial
