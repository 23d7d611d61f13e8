/*
 * Runs scene changes with two small screens and checks the order of what happens to them. The
 * screens and the crash report's breadcrumbs write into one shared string, and settle steps the
 * world until the change is over, then hands that string back and empties it. Tests ask the
 * Manager for a change, settle, and compare the text. Nothing is complete before settle returns.
 */
#include <gmock/gmock.h>

#include "app/lists.h"
#include "engine/assets/Resources.h"
#include "engine/device/CrashReport.h"
#include "engine/device/Preferences.h"
#include "engine/templates/Template.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"
#include "framework/ugui/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/settings/graphics.h"
#include "game/common/ways/Fade.h"
#include "game/common/ways/Manager.h"
#include "game/common/ways/SceneWipe.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/heap.h"

using Ashgrove::Sys::Scene::Attribute;
using Ashgrove::Sys::Scene::Manager;
using Ashgrove::Sys::Scene::Wipe;
using Framework = ZORNFW::Scene::Manager;
using engine::Node;

namespace {

// Words are separated by a space and the last one is followed by a space too, so the expected
// texts end in one.
std::string calls;
void note(const std::string& call) { calls += call + " "; }

}  // namespace

// Two screens as the game writes them
namespace Ashgrove::Scenes::Kiosk {

struct Argument {
    static constexpr const char* scene = "Kiosk";
    int item = 0;
};
struct Result {
    int bought = 0;
};

class Control : public Common::Scene::With<Argument> {
public:
    // Hands the item number back as the result, so the screen below can prove that argument and
    // result both arrived.
    void buy() { leave(Result{argument()->item}); }
    using Screen::turnBack;

protected:
    Task<bool> load() override {
        note("load");
        co_return true;
    }
    void open() override {
        note("open " + std::to_string(argument()->item));
        create("Prefabs/Common/triangle_wipe");
    }
    Routine begin() override {
        note("begin");
        return {};
    }
    void pause() override { note("pause"); }
    void hide() override { note("hide"); }
};

}  // namespace Ashgrove::Scenes::Kiosk

namespace Ashgrove::Scenes::Street {

struct Argument {
    static constexpr const char* scene = "Street";
};

class Control : public Common::Scene::With<Argument> {
    void receive(const Handover& result) override {
        // The result is used without a check, so it has to be a Kiosk::Result.
        note("bought " + std::to_string(result.as<Kiosk::Result>()->bought));
    }
};

}  // namespace Ashgrove::Scenes::Street

namespace {

using namespace Ashgrove::Scenes;

// A name alone leads nowhere, and neither does what no scene opens with.
template <class T>
constexpr bool leads = std::is_convertible_v<T, Ashgrove::Sys::Scene::Destination>;
static_assert(leads<Kiosk::Argument> && !leads<const char*> && !leads<std::string> && !leads<Kiosk::Result>);

// Breadcrumbs mark the kind of move before the scene's name: "c:" for a change, "a:" for an added
// scene and "b:" for going back.
struct Trail : engine::CrashReport {
    void breadcrumb(const std::string& text) override { note(text); }
};

// The members are made before the constructor's body runs, so the nodes there find a world. As the
// last member, the world is also the first to be destroyed, while preferences and trail still
// exist.
struct GameSceneTest : testing::Test {
    GameSceneTest() {
        engine::Resources::mountContent("content");
        engine::Template::forgetAll();
        Ashgrove::listAll();
        ZORNFW::uGUI::Manager::Initialize(Node::create("ui"), {});
        Node::create("back key")->add<ZORNFW::Scene::BackKey>();
        Node::create("scenes")->add<Framework>();
        ZORNFW::Scene::Verbose::Enabled = false;
        Ashgrove::Catalogue all{engine::ComponentTable::shared()};
        all.screen<Kiosk::Control>();
        all.screen<Street::Control>();
        Framework::Initialize(all.scenes, ZORNFW::uGUI::Manager::Create<Ashgrove::Common::Fade>("Prefabs/Common/fade"));
        Framework::BootScene("Street");
        // Also throws away what booting has noted, so each test starts with an empty text.
        settle();
    }

    std::string settle() {
        int frames = 0;
        do world.step(1 / 30.0f);
        while (++frames < 100 && (frames < 5 || !Framework::IsDone() || !Framework::IsAddDone()));
        world.step(1 / 30.0f);
        EXPECT_LT(frames, 100);
        return std::exchange(calls, "");
    }
    static std::string current() { return Framework::CurrentScene()->sceneName(); }

    TemporaryFolder folder;
    engine::Preferences preferences{folder.path / "preferences.xml"};
    Trail trail;
    engine::World world;
};

TEST_F(GameSceneTest, MakesAScreenOutOfItsParts) {
    Manager::Change(Attribute::Backable(Kiosk::Argument{.item = 7}));
    preferences.set("seen", 1);
    EXPECT_EQ(settle(), "c:Kiosk load open 7 begin ");
    // The value was only set, so it is the scene change that wrote the file.
    EXPECT_TRUE(std::filesystem::exists(folder.path / "preferences.xml"));
    EXPECT_TRUE(Framework::CurrentScene()->enableBack);
    const auto node = world.findByName("Kiosk");
    EXPECT_EQ(node->parent(), &Framework::Instance()->node());

    world.find<Kiosk::Control>()->buy();
    // The street receives the result before the kiosk pauses and hides, and the kiosk's node is
    // gone at the end.
    EXPECT_EQ(settle(), "b:Street bought 7 pause hide ");
    EXPECT_FALSE(node);
}

TEST_F(GameSceneTest, FadesUntilThereAreWipes) {
    // Manager::Initialize has not been called here, so the fade covers the change: fully dark in
    // some of the 40 frames and clear again at the end.
    Manager::Change(Attribute::Backable(Kiosk::Argument()));
    int dark = 0;
    for (int i = 0; i < 40; ++i) {
        world.step(1 / 30.0f);
        dark += world.find<Ashgrove::Common::Fade>()->GetAlpha() == 1;
    }
    EXPECT_GT(dark, 0);
    EXPECT_EQ(world.find<Ashgrove::Common::Fade>()->GetAlpha(), 0);
}

TEST_F(GameSceneTest, ChoosesAWipeThatAlwaysEnds) {
    Manager::Initialize();
    // With game time standing still, a wipe that depended on it would never end and settle would
    // run into its limit.
    world.setTimeScale(0);
    for (const Wipe wipe : {Wipe::None, Wipe::Random, Wipe::RandomReverse, Wipe::Fade, Wipe::Triangle, Wipe::Vortex,
                            Wipe::Random, Wipe::Battle}) {
        for (const bool simple : {false, true}) {
            using Quality = Ashgrove::Common::Context::GraphicsQualityLevel;
            Ashgrove::Common::Context::SetGraphicsQuality(simple ? Quality::Low : Quality::High);
            // The target is the screen that is not open, so each round really changes the scene.
            const std::string target = current() == "Kiosk" ? "Street" : "Kiosk";
            const auto attribute = Attribute::NoReturn(Ashgrove::Sys::Scene::Destination::named(target));
            attribute->wipe = wipe;
            Manager::Change(attribute);
            // Low quality drops the transition for every wipe, and None and Fade have none in
            // either quality.
            const bool animated = !simple && wipe != Wipe::None && wipe != Wipe::Fade;
            EXPECT_EQ(bool(attribute->transition), animated) << int(wipe);
            settle();
            EXPECT_EQ(current(), target);
        }
    }
}

TEST_F(GameSceneTest, GoesBackOverSeveralScenesAtOnce) {
    Manager::Add(Kiosk::Argument());
    settle();
    Manager::Add(Kiosk::Argument());
    // The new kiosk loads before the old one pauses and hides, and opens only after that.
    EXPECT_EQ(settle(), "a:Kiosk load pause hide open 0 begin ");
    using Ashgrove::Sys::Scene::Destination;
    // A scene that is not among those below cannot be a target. For the street it succeeds, and
    // the next Back then skips the kiosk in between.
    EXPECT_FALSE(Manager::Rewind({Destination::named("Office")}));
    EXPECT_TRUE(Manager::Rewind({Destination::named("Street")}));
    Manager::Back(Kiosk::Result{3});
    // Two kiosks go, but pause and hide appear once: the lower one was hidden already when the
    // upper was added.
    EXPECT_EQ(settle(), "b:Street bought 3 pause hide ");
    EXPECT_EQ(current(), "Street");
    EXPECT_EQ(Framework::Instance()->node().childCount(), 1);
    // The street is the last scene left, so going back does nothing.
    Manager::Back();
    EXPECT_EQ(settle(), "");
}

TEST_F(GameSceneTest, LeavesNothingBehind) {
    Manager::Initialize();
    const auto round = [&] {
        Manager::Change(Attribute::Backable(Kiosk::Argument{1}));
        settle();
        Manager::Back();
        settle();
    };
    // The first rounds fill whatever is kept for reuse. After them, a thousand more must leave the
    // heap exactly as large as it was.
    for (int i = 0; i < 10; ++i) round();
    const size_t before = heapInUse();
    for (int i = 0; i < 1000; ++i) round();
    EXPECT_EQ(heapInUse(), before);
}

TEST_F(GameSceneTest, LeavesToWhereItCameFrom) {
    Manager::Change(Attribute::NoReturn(Kiosk::Argument()));
    settle();
    world.find<Kiosk::Control>()->turnBack();
    // NoReturn left no scene to go back to, so the street is entered by a change, "c:", and not by
    // a return, "b:".
    EXPECT_EQ(settle(), "c:Street pause hide ");
}

TEST_F(GameSceneTest, FadesToAColourOnceAndThenToBlackAgain) {
    using Ashgrove::Common::Fade;
    const auto fade = world.find<Fade>();
    int done = 0;
    fade->onDone.add([&] { ++done; });
    // The colour holds for one fade, so the second round of the loop expects black without setting
    // it.
    Fade::SetFadeColor(engine::white);
    for (const engine::Color expected : {engine::white, engine::black}) {
        fade->Play(true);
        world.step(Fade::TIME / 2);
        fade->Pause();
        // A whole second passes while paused without finishing the fade. Play without an argument
        // then continues from the middle, so half the time is enough.
        world.step(1);
        EXPECT_FALSE(fade->IsDone());
        fade->Play();
        world.step(Fade::TIME / 2);
        EXPECT_TRUE(fade->IsDone());
        EXPECT_EQ(fade->GetColor(), expected);
        fade->Run(engine::clear, 0);
        EXPECT_EQ(fade->GetColor(), engine::clear);
    }
    // One call per round: the Run of zero length sets its colour at once and adds none.
    EXPECT_EQ(done, 2);
}

}  // namespace
