#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/animation/Spline.h"
#include "game/common/ui/parts.h"
#include "game/features/facility/Serif.h"
#include "game/scenes/Dungeon/stage/MapObj.h"

namespace Ashgrove::Game::DungeonHud {

// The alarm that a trap has been sprung.
class TrapEffect : public engine::Component {
public:
    static Ref<TrapEffect> Create(const Ref<Node>& root);
    void Close() { run(closing()); }

private:
    Routine closing();

    Ref<engine::Animator> anim;
    FIELDS(anim)
};

// A trap's devil shows three cards, one of them a blessing, shuffles them, and lets the player pick.
class TrapMiniGame : public engine::Component {
public:
    static Ref<TrapMiniGame> Create(const Ref<Node>& root);

    // The alarm, until the devil has risen.
    Routine begin(Ref<DungeonStage::MapTrap> devil);
    // The rest: 1 for the blessing, otherwise -1. The devil goes with it.
    Task<int> game(Ref<DungeonStage::MapTrap> devil);

    // For a trap that strikes without a game.
    static Routine ResultEffect(bool isGood, Ref<Node> root);

private:
    struct TrapCard {
        Ref<engine::Button> btn;  // which the shuffle moves
        Ref<engine::Animator> anim;
        FIELDS(btn, anim)
    };
    static constexpr float LIMIT_TIME = 15;

    Routine deal();
    Routine shuffle();
    Routine SplineMove(float wait, Utility::Spline way, Ref<Node> card);
    Task<std::optional<size_t>> select();
    Routine reveal(std::optional<size_t> selected);
    void say(const Facility::Serif::Data& line);

    Ref<engine::Animator> bgAnim, disasterTypeAnim, shuffleAnim, limitTimeAnim;
    Ref<Common::UI::Wall> wall;
    Ref<Node> msgObj, effRoot;
    Ref<engine::Text> msgTxt, limitTimeTxt;
    std::array<TrapCard, 3> cards;
    std::vector<Ref<Node>> splinePnts;  // beside the cards
    // Seconds, after what they are named for
    float Alert = 0, Greeting = 0, GreetingOut = 0, CardEntry = 0, TapWait = 0, Turn = 0, Shuffle = 0, ShuffleDelay = 0;
    float OpenSelected = 0, OpenRest = 0, CardOut = 0, ResultEff = 0, ModelOut = 0, MsgOut = 0;
    FIELDS(bgAnim, disasterTypeAnim, shuffleAnim, limitTimeAnim, wall, msgObj, effRoot, msgTxt, limitTimeTxt, cards,
           splinePnts, Alert, Greeting, GreetingOut, CardEntry, TapWait, Turn, Shuffle, ShuffleDelay, OpenSelected,
           OpenRest, CardOut, ResultEff, ModelOut, MsgOut)
    static constexpr engine::Awaited awaited[] = {
        {"shuffleAnim", "entry", engine::noEvent, "dungeon_trap_shuffaer_staging_stay"}};

    size_t bingo_ = 0;
};

}  // namespace Ashgrove::Game::DungeonHud
