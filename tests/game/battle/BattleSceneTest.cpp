#include "app/lists.h"
#include "engine/assets/Resources.h"
#include "engine/device/Preferences.h"
#include "engine/space/Camera.h"
#include "engine/templates/Template.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "framework/ab/ProxyManager.h"
#include "framework/ugui/Manager.h"
#include "game/battle/Scene.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/settings/preferences.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/ui/dialog/View.h"
#include "game/common/ways/Fade.h"
#include "game/common/ways/Manager.h"
#include "game/scenes/Result/Argument.h"
#include "tests/game/battle/BattleFixture.h"
#include "tests/support/TemporaryFolder.h"

namespace Ashgrove::Scenes::Battle {

namespace {

using Framework = ZORNFW::Scene::Manager;

// Shared by the tests in this process, so the fixture's destructor clears it; otherwise a later
// test could see the battle of an earlier one, which it would also keep alive.
std::shared_ptr<GameManager> ended;

// Any other screen. Takes note of the battle that has led here.
class Elsewhere : public Common::Scene::With<Result::Argument> {
    void open() override { ended = argument()->battle; }
};

class BattleScenes : public BattleFixture {
protected:
    BattleScenes() {
        engine::Resources::mountContent("content");
        engine::Resources::mount([](std::string_view name) {
            // Three places at x = 1, 2 and 3, so that the camera's position tells which one was
            // chosen. For other names the mount returns nothing.
            constexpr const char* square = R"(<node>
                <node pos="1,0,0"><BattleLocation/></node>
                <node pos="2,0,0"><BattleLocation/></node>
                <node pos="3,0,0"><BattleLocation/></node>
            </node>)";
            return name == "square.xml" ? std::optional<std::string>(square) : std::nullopt;
        });
        engine::Template::forgetAll();
        Ashgrove::listAll();
        const auto ui = engine::Node::create("ui");
        // The interface and bundle nodes must survive the scene changes that the tests make.
        ui->outliveScenes();
        ZORNFW::uGUI::Manager::Initialize(ui, {});
        Sys::Sound::BGM::Player::Initialize();
        const auto bundles = engine::Node::create("bundles");
        bundles->outliveScenes();
        bundles->add<ZORNFW::Ab::Manager>();
        bundles->add<ZORNFW::Ab::ProxyManager>();
        engine::Node::create("scenes")->add<Framework>();
        Catalogue all{engine::ComponentTable::shared()};
        all.screen<Scene>();
        // One class stands in for three screens; only the registered name tells them apart.
        for (const char* name : {"Home", "Details", "Result"}) all.screen<Elsewhere>(name);
        Framework::Initialize(all.scenes, ZORNFW::uGUI::Manager::Create<Common::Fade>("Prefabs/Common/fade"));
        Framework::BootScene("Home");
        world.step(1 / 30.0f);

        // Four devils against one that falls when it is first hit: the dice are the clock's, and it dodges now and
        // then.
        const auto party = std::make_shared<Http::Battle::SCParty>();
        party->summoner = std::make_shared<Http::Summoner::SCSummoner>();
        for (const int kind : {101, 103, 104, 105})
            party->devils.entries().push_back(devil<Http::Battle::SCDevilPlayer>(kind));
        reply->parties.entries().push_back(party);
        reply->enemies.entries().push_back(devil<Http::Battle::SCDevilEnemy>(102));
        // One hit point lets any hit that lands decide the battle, whatever the dice give as
        // damage.
        reply->enemies.entries().front()->hp = 1;
        reply->stage_name = "square";
        // Position 7 is beyond the three places, yet the camera is expected at x = 2, the middle
        // one: 7 modulo 3 is 1, counted from zero.
        reply->stage_pos = 7;
    }
    ~BattleScenes() { ended = nullptr; }

    void enter() {
        Sys::Scene::Manager::Change(Sys::Scene::Attribute::BackableNoAnim(Argument{.response = reply}));
        wait([] {
            const auto& scene = Framework::CurrentScene();
            return scene->sceneName() == "Battle" && scene->state() == ZORNFW::Scene::Base::State::Play;
        });
    }
    template <class Condition>
    bool wait(Condition happened) {
        // Gives up after 3000 steps of a thirtieth of a second, 100 seconds of world time. The
        // condition is asked once more at the end, so a success on the last step still counts.
        for (int i = 0; i < 3000 && !happened(); ++i) world.step(1 / 30.0f);
        return happened();
    }

    // Members are built in this order before the constructor's body runs: the preferences need the
    // folder, and the nodes created in the body need the world.
    TemporaryFolder folder;
    engine::Preferences preferences{folder.path / "preferences.xml"};
    engine::World world;
    std::shared_ptr<Http::Battle::BattleEntryResponse> reply = std::make_shared<Http::Battle::BattleEntryResponse>();
};

TEST_F(BattleScenes, LeadToTheResultWhenThePlayerIsBackFromOthers) {
    // The computer plays the player's side, so the battle ends without input.
    Common::Static::QuestAutoModeType.set(AutoMode::AI);
    enter();
    EXPECT_EQ(engine::Camera::main()->node().parent()->position(), glm::vec3(2, 0, 0));
    EXPECT_NE(Common::RandomWELL::shared().srand(), Common::RandomWELL().srand()) << "each start goes another way";
    // Two screens are laid over the battle, which goes on beneath them and is won there.
    for (int i = 0; i < 2; ++i) {
        Sys::Scene::Manager::Add(Sys::Scene::Destination::named("Details"));
        world.step(1 / 30.0f);
    }
    ASSERT_TRUE(wait([&] { return world.find<Scene>()->battle()->model.Result == Model::WIN; }));
    for (int i = 0; i < 2; ++i) {
        // Waits the full 100 seconds for a result that must not come, first with two screens on
        // top and then with one. Only the second Back uncovers the battle.
        EXPECT_FALSE(wait([] { return ended != nullptr; })) << "the player would miss the victory";
        Sys::Scene::Manager::Back();
    }
    ASSERT_TRUE(wait([] { return ended != nullptr; }));
    EXPECT_EQ(ended->model.Result, Model::WIN);
    ASSERT_TRUE(Framework::IsBackScene());
    // The way back from the result leads to Home, not into the finished battle.
    EXPECT_EQ(Framework::Peek()->sceneName(), "Home");
}

TEST_F(BattleScenes, TellThePlayerWhenThereIsNoBattle) {
    const auto whole = *reply;
    // Each of these spoils one part of the reply that the battle needs: the party, the enemies,
    // the stage or the summoner.
    const std::function<void()> faults[] = {
        [&] { reply->parties = {nullptr}; },
        [&] { reply->enemies = {}; },
        [&] { reply->stage_name = "nowhere"; },
        [&] { reply->parties[0]->summoner = nullptr; },
    };
    for (const auto& fault : faults) {
        *reply = whole;
        fault();
        enter();
        EXPECT_TRUE(wait([&] { return bool(world.find<Common::UI::Dialog::View>()); }));
        // Removed at once, so that the next round cannot find this dialog and pass without one of
        // its own.
        world.find<Common::UI::Dialog::View>()->node().destroyNow();
    }
    EXPECT_FALSE(ended);
}

}  // namespace

}  // namespace Ashgrove::Scenes::Battle
