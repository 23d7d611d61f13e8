#include "game/features/devillist/Model.h"
#include "server/devils.h"
#include "tests/play/growth/GrowthJourney.h"

namespace tests {
namespace {

TEST_F(GrowthJourney, FeedsADevilWithAnotherAndAPiece) {
    const auto base = give(102, 3), twin = give(102), strong = give(101, 20);
    const int macca = own->macca, pieces = own->items[22100];
    game.luck = 1;
    begin("Enhance");
    picture("enhance_empty");
    expectRefusal(iconOf(strong), "enhance_because_level_max");
    expectRefusal("okBtn", "enhance_select_base");

    player().tap(iconOf(base));
    player().tap("item_22100");
    player().tap(iconOf(strong));
    player().tap(iconOf(twin));
    player().tap(text("enhance_same_devil_ok"));
    picture("enhance_chosen");
    player().tap("okBtn");
    reach("Enhance.Confirm");
    picture("enhance_confirm");
    player().tap("btnYes");
    player().find(text("enhance_devil_warning_title"));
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
    EXPECT_EQ(Ashgrove::Game::DevilList::Model::FindOwnDevil(base->uniq)->exp, grown->exp);
    EXPECT_EQ(Ashgrove::Game::DevilList::Model::DevilNum, int(own->devils.size()));
    EXPECT_FALSE(GameServer::findDevil(*own, twin->uniq));
    EXPECT_FALSE(player().sees(iconOf(twin)));
    EXPECT_EQ(own->items[22100], pieces - 1);
    EXPECT_EQ(own->macca, macca - 3 * 3 * 10);
    EXPECT_EQ(Ashgrove::Game::PlayerInfo::Model::Macca(), own->macca);
}

TEST_F(GrowthJourney, ARefusedEnhancementLeavesTheChoiceAsItWas) {
    const auto base = give(102);
    begin("Enhance");
    player().tap(iconOf(base));
    player().tap("autoBtn");
    player().tap("okBtn");
    reach("Enhance.Confirm");
    server.expect({.url = "EnhanceExec.do", .refusal = GameServer::Refusal{11001, "だめです。"}});
    player().tap("btnYes");
    player().find("だめです。");
    player().tap("閉じる");
    reach("Enhance.Confirm");
    player().tap("btnYes");
    player().tap("btnSkip");
    reach("Enhance.EnhanceResult");
    EXPECT_GT(GameServer::findDevil(*own, base->uniq)->lv, 1);
}

}  // namespace
}  // namespace tests
