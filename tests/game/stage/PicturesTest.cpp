/*
 * Runs the stage's routines frame by frame in a Theatre, keeps pictures at chosen times and checks
 * what can be measured: the camera, the places of the figures and who is shown. The battle fixture
 * supplies the rules' side; open builds a show on it, and watch drives one routine of that show to
 * its end. These tests run for two window shapes. Two further tests with theatres of their own
 * look at the fade shaders and at the fade wipe.
 */
#include <set>

#include "engine/space/Material.h"
#include "game/battle/view/FadeWipe.h"
#include "game/battle/view/View.h"
#include "game/http/define/Game.h"
#include "tests/game/battle/BattleFixture.h"
#include "tests/game/stage/Theatre.h"
#include "tests/pictures.h"

namespace Ashgrove::Scenes::Battle {
namespace {

// Plays the moments of a battle one by one, and leaves strips of them in build/pictures.
class StagePictures : public BattleFixture, public testing::WithParamInterface<glm::ivec2> {
protected:
    void open(const std::string& stage) {
        // The old show goes first, because theatre.open destroys the nodes it was built on.
        show.reset();
        battle().data.Wave.IsPlayerAntecedent = true;
        show = theatre.open(battle(), stage);
    }

    // Steps the moment to its end, and further if pictures are still due. A picture is taken at
    // the first frame that reaches its time: 0.45 falls between 13 / 30 and 14 / 30, so it is kept
    // at about 0.47. The times must rise, since one is looked at after the other.
    void watch(const std::string& name, engine::Routine moment, std::vector<float> times) {
        constexpr float frame = 1 / 30.0f;
        size_t taken = 0;
        for (float time = 0; moment.next() || taken < times.size(); time += frame) {
            // A moment that doesn't end fails here after 20 seconds instead of running on.
            ASSERT_LT(time, 20) << name;
            theatre.application.step(frame);
            EXPECT_GT(show->camera()->fieldOfView, 10) << name << " after " << time << " seconds";
            if (taken < times.size() && time >= times[taken])
                keepPicture(theatre.application,
                            "stage_" + name + (GetParam().x == 640 ? "_" : "_tall_") + std::to_string(taken++));
        }
    }
    void watchAction(const std::string& name, ModelDevil& unit, int skill, int target, std::vector<float> times) {
        resolve(unit, skill, target);
        // The blows live here until watch has finished with the routine that reads them.
        Blows blows(action());
        watch(name, show->action(action(), blows), std::move(times));
    }

    // Whole on the screen, between the HUD's upper and lower parts, and where a finger finds it.
    void expectInView(const ModelDevil& unit) {
        const Stage::Figure figure = show->figure(unit);
        EXPECT_TRUE(figure.isShown);
        const glm::vec2 size = show->camera()->pixelSize();
        // As shares of the picture, so that the same limits hold for both shapes: 0.06 to 0.94
        // across and 0.36 to 0.80 along the height.
        const glm::vec2 middle = glm::vec2(show->camera()->toScreen(figure.aim)) / size;
        EXPECT_NEAR(middle.x, 0.5f, 0.44f) << unit.Index();
        EXPECT_NEAR(middle.y, 0.58f, 0.22f) << unit.Index();
        // A touch comes in the window's coordinates, not in the camera's pixels, so the share is
        // multiplied by the window's size.
        if (unit.IsEnemy()) EXPECT_EQ(show->enemyNear(middle * glm::vec2(GetParam())), &unit);
    }

    Theatre theatre{GetParam()};
    std::unique_ptr<StageShow> show;
};

TEST_P(StagePictures, OfAFightInTown) {
    start({101, 104, 107, 110}, {102, 105, 108}, {}, {121});
    for (ModelDevil* unit : battle().model.PlayerGroup()) unit->IsTutorial = true;
    open("btl_stg_akiba_00");
    watch("start", show->battleStarts(), {0.3f, 2.1f, 2.6f, 3.0f, 3.5f, 3.9f, 4.4f, 4.6f, 4.9f, 5.2f});
    watch("waiting", show->waveStarts(), {0.6f});
    for (const ModelDevil* unit : {&player(), &enemy(0), &enemy(1), &enemy(2)}) expectInView(*unit);

    watchAction("attack", player(), 0, 1, {0.1f, 0.45f});
    watchAction("all", player(1), 121, 0, {0.8f, 1.8f, 2.4f});
    // Filled up first and then brought to exactly 1, whatever the attacks before have left: from
    // 50 HP the second call adds 1 - 50 = -49. The next blow that hurts is then deadly.
    enemy(1).incHP(enemy(1).HPMax());
    enemy(1).incHP(1 - enemy(1).HP());
    watchAction("death", player(2), 0, 1, {0.8f});
    EXPECT_FALSE(show->figure(enemy(1)).isShown);
    watch("wave", show->waveStarts(), {0.15f, 0.5f, 1.8f});
}

TEST_P(StagePictures, OfFiveEnemiesAndABoss) {
    start({103, 106}, {109, 111, 112, 113, 114});
    open("btl_stg_arena_00");
    watch("five", show->turnStarts(true, true), {0.6f});
    for (const ModelDevil* unit : battle().model.EnemyGroup()) expectInView(*unit);

    // A copy of the entry that made the last battle, with its enemies replaced by one gatekeeper.
    Http::Battle::BattleEntryResponse reply = battle().model.entry();
    reply.enemies = {devil<Http::Battle::SCDevilEnemy>(115)};
    reply.enemies[0]->enemy_type = Server::Define::Game::ENEMY_TYPE_GATE_KEEPER;
    // The show is dropped before start sets up another battle under it.
    show.reset();
    start(reply);
    open("btl_stg_dungeon_00");
    watch("gatekeeper", show->waveStarts(), {2, 4.2f, 7});
    expectInView(enemy());
    // The HP are at zero before victory is asked for, as they would be after a last blow.
    enemy().incHP(-enemy().HP(), true);
    watch("boss_falls", show->victory({&enemy()}), {3.5f});
    EXPECT_FALSE(show->figure(enemy()).isShown);
}

TEST_P(StagePictures, OfEachElementAndASpecialSkill) {
    start({119, 104}, {102, 105, 108});
    for (ModelDevil* unit : battle().model.PlayerGroup()) unit->IsTutorial = true;
    open("btl_stg_akiba_00");
    const auto use = [&](int skill, std::vector<float> times) {
        // Full HP before each skill, so that the ones already played don't leave it without a
        // target.
        for (ModelDevil* unit : battle().model.EnemyGroup()) unit->incHP(unit->HPMax());
        watchAction("skill" + std::to_string(skill), player(skill == 131 ? 0 : 1), skill, 2, std::move(times));
    };
    for (const int skill : {101, 111, 112, 113, 114, 115, 116, 201, 306, 321, 331})
        use(skill, {skill == 101 ? 1.75f : skill > 320 ? 2.4f : 1.95f});
    use(131, {0.8f, 2.1f, 2.9f});
    // The stage model has to be active again once the special skill is over.
    EXPECT_TRUE(theatre.application.world().find<View>()->node().parent()->findBelow("stageModel")->isActive());
}

TEST_P(StagePictures, OfASpellOnOneOfTheParty) {
    start({101, 104, 107, 110}, {102}, {}, {101});
    open("btl_stg_dungeon_00");
    resolve(enemy(), 101, 3);
    Blows blows(action());
    const ModelDevil& target = player(3);
    // Starts beyond what a point on the screen can reach, which is 0.5, so the test fails if the
    // target isn't seen at all.
    float offCentre = 1;
    for (engine::Routine moment = show->action(action(), blows); moment.next();) {
        theatre.application.step(1 / 30.0f);
        const glm::vec3 seen = show->camera()->toScreen(show->figure(target).aim);
        // A point behind the camera can project into the middle as well, so it doesn't count. The
        // smallest distance must come below 0.1, which means between 40 and 60 percent of the
        // width.
        if (seen.z > 0) offCentre = std::min(offCentre, std::abs(seen.x / show->camera()->pixelSize().x - 0.5f));
    }
    EXPECT_LT(offCentre, 0.1f);
}

TEST_P(StagePictures, OfAilmentsWhichTakeTurnsAndGo) {
    start({101}, {102});
    open("btl_stg_arena_00");
    // Gathers which signs the enemy wore at any step. Names worn at the same time are joined into
    // one string, so two signs at once, or a step with none, would show up as an entry of its own.
    const auto seenFor = [&](float seconds) {
        std::set<std::string> seen;
        show->commandWanted(player(), false);
        for (; seconds > 0; seconds -= 0.1f) {
            theatre.application.step(0.1f);
            std::string signs;
            for (const auto& part : show->figure(enemy()).model->children())
                if (part->isActive() && part->name().starts_with("eff_status")) signs += part->name();
            seen.insert(signs);
        }
        return seen;
    };
    const auto motion = show->figure(enemy()).model->below<engine::Animator>(true).at(0);
    for (const Status ailment : {Status::Poison, Status::Bind}) enemy().Conditions.addUnique({ailment, 3});
    // A set is sorted, so bind comes before poison whichever was seen first.
    EXPECT_THAT(seenFor(3.5f), testing::ElementsAre("eff_status_bind.prefab", "eff_status_poison.prefab"));
    EXPECT_EQ(motion->speed, 0);
    // The empty routine has nothing to play; the one time asked for gives a picture of the stage
    // as it stands.
    watch("ailments", {}, {0});

    enemy().ClearAllCondition();
    // The signs get 0.6 seconds to fade, and what is seen meanwhile is dropped. After that there
    // must be none at any step.
    seenFor(0.6f);
    EXPECT_THAT(seenFor(2), testing::ElementsAre(""));
    EXPECT_EQ(motion->state(), "idle");
}

TEST_P(StagePictures, OfABossAndATalk) {
    start({103, 106}, {109, 111, 112});
    // The third enemy is made a boss by changing the reply and starting again from it.
    Http::Battle::BattleEntryResponse reply = battle().model.entry();
    reply.enemies[2]->enemy_type = Server::Define::Game::ENEMY_TYPE_BOSS;
    start(reply);
    open("btl_stg_akiba_00");
    watch("boss", show->waveStarts(), {0.3f, 1.5f, 2.8f});
    watch("boss_turn", show->turnStarts(true, true), {1});
    for (const ModelDevil* unit : battle().model.EnemyGroup()) expectInView(*unit);
    // The product is negative just when the two stand on different sides of the middle.
    EXPECT_LT(show->figure(enemy(0)).aim.x * show->figure(enemy(1)).aim.x, 0) << "the boss stands between them";

    // Makes a routine of the task so that watch can step it. The answer is taken by value and thus
    // lives in the coroutine's own frame.
    const auto hear = [](Task<Show::TalkAnswer> answer) -> Routine { co_await answer; };
    watch("talk", hear(show->talks(enemy(1), {}, {})), {1});
    enemy(1).incHP(-enemy(1).HP(), true);
    watch("joins", show->talkEnds(Http::Battle::TalkResult::Success), {0.4f});
    EXPECT_FALSE(show->figure(enemy(1)).isShown);

    // Who was recalled has its full size when it is back.
    enemy(1).incHP(enemy(1).HPMax());
    watch("back", show->enemiesReturn({&enemy(1)}), {});
    EXPECT_EQ(show->figure(enemy(1)).model->localScale(), glm::vec3(1));
}

INSTANTIATE_TEST_SUITE_P(, StagePictures, testing::Values(glm::ivec2(640, 1136), glm::ivec2(540, 1170)));

TEST(DevilShaders, FadeEachInItsOwnDirection) {
    Theatre theatre({240, 320});
    const auto eye = engine::Node::create("eye");
    eye->add<engine::Camera>()->fieldOfView = 24;
    eye->setPosition({0, 0.16f, -1});
    const auto devil = engine::Template::find("dvl_mdl_moss_golem")->create()->below<engine::MeshRenderer>();
    // Puts the shader and its fade on the materials of the first mesh and counts the pixels whose
    // green is above zero. Pixels have four bytes, so green is at 1, 5, 9 and so on.
    const auto litPixels = [&](const char* shader, float fade) {
        for (const auto& material : devil.at(0)->materials) {
            material->setShader(shader);
            material->set("_Fade", fade);
            material->set("_Width", glm::vec4(1, 0.35f, 1, 0));
        }
        // No time passes, so two pictures differ by the shader and the fade alone.
        theatre.application.step(0);
        const auto picture =
            keepPicture(theatre.application, std::string("stage_") + shader + std::to_string(int(fade * 10)));
        int lit = 0;
        for (size_t green = 1; green < picture->pixels().size(); green += 4) lit += picture->pixels()[green] > 0;
        return lit;
    };
    const int whole = litPixels("standard", 0);
    EXPECT_GT(whole, 5000);
    EXPECT_EQ(litPixels("standard", 1), 0);
    // The second value is the fade at which the devil is whole. The two shaders run opposite ways,
    // so 1 - there is where nothing is left.
    for (const auto& [shader, there] : {std::pair("crumble", 0.0f), {"dissolve", 1.0f}}) {
        EXPECT_NEAR(litPixels(shader, there), whole, whole / 100) << shader;
        // Roughly half is enough, as the shape isn't even: of 6000 pixels, 1000 to 5000 may be
        // lit.
        EXPECT_NEAR(litPixels(shader, 0.5f), whole / 2, whole / 3) << shader;
        EXPECT_EQ(litPixels(shader, 1 - there), 0) << shader;
    }
}

TEST(FadeWipe, TakesItsOwnTimeAndItsSettingsOnce) {
    Theatre theatre;
    const auto wipe = ZORNFW::uGUI::Manager::Create<FadeWipe>("Prefabs/Battle/battle_fade_wipe");
    // A wipe that followed the world's faster time would be done in fewer frames than counted
    // below.
    theatre.application.world().setTimeScale(2.5f);
    const auto framesOf = [&](bool forward) {
        int frames = 0;
        for (wipe->Play(forward); !wipe->IsDone(); ++frames) theatre.application.step(0.125f);
        return frames;
    };
    FadeWipe::SetFadeColor(engine::black);
    FadeWipe::SetFadeTime(0.5f);
    // 0.5 seconds in steps of 0.125 are 4 frames. The time set holds for one play: the next takes
    // 16 frames, which is 2 seconds.
    EXPECT_EQ(framesOf(true), 4);
    EXPECT_EQ(wipe->node().below<engine::Image>().at(0)->color(), engine::black);
    EXPECT_EQ(framesOf(false), 16);
}

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
