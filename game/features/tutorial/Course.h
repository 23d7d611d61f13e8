#pragma once

#include <set>

#include "game/features/tutorial/steps.h"

namespace Ashgrove::Common::Scene {
class Screen;
}

namespace Ashgrove::Game::Tutorial {

// The lesson of a visit to the altar or to the hall of fusion. All screens of the visit share it, and each tells its
// part.
//
//     const std::shared_ptr<Course> course = Course::ofVisit();
//
//     course->begin(reply->igt);                // load
//     act(course->share(*this, explain()));     // begin
//
//     Routine Control::explain() {
//         if (co_await course->leads(2, {view_->btnOk})) pressOk();
//     }
//
// It ends once, by whatever comes first: it is told to its end, its story can't be had, the server refuses what it
// leads to, or the player is free on a screen. From then on every button does what it always does, until the next
// visit.
class Course {
public:
    static std::shared_ptr<Course> ofVisit();

    // What the server offers a screen, or none: what else was on is over. Says whether one is on now.
    bool begin(const Lesson& offered);
    bool isOn() const { return bool(lesson_); }
    bool isOn(int id) const { return lesson_ && lesson_->id == id; }
    const Lesson& lesson() const { return lesson_; }

    // A screen's share in it, if it is on. That ends it unless it has led on to another screen.
    Routine share(const Common::Scene::Screen& screen, Routine part);
    // Plays a part. Nothing can be had of one that has ended.
    Task<Ending> tell(int part, Targets targets = {}, Drama::ViewOnDrama::Options options = {});
    // The same, for a part that waits for a tap on a target. Says whether that has come.
    Task<bool> leads(int part, Targets targets);
    // The server hears that the player has seen it, and whether it agreed is said.
    Task<bool> finish();
    // All of one that has a single part.
    Routine teach(Targets targets = {});
    void end();

private:
    Lesson lesson_;
    std::set<int> ended_;  // in this visit
};

}  // namespace Ashgrove::Game::Tutorial
