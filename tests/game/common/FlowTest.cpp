/*
 * Builds processes out of calls, waits and coroutines, runs them frame by frame and compares what
 * happened in each frame. A Program hands out sequences and concurrent sets and turns them into a
 * Process, whose run() does one frame and says whether more is to come. The frames are written as
 * text: a letter for each call, then a bar for the end of the frame.
 */
#include "game/common/animation/Flow.h"

#include <gmock/gmock.h>

#include "engine/world/World.h"

using namespace Ashgrove::Common::Flow;

namespace {

struct FlowTest : testing::Test {
    // What each frame does, until the process says that it is done.
    std::string run(Process& process) {
        std::string frames;
        for (bool more = true; more;) {
            // A sixteenth of a second is exact in binary, so waits end on the expected frame
            // without rounding.
            world.step(0.0625f);
            more = process.run();
            frames += std::exchange(calls, "") + "|";
        }
        return frames;
    }
    std::function<void()> call(char name) {
        return [this, name] { calls += name; };
    }
    engine::Routine twice(char name) {
        calls += name;
        co_await engine::nextFrame;
        calls += name;
    }

    engine::World world;
    Program program;
    std::string calls;
};

TEST_F(FlowTest, RunsStepsOneAfterTheOtherOrSideBySide) {
    // A wait takes one frame to begin: 0.125 seconds are two steps more, so three bars, and at
    // double speed one step more, so two. In the last case x and a share a frame, and b waits
    // until the second x is done.
    const struct {
        const char* frames;
        std::function<void(EnumeratorSet& sequence, EnumeratorSet& concurrent)> build;
    } cases[] = {
        {"|", [](auto&, auto&) {}},
        {"a|b|c|", [&](auto& s, auto&) { s.Add(call('a')).Add(call('b')).Add(call('c')); }},
        {"|a|", [&](auto& s, auto&) { s.Add(WaitFor::seconds(0)).Add(call('a')); }},
        {"a||b|", [&](auto& s, auto&) { s.Add(call('a')).Add(WaitFor::seconds(0)).Add(call('b')); }},
        {"|||", [&](auto& s, auto&) { s.Add(WaitFor::seconds(0.125f)); }},
        {"||", [&](auto& s, auto&) { s.Add(WaitFor::seconds(0.125f, 2)); }},
        {"xa|x|b|", [&](auto& s, auto& c) { s.Add(c.Add(twice('x')).Add(call('a'))).Add(call('b')); }},
    };
    for (const auto& [frames, build] : cases) {
        Sequence& sequence = program.sequence();
        build(sequence, program.concurrent());
        Process process = program.build(sequence);
        EXPECT_TRUE(process.valid());
        EXPECT_EQ(run(process), frames);
        // A finished process may be run again; it does nothing and says so.
        EXPECT_FALSE(process.run());
        process.clear();
        EXPECT_FALSE(process.valid());
        EXPECT_EQ(sequence.Size(), 0);
        // clear() gives the sequence back empty, and the program hands out the same object again
        // instead of a new one.
        EXPECT_EQ(&program.sequence(), &sequence);
        program.clear();
    }
}

TEST_F(FlowTest, StartsAgainUnlessARoutineIsInIt) {
    Process process = program.build(program.sequence().Add(call('a')).Add(program.concurrent().Add(call('b'))));
    EXPECT_EQ(run(process), "a|b|");
    process.reset();
    EXPECT_EQ(run(process), "a|b|");
    process = program.build(WaitFor::seconds(1));
    // A wait is a coroutine, which cannot be started over, so reset() refuses instead of leaving
    // half the process in its old state.
    EXPECT_THROW(process.reset(), std::logic_error);
}

TEST_F(FlowTest, MakesAFailingCallAgain) {
    bool failing = true;
    // Throws on the first call only, as exchange() turns failing off while reading it.
    Process process = program.build([&] {
        if (std::exchange(failing, false)) throw std::runtime_error("not yet");
        calls += 'a';
    });
    EXPECT_THROW(process.run(), std::runtime_error);
    // The step that threw was not counted as done, so the next run makes the same call again.
    EXPECT_EQ(run(process), "a|");
}

}  // namespace
