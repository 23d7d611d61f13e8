/*
 * Sends scenes through the scene manager and mostly compares the order of their steps, written as
 * one string, with the expected order. Each Screen hook passes its name through step to note,
 * which appends it to the shared calls; an entry in during can then make further requests from
 * inside that hook. The SceneTest fixture registers the scenes, boots A and empties the log. A
 * test then makes a request, and frame or settle steps the world and hands back what was noted
 * since the last time. Both globals outlive a test, so the fixture has to reset them.
 */
#include <gmock/gmock.h>

#include "engine/base/log.h"
#include "engine/base/memory.h"
#include "engine/world/World.h"
#include "framework/scene/Manager.h"
#include "tests/support/heap.h"

using namespace ZORNFW::Scene;
using engine::Node;
using engine::Ref;

namespace {

std::string calls;
// Drops a call that the log already ends with, so a wait hook that runs in three frames shows up
// once. Emptying the log makes the same call show up again, which is how a later frame proves that
// the wait goes on. The match is on the suffix: after "x1", a call named "1" would be lost.
void note(const std::string& call) {
    if (!calls.ends_with(call)) calls += (calls.empty() ? "" : " ") + call;
}

struct Parcel {
    std::string text;
};
struct LargeParcel : Parcel {};
struct OtherResult {
    int number = 0;
};

class Screen;
std::map<std::string, std::function<void(Screen&)>> during;  // "A.start": what else happens in that hook

// Writes down every step, "A.init" and so on.
class Screen : public Base {
public:
    ~Screen() override { --living; }
    Screen() { ++living; }
    // Constructed minus destroyed screens. A test that expects 1 here fails if the manager holds
    // on to a scene that should be gone.
    static inline int living = 0;

    using Base::startTaskWaitBeforeEndScene;

private:
    void OnInitScene() override { step("init"); }
    void OnInitSceneWait() override { step("init..."); }
    void OnDestroyedPrevScene() override { step("alone"); }
    void OnStartScene() override { step("start"); }
    void OnStartSceneWait() override { step("start..."); }
    void OnStartControl() override { step("PLAY"); }
    void OnNextScene() override { step("next"); }
    void OnStopControl() override { step("stop"); }
    void OnPrepareEndScene(bool covered) override { step(covered ? "cover" : "leave"); }
    void OnEndScene() override { step("end"); }
    void OnDestroyScene() override { step("DESTROY"); }

    // Round brackets hold what a scene is entered with, as in "(A:x)": the previous scene and the
    // parcel's text. Square ones hold a result, as in "[B,C:r2]": the previous scene, the scene
    // the result comes from, and its text.
    void ReceiveArgumentNothing(const std::string& previous) override { step("(" + previous + ")"); }
    void ReceiveArgument(const std::string& previous, std::shared_ptr<Parcel> parcel) {
        step("(" + previous + ":" + parcel->text + ")");
    }
    void ReceiveResult(const std::string& previous, const std::string& from, std::shared_ptr<Parcel> parcel) {
        step("[" + previous + "," + from + ":" + parcel->text + "]");
    }
    void ReceiveResult(std::shared_ptr<OtherResult> result) { step("[" + std::to_string(result->number) + "]"); }
    // LargeParcel is not listed: it arrives through the overloads for its base Parcel, as the
    // first case of MovesBetweenScenes shows.
    RECEIVES(OtherResult, Parcel)

    void step(const std::string& name) {
        const std::string call = sceneId->name + "." + name;
        // Noted first, so that whatever the action sets off comes after this step in the log.
        note(call);
        // Taken out of the map before it runs, so an action happens once even if it throws, and a
        // test that needs it again has to set it again.
        if (const auto action = during.extract(call)) action.mapped()(*this);
    }
};

// Takes two frames each way.
struct Curtain : ITransition {
    std::string name = "curtain";
    int left = 0;
    void Play(bool forward) override {
        note(name + (forward ? ">" : "<"));
        left = 2;
    }
    bool IsDone() const override { return left == 0; }
    // Goes on being called after the two frames are over; below 0, IsDone would stay false until
    // the next Play.
    void update() override { left = std::max(0, left - 1); }
};

AttributeRef entering(bool backable, Handover argument = {}, bool animated = false) {
    const auto attribute = std::make_shared<Attribute>();
    attribute->backable = backable;
    attribute->arg = argument;
    attribute->currentEndAnim = attribute->nextStartAnim = animated;
    return attribute;
}
void change(const std::string& name, bool backable = true, Handover argument = {}) {
    Manager::ChangeSceneAttribute(name, entering(backable, argument));
}

struct SceneTest : testing::Test {
    SceneTest() {
        // An action that the previous test set but never reached would otherwise run in this one.
        during.clear();
        Node::create("back key")->add<BackKey>();
        Node::create("scenes")->add<Manager>();
        ZORNFW::Scene::Verbose::Enabled = false;
        std::vector<SceneClass> classes;
        for (const char* name : {"A", "B", "C", "D"})
            classes.push_back({name, [](auto&...) { return std::make_shared<Screen>(); }});
        Manager::Initialize(classes, Node::create("curtain")->add<Curtain>());
        Manager::BootScene("A");
        // Also throws away what booting A has noted, so a test begins with an empty log.
        frame();
    }

    // What a frame calls, after whatever was called since the last.
    std::string frame(int count = 1) {
        for (; count > 0; --count) world.step(0.1f);
        return std::exchange(calls, "");
    }
    // Twelve frames are 1.2 seconds of world time. A change behind the curtain takes eight, and
    // the longest wait in these tests is 0.2 seconds; anything longer needs more frames here.
    std::string settle() { return frame(12); }

    // As a member it is built before the constructor's body runs, so it is there when the body
    // creates its nodes.
    engine::World world;
};

TEST_F(SceneTest, ChangesBehindATransition) {
    // In frames: the curtain is played in frame 1, A ends in frame 4, B starts in frame 5 as the
    // curtain is played back, and B gets control in frame 8. The argument reaches B before B.init.
    Manager::ChangeSceneAttribute("B", entering(true, Parcel{"gift"}, true));
    EXPECT_EQ(frame(), "B.(A:gift) A.next B.init A.stop A.leave curtain>");
    EXPECT_EQ(frame(2), "");
    EXPECT_EQ(frame(), "A.end A.DESTROY");
    EXPECT_EQ(frame(), "B.alone B.start curtain<");
    EXPECT_EQ(frame(2), "");
    EXPECT_EQ(frame(), "B.PLAY");
    EXPECT_TRUE(Manager::IsDone());
}

TEST_F(SceneTest, FindsASceneByItsClass) {
    // E is not among the classes given to Initialize, so nameOf has to make it known to the
    // manager as well as return its name.
    change(Manager::nameOf({"E", [](auto&...) { return std::make_shared<Screen>(); }}));
    settle();
    EXPECT_EQ(Manager::CurrentScene()->sceneName(), "E");
    EXPECT_TRUE(Manager::IsWaitOrDone() && !Manager::IsWait());
}

TEST_F(SceneTest, StartsARequestInsideTheCallWhenNothingElseMoves) {
    // No frame is stepped: calls is read directly, so everything up to A.DESTROY has to happen
    // inside this call. B.alone and B.start are left for a later frame.
    change("B");
    EXPECT_EQ(calls, "B.(A) A.next B.init A.stop A.leave A.end A.DESTROY");
}

// Each case: what happens one after the other, and all steps that follow from it.
TEST_F(SceneTest, MovesBetweenScenes) {
    // These helpers return an action instead of performing it, because the whole table is built
    // before the first case runs.
    const auto add = [](const char* name) { return [=] { Manager::AddScene(name, Parcel{"x"}); }; };
    const auto to = [](const char* name, bool backable = true) { return [=] { change(name, backable); }; };
    const auto back = [](Handover result = {}) { return [=] { Manager::BackScene(result); }; };
    const auto drop = [](int count) { return [=] { Manager::RemoveLastStack(count); }; };
    // Asks the scene itself, twice, wherever it lies.
    const auto leave = [](const char* name, Handover result = {}) {
        return [=] {
            // Used when no entry on the stack has that name, which is so for the scene on top. An
            // entry may hold no scene at all, hence the check before its name is read.
            Manager::SceneRef scene = Manager::CurrentScene();
            for (const AttributeRef& entry : Manager::Stack())
                if (entry->scene && entry->scene->sceneName() == name) scene = entry->scene;
            for (int i = 0; i < 2; ++i) Manager::LeaveScene(*scene, result);
        };
    };
    // steps[i] is all that is noted while actions[i] settles, so both lists need the same length.
    // Two cases worth tracing: with A and B under C, drop(1) destroys B, and going back then leads
    // from C straight to A. In the case about the latest results, B's r3 takes the place of its r1
    // while C's r2 is kept, so A is handed r3 and then r2, both with B as the previous scene.
    const struct {
        const char* what;
        std::vector<std::function<void()>> actions;
        std::vector<std::string> steps;
    } cases[] = {
        {"add and back with a result",
         {add("B"), back(LargeParcel{{"r"}})},
         {"B.(A:x) B.init A.stop A.cover A.end B.start B.PLAY",
          "A.[B,B:r] B.stop B.leave B.end B.DESTROY A.alone A.start A.PLAY"}},
        {"a scene that was left is made anew, with its old argument and the new result",
         {to("B"), to("C"), back(Parcel{"r1"}), to("D"), back(OtherResult{7})},
         {"B.(A) A.next B.init A.stop A.leave A.end A.DESTROY B.alone B.start B.PLAY",
          "C.(B) B.next C.init B.stop B.leave B.end B.DESTROY C.alone C.start C.PLAY",
          "B.(C) B.[C,C:r1] C.next B.init C.stop C.leave C.end C.DESTROY B.alone B.start B.PLAY",
          "D.(B) B.next D.init B.stop B.leave B.end B.DESTROY D.alone D.start D.PLAY",
          "B.(D) B.[7] D.next B.init D.stop D.leave D.end D.DESTROY B.alone B.start B.PLAY"}},
        {"a change from the top of added scenes ends them all and leads back to the lowest",
         {add("B"), add("C"), to("D"), back()},
         {"B.(A:x) B.init A.stop A.cover A.end B.start B.PLAY", "C.(B:x) C.init B.stop B.cover B.end C.start C.PLAY",
          "D.(C) C.next D.init C.stop C.leave C.end C.DESTROY B.DESTROY A.DESTROY D.alone D.start D.PLAY",
          "A.(D) D.next A.init D.stop D.leave D.end D.DESTROY A.alone A.start A.PLAY"}},
        {"an entry that is removed ends its living scene, and too many are all there are",
         {add("B"), add("C"), drop(1), back(), drop(5), back()},
         {"B.(A:x) B.init A.stop A.cover A.end B.start B.PLAY", "C.(B:x) C.init B.stop B.cover B.end C.start C.PLAY",
          "B.DESTROY", "C.stop C.leave C.end C.DESTROY A.alone A.start A.PLAY", "", ""}},
        {"a scene leaves once, and from under the one that lies over it",
         {add("B"), add("C"), leave("B", Parcel{"r"}), leave("C"), leave("A")},
         {"B.(A:x) B.init A.stop A.cover A.end B.start B.PLAY", "C.(B:x) C.init B.stop B.cover B.end C.start C.PLAY",
          "A.[B,B:r] B.DESTROY", "C.stop C.leave C.end C.DESTROY A.alone A.start A.PLAY", ""}},
        {"what lay over it then leads back to the scene before it",
         {to("B"), add("C"), leave("B", Parcel{"r"}), leave("C")},
         {"B.(A) A.next B.init A.stop A.leave A.end A.DESTROY B.alone B.start B.PLAY",
          "C.(B:x) C.init B.stop B.cover B.end C.start C.PLAY", "B.DESTROY",
          "A.(C) A.[C,B:r] C.next A.init C.stop C.leave C.end C.DESTROY A.alone A.start A.PLAY"}},
        {"it is handed the latest result of each",
         {to("B"), add("C"), leave("B", Parcel{"r1"}), add("B"), leave("C", Parcel{"r2"}), leave("B", Parcel{"r3"})},
         {"B.(A) A.next B.init A.stop A.leave A.end A.DESTROY B.alone B.start B.PLAY",
          "C.(B:x) C.init B.stop B.cover B.end C.start C.PLAY", "B.DESTROY",
          "B.(C:x) B.init C.stop C.cover C.end B.start B.PLAY", "C.DESTROY",
          "A.(B) A.[B,B:r3] A.[B,C:r2] B.next A.init B.stop B.leave B.end B.DESTROY A.alone A.start A.PLAY"}},
        {"there is no way back to a scene that was left for good",
         {to("B", false), back()},
         {"B.(A) A.next B.init A.stop A.leave A.end A.DESTROY B.alone B.start B.PLAY", ""}},
    };
    for (const auto& [what, actions, steps] : cases) {
        SCOPED_TRACE(what);
        // Each case has to begin with A alone and no way back. The change to A is not backable, so
        // it adds no entry of its own, and what settle returns here is dropped.
        Manager::ClearStack();
        if (Manager::CurrentScene()->sceneName() != "A") change("A", false);
        settle();
        for (size_t i = 0; i < actions.size(); ++i) {
            actions[i]();
            EXPECT_EQ(settle(), steps[i]);
        }
    }
}

TEST_F(SceneTest, WaitsForScenesToBeReady) {
    const uint32_t connect = Base::calcHash("connect");
    // Keeps B at "B.init..." until this id is set to done further down.
    during["B.init"] = [&](Screen& b) { b.addProgress(connect); };
    during["B.start"] = [](Screen& b) { b.startTaskWaitBeforeStartControl("wait", Base::waitForSeconds(0.2f)); };
    // A wait of zero seconds still delays the end: A.end comes in the fifth frame instead of
    // inside change. The second task is refused with a log line, because A is leaving and not
    // starting.
    during["A.leave"] = [](Screen& a) {
        a.startTaskWaitBeforeEndScene("farewell", Base::waitForSeconds(0));
        a.startTaskWaitBeforeStartControl("misplaced", Base::waitForSeconds(0));
    };
    // Log lines go into calls too, so the message has its place among the steps.
    const engine::LogListener listener([](engine::LogLevel, std::string_view line) { note(std::string(line)); });
    change("B");
    EXPECT_EQ(frame(),
              "B.(A) A.next B.init A.stop A.leave scene A: the task misplaced has to be started from OnStartScene "
              "B.init...");
    EXPECT_EQ(frame(3), "B.init...");
    EXPECT_EQ(frame(), "A.end A.DESTROY B.init...");
    EXPECT_EQ(settle(), "B.alone B.init...");
    // B is not ready yet, so this request has to wait as well, and NextScene still returns B.
    change("C", false);
    EXPECT_EQ(settle(), "B.init...");
    Manager::NextScene()->setDoneProgress(connect);
    EXPECT_EQ(frame(), "");
    EXPECT_EQ(frame(4), "B.start B.start...");
    // The waiting change is carried out as B becomes ready: C gets its argument just before
    // B.PLAY, yet B still goes through stop, leave and end in order.
    EXPECT_EQ(frame(3), "C.(B) B.PLAY B.next C.init B.stop B.leave B.end B.DESTROY");
}

TEST_F(SceneTest, TakesRequestsFromWithinItsSteps) {
    during["B.PLAY"] = [](Screen&) { change("C"); };
    // D comes over C before C has had control, so C gets neither stop nor cover. Going back later
    // gives C its PLAY without a second C.start.
    during["C.start"] = [](Screen&) { Manager::AddScene("D"); };
    // The word is noted after the request, so "(before)" ahead of "B.(C)" shows that the added
    // scene is begun only once the hook has returned.
    during["C.PLAY"] = [](Screen&) { Manager::AddScene("B"), note("(before)"); };
    change("B");
    EXPECT_EQ(settle(),
              "B.(A) A.next B.init A.stop A.leave A.end A.DESTROY B.alone B.start B.PLAY "
              "C.(B) B.next C.init B.stop B.leave B.end B.DESTROY C.alone C.start "
              "D.(C) D.init D.start D.PLAY");
    Manager::BackSceneResultNothing();
    EXPECT_EQ(settle(),
              "D.stop D.leave D.end D.DESTROY C.alone C.PLAY (before) "
              "B.(C) B.init C.stop C.cover C.end B.start B.PLAY");
}

// Whatever is still on its way when the next change comes ends with it, once.
TEST_F(SceneTest, ClosesAnUnfinishedAddBeforeAChange) {
    const auto hold = [](Screen& scene) { scene.addProgress(1); };
    // Held in init, B never starts and is destroyed without a B.end. A has already been covered
    // and still gets its A.end.
    during["B.init"] = hold;
    Manager::AddScene("B");
    EXPECT_EQ(frame(), "B.(A) B.init A.stop A.cover B.init...");
    change("C");
    EXPECT_EQ(settle(), "C.(A) C.init A.end A.DESTROY B.DESTROY C.alone C.start C.PLAY");
    Manager::BackSceneResultNothing();
    EXPECT_THAT(settle(), testing::StartsWith("A.(C)"));

    // Held after its start this time: B gets B.end, but no B.stop, as it never had control.
    during["B.start"] = hold;
    Manager::AddScene("B");
    settle();
    change("C");
    EXPECT_EQ(settle(), "C.(B) C.init B.end B.DESTROY A.DESTROY C.alone C.start C.PLAY");
    Manager::BackSceneResultNothing();
    settle();

    Manager::AddScene("B");
    settle();
    // Peek gives the entry of A, which lies under B. As A is not ready, the way back halts after
    // B.leave, and the change then adds just the B.end that is still owed.
    Manager::Peek()->scene->addProgress(1);
    Manager::BackSceneResultNothing();
    EXPECT_EQ(settle(), "B.stop B.leave");
    change("C");
    EXPECT_EQ(settle(), "C.(B) C.init B.end B.DESTROY A.DESTROY C.alone C.start C.PLAY");
    EXPECT_EQ(Screen::living, 1);
}

TEST_F(SceneTest, GoesBackFromASceneThatWasAddedWhileAChangeWaited) {
    // The first pass goes back while B still waits to be ready, the second after B has started and
    // played underneath C.
    for (const bool backAfterwards : {false, true}) {
        during["B.init"] = [](Screen& b) { b.addProgress(1); };
        const auto attribute = entering(true);
        // Leaves no way back to A, so IsBackScene has to be false once B is current.
        attribute->clearStack = true;
        Manager::ChangeSceneAttribute("B", attribute);
        settle();
        Manager::AddScene("C");
        // C gets as far as PLAY while B still waits: an added scene is not held up by the change
        // beneath it.
        EXPECT_EQ(settle(), "C.(A) C.init C.start C.PLAY B.init...");
        if (backAfterwards) {
            Manager::NextScene()->setDoneProgress(1);
            EXPECT_EQ(settle(), "B.start B.PLAY");
        }
        Manager::BackScene(Parcel{"yes"});
        EXPECT_THAT(settle(), testing::StartsWith("C.stop C.leave C.end C.DESTROY B.[C,C:yes]"));
        if (!backAfterwards) Manager::NextScene()->setDoneProgress(1);
        settle();
        EXPECT_EQ(Manager::CurrentScene()->sceneName(), "B");
        EXPECT_EQ(Manager::CurrentScene()->state(), Base::State::Play);
        EXPECT_FALSE(Manager::IsBackScene());
        change("A", false);
        settle();
        EXPECT_EQ(Screen::living, 1);
    }
}

TEST_F(SceneTest, GoesBackToASceneThatWasAddedWhileAChangeWaited) {
    during["B.init"] = [](Screen& b) { b.addProgress(1); };
    change("B");
    settle();
    for (const char* name : {"C", "D"}) Manager::AddScene(name), settle();
    Manager::NextScene()->setDoneProgress(1);
    EXPECT_EQ(settle(), "B.start B.PLAY");
    // Checked inside the step, because closedSceneId has to name D by the time the result is
    // handed over.
    during["C.[D,D:yes]"] = [](Screen& c) { EXPECT_TRUE(c.closedSceneId && c.closedSceneId->name == "D"); };
    Manager::BackScene(Parcel{"yes"});
    EXPECT_EQ(settle(), "D.stop D.leave D.end D.DESTROY C.[D,D:yes] C.start C.PLAY");
    change("A", false);
    settle();
    EXPECT_EQ(Screen::living, 1);
}

TEST_F(SceneTest, StartsASceneOnceThoughAnAddOverItIsGivenUp) {
    // Holds B between its start and PLAY, so the add, the change and the way back are all asked
    // for before B has control.
    during["B.start"] = [](Screen& b) { b.addProgress(1); };
    change("B");
    EXPECT_THAT(settle(), testing::EndsWith("B.alone B.start B.start..."));
    Manager::AddScene("C");
    change("D");
    Manager::BackSceneResultNothing();
    // C goes without ever having started, and B stays in its wait. The change to D is not lost: it
    // follows once B is ready, and B then plays without a second B.start.
    EXPECT_EQ(settle(), "C.(B) C.init C.DESTROY B.start...");
    Manager::CurrentScene()->setDoneProgress(1);
    EXPECT_EQ(settle(), "D.(B) B.PLAY B.next D.init B.stop B.leave B.end B.DESTROY D.alone D.start D.PLAY");
}

TEST_F(SceneTest, EndsWhatItHasBegunToLeaveBeforeItStartsItAgain) {
    for (const char* hook : {"B.init", "D.init"}) during[hook] = [](Screen& scene) { scene.addProgress(1); };
    change("B");
    settle();
    Manager::AddScene("C"), settle();
    Manager::AddScene("D");
    change("A");  // which gives it up
    settle();
    Manager::BackSceneResultNothing();
    // D was held in init, so C had been told to give way but had not ended yet. That C.end has to
    // come before C.start, or C would be started twice with no end in between.
    EXPECT_EQ(settle(), "D.DESTROY C.end C.start C.PLAY B.init...");
}

TEST_F(SceneTest, NeverGoesBackToNothing) {
    during["B.init"] = [](Screen& b) { b.addProgress(1); };
    change("B", false);
    settle();
    for (const char* name : {"C", "D"}) Manager::AddScene(name), settle();
    Manager::BackSceneResultNothing();
    settle();
    Manager::NextScene()->setDoneProgress(1);
    EXPECT_EQ(settle(), "B.start B.PLAY");
    Manager::AddScene("D");
    settle();
    // Takes away the newest entry. The three requests to go back must then leave D playing as the
    // only living scene.
    Manager::RemoveLastStack(1);
    for (int i = 0; i < 3; ++i) Manager::BackSceneResultNothing(), settle();
    EXPECT_EQ(Manager::CurrentScene()->sceneName(), "D");
    EXPECT_EQ(Manager::CurrentScene()->state(), Base::State::Play);
    EXPECT_EQ(Screen::living, 1);
}

TEST_F(SceneTest, LeavesByTheWayThatIsThereWhenItsTurnComes) {
    during["B.init"] = during["C.init"] = [](Screen& scene) { scene.addProgress(1); };
    change("B");
    settle();
    Manager::AddScene("C");
    const Manager::SceneRef added = Manager::TopScene();
    // Asked for while C is not ready and an entry still lies beneath it. That entry is gone by the
    // time C can leave, so the target has to be chosen then: B, whose change is still waiting.
    Manager::LeaveScene(*added);
    Manager::RemoveLastStack(1);
    added->setDoneProgress(1);
    settle();
    // Ends the test here on failure, because the next line would use a scene that is not there.
    ASSERT_TRUE(Manager::NextScene());
    EXPECT_EQ(Manager::NextScene()->sceneName(), "B");
}

TEST_F(SceneTest, LetsItsStepsShortenTheWayBack) {
    // The newest entry is A itself, which is just being covered. Without it nothing leads back to
    // A, so A.stop is followed by A.end and A.DESTROY instead of A.cover.
    during["A.stop"] = [](Screen&) { Manager::RemoveLastStack(1); };
    Manager::AddScene("B");
    EXPECT_EQ(settle(), "B.(A) B.init A.stop A.end A.DESTROY B.start B.PLAY");

    Manager::AddScene("C");
    settle();
    Manager::AddScene("D");
    settle();
    // B and C lie under D when C leaves with a result. The hook in B removes both entries, C is
    // destroyed before B, and D alone lives on.
    during["B.[C,C:r]"] = [](Screen&) { Manager::RemoveLastStack(2); };
    Manager::LeaveScene(*Manager::Peek()->scene, Parcel{"r"});
    EXPECT_EQ(settle(), "B.[C,C:r] C.DESTROY B.DESTROY");
    EXPECT_EQ(Screen::living, 1);
}

TEST_F(SceneTest, ForgetsTheOldestWayBackAndEndsWhatItHeld) {
    for (int i = 0; i < 65; ++i) {
        Manager::AddScene(i == 0 ? "B" : "C");
        settle();
        // The top scene and 64 entries are the most that live: 2 after the first add, 65 after the
        // 64th, and still 65 after the 65th, when A, the oldest, is ended.
        EXPECT_EQ(Screen::living, std::min(i + 2, 65));
    }
    // Exactly 64 ways back are left, and the last leads to B, the first scene that was added.
    for (int i = 0; i < 64; ++i) {
        EXPECT_TRUE(Manager::IsBackScene());
        Manager::BackSceneResultNothing();
        settle();
    }
    EXPECT_FALSE(Manager::IsBackScene());
    EXPECT_EQ(Manager::CurrentScene()->sceneName(), "B");
}

TEST_F(SceneTest, KeepsStableTransitionsAndDestroysOthers) {
    const auto wipe = [&](bool stable) {
        // This Ref does not keep the curtain alive: it turns false once the curtain is destroyed,
        // and that is what the lambda returns.
        const Ref<Curtain> curtain = Node::create("wipe")->add<Curtain>();
        curtain->IsStable = stable;
        curtain->name = "wipe";
        const auto attribute = entering(false, {}, true);
        attribute->transition = curtain;
        Manager::ChangeSceneAttribute("A", attribute);
        EXPECT_THAT(settle(), testing::AllOf(testing::HasSubstr("wipe> A.end"), testing::HasSubstr("wipe< A.PLAY")));
        return bool(curtain);
    };
    EXPECT_TRUE(wipe(true));
    EXPECT_FALSE(wipe(false));
}

TEST_F(SceneTest, GoesOnAfterErrors) {
    std::vector<std::string> errors;
    const engine::LogListener listener([&](engine::LogLevel level, std::string_view line) {
        if (level == engine::LogLevel::Error) errors.emplace_back(line);
    });
    // Logs an error and leaves A in place, so the next change still starts from A.
    change("Nowhere");
    // Each action throws once, since step has removed it from during by then. The error is logged
    // with the scene's name, and the remaining steps still follow.
    during["A.stop"] = during["B.start"] = [](Screen&) { throw std::runtime_error("oh"); };
    change("B");
    EXPECT_THAT(settle(), testing::EndsWith("B.PLAY"));
    EXPECT_THAT(errors, testing::ElementsAre("there is no scene Nowhere", "scene A: oh", "scene B: oh"));
}

TEST_F(SceneTest, HandsTheBackKeyToTheNewestTarget) {
    struct Target : IBackKey {
        void OnBackKey() override { note("dialog"); }
    };
    const auto press = [&] {
        world.onBack();
        return settle();
    };
    change("B");
    settle();
    EXPECT_EQ(press(), "");
    Manager::CurrentScene()->enableBack = true;
    {
        Target dialog, other;
        BackKey::Mount(other);
        BackKey::Mount(dialog);
        BackKey::Mount(*Manager::Instance());
        // Mounting dialog again puts it ahead of the manager, which was mounted in between.
        BackKey::Mount(dialog);
        BackKey::Unmount(other);
        EXPECT_EQ(press(), "dialog");
    }
    // Both targets are out of scope by now, dialog without an Unmount. The press has to get past
    // them to the manager, which goes back to A.
    EXPECT_THAT(press(), testing::StartsWith("A.(B)"));
}

// Notes one number a frame. The wait sits in the loop's increment, so even a task of one step
// needs a further frame to finish. The name is taken by value because the coroutine then keeps its
// own copy; a reference would dangle once the caller's string is gone.
engine::Routine work(std::string name, int steps) {
    for (int i = 1; i <= steps; ++i, co_await engine::nextFrame) note(name + std::to_string(i));
}
engine::Routine stop(Base* scene, std::string name) {
    // May name the very task that is running; "stopped" is noted even then.
    scene->stopTask(name);
    note("stopped");
    // With no co_await in the body, this is what makes the function a coroutine.
    co_return;
}

TEST_F(SceneTest, StepsNamedTasksTheNewestFirst) {
    Base& a = *Manager::CurrentScene();
    EXPECT_TRUE(a.startTask("x", work("x", 3)));
    EXPECT_TRUE(a.startTask("y", work("y", 1)));
    EXPECT_FALSE(a.startTask("x", work("z", 1)));
    // Had startTask run them at once, x1 would come first. The second task named x was refused
    // while the first was running.
    EXPECT_EQ(frame(), "y1 x1");
    EXPECT_TRUE(a.startTask("s", stop(&a, "s")));
    EXPECT_EQ(frame(), "stopped x2");
    EXPECT_TRUE(a.isFinishTask("y"));
    EXPECT_TRUE(a.startTask("s", stop(&a, "x")));
    // The new s goes before x and stops it, so x3 is never noted.
    EXPECT_EQ(frame(2), "stopped");
}

TEST_F(SceneTest, CountsProgress) {
    Base& a = *Manager::CurrentScene();
    EXPECT_EQ(Base::calcHash(""), 5381u);
    // 5381 * 33 + 97, where 97 is the code of "a". A number counts as four bytes, hence four
    // factors of 33 for zero; that product passes 2^32 and wraps to 2086473605.
    EXPECT_EQ(Base::calcHash("a"), 177670u);
    EXPECT_EQ(Base::calcHash(0u), 5381u * 33 * 33 * 33 * 33);
    // 2 is added twice, yet one setDoneProgress(2) is enough for Ready at the end.
    for (const uint32_t id : {1, 2, 2, 3}) EXPECT_EQ(a.addProgress(id), id);
    a.setProgress(2, 0.5f);
    a.removeProgress(1);
    a.setDoneProgress(2);
    // Being done is kept apart from the value, which stays at 0.5. A removed id reads as 100 and
    // as done.
    EXPECT_EQ(a.getProgress(2), 0.5f);
    EXPECT_EQ(a.getProgress(1), 100);
    EXPECT_TRUE(a.checkDoneProgress(1));
    EXPECT_FALSE(a.isDoneProgressAll());
    a.setDoneProgress(3);
    EXPECT_TRUE(a.Ready());
}

TEST_F(SceneTest, LeavesMemoryWhereItWas) {
    const auto round = [&] {
        Manager::AddScene("B", Parcel{"x"});
        settle();
        Manager::AddScene("C");
        settle();
        Manager::BackScene(Parcel{"r"});
        settle();
        change("D");
        settle();
        Manager::BackSceneResultNothing();
        settle();
        change("A", false);
        settle();
    };
    // A round starts and ends with A alone. Two run before the measurement, so that memory taken
    // once and then kept is not counted as growth.
    round(), round();
    const size_t before = heapInUse();
    for (int i = 0; i < 1000; ++i) round();
    EXPECT_EQ(heapInUse(), before);
    EXPECT_EQ(Screen::living, 1);
}

}  // namespace
