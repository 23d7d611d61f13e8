/*
 * Plays the SkillPoint scene, where a base gains points from items and from devils of its rarity,
 * which are used up. The base comes first, then the things to feed it, then SkillPoint.Confirm and
 * the result. Refusals are tried at each stage, and the end is checked on the server's record and
 * on the phone's copy.
 */
#include "tests/play/learn/SkillJourney.h"

namespace tests {
namespace {

constexpr int lamp = 24100;  // a piece gives one point

TEST_F(SkillJourney, FeedsADevilForThePointsThatItPromised) {
    const auto stranger = give(emberling), locked = give(lantern), peer = give(lantern), twin = give(golem),
               base = give(golem, 4);
    locked->is_lck = true;
    twin->spt = 1;
    base->spt = 2;
    walkToHub();
    player().tap("way_2");
    choose("way_7", "SkillPoint");
    picture("points_empty");
    expectRefusal("okBtn", "learn_skill_point_select_base");
    player().tap(iconOf(base));
    // Choosing a base hides devils that cannot be fed to it; the stranger is listed again at the
    // end, when no base is chosen.
    EXPECT_FALSE(player().sees(iconOf(stranger)));
    expectRefusal("okBtn", "learn_skill_point_select_ingr");
    expectRefusal(iconOf(locked), "learn_skill_point_because_lock");

    player().tap(iconOf(twin));
    // With 2 of its own, 3 for the twin and 4 for the pieces the base stands at 9, which is full,
    // so the peer is refused. Tapping slot_2 takes one piece back, and at 8 there is room for the
    // peer's single point.
    for (int piece = 0; piece < 4; ++piece) player().tap("item_24100");
    expectRefusal(iconOf(peer), "learn_skill_point_full");
    player().tap("slot_2");
    player().tap(iconOf(peer));
    player().find("9");  // 2, and 3 for the twin, 1 for the peer and 3 for the pieces
    picture("points_chosen");
    player().tap("okBtn");
    reach("SkillPoint.Confirm");
    picture("points_confirm");
    player().tap("btnYes");
    player().find(text("learn_point_devil_warning_title"));
    player().tap(text("common_ok"));
    reach("SkillPoint.SkillPointResult");
    player().find(text("learn_point_get"));
    // The result names the gain and not the total: 9 less the 2 it had.
    player().find("+7");
    picture("points_result");
    player().tap("btn_next");
    reach("SkillPoint");

    EXPECT_EQ(base->spt, 9);
    EXPECT_EQ(Ashgrove::Game::devilBox().FindOwnDevil(base->uniq)->spt, 9);
    // Three pieces are charged; the one taken back is not.
    EXPECT_EQ(own->items[lamp], 2);
    EXPECT_EQ(Ashgrove::Game::devilBox().DevilNum(), int(own->devils.size()));
    EXPECT_FALSE(GameServer::findDevil(*own, twin->uniq) || GameServer::findDevil(*own, peer->uniq));
    player().find(iconOf(stranger));
    walkHome();
}

TEST_F(SkillJourney, WithoutItemsADevilAloneInItsRarityHasNothingToFeedOn) {
    language = "zh";
    size = {720, 1560};
    own->items[lamp] = own->items[24300] = 0;
    const auto alone = own->devils[12], twin = give(golem), base = give(golem);
    base->arc = 4;
    begin("SkillPoint");
    expectRefusal(iconOf(alone), "learn_skill_point_select_err_msg_1");
    // The same taps set the filter and lift it again, so the first call hides the twin and the
    // second brings it back.
    const auto switchFilter = [&] {
        choose("btnSort", "SortFilter");
        player().tap(text("devil_filter_other"));
        player().tap(text("devil_arche_con"));
        choose("btnOk", "SkillPoint");
    };
    switchFilter();
    player().tap(iconOf(base));  // whose twin is only out of sight
    switchFilter();
    player().tap(iconOf(twin));
    picture("points_chosen");
    player().tap("okBtn");
    reach("SkillPoint.Confirm");

    // Refuses one request. The scene has to keep the choice and the twin, so that the second Yes
    // goes through with the same material.
    server.expect({.url = "LearnPointGetExec.do", .refusal = GameServer::Refusal{11001, "不行。"}});
    player().tap("btnYes");
    player().find("不行。");
    player().back();
    reach("SkillPoint.Confirm");
    EXPECT_TRUE(Ashgrove::Game::devilBox().FindOwnDevil(twin->uniq));
    agreeAndWatch("SkillPoint.SkillPointResult");
    EXPECT_EQ(base->spt, 3);
}

}  // namespace
}  // namespace tests
