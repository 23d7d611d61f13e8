/*
 * Plays whole battles from a seed twice, once with a show that does nothing and once on a stage,
 * and demands the same course and the same end. A Control leads each battle with a made-up server
 * and a computer player, while Choosing picks targets wherever the player would be asked. The
 * result is a string of states, HP, MP and a last random number, so that one comparison covers it
 * all. On the way WatchedShow checks after each action that the stage agrees with the rules.
 */
#include "game/battle/ai/ComputerPlayer.h"
#include "tests/game/battle/MadeUpBattles.h"
#include "tests/game/stage/Theatre.h"

namespace Ashgrove::Scenes::Battle {
namespace {

// Chooses the target of a skill that fires by itself, in the player's place.
template <class Base>
struct Choosing : Base {
    template <class... More>
    explicit Choosing(GameManager& battle, More&&... more) : Base(battle, more...), model(battle.model) {}
    void targetWanted(bool isEnemy, bool isDead) override {
        Base::targetWanted(isEnemy, isDead);
        // The loop doesn't stop at the first match, so the last fitting unit is taken: with units
        // 0 and 2 alive and a living one wanted, it is unit 2. Without a match the target stays as
        // it was.
        for (ModelDevil* unit : isEnemy ? model.EnemyGroup() : model.PlayerGroup())
            if (unit->IsDead() == isDead) target = unit;
    }
    // Hands the target over once and forgets it, so that one request leads to one touch.
    ModelDevil* takeTarget() { return std::exchange(target, nullptr); }

    const Model& model;
    ModelDevil* target = nullptr;
};

// Takes the battle without using it, because Choosing passes it to whatever base it has.
struct Unseen : Show {
    explicit Unseen(GameManager&) {}
};
using QuietShow = Choosing<Unseen>;

// Looks after every action whether the stage shows what the rules say.
struct WatchedShow : Choosing<StageShow>, Overlay {
    WatchedShow(GameManager& battle, const engine::Node& stage, engine::Node& root) : Choosing(battle, stage, root) {
        // The show is its own overlay, which is how it hears of the press turns and can count
        // them.
        setOverlay(*this);
        // Drawn from the engine's random numbers and not from the battle's, whose sequence must be
        // the same as in the quiet play.
        draw = [](int count) { return engine::random().range(0, count); };
    }
    Routine action(Action& action, Blows& blows) override {
        told = 0;
        co_await StageShow::action(action, blows);
        EXPECT_EQ(told, 1) << "changes of the press turns";
        EXPECT_FALSE(blows.next()) << "a blow wasn't shown";
        for (const Action::Effect& effect : action.targets())
            if (!effect.unit->IsBoss())
                EXPECT_NE(figure(*effect.unit).model->isActiveSelf(), effect.unit->IsDead()) << action.command.Name;
    }
    // Those that the made-up server sends are empty.
    std::unique_ptr<StoryPlayer> story(const std::string&, const Http::Drama::DramaResponse&) override { return {}; }
    void pressTurnsChange(const Action&, const Hit*) override { ++told; }
    int told = 0;
};

class ShownBattles : public MadeUpBattles {
protected:
    // How it ends, with all that the dice decide after it. Without a theatre nobody watches.
    static std::string play(int seed, Theatre* theatre) {
        // One seed sets the dice and both of the battle's own sources, so the two plays of a seed
        // start alike.
        Dice dice(seed);
        GameManager battle(makeBattle(dice));
        battle.random.srand(seed);
        battle.chance.seed(uint32_t(seed));
        if (!theatre) {
            QuietShow show(battle);
            return play(battle, dice, show, nullptr);
        }
        const auto show = theatre->open<WatchedShow>(battle, seed % 2 ? "btl_stg_dungeon_00" : "btl_stg_arena_00");
        return play(battle, dice, *show, theatre);
    }

    static std::string play(GameManager& battle, Dice& dice, auto& show, Theatre* theatre) {
        // The next wave is filled from the same dice as the commands, so both plays must ask for
        // things in the same order.
        MadeUpServer server(dice, [&](int wave) {
            auto reply = std::make_shared<BattleNextResponse>();
            fill(*reply, dice, wave, battle.model.wave().wave_max);
            return reply;
        });
        AnyCommand computer(dice);
        Control control(battle, show, server, computer);
        std::string road;
        // Writes down the name of each state entered, which makes a difference in the course
        // visible as well as one in the outcome.
        control.onState([&](Flow::State state) {
            road += std::string(control.nameOf(state)) + ' ';
            if (state == Flow::State::PlayerStart && battle.Turn() >= 2) tire(battle.model.EnemyGroup());
        });
        bool isOver = false;
        control.onResult = [&] { isOver = true; };
        control.isAutoTalk = true;
        control.start();
        for (int frame = 0; !isOver; ++frame) {
            // A battle that doesn't end gives back its road behind a word the test looks for,
            // instead of blocking the run.
            if (frame == 20000) return "hangs after " + road;
            control.isAuto = true;
            // The target goes in before the step, so the control finds the touch already made when
            // it moves on.
            if (ModelDevil* target = show.takeTarget()) control.onTouch(target);
            control.step();
            // Large steps keep a battle on the stage short; the quiet play has no stage to move.
            if (theatre) theatre->application.step(0.7f);
        }
        for (const ModelGroup* side : {&battle.model.PlayerGroup(), &battle.model.EnemyGroup()})
            for (const ModelDevil* unit : *side)
                road += std::to_string(unit->HP()) + '/' + std::to_string(unit->MP()) + ' ';
        // If one play had drawn one number more than the other, this last one would most likely
        // differ even with equal HP and MP.
        return road + std::to_string(battle.random.Range(0, 1 << 20));
    }
};

TEST_F(ShownBattles, EndAsQuietOnesDoAlsoWithAnEffectOrAModelMissing) {
    Theatre theatre;
    theatre.keepModels();
    std::vector<std::string> bundles;
    // The names without their ending of four characters. Stages are left out, since a battle can't
    // be opened without its stage.
    for (const auto& [name, bytes] : Theatre::files())
        if (name.ends_with(".xml") && !name.starts_with("btl_stg")) bundles.push_back(name.substr(0, name.size() - 4));
    for (int seed = 0; seed < 300; ++seed) {
        // The first seeds each do without one bundle: seed 5 loses bundles[5], if the list is that
        // long.
        const std::string lost = size_t(seed) < bundles.size() ? bundles[size_t(seed)] : "";
        SCOPED_TRACE("seed " + std::to_string(seed) + " without " + lost);
        theatre.lose(lost);
        const std::string quiet = play(seed, nullptr);
        // Checked before the comparison, because two plays that hang in the same way would be
        // equal.
        ASSERT_THAT(quiet, testing::Not(testing::StartsWith("hangs")));
        ASSERT_EQ(play(seed, &theatre), quiet);
    }
}

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
