/*
 * Checks the order in which Mode enters, runs and leaves the states of its owner. Owner notes each
 * procedure that runs, and frame() runs the mode once and returns the notes of that frame: "+"
 * marks an Init, "-" a Term, a bare letter a Proc and "!" a failure. Through during, a test can
 * step in at one of these notes and ask for another state in the middle of a switch.
 */
#include "framework/common/Mode.h"

#include <gmock/gmock.h>

using ZORNFW::Common::Mode;

namespace {

// Writes down what runs, and asks for another state wherever a test says so.
class Owner {
public:
    STATES(State, A, B, C, D)
    Mode mode{this, State::A};
    std::string calls;
    std::map<std::string, std::function<void()>> during;

    std::string frame() {
        calls.clear();
        try {
            mode.proc();
        } catch (const std::runtime_error&) {
            calls += "! ";
        }
        return calls;
    }

private:
    void A_Init() { note("A+"); }
    void A_Proc() { note("A"); }
    void A_Term() { note("A-"); }
    void B_Init() { note("B+"); }
    void B_Proc() { note("B"); }
    void B_Term() { note("B-"); }
    void C_Init() { note("C+"); }
    void C_Proc() { note("C"); }
    void D_Proc() { note("D"); }

    void note(const std::string& call) {
        calls += call + " ";
        // The action leaves the map before it runs, so it runs once and may put another under the
        // same name.
        if (const auto action = during.extract(call)) action.mapped()();
    }
};

using State = Owner::State;

TEST(ModeTest, EntersStatesInTheFrameAfterTheyWereAskedFor) {
    // The last set() before a frame wins, and asking for the current state changes nothing. init()
    // switches at once, inside the running Proc, so B first runs a frame later.
    const std::vector<std::pair<std::function<void(Owner&)>, std::vector<std::string>>> cases = {
        {[](Owner&) {}, {"A ", "A "}},
        {[](Owner& o) { o.during["A"] = [&] { o.mode.set(State::B); }; }, {"A ", "A- B+ B ", "B "}},
        {[](Owner& o) { o.mode.set(State::B), o.mode.set(State::C); }, {"A- C+ C "}},
        {[](Owner& o) { o.mode.set(State::B), o.mode.set(State::A); }, {"A "}},
        {[](Owner& o) {
             o.mode.set(State::B);
             o.during["B+"] = [&] { o.mode.set(State::C); };
         },
         {"A- B+ B- C+ C "}},
        {[](Owner& o) {
             o.mode.set(State::B);
             // D, asked for while A is being left, takes the place of B, which is never entered.
             o.during["A-"] = [&] { o.mode.set(State::D); };
         },
         {"A- D ", "D "}},
        {[](Owner& o) { o.during["A"] = [&] { o.mode.init(State::B); }; }, {"A A- B+ ", "B "}},
        {[](Owner& o) { o.mode.term(), o.mode.term(); }, {"A+ A ", "A "}},
    };
    for (const auto& [act, frames] : cases) {
        Owner owner;
        EXPECT_EQ(owner.frame(), "A+ A ");
        act(owner);
        for (const std::string& expected : frames) EXPECT_EQ(owner.frame(), expected);
    }
}

TEST(ModeTest, StaysWhereAFailingProcedureLeftIt) {
    const auto fail = [] { throw std::runtime_error("failed"); };
    Owner owner;
    owner.frame();
    owner.mode.set(State::B);
    owner.during["A-"] = owner.during["B+"] = fail;
    EXPECT_EQ(owner.frame(), "A- ! ");
    // The failed Term left A current, so it runs again. B counts as entered although its Init
    // failed, so the last frame only runs it.
    EXPECT_EQ(owner.frame(), "A- B+ ! ");
    EXPECT_EQ(owner.frame(), "B ");
}

TEST(ModeTest, KnowsItsStates) {
    Owner owner;
    owner.mode.set(State::C);
    EXPECT_TRUE(owner.mode.isState(State::C));
    EXPECT_EQ(owner.mode.getName(owner.mode.get()), "C");
    EXPECT_EQ(owner.mode.getName(4), "");
}

}  // namespace
