/*
 * Measures when things happen on the stage by stepping its routines at fixed frames. A Clock is
 * set as the show's overlay and notes the seconds since play began whenever it is told of a hit, a
 * banner or a revival. Most tests prepare units and an action with the fixture, call open, then
 * play, and compare the noted times with a small tolerance. Others step a routine themselves to
 * look at the stage halfway or to break it off.
 */
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "game/battle/view/SummonSequence.h"
#include "game/battle/view/View.h"
#include "tests/game/battle/BattleFixture.h"
#include "tests/game/stage/Theatre.h"

namespace Ashgrove::Scenes::Battle {
namespace {

using testing::ElementsAre;
using testing::FloatNear;

// Notes when something is told, in seconds since an action began.
struct Clock : Overlay {
    // Seconds since begin, in the order in which they were told.
    std::vector<float> hits, banners, revivals;

    void begin() {
        hits.clear();
        banners.clear();
        revivals.clear();
        begun_ = engine::frameTime().time;
    }
    // Subtracted as doubles and shortened afterwards, so a long running time doesn't cost the
    // result its precision.
    float time() const { return float(engine::frameTime().time - begun_); }

private:
    void popsUp(const Hit&) override { hits.push_back(time()); }
    void announces(std::string_view) override { banners.push_back(time()); }
    void unitRevived(const ModelDevil&) override { revivals.push_back(time()); }
    // Ends by itself after a second without any offer to go on.
    engine::Routine loses() override { return engine::seconds(1); }

    double begun_ = 0;
};

class StageTimes : public BattleFixture {
protected:
    static constexpr float frame = 1 / 60.0f;

    // To be called once the units are as the test wants to see them, since the show is built from
    // the battle as it stands.
    void open() {
        show = theatre.open(battle(), "btl_stg_arena_00");
        show->setOverlay(clock);
    }
    // Gives how long the action holds the battle up.
    float play() {
        // The clock starts before the routine is made, so whatever the first step tells already
        // has a time.
        clock.begin();
        Blows blows(action());
        for (engine::Routine moment = show->action(action(), blows); moment.next();) theatre.application.step(frame);
        return clock.time();
    }
    // A turn in which the unit does nothing, so the time taken is that of its ailments.
    float pass(ModelDevil& unit) {
        action().reset();
        action().unitEffect.unit = &unit;
        action().command.Type = CommandType::Pass;
        return play();
    }

    Theatre theatre{{240, 320}};
    Clock clock;
    std::unique_ptr<StageShow> show;
};

TEST_F(StageTimes, AilmentsBiteOneAfterTheOtherAndHoldStill) {
    start({101, 104}, {102}, {515});
    open();
    // 0.06 seconds are between three and four frames of 1 / 60.
    const auto about = [](float time) { return FloatNear(time, 0.06f); };
    EXPECT_THAT(pass(enemy()), about(0.05f));
    enemy().Conditions.addUnique({Status::Poison, 9});
    EXPECT_THAT(pass(enemy()), about(1.95f));
    EXPECT_THAT(clock.hits, ElementsAre(about(0.3f)));
    enemy().Conditions.addUnique({Status::Bind, 9});
    // The second ailment adds 0.3 seconds to the whole and bites 0.3 after the first; it doesn't
    // wait until the first is quite over.
    EXPECT_THAT(pass(enemy()), about(2.25f));
    EXPECT_THAT(clock.hits, ElementsAre(about(0.3f), about(0.6f)));

    player().Conditions.addUnique({Status::Poison, 9});
    // The same turn as pass makes, but stepped here, because the animator has to be looked at on
    // the way.
    action().reset();
    action().unitEffect.unit = &player();
    action().command.Type = CommandType::Pass;
    Blows blows(action());
    const auto motion = show->figure(player()).model->below<engine::Animator>(true).at(0);
    std::string held;
    engine::Routine moment = show->action(action(), blows);
    for (int step = 0; moment.next(); ++step) {
        theatre.application.step(0.1f);
        // Looks after steps 0, 2, 4, 6 and 8, which is at 0.1, 0.3, 0.5, 0.7 and 0.9 seconds. The
        // one x expected is therefore at 0.5.
        if (step % 2 == 0 && step < 10) held += motion->speed == 0 ? 'x' : '.';
    }
    EXPECT_EQ(held, "..x..") << "while it trembles";
}

TEST_F(StageTimes, AnEnemyIsItselfAgainAfterItsAction) {
    start({101, 104, 107}, {102, 119});
    open();
    // Brings the figures to their resting places first, so that home is where the enemy belongs
    // between actions.
    show->commandWanted(player(), false);
    const auto place = show->figure(enemy(1)).place;
    const glm::vec3 home = place->localPosition();
    resolve(enemy(1), 131, 2);
    play();
    // The enemy may still be elsewhere when its action ends; the next request for a command is
    // what puts it back, exactly.
    EXPECT_NE(place->localPosition(), home);
    show->commandWanted(player(), false);
    EXPECT_EQ(place->localPosition(), home);

    resolve(enemy(), 0, 0);
    play();
    EXPECT_FALSE(show->figure(enemy()).isGaugeShown);
    // The same attack again, now with an ailment: this time the gauge must be showing when the
    // action is over.
    enemy().Conditions.addUnique({Status::Poison, 9});
    resolve(enemy(), 0, 0);
    play();
    EXPECT_TRUE(show->figure(enemy()).isGaugeShown);
}

TEST_F(StageTimes, ThatAHitComesBackIsToldWhenItDoes) {
    start({101}, {102}, {}, {101});
    open();
    // Both mirrors, so the skill comes back whether it counts as physical or as magic.
    for (const Status mirror : {Status::RepelPhys, Status::RepelMagic}) enemy().Conditions.addUnique({mirror, 9});
    resolve(player(), 101);
    play();
    ASSERT_EQ(clock.hits.size(), 2u);
    // One banner, within 0.02 seconds of the second hit, which is little more than a frame. A
    // banner at the first hit would come too early.
    EXPECT_THAT(clock.banners, ElementsAre(FloatNear(clock.hits[1], 0.02f)));
}

TEST_F(StageTimes, WhoeverIsRevivedIsWatchedOnce) {
    start({101, 104}, {102}, {}, {303});
    // Dead before the stage is opened, so the show begins with this unit already fallen.
    player(1).incHP(-player(1).HP(), true);
    open();
    resolve(player(), 303, 1);
    const float time = play();
    ASSERT_EQ(clock.revivals.size(), 1u);
    // What follows the revival lasts about 0.85 seconds; watching the unit a second time would
    // make it longer.
    EXPECT_NEAR(time - clock.revivals[0], 0.85f, 0.06f);
}

TEST_F(StageTimes, ADefeatEndsOnWhoIsLeftAlsoWhenNobodyStruck) {
    start({101}, {102});
    open();
    // The HP go without an action, so there is no blow from which the show could learn who struck.
    player().incHP(-player().HP());  // in a talk
    engine::Routine defeat = show->defeat();
    // At most half a second, so the routine can be looked at before its end and then continued
    // from the same place.
    for (int step = 0; step < 30 && defeat.next(); ++step) theatre.application.step(frame);
    EXPECT_TRUE(show->figure(enemy()).isShown);
    while (defeat.next()) theatre.application.step(frame);
    EXPECT_FALSE(show->figure(enemy()).isShown) << "nobody offers to go on";
}

TEST_F(StageTimes, AStartThatIsTappedAwayLeavesNothingBehind) {
    start({101, 104}, {102});
    open();
    const auto hasRig = [] { return bool(engine::World::current().find<SummonSequence>()); };
    {
        // The block ends while the routine is still under way, and destroying it there is what a
        // tap does to the start. The 300 steps, 5 seconds, are a limit in case the rig doesn't
        // come.
        engine::Routine starts = show->battleStarts();
        for (int step = 0; step < 300 && !hasRig(); ++step) {
            starts.next();
            theatre.application.step(frame);
        }
        ASSERT_TRUE(hasRig());
    }
    // One more frame lets the world clear away what the broken-off routine gave up.
    theatre.application.step(frame);
    EXPECT_FALSE(hasRig());
}

TEST_F(StageTimes, DummiesComeAndGoInTurnWhileTheShotPlays) {
    start({101}, {102});
    open();
    const auto view = engine::World::current().find<View>();
    // Three dummies for each side, though the battle has one unit there, so that an order can be
    // seen.
    const std::vector dummies(3, engine::Template::find("Prefabs/Battle/unknown_devil"));
    view->setupDummyUI(dummies, dummies);
    const auto sizes = [&](bool isPlayer) {
        std::string all;
        for (const UnitGeometry& unit : view->side(isPlayer))
            all += unit.model->localScale().y > unit.scale / 2 ? 'x' : '.';
        return all;
    };
    // Takes the routine by reference, so the next call goes on where this one stopped. It also
    // returns when the routine ends, so 9 seconds just mean the rest.
    const auto playFor = [&](engine::Routine& moment, float seconds) {
        for (; seconds > 0 && moment.next(); seconds -= 0.05f) theatre.application.step(0.05f);
    };
    // The camera type is set before its routine is made, here and for the way out below.
    view->viewCamera.setCameraType(CAM_ENCOUNT_NORMAL);
    engine::Routine comes = view->cameraActionEncountNormal();
    playFor(comes, 0.6f);
    EXPECT_EQ(sizes(false), "x..");
    playFor(comes, 9);
    EXPECT_EQ(sizes(false), "xxx");

    view->viewCamera.setCameraType(CAM_CHARACHANGE);
    engine::Routine goes = view->cameraActionSummonPlayerUnits();
    playFor(goes, 0.8f);
    EXPECT_EQ(sizes(true), "..x") << "the last is seen to go first";
    playFor(goes, 9);
    EXPECT_EQ(sizes(true), "...");
}

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
