/*
 * Lets a random player loose on the client, once for each seed, and checks that it neither logs
 * errors nor ends up stuck. The seed settles the starting screen, the language, the state of the
 * account and the player's temper. After the playing, the player has to find Home or the title;
 * then the client's amounts are compared with the server's and awakened devils are looked for.
 * Scenes and messages reached are gathered over the whole suite and the rest printed at its end.
 */
#include "engine/base/Random.h"
#include "engine/world/World.h"
#include "game/common/session/Session.h"
#include "game/common/ui/Indicator.h"
#include "game/features/load/toBattle.h"
#include "game/features/menu/Transition.h"
#include "game/http/battle/messages.h"
#include "game/http/define/Menu.h"
#include "game/http/game/records.h"
#include "game/scenes/Dungeon/Argument.h"
#include "server/people.h"
#include "tests/play/Journey.h"
#include "tests/play/random/RandomPlayer.h"
#include "tests/play/untidy.h"

// Each seed begins on another screen. For a long run, or to play one seed again:
//
//     RANDOM_FIRST=100 RANDOM_SEEDS=200 RANDOM_FRAMES=5000 build/check/tests/play_random_tests
//
// Some belong to patient players and some to untidy ones; RANDOM_PATIENT=1 and RANDOM_UNTIDY=1 make them all so.
namespace tests {
namespace {

using namespace Ashgrove;
using namespace Server::Define::Menu;

// clang-format off
constexpr int starts[] = {
    HOME, NOTICE, ACCOUNT_TRANSFER, FRIEND, PRESENT, PROFILE, SETTING, MENU, ITEM, MAP, MAP_STORY, MAP_SP, MAP_GD,
    MAP_PVP, MAP_TOWER, MAP_SP_MAGATAMA, FACILITY, FACILITY_SOCIETY, FACILITY_FUSION, FACILITY_BUILDUP,
    FACILITY_PICTURES, FACILITY_BLEND, FACILITY_DISPATCH, FACILITY_DAILY, FACILITY_SHOP, SOCIETY_MISSION,
    SOCIETY_RANKUP, SOCIETY_FAMESHOP, BUILDUP_ENHANCE, BUILDUP_EVOLVE, BUILDUP_AWAKEN, BUILDUP_MAGATAMA,
    BUILDUP_SKILL_LEARN, BUILDUP_SKILL_POINT, BUILDUP_CARD_SELL, PARTY, GACHA};
// clang-format on
// Chance seldom leads that far, so after these come the floors of the gate dungeon, a battle, and the first start.
constexpr int floors = 3, beginnings = std::size(starts) + floors + 2;

// A variable that is set overrides the usual value for all seeds, also with 0, which switches a
// trait off. Text that isn't a number counts as 0.
int setting(const char* name, int usual) {
    const char* chosen = std::getenv(name);
    return chosen ? std::atoi(chosen) : usual;
}

class RandomTest : public Journey, public testing::WithParamInterface<int> {
protected:
    static void TearDownTestSuite() {
        std::cout << frames << " frames. Never reached:";
        for (const auto& [name, isReached] : reached)
            if (!isReached) std::cout << ' ' << name;
        std::cout << std::endl;
    }

    // Naming a scene or message in the map is enough to enter it as not reached, and |= never
    // takes a success back. That is how the suite can list what no seed came to.
    void TearDown() override {
        if (!phone) return;
        frames += phone->frames;
        for (const auto& scene : ZORNFW::Scene::Manager::Classes())
            reached[scene.name] |= phone->reached.contains(scene.name);
        for (const std::string& url : server.messages()) reached[url] |= server.count(url) > 0;
        phone->reached.clear();  // luck is no journey
    }

    // There are 37 menu entries, so 0 to 36 are those, 37 to 39 the floors 1 to 3, 40 the battle
    // and 41 the first start. The last ones are counted from the end and stay right when the list
    // grows.
    void beginAt(int beginning) {
        if (beginning == beginnings - 1) {
            phone.emplace(server, language, size);
            phone->reachFirstTitle();
            return player().tap("btnPermitStart");
        }
        if (beginning == beginnings - 2) {
            begin("Home");
            // The battle opens only when the reply arrives, so the player may already be tapping
            // on Home by then.
            return Ashgrove::Game::Connect::Request(
                Http::Battle::BattleEntryRequest::Create(1, 1, 2, GameServer::guestHelper),
                [](const std::shared_ptr<Http::Battle::BattleEntryResponse>& reply) {
                    if (!reply) return;  // then Home is the beginning
                    Sys::Scene::Manager::Change(Ashgrove::Game::Load::ToBattle({.response = reply, .id = 1}));
                });
        }
        // Gives 1 for the first number after the list and 0 or less for those within it, which go
        // on to the menu below.
        if (const int floor = beginning - int(std::size(starts)) + 1; floor > 0)
            return begin(Scenes::Dungeon::Argument{.main = 1, .sub = 2, .dungeon = 1, .floor = floor});
        begin("Menu");
        const auto start = std::make_shared<Http::Game::SCTransition>();
        start->id = starts[beginning];
        Ashgrove::Game::Transition::Change(start);
    }

    bool canTap(std::string_view name) {
        return std::ranges::any_of(player().spots(), [&](const auto& spot) { return spot.node->name() == name; });
    }
    // The scene's name isn't enough: with a dialog in front the scene is still Home, but its
    // button can't be tapped.
    bool isAtHome() { return phone->scene() == "Home" && canTap("btnGate"); }
    // A title has one of two start buttons, and either will do.
    bool isAtTitle() { return phone->scene() == "Title" && (canTap("btnStart") || canTap("btnPermitStart")); }

    // Whatever lesson has led them: only who has been warned gives an awakened devil up.
    void expectNothingTakenUnasked(const std::vector<int64_t>& awakened) {
        for (const int64_t uniq : awakened)
            EXPECT_TRUE(GameServer::findDevil(*own, uniq)) << "an awakened devil is gone";
    }
    // Keeps the uniq numbers and not pointers, as the list of devils may change while somebody
    // plays.
    std::vector<int64_t> awakened() const {
        std::vector<int64_t> uniqs;
        for (const auto& devil : own->devils)
            if (devil.is_awk) uniqs.push_back(devil.uniq);
        return uniqs;
    }

    void expectNothingLeftOver() {
        namespace Model = Ashgrove::Game::PlayerInfo::Model;
        // A request may still be under way on arrival, so the indicator gets time to go.
        EXPECT_TRUE(player().waitUntil([] { return !Common::UI::Indicator::IsEnable(); }));
        EXPECT_FALSE(engine::World::current().findByTag("tutorial_tgt_node_0"));
        // The title is a valid end too, but the amounts and the back key are checked on Home
        // alone.
        if (!isAtHome()) return;
        // Hides the fixture's own: this is whoever the session is logged in as now, which matters
        // after a change of account.
        const auto own = std::ranges::find(game.players, session.UserID(), [](const auto& entry) {
                             return entry.second->id;
                         })->second;
        EXPECT_EQ(std::tuple(Model::CP(), Model::Macca(), Model::Mag(), Model::Fame()),
                  std::tuple(own->cp, own->macca, own->magnetite, own->fame));
        // The back key is Home's own again, which asks whether to quit.
        player().back();
        // The question whether to quit covers the button, so isAtHome() turning false is the sign
        // that Home has answered.
        EXPECT_TRUE(player().waitUntil([&] { return !isAtHome(); })) << "something else has taken the back key";
    }

    static inline std::map<std::string, bool> reached;  // scenes and messages
    static inline int64_t frames = 0;
};

TEST_P(RandomTest, NothingBreaksAndThereIsAlwaysAWayHome) {
    const int seed = GetParam();
    // The game's own dice and those of battles are fixed as well; the player's seed alone wouldn't
    // repeat a run.
    engine::random().seed(seed);
    Scenes::Battle::fixedSeed = seed;
    if (seed % 5 == 4) language = "zh";
    // Seeds 2, 6, 10 and so on. It comes before the treasures are noted, so that they are taken
    // from the account as it will be played.
    if (setting("RANDOM_UNTIDY", seed % 4 == 2)) makeUntidy(*own, seed);
    const std::vector<int64_t> treasures = awakened();
    beginAt(seed % beginnings);

    RandomPlayer somebody(*phone, server, seed);
    // Seeds 1, 7, 13 and so on. The cycles for language, untidiness and patience differ in length,
    // so further rounds through the beginnings mix them anew.
    somebody.isPatient = setting("RANDOM_PATIENT", seed % 6 == 1);
    somebody.play(setting("RANDOM_FRAMES", 900));
    // Returns false at once if the playing has already logged an error.
    const bool hasArrived = somebody.findTheWay([&] { return isAtHome() || isAtTitle(); });
    EXPECT_THAT(std::exchange(phone->errors, {}), testing::IsEmpty());
    // Asked only when nothing failed before, because an error also stops the search and would look
    // like a dead end.
    if (!HasFailure()) EXPECT_TRUE(hasArrived) << "a dead end, which reads:\n" << player().screen();
    if (!HasFailure()) expectNothingLeftOver();
    // Checked even after other failures, as the loss of a devil is worth knowing by itself.
    if (!somebody.wasWarned) expectNothingTakenUnasked(treasures);
    if (!HasFailure()) return;
    phone->keepPicture("random_" + std::to_string(seed));
    std::cout << "Seed " << seed << ", whose last deeds were:\n" << somebody.lastDeeds();
}

// Read while the program starts, and defined before the suite that uses it. By default the seeds
// are 0 to 41, one for each beginning; the end of the range isn't included.
const int firstSeed = setting("RANDOM_FIRST", 0);
INSTANTIATE_TEST_SUITE_P(Seeds, RandomTest, testing::Range(firstSeed, firstSeed + setting("RANDOM_SEEDS", beginnings)),
                         testing::PrintToStringParamName());

}  // namespace
}  // namespace tests
