#pragma once

#include <deque>
#include <functional>
#include <variant>
#include <vector>

#include "engine/base/Routine.h"

// What happens over many frames, built step by step: a battle's action walks up, strikes, waits and shows the damage.
//
//     Flow::Sequence& show = program.sequence();
//     show.Add(walk(unit));                                // a routine
//     show.Add(Flow::WaitFor::seconds(0.3f));
//     show.Add([=] { unit->play("hit"); });                // a call
//     show.Add(program.concurrent().Add(a).Add(b));        // side by side
//     process = program.build(show);
//
//     if (!process.run()) ...                              // once a frame
namespace Ashgrove::Common::Flow {

class EnumeratorSet;

// A routine, a call, or a whole set of steps that belongs to a program.
class Step {
public:
    Step() = default;
    Step(engine::Routine routine) : what_(std::move(routine)) {}
    Step(EnumeratorSet& set) : what_(&set) {}
    template <std::invocable Call>
    Step(Call call) : what_(std::function<void()>(std::move(call))) {}

    // Does the work of one frame; true while there is more to do. A call that throws is made again in the next frame.
    bool Next();
    // From the start again. Throws for a routine, which can't.
    void Reset();

    explicit operator bool() const { return what_.index() != 0; }

private:
    std::variant<std::monostate, engine::Routine, EnumeratorSet*, std::function<void()>> what_;
    bool isCalled_ = false;
};

class EnumeratorSet {
public:
    EnumeratorSet() = default;
    EnumeratorSet(const EnumeratorSet&) = delete;
    virtual ~EnumeratorSet() = default;

    EnumeratorSet& Add(Step step) {
        steps_.push_back(std::move(step));
        return *this;
    }
    int Size() const { return int(steps_.size()); }
    virtual bool Next() = 0;
    virtual void Reset();
    virtual void Clear() { steps_.clear(); }

protected:
    std::vector<Step> steps_;
};

// One step after the other. A step that ends takes its frame, and the next starts in the frame after.
class Sequence : public EnumeratorSet {
public:
    bool Next() override;
    void Reset() override;
    void Clear() override;

private:
    size_t current_ = 0;
};

// All side by side, until none has more to do.
class Concurrent : public EnumeratorSet {
public:
    bool Next() override;
};

namespace WaitFor {

// Scaled time, and faster by the given factor.
engine::Routine seconds(float seconds, float timeScale = 1);

}  // namespace WaitFor

class Program;

// A finished tree that its owner runs once a frame. Without one it is idle.
class Process {
public:
    Process() = default;
    Process(Step root, Program& program) : root_(std::move(root)), program_(&program) {}

    bool valid() const { return bool(root_); }
    bool run() { return root_.Next(); }
    void reset() { root_.Reset(); }
    // Drops the tree and gives its sets back to the program.
    void clear();

private:
    Step root_;
    Program* program_ = nullptr;
};

// Lends out the sets of one tree at a time, and takes all of them back at once.
class Program {
public:
    Sequence& sequence() { return sequences_.take(); }
    Concurrent& concurrent() { return concurrents_.take(); }
    Process build(Step root) { return {std::move(root), *this}; }
    void clear() {
        sequences_.clear();
        concurrents_.clear();
    }

private:
    template <class Set>
    struct Pool {
        Set& take() {
            if (lent == sets.size()) sets.emplace_back();
            return sets[lent++];
        }
        void clear() {
            while (lent > 0) sets[--lent].Clear();
        }
        std::deque<Set> sets;
        size_t lent = 0;
    };

    Pool<Sequence> sequences_;
    Pool<Concurrent> concurrents_;
};

}  // namespace Ashgrove::Common::Flow
