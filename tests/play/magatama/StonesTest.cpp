/*
 * Plays the Magatama scenes, where stones are fitted to devils, enhanced, taken off, sorted and
 * sold, and the lesson about them. Most tests walk the screens and then compare own, the server's
 * record, with devilBox() and PlayerInfo, which the phone keeps. Others hand requests straight to
 * the server, or replace one reply to see what the phone makes of it. A stone is either in
 * own->stones or in its wearer's mgtms, and many checks rest on that move.
 */
#include "game/features/devillist/DevilBox.h"
#include "game/features/magatama/rules.h"
#include "game/scenes/DevilList/Argument.h"
#include "game/scenes/Magatama/Equip/Argument.h"
#include "game/scenes/MagatamaSimple/Argument.h"
#include "server/deeds.h"
#include "tests/play/growth/GrowthJourney.h"

namespace tests {
namespace {

using namespace Ashgrove;
using GameServer::StonePointer;

// Shared steps for the stone tests. Stones are told apart by uniq, both on the server and in the
// names of their list entries.
class Stones : public GrowthJourney {
protected:
    StonePointer stone(int kind, int level = 1) { return GameServer::addStone(*own, kind, level); }
    static std::string itemOf(const StonePointer& stone) { return "stone_" + std::to_string(stone->uniq); }
    bool has(const StonePointer& stone) const {
        return std::ranges::count(own->stones, stone->uniq, &Http::Magatama::SCMagatama::uniq) > 0;
    }
    void enter(const char* way, const std::string& scene) {
        walkToHub();
        player().tap("way_4");
        choose(text(way), scene);
    }
    void enhance(const char* outcome, const std::string& name = "") {
        // The request count is taken before the tap, so the wait ends with this enhancement's
        // request and not with an earlier one.
        const int before = server.count("MagatamaEnhance.do");
        player().tap("btnYes");
        player().waitUntil([&] { return server.count("MagatamaEnhance.do") > before; });
        player().find(text(outcome));
        if (!name.empty()) picture(name);
        // Waits until the outcome has gone, or the next call could take the old words for its own
        // result.
        player().waitUntil([&] { return !player().sees(text(outcome)); });
    }
    void follow(int lesson) {
        followUntil(player(), [&] { return !own->pendingTutorials.contains(lesson); });
    }
};

// Runs each of its tests twice: with the default language and size, and in Chinese on a tall
// screen.
class StonesInLanguages : public Stones, public testing::WithParamInterface<bool> {
protected:
    void SetUp() override {
        if (!GetParam()) return;
        language = "zh";
        size = {720, 1560};
    }
};
INSTANTIATE_TEST_SUITE_P(, StonesInLanguages, testing::Bool());

TEST_P(StonesInLanguages, AreFittedReplacedEnhancedAndTakenOff) {
    own->stones = {};
    const auto first = stone(101), second = stone(301, 2);
    const auto devil = give(109, 10);
    // The health without a stone and the money at the start, against which the later steps are
    // reckoned.
    const int bare = devil->hp, macca = own->macca;
    // Looked up anew at each call, so the checks see the phone's present copy and not one from
    // before a reply.
    const auto shown = [&] { return Game::devilBox().FindOwnDevil(devil->uniq); };
    enter("buildup_maga_equilp_btn_name", "Magatama.SelectDevil");
    picture("magatama_select");
    choose(iconOf(devil), "Magatama.Equip");
    picture("magatama_equip_empty");
    EXPECT_FALSE(player().sees(itemOf(first)));

    player().tap("maga_btns[0]");
    player().tap(itemOf(first));
    // Holding the second stone shows its details but leaves the first one chosen, as the fitting
    // below proves.
    holdFor(itemOf(second), "MagatamaSimple");
    picture("magatama_simple");
    player().back();
    reach("Magatama.Equip");
    choose("maga_dlg/buttons/btnSet", "Magatama.Set");
    // The slot is still empty, so nothing would be lost. The warning appears further down, when a
    // worn stone is to be replaced.
    EXPECT_FALSE(player().sees(text("magatama_set_warning")));
    choose("btnYes", "Magatama.Equip");
    EXPECT_EQ(devil->equippedMaga(1), first);
    EXPECT_EQ(shown()->hp, bare + shown()->hp_bns);
    EXPECT_GT(shown()->hp_bns, 0);

    player().tap(itemOf(second));
    picture("magatama_equip_compare");
    // Closing the stone's panel must leave the panel of the worn one open.
    player().tap("maga_dlg/btnClose");
    player().find("equip_dlg/buttons/btnEnhance");
    player().tap(itemOf(second));
    choose("maga_dlg/buttons/btnSet", "Magatama.Set");
    player().find(text("magatama_set_warning"));
    picture("magatama_set");
    choose("btnYes", "Magatama.Equip");
    // The second stone is now worn, and the first was destroyed by the exchange instead of
    // returning to the stock.
    EXPECT_TRUE(own->stones.empty());
    picture("magatama_equip_worn");

    player().tap("maga_btns[0]");
    picture("magatama_equip_slot");
    EXPECT_FALSE(player().sees(text("magatama_sell_btn")));
    choose("equip_dlg/buttons/btnEnhance", "Magatama.Enhance");
    picture("magatama_enhance");
    // Two enhancements take the stone from level 2 to 4: the first opens an option at level 3, the
    // second is a plain one.
    enhance("magatama_option_opened", "magatama_enhance_option");
    enhance("enhance_complete");
    player().find(text("master_buildup_confirm_008"));
    choose("btnNo", "Magatama.Equip");
    EXPECT_EQ(shown()->equippedMaga(1)->lv, 4);
    EXPECT_EQ(shown()->hp, devil->hp);

    player().tap("maga_btns[0]");
    choose("equip_dlg/buttons/btnSet", "Magatama.Remove");
    picture("magatama_remove");
    choose("btnYes", "Magatama.Equip");
    player().find(itemOf(second));
    EXPECT_EQ(shown()->hp, bare);
    // Two enhancements for 360 and 480 and one removal for 1500, 2340 in all. Fitting is free.
    EXPECT_EQ(own->macca, macca - 360 - 480 - 1500);
    EXPECT_EQ(Game::PlayerInfo::Model::Macca(), own->macca);
    // Both fittings count as deeds, the removal does not.
    EXPECT_EQ(GameServer::tally(*own, GameServer::Deed::stoneSet), 2);
    player().back();
    reach("Magatama.SelectDevil");
    walkHome();
}

TEST_P(StonesInLanguages, AreSortedUpgradedWithLuckAndSold) {
    const auto lucky = stone(214, 14), one = stone(204), two = stone(304);
    enter("buildup_maga_list_btn_name", "Magatama.List");
    picture("magatama_list_all");
    choose("btnSort", "Magatama.Sort");
    player().tap(text("magatama_sort_lv"));
    picture("magatama_sort");
    choose("btnOk", "Magatama.List");
    player().find(text("magatama_sort_lv"));
    player().tap("tabs[3].button");
    player().tap(itemOf(lucky));
    picture("magatama_list");

    choose("btnEnhance", "Magatama.Enhance");
    picture("magatama_enhance_true");
    // Luck of 1 makes the upgrade fail and 0 makes it succeed. A failure leaves the level at 14,
    // and the success reaches 15, beyond which btnYes is refused.
    game.luck = 1;
    enhance("magatama_true_failed");
    EXPECT_EQ(lucky->lv, 14);
    game.luck = 0;
    enhance("magatama_true_success");
    expectRefusal("btnYes", "magatama_enhance_max_level");
    picture("magatama_enhance_top");
    choose("btnNo", "Magatama.List");
    // Opening a stone takes away its mark as new; one that was merely listed keeps it.
    EXPECT_FALSE(own->newStones.contains(lucky->uniq));
    EXPECT_TRUE(own->newStones.contains(one->uniq));

    const int macca = own->macca;
    player().tap(itemOf(lucky));
    choose("btnSell", "Magatama.Sell");
    player().tap("btnYes");
    player().find(text("magatama_sold"));
    choose(text("common_ok"), "Magatama.List");
    player().tap("sell_mode_btn");
    player().tap(itemOf(one));
    player().tap(itemOf(two));
    picture("magatama_sell_mode");
    choose("okBtn", "Magatama.Sell");
    picture("magatama_sell");
    player().tap("btnYes");
    player().find(text("magatama_sold"));
    player().wait(0.5f);
    player().back();
    reach("Magatama.List");
    EXPECT_FALSE(has(lucky) || has(one) || has(two) || player().sees(itemOf(one)));
    // The pointers keep the sold stones alive, so their prices can still be read. The money is
    // noted after the upgrades, whose cost is therefore left out.
    EXPECT_EQ(own->macca, macca + lucky->prc + one->prc + two->prc);
    EXPECT_EQ(Game::PlayerInfo::Model::Macca(), own->macca);
    // The first back leaves the selling mode and stays in the list; the second leads to the hub.
    player().tap("btn_back");
    player().find(text("magatama_sell_mode"));
    choose("btn_back", "Buildup");
    walkHome();
}

TEST_F(Stones, ChangeNothingUntilTheServerHasAgreed) {
    const auto devil = give(109);
    own->stones = {};
    const auto crown = stone(101);
    // Enough for one enhancement, after which neither a second one nor the removal can be paid.
    own->macca = 240;
    begin(Scenes::Magatama::Equip::Argument{devil->uniq});
    player().tap("maga_btns[0]");
    player().tap(itemOf(crown));
    choose("maga_dlg/buttons/btnSet", "Magatama.Set");
    server.expect({.url = "MagatamaSet.do", .refusal = GameServer::Refusal{34003, "だめです。"}});
    player().tap("btnYes");
    player().tap(text("common_close"));
    // The refused stone must not show up on the phone's devil. The scene stays open, and the next
    // Yes fits it.
    EXPECT_FALSE(Game::devilBox().FindOwnDevil(devil->uniq)->HasMaga());
    choose("btnYes", "Magatama.Equip");

    player().tap("maga_btns[0]");
    choose("equip_dlg/buttons/btnEnhance", "Magatama.Enhance");
    server.expect({.url = "MagatamaEnhance.do", .delay = 0.3});
    player().tap("btnYes");
    // Pressed while the reply is still on its way: the scene has to stay and show the result.
    player().back();
    player().find(text("enhance_complete"));
    expectRefusal("btnYes", "magatama_enhance_money_not_enough");
    choose("btnNo", "Magatama.Equip");
    player().tap("maga_btns[0]");
    choose("equip_dlg/buttons/btnSet", "Magatama.Remove");
    expectRefusal("btnYes", "magatama_remove_money_not_enough");
    // One enhancement was sent. The two refusals for lack of money came from the phone, without a
    // request.
    EXPECT_EQ(server.count("MagatamaEnhance.do") + server.count("MagatamaRemove.do"), 1);
}

TEST_F(Stones, AreNotTakenOffForMoreThanThePlayerHasRead) {
    const int macca = own->macca;
    // The boost ends a minute from now, in milliseconds, while the player sits before the
    // confirmation that still says the removal is free.
    own->boosts[Server::Define::Game::ITEM_EFFECT_MAGATAMA_FREE] = game.clock.now() + 60'000;
    begin(Scenes::Magatama::Equip::Argument{own->devils[0]->uniq});
    // Parts count from 1 and the buttons from 0, so part 3 is maga_btns[2].
    player().tap("maga_btns[" + std::to_string(own->devils[0]->mgtms[0]->part - 1) + "]");
    choose("equip_dlg/buttons/btnSet", "Magatama.Remove");
    // Longer frames get through the minute in 600 steps.
    player().frame = 0.1f;
    player().wait(60);
    expectRefusal("btnYes", "magatama_discount_over");
    picture("magatama_discount_over");
    EXPECT_EQ(own->macca, macca);
}

TEST_F(Stones, CostWhatTheTablesAndTheRunningEventsSay) {
    using Game::Magatama::Prices;
    // A copy, so the changes to its level and id below do not touch the player's stone.
    auto belt = *stone(214, 3);  // 1000 to enhance, 2500 to take off
    begin("Magatama.List");
    Http::Magatama::MagatamaResponse terms;
    terms.fac_discount = 10;
    const auto notice = [](int type, int value, bool isActive) {
        return std::make_shared<Http::Home::SCNotification>(type, "", value, isActive, true, "", 1000);
    };
    // Of the active notices of type 10 the first counts: 1000 less 48 percent is 520, and less the
    // discount of 10 percent 468, one above the expected price. The inactive 90 and the later 99
    // play no part.
    terms.notifications = {notice(10, 90, false), notice(10, 48, true), notice(10, 99, true), notice(9, 0, true)};
    EXPECT_EQ(Prices::at(999, terms).EnhancePrice(belt), 467);
    // The active notice of type 9 has the value 0 and makes the removal free. At 1000 the notices
    // are over, so the discount alone is left: 2500 less 10 percent is 2250.
    EXPECT_EQ(Prices::at(999, terms).RemoveCost(belt), 0);
    EXPECT_EQ(Prices::at(1000, terms).RemoveCost(belt), 2250);
    belt.lv = 7;
    belt.id = 9999;
    // For an id of 9999 both prices come out as zero.
    EXPECT_FALSE(Prices().EnhancePrice(belt) || Prices().RemoveCost(belt));
}

TEST_F(Stones, StayWithThePlayerWhenAReplySaysNothingOfThem) {
    const auto loose = stone(101);
    begin("Magatama.List");
    player().tap(itemOf(loose));
    choose("btnEnhance", "Magatama.Enhance");
    // The reply names the money and a devil numbered 0, but no stone. The phone has to take the
    // 77, keep the stone it knows and add no devil.
    server.expect(
        {.url = "MagatamaEnhance.do", .text = R"({"res_code": 0, "makka": 77, "result_devil": {"uniq": 0}})"});
    enhance("enhance_complete");
    choose("btnNo", "Magatama.List");
    player().find(itemOf(loose));
    EXPECT_EQ(Game::PlayerInfo::Model::Macca(), 77);
    EXPECT_FALSE(Game::devilBox().FindOwnDevil(0));
}

TEST_F(Stones, AreGuardedByTheServer) {
    using namespace Http::Magatama;
    const auto wearer = own->devils[0];
    const int64_t worn = wearer->mgtms[0]->uniq, bare = give(109)->uniq, loose = stone(101)->uniq,
                  top = stone(101, 15)->uniq;
    const int macca = own->macca;
    const size_t stock = own->stones.size();
    begin("Magatama.List");
    // These requests go past the screens and their checks. The stone of kind 101 belongs in slot
    // 1, so slot 2 is refused.
    EXPECT_EQ(codeOf(MagatamaSetRequest::Create(bare, 2, loose)), 34002);
    EXPECT_EQ(codeOf(MagatamaSetRequest::Create(bare, 1, worn)), 34003);
    EXPECT_EQ(codeOf(MagatamaRemoveRequest::Create(bare, 1)), 34000);
    EXPECT_EQ(codeOf(MagatamaEnhanceRequest::Create(top, 0)), 34001);
    // One bad entry refuses the whole sale: a worn stone here, the same stone named twice below.
    // The loose one stays in the stock both times.
    EXPECT_EQ(codeOf(MagatamaSellRequest::Create(Http::Array<int64_t>{loose, worn})), 34004);
    EXPECT_EQ(codeOf(MagatamaSellRequest::Create(Http::Array<int64_t>{loose, loose})), 34000);
    EXPECT_EQ(own->macca, macca);
    EXPECT_EQ(own->stones.size(), stock);
}

TEST_F(Stones, CanBeMarkedForSaleInTheirPopUp) {
    const auto won = stone(214, 9);
    begin("Magatama.List");
    ZORNFW::Scene::Handover result;
    // Catches what the pop-up hands back when it closes. The hook refers to the local result, so
    // it is cleared before the test ends.
    Sys::Scene::Manager::onBack = [&](const auto& given) { result = given; };
    Sys::Scene::Manager::Add(Scenes::MagatamaSimple::Argument{won, true, false});
    reach("MagatamaSimple");
    player().tap("tglSell");
    picture("magatama_simple_sell");
    choose(text("common_close"), "Magatama.List");
    Sys::Scene::Manager::onBack = {};
    EXPECT_TRUE(result.as<Scenes::MagatamaSimple::Result>()->isSell);
}

TEST_F(Stones, AreChangedFromADevilsDetails) {
    const auto devil = give(109);
    own->stones = {};
    const auto crown = stone(101);
    begin("Magatama.List");  // which fills the box
    goTo(Ashgrove::Scenes::DevilList::Argument());
    reach("DevilList");
    choose(iconOf(devil), "Devil");
    player().tap(text("devil_tab_magatama"));
    // The first attempt to open the stones is refused. The player stays with the devil's details,
    // opens the tab again and gets through.
    server.expect({.url = "Magatama.do", .refusal = GameServer::Refusal{1006, "だめです。"}});
    player().tap("btnEquip");
    choose(text("common_close"), "Devil");
    player().tap(text("devil_tab_magatama"));
    choose("btnEquip", "Magatama.Equip");
    player().tap("maga_btns[0]");
    player().tap(itemOf(crown));
    choose("maga_dlg/buttons/btnSet", "Magatama.Set");
    choose("btnYes", "Magatama.Equip");
    // Back leads to the details the player came from, and not to the choice of a devil as it does
    // on the way from the hub.
    choose("btn_back", "Devil");
    player().tap(text("devil_tab_magatama"));
    player().find(worded("隼の冠", "隼之冠"));
}

TEST_F(Stones, AreTaughtForNothing) {
    const auto devil = give(109);
    const int macca = own->macca;
    own->pendingTutorials = {306};
    begin("Buildup");
    player().tap("way_4");
    follow(306);
    // The stone given by the lesson is the newest in the stock. It was enhanced to level 2 and
    // taken off again, and neither step cost money.
    const StonePointer given = own->stones.entries().back();
    choose("btn_back", "Magatama.SelectDevil");
    EXPECT_FALSE(devil->HasMaga());
    EXPECT_EQ(server.count("MagatamaRemove.do"), 1);
    EXPECT_EQ(own->macca, macca);
    EXPECT_EQ(given->lv, 2);
}

// The server lends the lesson's until it is through.
TEST_F(Stones, ThatAreLentAreNeverAmongThePlayersOwn) {
    give(109);
    own->pendingTutorials = {306};
    begin("Magatama.SelectDevil");
    followUntil(player(), [&] { return phone->scene() == "Magatama.Set" && player().sees("spot"); });
    // Refuses to record the lesson's progress, so the lesson breaks off while its stone is still
    // lent.
    server.expect({.url = "Drama.do", .refusal = GameServer::Refusal{1000, "だめです。"}});
    followUntil(player(), [&] { return player().sees("だめです。"); });
    choose(text("common_close"), "Magatama.Equip");
    const auto lent = own->devils.entries().back()->mgtms.entries().back();
    const int macca = own->macca;
    player().tap("maga_btns[" + std::to_string(lent->part - 1) + "]");
    choose("equip_dlg/buttons/btnSet", "Magatama.Remove");
    choose("btnYes", "Magatama.Equip");
    EXPECT_EQ(own->macca, macca);
    player().wait(1);
    // Taken off, the lent stone does not appear in the list, and the server will not buy it
    // either.
    EXPECT_FALSE(player().sees(itemOf(lent)));
    EXPECT_EQ(codeOf(Http::Magatama::MagatamaSellRequest::Create(Http::Array<int64_t>{lent->uniq})), 34004);
}

TEST_F(Stones, AreTaughtOnlyWhereTheyCanBeFitted) {
    own->pendingTutorials = {306};
    own->stoneRoom = int(own->stones.size()) + 1;
    begin("Magatama.List");
    player().wait(1);
    EXPECT_FALSE(player().sees(itemOf(own->stones.entries().back()))) << "the lesson's own stone";
    // The room is one more than the stones counted at first. The lesson's stone has joined the
    // stock since, yet one place is still free, so it takes up none.
    EXPECT_EQ(GameServer::roomForStones(*own), 1);
    EXPECT_FALSE(player().sees("drama_ui"));
    // The list is no place to fit a stone: the lesson does not start there and stays pending.
    EXPECT_TRUE(own->pendingTutorials.contains(306));
}

TEST_F(Stones, ExplainSeriesAndTheFirstTrueUpgradeOnce) {
    own->stones = {};
    const auto lucky = stone(101, 8);
    own->pendingTutorials = {314, 319};
    begin("Magatama.List");
    // The note on series comes up with the list. Lesson 314 waits until the enhancing of the level
    // 8 stone is opened, and both are gone at the end.
    player().find(worded("セット効果", "套裝效果"));
    player().tap(text("common_close"));
    player().tap(itemOf(lucky));
    choose("btnEnhance", "Magatama.Enhance");
    follow(314);
    choose("btnNo", "Magatama.List");
    EXPECT_TRUE(own->pendingTutorials.empty());
}

}  // namespace
}  // namespace tests
