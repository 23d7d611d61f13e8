/*
 * Plays devil fusion from the hub to the result, by ingredients, by wanted result and by recipe,
 * and the lessons that teach it. The tests prepare the server's player `own`, usually before
 * `begin` logs in, then tap through the scenes and compare `own` with the client's purse, its box
 * and the screen. Scripted replies stand in for refusals, lost replies and odd data. The shared
 * steps run in a fixed order: `openTwo` or `pick` starts afresh from the hub, `confirm` sends the
 * fusion, and `skipToResult` passes the animation and the greeting.
 */
#include "game/features/devillist/DevilBox.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/fusion/messages.h"
#include "game/scenes/Fusion/Chart/View.h"
#include "game/scenes/plain.h"
#include "server/devils.h"
#include "server/growth.h"
#include "tests/play/Journey.h"
#include "tests/play/backdrop.h"
#include "tests/play/lessons.h"

namespace tests {
namespace {

using namespace Ashgrove;
namespace Purse = Game::PlayerInfo::Model;

class Fusing : public Journey {
protected:
    // One of the seasoned player's.
    Game::DevilRef devil(int kind, int level, int archetype = 0) const {
        // Kind, level and archetype must all match, so a devil of the right kind at another level
        // is passed over. The exception ends the test here, before a null reference could reach a
        // later step.
        for (const auto& devil : own->devils.entries())
            if (devil->id == kind && devil->lv == level && devil->arc == archetype) return devil;
        throw std::runtime_error("the player has no such devil");
    }
    // Relies on the server adding new devils at the end, and on the box not being empty.
    Game::DevilRef newest() const { return own->devils.entries().back(); }
    static std::string nameOf(int kind) { return Common::Context::FindDevil(kind)->name; }

    void openTwo(const char* button, const char* scene) {
        begin("Fusion");
        player().tap("btnTwo");
        player().tap(button);
        reach(scene);
    }
    // Logs in and opens the scene anew, so picks from before a call do not carry over. Both devils
    // are left chosen, with the fusion not yet asked for.
    void pick(const Game::DevilRef& a, const Game::DevilRef& b) {
        openTwo("btnIngredient", "Fusion.Double.FromIngredient");
        player().tap(iconOf(a));
        player().tap(iconOf(b));
    }
    // Recipes have a confirm scene of their own but the same button, so only the scene's name is a
    // parameter. The call returns after the tap, without waiting for the server's answer.
    void confirm(const char* scene = "Fusion.Double.Confirm") {
        reach(scene);
        player().tap("btnYes/btnFuse");
    }
    // The first tap ends the animation, after which the new devil's greeting has to be tapped away
    // before the result opens.
    void skipToResult() {
        player().tap("btnSkip");
        player().tap("trnSkit/btnNext");
        reach("Fusion.FusionResult");
    }
};

TEST_F(Fusing, MakesWhatThePreviewShowsOfTwoDevils) {
    const auto a = devil(101, 1, 1), b = devil(103, 30);
    const size_t devils = own->devils.size();
    const int magnetite = own->magnetite;
    begin("Fusion");
    picture("fusion_hub");
    player().tap("btnTwo");
    picture("fusion_hub_two");
    player().tap("btnIngredient");
    reach("Fusion.Double.FromIngredient");
    picture("fusion_ingredients_empty");
    player().tap(iconOf(a));
    // With one devil chosen the button explains itself instead of leading on.
    player().tap("btnFuse");
    player().find(text("fusion_double_select_devil_2"));
    player().tap(iconOf(b));
    // A third pick is refused and the first two stay, so the preview below is still that of 101
    // and 103.
    player().tap(iconOf(devil(102, 3)));
    player().find(text("fusion_because_select_done"));
    player().find(nameOf(106));
    // Kept as the text on the screen, to be compared with the level that the server really gives.
    const std::string level = player().find("resultLv")->get<engine::Text>()->text();
    player().wait(3);
    picture("fusion_ingredients");
    player().hold(iconOf(b), 1);
    reach("Fusion.Devil");
    picture("fusion_details");
    player().back();
    reach("Fusion.Double.FromIngredient");

    player().tap("btnFuse");
    reach("Fusion.Double.Confirm");
    picture("fusion_confirm");
    confirm();
    player().tap(text("common_ok"));  // one is at its top level
    reach("Fusion.Double.DoFusion");
    // The waits add up, so the pictures are taken 1.4, 2.2, 3.8 and 4.9 seconds into the
    // animation.
    for (const auto& [moment, wait] : {std::pair("appear", 1.4f), {"drawn", 0.8f}, {"whirl", 1.6f}, {"burst", 1.1f}}) {
        player().wait(wait);
        picture(std::string("fusion_stage_") + moment);
    }
    EXPECT_LT(brightnessOf("background"), 0.9f);
    // On the stage, going back does not leave the scene but cuts the animation short and brings
    // the greeting.
    player().back();
    player().find("trnSkit");
    player().wait(2);
    picture("fusion_greeting");
    player().tap("trnSkit/btnNext");
    reach("Fusion.FusionResult");
    picture("fusion_result");

    EXPECT_EQ(newest()->id, 106);
    // The archetype of the first devil is passed on, though the second has 0.
    EXPECT_EQ(newest()->arc, 1);
    EXPECT_EQ(std::to_string(newest()->lv), level);
    EXPECT_GT(newest()->lv, 1);
    // Two devils go and one comes. The client's box is compared as well, since it is brought up to
    // date apart from the server's.
    EXPECT_EQ(own->devils.size(), devils - 1);
    EXPECT_EQ(Game::devilBox().DevilNum(), int(devils) - 1);
    EXPECT_LT(own->magnetite, magnetite);
    EXPECT_EQ(Purse::Mag(), own->magnetite);

    player().tap("btnLock");
    // The lock counts here once the client's box knows of it, because the ingredient scene's
    // reason for refusing the devil is looked for next.
    player().waitUntil([&] { return Game::devilBox().FindOwnDevil(newest()->uniq)->is_lck; });
    player().wait(0.5f);
    player().back();
    reach("Fusion.Double.FromIngredient");
    player().find(text("fusion_preview_waiting"));
    player().tap(iconOf(newest()));
    player().find(text("fusion_because_lock"));

    // The next one plays from its start.
    player().tap(iconOf(devil(102, 3)));
    player().tap(iconOf(devil(104, 1)));
    player().tap("btnFuse");
    confirm();
    reach("Fusion.Double.DoFusion");
    player().wait(1);
    // After a second the animation must still be running; a skip left over from the first fusion
    // would have brought the greeting by now.
    EXPECT_FALSE(player().sees("trnSkit"));
    skipToResult();
    EXPECT_EQ(newest()->id, 145);
}

TEST_F(Fusing, LeadsFromHomeAndBackOnATallChinesePhone) {
    language = "zh";
    size = {720, 1560};
    const auto a = devil(101, 1), b = devil(102, 3);
    const auto tap = [&](const char* what, const char* scene) { player().tap(what), reach(scene); };
    begin("Home");
    tap("btnFacility", "Facility");
    tap("house_fusion", "Fusion");
    picture("fusion_hub");
    player().tap("btnTwo");
    tap("btnIngredient", "Fusion.Double.FromIngredient");
    tap("chartBtn", "Fusion.Double.Chart");
    picture("fusion_chart");
    tap("btn_back", "Fusion.Double.FromIngredient");
    player().tap(iconOf(a));
    player().tap(iconOf(b));
    player().tap("switchBtn");
    picture("fusion_ingredients");
    tap("btnFuse", "Fusion.Double.Confirm");
    picture("fusion_confirm");

    // The reply is lost on its way, and the fusion is asked for again.
    const size_t devils = own->devils.size();
    // The server carries the fusion out and its reply is dropped, so the client cannot know
    // whether it happened and asks a second time.
    server.expect({.url = "FusionExec.do", .drop = true});
    confirm();
    player().tap(text("common_close"));
    skipToResult();
    picture("fusion_result");
    // One devil fewer means one fusion. Had the repeated request been carried out as a new one,
    // the count would be two lower or the second request would have failed.
    EXPECT_EQ(own->devils.size(), devils - 1);
    EXPECT_EQ(Purse::Mag(), own->magnetite);

    tap("btnExit", "Fusion.Double.FromIngredient");
    tap("btn_back", "Fusion");
    // The first step back folds the menu that `btnTwo` opened; the next one leaves the hub.
    player().tap("btn_back");
    tap("btn_back", "Facility");
}

TEST_F(Fusing, HoldsWhenTheServerTellsNothingOrRefusesToOpen) {
    // The stock holds nothing but a null entry, which must show as an empty list and not as a
    // card.
    server.expect({.url = "Fusion.do",
                   .text = R"({"res_code": 0, "devil_max": 50, "magn_own": 0, "stock": [null], "recipe": [1, 77]})"});
    openTwo("btnResult", "Fusion.Double.FromResult");
    player().find("goEmpty");
    player().back();
    reach("Fusion");
    player().back();
    player().tap("btnMulti");
    player().tap("recipe_1/fusionBtn/btnFuse");
    player().find(text("fusion_select_devil"));

    begin("Facility");
    server.expect({.url = "Fusion.do", .refusal = GameServer::Refusal{Server::Define::ResCode::FACILITY_LOCK}});
    player().tap("house_fusion");
    player().tap(text("common_close"));
    // The hub is entered before its refusal sends the player back. Without this wait, `reach`
    // might be content with the Facility scene that has not been left yet.
    player().waitUntil([&] { return phone->scene() == "Fusion"; });
    reach("Facility");
}

TEST_F(Fusing, ShowsAPickThatTheFilterHides) {
    const auto imp = devil(101, 1), hare = devil(102, 3);
    pick(imp, hare);
    player().tap("btnSort");
    reach("SortFilter");
    // Filters by the race of the hare, while the imp is also picked. Its icon must remain within
    // reach, as holding it opens the details.
    player().tap(Common::Context::FindDevilRaceName(hare->BD()->race));
    player().tap("btnOk");
    reach("Fusion.Double.FromIngredient");
    player().hold(iconOf(imp), 1);
    reach("Fusion.Devil");
    player().find(nameOf(101));
}

TEST_F(Fusing, LosesNothingWhenTheServerRefuses) {
    pick(devil(101, 1), devil(102, 3));
    const int magnetite = Purse::Mag();
    player().tap("btnFuse");
    // The refusal is used up by the first attempt, so the second confirmation goes through with
    // the same two devils.
    server.expect({.url = "FusionExec.do",
                   .refusal = GameServer::Refusal{Server::Define::ResCode::FUSION_RESULTS_DIFFERENT, "Another."}});
    confirm();
    closeDialog();
    confirm();
    // The refused attempt took nothing. The client's sum is compared with the server's again after
    // the result has come.
    EXPECT_EQ(Purse::Mag(), magnetite);
    skipToResult();
    EXPECT_EQ(Purse::Mag(), own->magnetite);
}

TEST_F(Fusing, JudgesOnTheServerWhatAClientAsksFor) {
    using namespace Http::Fusion;
    namespace Code = Server::Define::ResCode;
    const int64_t imp = devil(101, 1)->uniq, hare = devil(102, 3)->uniq, golem = devil(103, 30)->uniq,
                  bird = devil(105, 2)->uniq, dawn = devil(119, 10)->uniq, lantern = devil(104, 1)->uniq;
    // Locked before the snapshot below is taken, so that the lock itself does not count as a
    // change.
    devil(104, 1)->is_lck = true;
    own->magnetite = 0;
    begin("Fusion");
    const std::string before = GameServer::toJson(own->devils);
    // These requests skip the screens, which would have stopped most of them. With the purse at 0,
    // the specific codes also show that such faults are reported ahead of the missing magnetite.
    EXPECT_EQ(codeOf(FusionExecRequest::Create(imp, hare, 120)), Code::FUSION_RESULTS_DIFFERENT);
    EXPECT_EQ(codeOf(FusionExecRequest::Create(imp, lantern, 105)), Code::CARD_CANNOT_FUSION_LOCK);
    EXPECT_EQ(codeOf(FusionExecRequest::Create(bird, dawn, 140)), Code::CARD_FUSION_CANNOT_PLAYER_LEVEL);
    EXPECT_EQ(codeOf(MultiFusionExecRequest::Create(1, Http::Array<int64_t>{imp, hare, bird})),
              Code::CARD_FUSION_MATERIAL_NOT_ENOUGH);
    // Golem in place of bird completes the recipe's materials, so the empty purse is what is left
    // to refuse it.
    EXPECT_NE(codeOf(MultiFusionExecRequest::Create(1, Http::Array<int64_t>{imp, hare, golem})), 0);  // no magnetite
    // Comparing the whole box as text catches a devil lost or altered by any of the refused
    // requests.
    EXPECT_EQ(GameServer::toJson(own->devils), before);
}

TEST_F(Fusing, FindsAPairForTheDevilThatThePlayerWants) {
    language = "zh";
    // The player has a 101 at level 1 as well; this one is chosen by hand later, to tell the two
    // apart by `uniq`.
    const auto older = devil(101, 19);
    openTwo("btnResult", "Fusion.Double.FromResult");
    picture("fusion_results");
    // Shown in the list but out of reach: the text names level 30 as the one the player needs.
    player().tap("result_140");
    player().find(GetText("fusion_because_limit_level", 30));
    player().tap(text("common_close"));

    player().tap("btnSort");
    reach("SortFilter");
    player().tap(Common::Context::FindDevilRaceName(1));
    player().tap("btnOk");
    reach("Fusion.Double.FromResult");
    player().find(text("devil_list_empty"));
    player().tap("btnSort");
    reach("SortFilter");
    // The cards behind the pop-up bear the race's name too.
    for (const auto& label : player().find("window")->below<engine::Text>())
        if (label->text() == Common::Context::FindDevilRaceName(12)) label->node().setName("serpents");
    player().tap("serpents");
    player().tap("btnOk");
    reach("Fusion.Double.FromResult");
    EXPECT_FALSE(player().sees(text("fusion_result_info_1")));
    player().tap("result_141");
    reach("Fusion.Double.FromResult.SelectResult");
    // The filter by race holds in the next scene too, so 140 is gone from it.
    EXPECT_FALSE(player().sees("result_140"));
    player().tap("btnSelect");
    picture("fusion_pairs");
    player().tap(text("fusion_change"));
    reach("Fusion.Double.ChangeDevil");
    picture("fusion_change");
    player().tap(iconOf(older));
    reach("Fusion.Double.FromResult.SelectResult");
    player().tap("btnFuse");
    confirm();
    skipToResult();
    player().tap("btnExit");
    reach("Fusion.Double.FromResult");
    EXPECT_EQ(newest()->id, 141);
    // The devil put in by hand was used up, not the other of its kind that had been offered.
    EXPECT_EQ(GameServer::findDevil(*own, older->uniq), nullptr);
}

TEST_F(Fusing, OffersWhatIsMissedLeastAndWarnsOfTreasures) {
    const auto treasure = GameServer::addDevil(*own, GameServer::makeDevil(101));
    // The same kind as the player's ordinary 101, so the warning at the end can only come from the
    // rarity.
    treasure->rarity = 5;
    openTwo("btnResult", "Fusion.Double.FromResult");
    player().tap("result_137");  // which a devil of six stars makes, too, and two that are in the defence
    std::vector<std::string> words;
    for (const auto& label : player().find("pair_0")->below<engine::Text>()) words.push_back(label->text());
    // The pair's labels hold other words than the names, so a superset is asked for, in any order.
    EXPECT_THAT(words, testing::IsSupersetOf({nameOf(105), nameOf(115)}));

    pick(treasure, devil(102, 3));
    player().tap("btnFuse");
    confirm();
    player().find(text("fusion_double_devil_warning_title"));
}

TEST_F(Fusing, FollowsRecipesAndOpensMoreWithTheNextLevel) {
    size = {720, 1560};
    const auto older = devil(101, 19), archetype = devil(101, 1, 1);
    const int magnetite = own->magnetite;
    begin("Fusion");
    player().tap("btnMulti");
    reach("Fusion.Multi");
    picture("fusion_recipes");
    player().tap("recipe_3/fusionBtn/btnFuse");
    // The 2 in the text is the facility level this recipe needs, which is reached further down.
    player().find(GetText("fusion_because_limit_recipe_", 2));
    player().tap(text("common_close"));
    player().tap(text("fusion_change"));
    reach("Fusion.Multi.ChangeDevil");
    player().tap(iconOf(archetype));
    player().tap(iconOf(older));
    reach("Fusion.Multi");

    player().tap("recipe_2/fusionBtn/btnFuse");
    reach("Fusion.Multi.Confirm");
    picture("fusion_recipe_confirm");
    confirm("Fusion.Multi.Confirm");
    reach("Fusion.Multi.DoFusion");
    player().wait(1.6f);
    picture("fusion_stage_four");
    skipToResult();
    player().wait(1);
    picture("fusion_recipe_result");
    player().tap("btnExit");
    reach("Fusion.Multi");
    EXPECT_EQ(newest()->id, 122);
    EXPECT_EQ(own->magnetite, magnetite - 5000);
    // The first fusion used up materials, so the same recipe now asks for devils instead of
    // opening its confirmation.
    player().tap("recipe_2/fusionBtn/btnFuse");
    player().find(text("fusion_select_devil"));

    player().back();
    reach("Fusion");
    player().tap(text("facility_ug_button"));
    player().tap("priceRoot");
    player().tap(text("common_ok"));
    // The condition also acts: once the server has level 2, it closes the price window if that is
    // still open. The second Fusion.do means that the hub has loaded its data again, with the new
    // level in it.
    player().waitUntil([&] {
        if (own->facilityLevel(3) == 2 && player().sees("priceRoot")) player().back();
        return server.count("Fusion.do") == 2;
    });
    player().tap("btnMulti");
    reach("Fusion.Multi");
    player().tap("recipe_3/fusionBtn/btnFuse");
    // The reason has changed from the facility's level to a devil that is in the defence, so the
    // level no longer stands in the way.
    player().find(text("fusion_because_defence"));
}

TEST_F(Fusing, ShowsTheChartInWholeCellsAndLightsItsLines) {
    openTwo("btnIngredient", "Fusion.Double.FromIngredient");
    player().tap("chartBtn");
    reach("Fusion.Double.Chart");
    const auto chart = player().find("row_3")->above<Scenes::Fusion::Chart::View>();
    player().tap("row_3");
    player().tap("column_4");
    // The tapped row and the tapped column cross in this cell, and each lights one line.
    EXPECT_EQ(chart->item(3, 4)->litLines(), 2);
    player().drag("cellWindow", {-170, 100});
    player().wait(0.2f);
    const glm::vec2 place = chart->scrollGrid->content->rect()->anchoredPosition();
    // A drag of 170 comes to rest at 200, since the grid settles on whole cells.
    EXPECT_EQ(place.x, -200);
    // The headings scroll with the grid, each along its own axis: the upper one in x, the side one
    // in y.
    EXPECT_EQ(chart->scrollH->content->rect()->anchoredPosition().x, place.x);
    EXPECT_EQ(chart->scrollV->content->rect()->anchoredPosition().y, place.y);
    picture("fusion_chart");
    // A second tap on the row puts its line out. The column's line stays at (3, 4), while (3, 1)
    // lies on neither.
    player().tap("row_3");
    EXPECT_EQ(chart->item(3, 4)->litLines(), 1);
    EXPECT_EQ(chart->item(3, 1)->litLines(), 0);
}

TEST_F(Fusing, KeepsLockedWaysShutAndFoldsTheMenuOnTheWayBack) {
    own->locks = {Server::Define::LockMenu::FACILITY_FUSION_MULTI};
    begin("Fusion");
    player().tap("btnTwo");
    player().find("btnIngredient");
    // Folds the opened menu, so that the locked button can be tapped after it.
    player().back();
    player().tap("btnLockMulti");
    player().find(text("fusion_multi_locked"));
}

TEST_F(Fusing, HasSomethingForMostPairsOfANewPlayersBox) {
    std::vector<int> kinds;
    const auto newcomer = game.addPlayer("newcomer", "phone");
    for (const auto& devil : newcomer->devils) kinds.push_back(devil.id);
    // Counts pairs regardless of order: eight devils would make 28 pairs, of which more than 21
    // would need a result.
    const size_t pairs = kinds.size() * (kinds.size() - 1) / 2;
    EXPECT_GT(Game::Fusion::FusionChart(Common::Context::master(), {}).Search(kinds).size(), pairs * 3 / 4);
}

TEST_F(Fusing, FindsItsWayBackFromTheReviewBoardWithoutFusingAgain) {
    pick(devil(101, 1), devil(102, 3));
    player().tap("btnFuse");
    confirm();
    skipToResult();
    player().tap("btnReview");
    reach("DevilReview");
    player().back();
    reach("Fusion.FusionResult");
    picture("fusion_reviewed");
    player().tap("btnExit");
    reach("Fusion.Double.FromIngredient");
    // Coming back from the board builds the result scene again, which must not send the request
    // again.
    EXPECT_EQ(server.count("FusionExec.do"), 1);
}

using FusingLessons = Fusing;

TEST_F(FusingLessons, LeadThroughOneFreeFusion) {
    own->pendingTutorials = {300};
    // With nothing in the purse the lesson can finish only if its fusion costs nothing.
    own->magnetite = 0;
    const size_t devils = own->devils.size();
    begin("Fusion");
    followUntil(player(), [&] { return player().sees("resultLv"); });
    picture("fusion_lesson");
    followUntil(player(), [&] { return phone->scene() == "Fusion.Double.DoFusion"; });
    skipToResult();
    followUntil(player(), [&] { return server.count("IngameTutorialEnd.do") == 1; });
    // The ingredients are lent and do not come out of the player's box, so the result is a gain of
    // one.
    EXPECT_EQ(own->devils.size(), devils + 1);
    EXPECT_EQ(Purse::Mag(), 0);
    EXPECT_THAT(own->pendingTutorials, testing::IsEmpty());
}

TEST_F(FusingLessons, ThatAreRefusedLeaveTreasuresUnderTheirWarning) {
    own->pendingTutorials = {300};
    std::vector<Game::DevilRef> treasures;
    for (const int kind : {101, 103}) {
        treasures.push_back(GameServer::addDevil(*own, GameServer::makeDevil(kind)));
        treasures.back()->is_awk = true;
    }
    begin("Fusion");
    server.expect({.url = "FusionExec.do", .refusal = GameServer::Refusal{1, "だめです。"}});
    followUntil(player(), [&] { return player().sees("だめです。"); });
    player().tap(text("common_close"));
    reach("Fusion.Double.Confirm");
    player().back();
    reach("Fusion.Double.FromIngredient");
    // The refused lesson leaves its lent devils chosen. They are tapped off first, as a third pick
    // would be refused.
    for (const auto& lent : own->lent.present()) player().tap(iconOf(lent));
    for (const auto& treasure : treasures) player().tap(iconOf(treasure));
    player().tap("btnFuse");
    confirm();
    // The lesson's way past the warning must have ended with the refusal, or two awakened devils
    // would be fused without a question.
    player().find(text("devil_warning_awaken"));
}

TEST_F(FusingLessons, TakeNothingWhenTheyAreLentNothing) {
    own->pendingTutorials = {300};
    // Replaces the lesson's loan with an empty one. The lesson has nothing to show with, so the
    // hub must stay usable.
    GameServer::addPractice(game, 300, [](const GameServer::Player&) { return GameServer::Practice(); });
    begin("Fusion");
    player().wait(1);
    player().tap("btnTwo");
    player().find("btnIngredient");
}

TEST_F(FusingLessons, ShowTheRecipesOnce) {
    own->pendingTutorials = {316};
    begin("Fusion");
    followUntil(player(), [&] { return own->pendingTutorials.empty(); });
    reach("Fusion.Multi");
    player().tap("btn_back");
    reach("Fusion");
    player().find(text("fusion_top_chara_name"));
}

TEST_F(FusingLessons, AreLeftOutWhenTheLoginDidNotNameThem) {
    begin("Menu");
    // Set after `begin`, so the server has the lesson pending while the client's login reply did
    // not mention it.
    own->pendingTutorials = {300};
    goTo(Ashgrove::Scenes::Fusion::Argument());
    reach("Fusion");
    player().find(text("fusion_top_chara_name"));
    player().tap("btnMulti");
    reach("Fusion.Multi");
}

}  // namespace
}  // namespace tests
