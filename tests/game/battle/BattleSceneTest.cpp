#include "engine/ComponentTable.h"
#include "engine/Preferences.h"
#include "engine/Resources.h"
#include "engine/Template.h"
#include "engine/World.h"
#include "framework/ugui/Manager.h"
#include "game/battle/Scene.h"
#include "game/common/Fade.h"
#include "game/common/scene/table.h"
#include "game/common/static/preferences.h"
#include "game/common/ui/dialog/View.h"
#include "game/components.h"
#include "game/scenes/Result/Argument.h"
#include "game/sys/scene/Manager.h"
#include "tests/game/battle/BattleFixture.h"
#include "tests/support/TemporaryFolder.h"

// Takes note of the battle that has led here.
namespace Ashgrove::Scenes::Result {

static std::shared_ptr<Battle::GameManager> battle;
class Scene;
class Control : public Common::Scene::ControlOf<Scene> {};
class Scene : public Common::Scene::Of<Control> {
private:
    void ReceiveArgument(std::shared_ptr<Argument> argument) { battle = argument->battle; }
    RECEIVES(Argument)
};

}  // namespace Ashgrove::Scenes::Result

namespace Ashgrove::Scenes::Battle {

namespace {

using Framework = ZORNFW::Scene::Manager;

class BattleScenes : public BattleFixture {
protected:
    BattleScenes() {
        engine::Resources::mountContent("content");
        engine::Template::forgetAll();
        addComponents(engine::ComponentTable::shared());
        ZORNFW::uGUI::Manager::Initialize(engine::Node::create("ui"), {});
        engine::Node::create("scenes")->add<Framework>();
        Framework::Initialize({Common::Scene::scene<Scene, SceneControl>("Battle"),
                               Common::Scene::scene<Result::Scene, Result::Control>("Result")},
                              ZORNFW::uGUI::Manager::Create<Common::Fade>("Prefabs/Common/fade"));
        Framework::BootScene("Result");
        world.step(1 / 30.0f);
    }
    // Of four devils against one that falls when it is first hit: the dice are the clock's, and it dodges now and then.
    void enter(bool hasEnemy) {
        const auto reply = std::make_shared<Http::Battle::BattleEntryResponse>();
        const auto party = std::make_shared<Http::Battle::SCParty>();
        for (const int kind : {101, 103, 104, 105})
            party->devils.entries().push_back(devil<Http::Battle::SCDevilPlayer>(kind));
        reply->parties.entries().push_back(party);
        if (hasEnemy) reply->enemies.entries().push_back(devil<Http::Battle::SCDevilEnemy>(102));
        if (hasEnemy) reply->enemies.entries().front()->hp = 1;
        Common::Static::QuestAutoModeType.set(AutoMode::AI);
        Sys::Scene::Manager::Change("Battle", Sys::Scene::Attribute::NoReturnNoAnim(Argument{.response = reply}));
        for (int i = 0; i < 300 && !Result::battle; ++i) world.step(1 / 30.0f);
    }

    TemporaryFolder folder;
    engine::Preferences preferences{folder.path / "preferences.xml"};
    engine::World world;
};

TEST_F(BattleScenes, LeadToTheResult) {
    enter(true);
    ASSERT_TRUE(Result::battle);
    EXPECT_EQ(std::exchange(Result::battle, nullptr)->model.Result, Model::WIN);
}

TEST_F(BattleScenes, TellThePlayerWhenThereIsNoBattle) {
    enter(false);
    EXPECT_FALSE(Result::battle);
    EXPECT_TRUE(world.find<Common::UI::Dialog::View>());
}

}  // namespace

}  // namespace Ashgrove::Scenes::Battle
