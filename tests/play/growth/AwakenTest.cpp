/*
 * Plays awakening through its screens and then compares what was worked out beforehand with what
 * the server's player and the client's model hold. One journey pays with materials, the other with
 * a scroll. In the first, price, opened skills and stock are read before any tap, because the
 * later checks measure against them. The second starts at ItemList, so its way back can show that
 * the altar leaves together with the growth screens.
 */
#include "game/features/growth/Stage.h"
#include "game/features/growth/awakening.h"
#include "game/http/master/master.h"
#include "tests/play/growth/GrowthJourney.h"

namespace tests {
namespace {

namespace Awakening = Ashgrove::Game::Growth::Awakening;

TEST_F(GrowthJourney, AwakensWithItemsAsThePreviewPromised) {
    const auto devil = GameServer::addDevil(*own, GameServer::makeDevil(109, 25, 2));
    ++devil->rarity;
    GameServer::refresh(*devil);
    // A copy by value, so that raising it leaves the server's devil alone. Both the preview on the
    // screen and the devil after the exchange are held against it.
    auto promised = *devil;
    Awakening::raiseStatus(promised, GameServer::awakenBonus);
    const auto opened = Awakening::GetAwakeSkills(*devil);
    ASSERT_FALSE(opened.empty());
    const auto item = Awakening::priceOf(*devil, false).front();
    const int held = own->items[item.id];
    walkToHub();
    choose("way_1", "Awaken");
    picture("awaken_empty");
    expectRefusal("btnAwaken", "awaken_select_base");
    player().tap(iconOf(devil));
    player().wait(3);
    picture("awaken_skills");
    player().tap("btnSwitch");
    player().find(std::to_string(devil->str));
    player().find("+" + std::to_string(promised.str - devil->str));
    picture("awaken_status");

    player().tap("btnAwaken");
    reach("Awaken.Confirm");
    player().tap("trsItemRoot/awaken_material_item/item_" + std::to_string(item.id));
    reach("ItemSimple");
    player().back();
    reach("Awaken.Confirm");
    picture("awaken_confirm");
    player().tap("btnYes");
    reach("Awaken.DoAwaken");
    player().wait(1.1f);
    picture("awaken_show");
    reach("Awaken.AwakenResult");
    player().find("btn_next");
    picture("awaken_result");
    player().tap(Ashgrove::Common::Context::FindDevilSkill(opened[0].skill->id)->name);
    reach("DevilSkillSimple");
    player().back();
    player().tap("btn_next");
    reach("Awaken");
    expectRefusal(iconOf(devil), "awaken_already");

    const auto grown = GameServer::findDevil(*own, devil->uniq);
    // The five stats must match the copy exactly, while the attack only has to exceed the copy's.
    EXPECT_EQ(std::tie(grown->str, grown->mag, grown->vit, grown->agi, grown->luk),
              std::tie(promised.str, promised.mag, promised.vit, promised.agi, promised.luk));
    EXPECT_GT(grown->patk, promised.patk);
    EXPECT_EQ(own->items[item.id], held - item.num);
    EXPECT_EQ(Ashgrove::Game::PlayerInfo::Model::GetAwakeItem(item.id), held - item.num);
    EXPECT_EQ(own->items[Awakening::scroll().id], 2);
    walkHome();
}

TEST_F(GrowthJourney, AScrollStandsInForMissingItemsOnceTheServerAgrees) {
    language = "zh";
    size = {720, 1560};
    const auto first = give(103), second = give(103);
    const int scroll = Awakening::scroll().id;
    own->items = {{scroll, 1}};
    begin("ItemList");
    choose(text("item_list_move_text"), "Awaken");
    player().tap(iconOf(first));
    picture("awaken_lacking");
    expectRefusal("btnAwaken", "awaken_ng");
    player().tap("btnAwakenItem");
    reach("Awaken.Confirm");
    player().wait(3);
    picture("awaken_scroll");
    EXPECT_FALSE(player().sees("btnYes"));

    // The dialog was opened with one scroll in stock, and only now does the server's stock drop to
    // 0. The refusal therefore comes after the tap. The devil must stay as it was and the dialog
    // open, so that the same button works once the scroll is back.
    own->items[scroll] = 0;
    player().tap("btnScroll");
    player().tap(text("common_close"));
    reach("Awaken.Confirm");
    EXPECT_FALSE(GameServer::findDevil(*own, first->uniq)->is_awk);
    own->items[scroll] = 1;
    player().tap("btnScroll");
    player().tap("btnSkip");
    player().find("btn_next");
    picture("awaken_result");
    player().tap("btn_next");
    reach("Awaken");
    EXPECT_TRUE(GameServer::findDevil(*own, first->uniq)->is_awk);
    // The single scroll went to the first devil, 1 - 1 = 0, so the second finds none.
    player().tap(iconOf(second));
    expectRefusal("btnAwakenItem", "awaken_no_secret_item");
    choose("btn_back", "ItemList");
    EXPECT_FALSE(Ashgrove::Game::Growth::Stage::view());
}

}  // namespace
}  // namespace tests
