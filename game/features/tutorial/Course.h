#pragma once

#include "game/features/devil/devils.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Common::Scene {
class Screen;
}
namespace Ashgrove::Http::Magatama {
struct MagatamaResponse;
}

namespace Ashgrove::Game::Tutorial {

// The lesson of a visit to the altar or to the hall of fusion, and what the server lends for it. All screens of the
// visit share it, and each tells its part.
//
//     const std::shared_ptr<Course> course = Course::ofVisit();
//
//     course->begin(reply->igt, reply->tut_ingr_devils);   // load
//     act(course->share(*this, explain()));                // begin
//
//     Routine Control::explain() {
//         const DevilRef pupil = course->lent(0);
//         if (co_await course->leads(2, {listView()->grid->icon(pupil)})) tapped(pupil);
//     }
//
// It ends once, by whatever comes first: it is told to its end, its story can't be had, the server refuses what it
// leads to, or the player is free on a screen. From then on every button does what it always does, until the next
// visit. What is lent stays lent.
class Course {
public:
    using Stone = Http::Magatama::SCMagatama;

    static std::shared_ptr<Course> ofVisit();

    // What the server offers a screen, or none: what else was on is over. Says whether one is on now.
    bool begin(const Lesson& offered);
    // The same with the devils or the stone that it lends. No lesson begins without what it works with.
    bool begin(const Lesson& offered, const Http::Array<int64_t>& devils);
    bool begin(const Lesson& offered, const Http::Magatama::MagatamaResponse& reply);
    bool isOn() const { return bool(lesson_); }
    bool isOn(int id) const { return lesson_ && lesson_->id == id; }
    const Lesson& lesson() const { return lesson_; }

    // Work on what is lent costs nothing, whether the lesson is on or not.
    const Http::Array<int64_t>& lentDevils() const { return devils_; }
    const std::shared_ptr<Stone>& lentStone() const { return stone_; }
    bool isLent(const Stone& stone) const { return stone_ && stone_->uniq == stone.uniq; }
    DevilRef lent(size_t place) const;  // while the lesson is on
    // It has grown, and is the player's own from now on.
    void give(const SCDevil& devil) { std::erase(devils_.entries(), devil.uniq); }
    // For a list: what is lent leads it while the lesson is on.
    void putFirst(std::vector<DevilRef>& devils) const;

    // A screen's share in it, if it is on. That ends it unless it has led on to another screen.
    Routine share(const Common::Scene::Screen& screen, Routine part);
    // Plays a part. Nothing can be had of one that has ended.
    Task<Ending> tell(int part, Targets targets = {}, Drama::ViewOnDrama::Options options = {});
    // The same, for a part that waits for a tap on a target. Says whether that has come.
    Task<bool> leads(int part, Targets targets);
    // The server hears that the player has seen it, and whether it agreed is said: then they keep what was lent. For 0
    // it decides which one that was.
    Task<bool> finish() { return finish(lesson_->id); }
    Task<bool> finish(int id, int64_t about = 0);
    // All of one that has a single part.
    Routine teach(Targets targets = {});
    void end();

private:
    Lesson lesson_;
    Http::Array<int64_t> devils_;  // the reply's own, so that all who have that know when one is given
    std::shared_ptr<Stone> stone_;
};

}  // namespace Ashgrove::Game::Tutorial
