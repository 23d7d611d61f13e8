/*
 * Checks where numbered transitions lead by recording what the scene layer is asked to do. The
 * fixture puts its own callbacks in place of the scene manager's change and add hooks and the
 * locked-screen notice, and they append plain text to one string. A test calls go(), which clears
 * that string, sends one transition and returns what was recorded. The hooks and the lock flags
 * are static state, so the fixture resets them when a test ends.
 */
#include "game/features/menu/Transition.h"

#include <gmock/gmock.h>

#include "engine/base/log.h"
#include "engine/world/World.h"
#include "framework/scene/Manager.h"
#include "game/common/session/Session.h"
#include "game/common/ui/widgets.h"
#include "game/common/ways/Manager.h"
#include "game/http/game/records.h"
#include "game/scenes/Map/Argument.h"
#include "game/scenes/Notice/Argument.h"
#include "game/scenes/SpecialDungeonList/Argument.h"

using namespace Ashgrove;
using Http::Game::SCTransition;
using ZORNFW::Scene::Handover;

namespace {

// as() yields null when the argument is of another type, so the first match decides the text. A
// scene with no argument, or one of a type not listed here, adds nothing.
std::string describe(const Handover& argument) {
    if (const auto map = argument.as<Scenes::Map::Argument>())
        return " quest " + std::to_string(map->quest_id) + (map->is_move_story ? " story" : "");
    if (const auto notice = argument.as<Scenes::Notice::Argument>()) return " page '" + notice->url + "'";
    if (const auto list = argument.as<Scenes::SpecialDungeonList::Argument>())
        return " category " + std::to_string(list->category);
    return "";
}

struct TransitionTest : testing::Test {
    // The hooks capture this, so they must not outlive the fixture. The world is a member and
    // therefore exists before this body creates a node.
    TransitionTest() {
        engine::Node::create("scenes")->add<ZORNFW::Scene::Manager>();
        Sys::Scene::Manager::onChange = [this](const Sys::Scene::AttributeRef& way) {
            went += (way->backable ? "to " : "home to ") + way->to + describe(way->arg);
            if (way->unload) went += ", unloading";
        };
        Sys::Scene::Manager::onAdd = [this](const Sys::Scene::Destination& to) {
            went += "over: " + to.scene + describe(to.argument);
        };
        Common::UI::showFlyText = [this](const std::string&) { went += "locked"; };
    }
    ~TransitionTest() override {
        Sys::Scene::Manager::onChange = nullptr;
        Sys::Scene::Manager::onAdd = nullptr;
        Common::UI::showFlyText = nullptr;
        Common::Context::UpdateLockFlag(0);
    }

    // The default param is an absent array, which differs from one that is present and empty; the
    // first test passes both.
    std::string go(int id, Http::Array<std::string> param = {}) {
        const auto trns = std::make_shared<SCTransition>();
        trns->id = id;
        trns->param = param;
        went.clear();
        Game::Transition::Change(trns);
        return went;
    }
    static void lock(std::initializer_list<int> features) {
        int64_t flags = 0;
        // Feature n is bit n - 1, so {18, 20} sets bits 17 and 19. The cast comes before the shift
        // because an int would overflow for high features.
        for (const int feature : features) flags |= int64_t(1) << (feature - 1);
        Common::Context::UpdateLockFlag(flags);
    }

    engine::World world;
    engine::LogListener quiet{[](auto...) {}};  // none of these scenes is there
    std::string went;
};

TEST_F(TransitionTest, LeadsToTheScreenWithItsArgument) {
    EXPECT_EQ(go(10), "home to Home, unloading");
    EXPECT_EQ(go(21, {"1203"}), "home to Map quest 1203 story, unloading");
    // "12x" gives quest 0, not 12: a number followed by other characters isn't read in part.
    EXPECT_EQ(go(21, {"12x"}), "home to Map quest 0 story, unloading");
    EXPECT_EQ(go(21), "home to Map quest 0 story, unloading");
    EXPECT_EQ(go(23), "home to Map quest 0");
    EXPECT_EQ(go(26), "to SpecialDungeonList category 2");
    EXPECT_EQ(go(2, {"https://a.example"}), "over: Notice page 'https://a.example'");
    EXPECT_EQ(go(2, Http::Array<std::string>{std::vector<std::string>{}}), "over: Notice page ''");
    EXPECT_EQ(go(2), "over: Notice page ''");
    EXPECT_EQ(go(64), "to Magatama.SelectDevil");
    EXPECT_EQ(go(13) + go(65), "");
    Game::Transition::Change(nullptr);
    // Title has to come last, because after it even transition 10, which worked above, records
    // nothing.
    EXPECT_EQ(go(1), "home to Title, unloading");
    EXPECT_EQ(go(10), "") << "from there on";
}

TEST_F(TransitionTest, StaysWhereItIsWhenTheScreenIsLocked) {
    lock({18, 20});
    EXPECT_EQ(go(22), "to SpecialDungeon");
    EXPECT_EQ(go(26), "locked");
    // SpecialDungeon stayed open with 18 and 20 locked and closes once 19 joins them, while
    // category 4 of the list is still reachable.
    lock({18, 19, 20});
    EXPECT_EQ(go(22), "locked");
    EXPECT_EQ(go(29), "to SpecialDungeonList category 4");
}

}  // namespace
