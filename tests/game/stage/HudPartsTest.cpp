/*
 * Builds single HUD parts from short pieces of markup and checks how they look as time passes. A
 * test gets its part from show, calls it as a battle would, lets the player wait, and then reads
 * texts, animator states, fill amounts or activity from the nodes. The parts move and fade, so the
 * lengths of the waits belong to what is expected. The last test sends touches through the player
 * and watches what the part reports.
 */
#include "game/battle/hud/parts/BackTouchEventHandler.h"
#include "game/battle/hud/parts/Gauge.h"
#include "game/battle/hud/parts/MPEffectTips.h"
#include "game/battle/hud/parts/notices.h"
#include "tests/game/Interface.h"

namespace Ashgrove::Scenes::Battle::UI {
namespace {

struct HudParts : testing::Test, tests::Interface {
    template <class Part>
    Ref<Part> show(const std::string& inside) {
        // The markup is wrapped in a canvas and read as a template of its own, so a part stands
        // without the rest of the HUD.
        const auto canvas = engine::Template::read("parts", "<canvas>" + inside + "</canvas>")->create();
        return canvas->below<Part>(true).at(0);
    }
};

TEST_F(HudParts, APartLeavesForGoodAndAsItCame) {
    const std::string panel = "<hudPanel view='Ashgrove.Scenes.Battle.UI.Panel' size='200'>";
    const auto bar = show<Panel>(panel + panel + "</hudPanel></hudPanel>");
    // Index 0 is the bar itself, which show returned; index 1 is the panel nested in it.
    const auto part = bar->node().below<Panel>(true).at(1);
    // Both come and then both leave, with half a second after each turn, so that nothing is still
    // moving when the bar comes back alone.
    for (const bool isShown : {true, false}) {
        for (const auto& one : {bar, part}) one->show(isShown);
        player.wait(0.5f);
    }
    bar->show(true);
    player.wait(0.5f);
    EXPECT_FALSE(part->node().isActive()) << "it left with the bar";

    // One frame of coming and one of leaving: the way out has to start from the little alpha
    // reached so far. Starting from full alpha would leave it above one half here.
    for (const bool isShown : {true, false}) {
        part->show(isShown);
        player.wait(player.frame);
    }
    EXPECT_LT(part->node().get<engine::CanvasGroup>()->alpha(), 0.5f) << "it had hardly come";
}

TEST_F(HudParts, ABadgeLeavesAtItsEndUnlessItIsRenewed) {
    const auto badge = show<BuffElementView>("<template path='Prefabs/Battle/UI/battle_buff'/>");
    badge->Set({1, 3});
    player.wait(1);
    EXPECT_TRUE(player.sees("3"));
    // The badge is still active 0.05 seconds after it was emptied, so the next Set meets it on its
    // way out and must keep it there with the new number.
    badge->Set({});
    player.wait(0.05f);
    EXPECT_TRUE(badge->node().isActive());
    badge->Set({-1, 2});
    player.wait(2);
    EXPECT_TRUE(player.sees("2"));
    // A count of zero sends the badge away just as an empty value does.
    badge->Set({-1, 0});
    player.wait(2);
    EXPECT_FALSE(badge->node().isActive());
}

TEST_F(HudParts, OneBadgeShowsWhatIsRaisedAndLoweredInTurn) {
    const auto icon = show<BuffStatusItemView>("<template path='Prefabs/Battle/UI/battle_buff_icon'/>");
    icon->set(Vit, -1);
    icon->set(Agi, 2);
    std::string seen;
    // Two statuses share one label and take turns about every two seconds. The readings are 1, 2
    // and 1 again; the level of -1 is written without its sign.
    for (int i = 0; i < 3; ++i) {
        seen += icon->node().findBelow("txtLevel")->get<engine::Text>()->text();
        player.wait(2.1f);
    }
    EXPECT_EQ(seen, "121");
    // Zero takes a status out at once, without waiting for its turn to end, and with the last one
    // the icon goes too.
    icon->set(Vit, 0);
    EXPECT_TRUE(player.sees("2"));
    icon->set(Agi, 0);
    EXPECT_FALSE(icon->node().isActive());
}

TEST_F(HudParts, PointsOfMpGlowUntilTheGaugeHasPassedThem) {
    const auto tips = show<MPEffectTips>(R"(<hudGauge size='84,12' layers='2' without='pips'>
        <group view='Ashgrove.Scenes.Battle.UI.MPEffectTips'>
            <template repeat='10' name='tips[]' path='Prefabs/Battle/UI/battle_mp_eff_tip'/></group></hudGauge>)");
    const auto gauge = tips->node().above<Gauge>();
    // One character for each tip: a dot when it is dark, otherwise the first letter of its
    // animator's state.
    const auto glowing = [&] {
        std::string all;
        for (const auto& tip : tips->node().children()) {
            const std::string& state = tip->get<engine::Animator>()->state();
            all += state.empty() || state == "out" ? '.' : state[0];
        }
        return all;
    };
    gauge->set(0.3f, Gauge::Change::AtOnce);
    tips->Play(Gauge::Change::AtOnce);
    EXPECT_EQ(glowing(), "..........");
    // With two layers of ten points, 0.3 is 6 points and 0.6 is 12. Points 7 to 10 of the lower
    // layer and 1 and 2 of the upper one light up, which are the indices 6 to 9 and 0 to 1.
    gauge->set(0.6f, Gauge::Change::Hit);
    tips->Play(Gauge::Change::Hit);
    EXPECT_EQ(glowing(), "rr....rrrr") << "from the seventh point of the lower layer to the second of the upper one";
    player.wait(0.3f);
    EXPECT_EQ(glowing().substr(6, 2), "..");
    player.wait(0.4f);
    EXPECT_EQ(glowing(), "..........");
    // From 12 points down to 10: the two upper ones glow, in another state than after a hit.
    gauge->set(0.5f, Gauge::Change::Paid);
    tips->Play(Gauge::Change::Paid);
    EXPECT_EQ(glowing(), "uu........");
}

TEST_F(HudParts, ALayerOfABossesGaugeIsSeenEmptyBeforeItsPipGoes) {
    const auto gauge = show<Gauge>(R"(<hudGauge size='240,20' layers='3'>
        <template repeat='2' name='pips[]' path='Prefabs/Battle/UI/battle_gk_hp_stack'/></hudGauge>)");
    // Gives the number of pips shown and the bar's filling in percent, rounded because shares such
    // as 2 / 3 aren't exact.
    const auto seen = [&](float share) {
        gauge->set(share, Gauge::Change::AtOnce);
        const auto bar = gauge->node().findBelow("imgBar")->get<engine::Image>();
        const auto pips = std::ranges::count_if(gauge->node().below<Panel>(true), &Panel::isShown);
        return std::pair(pips, std::round(bar->fillAmount() * 100));
    };
    EXPECT_EQ(seen(1), std::pair(2l, 100.0f));
    // Two of three layers are left, yet the bar is empty and both pips stay. At 0.5, which is 1.5
    // layers, one pip is gone and the bar is half full.
    EXPECT_EQ(seen(2 / 3.0f), std::pair(2l, 0.0f));
    EXPECT_EQ(seen(0.5f), std::pair(1l, 50.0f));
    EXPECT_EQ(seen(1 / 3.0f), std::pair(1l, 0.0f));
    EXPECT_EQ(seen(0), std::pair(0l, 0.0f));
}

TEST_F(HudParts, TheCountOfEnemiesSkipsNoNumber) {
    const auto count = show<SecretEnemyCountView>("<template path='Prefabs/Battle/UI/secret_enemycount'/>");
    // The numbers come without a pause between them, so the view has to keep those it hasn't shown
    // yet. The second 10 must not hold the 9 back beyond the 0.7 seconds waited below.
    for (const int number : {11, 10, 10, 9}) count->SetNum(number);
    const auto words = [&](const char* digits) {
        std::string all;
        for (const char* place : {"[0]", "[1]"})
            all += count->node().findBelow(std::string(digits) + place)->get<engine::Text>()->text();
        return all;
    };
    player.wait(0.2f);
    EXPECT_EQ(words("txtShown"), "10");
    // From 11 to 10 just the ones change, so the leaving text holds the old 1 and nothing for the
    // tens.
    EXPECT_EQ(words("txtLeaving"), "1") << "the tens stay";
    player.wait(0.5f);
    EXPECT_EQ(words("txtShown"), "09");
}

TEST_F(HudParts, OneFingerDragsTheBackgroundAndTwoDoNot) {
    const auto back = show<BackTouchEventHandler>("<panel style='sheet'><BackTouchEventHandler/></panel>");
    player.wait(0.5f);  // what has just come takes no touch
    float dragged = 0;
    back->onDrag.add([&](glm::vec2 way) { dragged += way.x; });
    player.wait(0.3f);  // until it is there
    player.slide({100, 500}, {300, 500}, 10);
    EXPECT_TRUE(back->IsDragging());
    // The sum is set back to zero here, so that the check with two fingers counts its own movement
    // alone.
    EXPECT_GT(std::exchange(dragged, 0), 100);
    player.touch({100, 800}, 1);
    // The first finger moves while the second rests on the screen, and the handler must report no
    // drag.
    player.move({400, 500});
    EXPECT_EQ(dragged, 0);
    player.lift(1);
    player.lift();
    EXPECT_FALSE(back->IsPressing());
}

}  // namespace
}  // namespace Ashgrove::Scenes::Battle::UI
