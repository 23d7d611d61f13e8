/*
 * Walks through enhancing from the choice of a base to its result, and tries what can go wrong
 * between them: refused choices, refused or empty replies, a slow server, locks and filters. The
 * first devil tapped becomes the base and later taps add materials, so the order of taps matters
 * throughout. After an exchange the tests compare the server's player with the client's box and
 * purse, since each keeps its own record. The last test looks at the list alone, which has to
 * return to where it was scrolled.
 */
#include "engine/canvas/Text.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/growth/Stage.h"
#include "game/features/growth/View3D.h"
#include "game/http/master/growth.h"
#include "server/devils.h"
#include "tests/play/growth/GrowthJourney.h"

namespace tests {
namespace {

TEST_F(GrowthJourney, FeedsADevilWithAnotherAndAPiece) {
    const auto base = give(102, 3), twin = give(102), strong = give(101, 20);
    const int macca = own->macca, pieces = own->items[22100];
    // Being dispatched doesn't keep this devil from being chosen; it brings the warning after
    // btnYes. The party marked in the next line is different: its devil is refused at the first
    // tap.
    own->dispatched = {strong->uniq};
    own->parties[1]->is_gd = true;
    const std::string explorer = "devil_" + std::to_string(own->parties[1]->devils[0]);
    game.luck = 1;
    walkToHub();
    choose("way_0", "Enhance");
    picture("enhance_empty");
    expectRefusal(iconOf(strong), "enhance_because_level_max");
    expectRefusal("okBtn", "enhance_select_base");
    expectRefusal(explorer, "enhance_because_dungeon");

    // With a base in place, the same tap on strong now means a material, so the level that barred
    // it as a base is no hindrance.
    player().tap(iconOf(base));
    player().tap(iconOf(strong));
    player().tap("item_22100");
    for (const auto& number : player().find("item_22100")->below<engine::Text>())
        if (number->node().name() == "txtMaterialNum") EXPECT_EQ(number->text(), "x1") << "how many pieces are used";
    // The twin is of the base's kind, 102, so a question has to be answered before it joins the
    // others.
    player().tap(iconOf(twin));
    player().tap(text("enhance_same_devil_ok"));
    picture("enhance_chosen");
    player().tap("okBtn");
    reach("Enhance.Confirm");
    EXPECT_FALSE(player().sees(text("enhance_info_2"))) << "over the buttons";
    picture("enhance_confirm");
    player().tap("btnYes");
    player().find(text("enhance_devil_warning_title"));
    player().find(text("devil_warning_dispatch").substr(1));  // its line begins with a break
    picture("enhance_warning");
    player().tap(text("common_ok"));
    reach("Enhance.DoEnhance");
    player().wait(0.7f);
    picture("enhance_show");
    reach("Enhance.EnhanceResult");
    player().find("btn_next");
    picture("enhance_result");
    player().tap("btn_next");
    reach("Enhance");

    const auto grown = GameServer::findDevil(*own, base->uniq);
    EXPECT_GT(grown->lv, 3);
    EXPECT_EQ(Ashgrove::Game::devilBox().FindOwnDevil(base->uniq)->exp, grown->exp);
    EXPECT_EQ(Ashgrove::Game::devilBox().DevilNum(), int(own->devils.size()));
    EXPECT_FALSE(GameServer::findDevil(*own, twin->uniq));
    EXPECT_FALSE(player().sees(iconOf(twin)));
    EXPECT_EQ(own->items[22100], pieces - 1);
    // The purse must be down by exactly 3 * 3 * 10 = 90, and the client must have taken over the
    // server's new sum.
    EXPECT_EQ(own->macca, macca - 3 * 3 * 10);
    EXPECT_EQ(Ashgrove::Game::PlayerInfo::Model::Macca(), own->macca);
    walkHome();
}

TEST_F(GrowthJourney, ARefusedEnhancementLeavesTheChoiceAsItWas) {
    const auto base = give(102);
    begin("Enhance");
    player().tap(iconOf(base));
    player().tap("item_22100");
    player().tap("okBtn");
    reach("Enhance.Confirm");
    server.expect({.url = "EnhanceExec.do", .refusal = GameServer::Refusal{11001, "だめです。"}});
    player().tap("btnYes");
    player().find("だめです。");
    player().tap(text("common_close"));
    reach("Enhance.Confirm");
    player().find(text("buildup_btn_1"));  // the screen behind it
    picture("enhance_refused");
    // Two replies are queued, and one tap on btnYes uses up both: a dialog has to be closed for
    // each before the question is back. The tap after them meets the server's usual answer.
    server.expect({.url = "EnhanceExec.do", .times = 2, .text = "{}"});
    player().tap("btnYes");
    closeDialog();
    closeDialog();
    reach("Enhance.Confirm");
    EXPECT_GT(Ashgrove::Game::PlayerInfo::Model::Macca(), 0) << "a reply without the devil has emptied the purse";
    player().tap("btnYes");
    player().tap("btnSkip");
    reach("Enhance.EnhanceResult");
    EXPECT_GT(GameServer::findDevil(*own, base->uniq)->lv, 1);
}

TEST_F(GrowthJourney, ASecondYesWhileTheServerIsSlowSpendsNothingMore) {
    language = "zh";
    size = {720, 1560};
    const auto base = give(109);
    begin("Enhance");
    player().tap(iconOf(base));
    player().tap("autoBtn");
    picture("enhance_chosen");
    choose("okBtn", "Enhance.Confirm");
    server.expect({.url = "EnhanceExec.do", .delay = 0.5});
    player().wait(0.5f);
    const auto yes = player().find("btnYes");
    // The place is worked out once, while the button is still there. The loop then presses that
    // spot again and again without looking the button up, until the show begins, so that presses
    // also fall into the half second in which the reply is held back.
    const glm::vec2 place = yes->above<engine::Canvas>()->toScreen(yes->toWorld({0, 20, 0}));
    player().waitUntil([&] { return player().touch(place), player().lift(), phone->scene() == "Enhance.DoEnhance"; });
    player().find("btn_next");
    picture("enhance_result");
    choose("btn_next", "Enhance");
    EXPECT_EQ(server.count("EnhanceExec.do"), 1);
}

TEST_F(GrowthJourney, WhatIsChosenOutlastsTheFilterAndFollowsItsLock) {
    const auto base = give(109), material = give(104);
    const auto switchLock = [&](const std::string& icon, const std::string& scene) {
        const bool wasLocked = material->is_lck;
        const auto altar = Ashgrove::Game::Growth::Stage::view();
        holdFor(icon, "Fusion.Devil");
        EXPECT_FALSE(altar->node().isActive()) << "it is drawn for nobody";
        player().tap("btnLock");
        // Both conditions are needed: the server has switched the lock, and no exchange is still
        // under way when the player goes back.
        player().waitUntil([&] { return material->is_lck != wasLocked && engine::HttpExchange::count() == 0; });
        player().wait(0.5f);
        player().back();
        reach(scene);
        EXPECT_TRUE(altar->node().isActive());
    };
    material->is_lck = true;
    begin("Enhance");
    player().tap(iconOf(base));
    expectRefusal(iconOf(material), "enhance_because_lock");
    switchLock(iconOf(material), "Enhance");
    player().tap(iconOf(material));

    choose("btnSort", "SortFilter");
    player().tap(text("devil_filter_other"));
    player().tap(text("devil_arche_con"));
    choose("btnOk", "Enhance");
    // Neither devil passes the filter, yet both stay in the list because they are chosen. The last
    // lines show the reverse: once slot_0 is tapped the material is no longer chosen, and its icon
    // goes.
    player().find(iconOf(base));
    player().find(iconOf(material));
    choose("okBtn", "Enhance.Confirm");
    // Held at the question, btnRoot[0] leads to the material, which is locked there after it was
    // chosen. Both the question and the screen behind it must then refuse to go on.
    switchLock("btnRoot[0]", "Enhance.Confirm");
    expectRefusal("btnYes", "enhance_confirm_because_lock");
    player().back();
    reach("Enhance");
    expectRefusal("okBtn", "enhance_devil_locked");
    player().tap("slot_0");
    EXPECT_FALSE(player().sees(iconOf(material)));
}

TEST_F(GrowthJourney, TheAutomaticPickLeavesWhatTheFilterHidesAndEndsAtTheTop) {
    const auto base = give(109), hidden = give(104), spare = give(102, 3), shown = give(102, 2);
    shown->arc = spare->arc = 4;
    // Without these pieces the automatic pick has only devils to choose from.
    own->items.erase(22100);
    own->items.erase(22300);
    const int top = Ashgrove::Common::Context::GetDevilMaxLevel(base->rarity);
    // Leaves the base 5 points short of its highest level, so that a single devil is enough to
    // fill it.
    GameServer::gainExp(*base, Ashgrove::Common::Context::GetExpFloor(top) - 5);
    begin("Enhance");
    player().tap(iconOf(base));
    player().tap(iconOf(hidden));
    choose("btnSort", "SortFilter");
    player().tap(text("devil_filter_other"));
    player().tap(text("devil_arche_con"));
    choose("btnOk", "Enhance");
    player().tap("autoBtn");
    // The pick replaces the earlier choice instead of adding to it: hidden was chosen by hand, and
    // now that it isn't, the filter hides it.
    EXPECT_FALSE(player().sees(iconOf(hidden)));
    expectRefusal(iconOf(spare), "enhance_because_level_max");
    // This tap takes shown out again. That makes room for spare, which was refused a moment ago
    // because shown alone already reached the top.
    player().tap(iconOf(shown));
    player().tap(iconOf(spare));
    choose("okBtn", "Enhance.Confirm");
    player().tap("btnYes");
    player().find("btn_next");
    picture("enhance_top");
    EXPECT_EQ(base->lv, top);
    EXPECT_EQ(player().find("txtExpNext")->get<engine::Text>()->text(), "0");
}

TEST_F(GrowthJourney, ALongListKeepsItsPlace) {
    own->devilRoom = 200;
    std::vector<GameServer::DevilPointer> box;
    for (int devil = 0; devil < 120; ++devil) box.push_back(give(102));
    const auto heightOf = [&](size_t devil) { return player().find(iconOf(box[devil]))->position().y; };
    begin("Enhance");
    player().tap(iconOf(box.back()));
    // A piece as the material removes no devil from the list, so the rows can be expected at the
    // same height afterwards.
    player().tap("item_22100");
    player().drag(iconOf(box[96]), {0, 380});
    player().wait(2);
    // Makes sure that the list has really moved. If the newest devil were still in sight, an
    // unchanged height would prove little.
    ASSERT_FALSE(player().sees(iconOf(box.back())));
    const float before = heightOf(72);
    player().tap("okBtn");
    player().tap("btnYes");
    choose("btn_next", "Enhance");
    player().wait(1);
    EXPECT_NEAR(heightOf(72), before, 1);
}

}  // namespace
}  // namespace tests
