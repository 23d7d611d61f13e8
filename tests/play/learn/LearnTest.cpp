/*
 * Plays the Learn scene, in which a devil gains a skill, raises one or writes over one by using up
 * another devil. The taps go from the base to a slot, a menu button, the skill if one is
 * inherited, and the material, then through Learn.Confirm to a result. The tests change own, the
 * server's record of the player, before the first scene opens, and later compare it with
 * devilBox(), the phone's copy.
 */
#include "game/http/define/Tutorial.h"
#include "server/deeds.h"
#include "tests/play/learn/SkillJourney.h"

namespace tests {
namespace {

TEST_F(SkillJourney, InheritsASkillRaisesItAndWritesOverIt) {
    const auto third = give(hare), second = give(emberling), first = give(emberling), base = give(golem, 7);
    // The three rounds below cost 2, 1 and 2 points: 5 falls to 3 with the curse, to 2 with the
    // raise and to 0 with the mending. With less to start from, the last round would be refused.
    base->spt = 5;
    walkToHub();
    player().tap("way_2");
    choose("way_6", "Learn");
    picture("learn_empty");
    player().tap(iconOf(base));
    picture("learn_base");
    player().tap("skill_slot_4");
    picture("learn_menu");
    player().tap("btnInherit");
    picture("learn_skills");
    EXPECT_FALSE(player().sees("skill_101")) << "it has that one already";
    player().tap("skill_116");
    picture("learn_materials");
    // The materials are narrowed to devils that pass on the chosen skill. The hare passes on 301,
    // so it is missing while 116 is wanted.
    EXPECT_FALSE(player().sees(iconOf(third)));
    player().tap(iconOf(first));
    reach("Learn.Confirm");
    player().find(text("learn_confirm_question_0"));
    agreeAndWatch("Learn.LearnResult");
    player().find(text("learn_skill_get"));
    picture("learn_result");
    player().tap("btn_next");
    reach("Learn");
    EXPECT_EQ(base->skl[4]->id, curse);
    EXPECT_EQ(base->spt, 3);
    EXPECT_FALSE(player().sees(iconOf(first)));

    player().tap(iconOf(base));
    player().tap("skill_slot_4");
    player().tap("btnLvUp");
    player().tap(iconOf(second));
    reach("Learn.Confirm");
    player().find(text("learn_confirm_question_2"));
    picture("learn_confirm_rank_up");
    agreeAndWatch("Learn.LearnLvResult");
    player().find(text("learn_skill_lvup"));
    picture("learn_result_rank_up");
    // base is the server's devil, so the phone's copy is looked up by its uniq. It has to hold the
    // new level while the result is still on the screen.
    EXPECT_EQ(Ashgrove::Game::devilBox().FindOwnDevil(base->uniq)->skl[4]->lv, 2) << "before Next";
    EXPECT_EQ(Ashgrove::Game::devilBox().DevilNum(), int(own->devils.size()));
    player().tap("btn_next");
    reach("Learn");

    player().tap(iconOf(base));
    picture("learn_raised");
    player().tap("skill_slot_4");
    player().tap("btnInherit");
    player().tap("skill_301");
    player().tap(iconOf(third));
    reach("Learn.Confirm");
    player().find(text("learn_confirm_question_1"));
    picture("learn_confirm_over");
    agreeAndWatch("Learn.LearnResult");
    // Back on a result leads to the hub, whereas btn_next led to Learn in the two rounds before.
    player().back();
    reach("Buildup");
    EXPECT_EQ(base->skl[4]->id, mending);
    EXPECT_EQ(base->skl[4]->lv, 1);
    EXPECT_EQ(base->spt, 0);
    EXPECT_EQ(GameServer::tally(*own, GameServer::Deed::skillLearned), 3);
    walkHome();
}

TEST_F(SkillJourney, SaysWhatCannotBeLearnedAndGoesBackStepByStep) {
    language = "zh";
    size = {720, 1560};
    const auto locked = give(stormbird), carrier = give(stormbird), base = give(golem);
    // Both stormbirds could raise the slash, so each is turned away for a reason of its own: this
    // one for its lock, the carrier for the price of 1 point, which the base cannot pay.
    locked->is_lck = true;
    begin("Learn");
    player().tap(iconOf(base));
    expectRefusal("skill_slot_3", "learn_because_awaken");
    expectRefusal("skill_slot_1", "learn_select_err_msg_1");
    player().tap("skill_slot_0");
    expectRefusal("btnInherit", "learn_select_err_msg_5");
    player().tap("btnLvUp");
    player().find("-1");
    expectRefusal(iconOf(locked), "learn_because_lock");
    expectRefusal(iconOf(carrier), "learn_pnt_not_enough");
    picture("learn_too_dear");
    player().back();
    player().find(text("learn_info_2"));

    player().tap("skill_slot_5");
    // Back closes the slot's menu first and stays in the scene, so the same slot can be tapped
    // again.
    player().back();
    EXPECT_FALSE(player().sees("btnInherit"));
    player().tap("skill_slot_5");
    player().tap("btnInherit");
    picture("learn_skills");
    holdFor("skill_116", "DevilSkillSimple");
    player().back();
    reach("Learn");
    // Holding a skill has opened its details without choosing it; this tap is the choice, and
    // leads on to the materials.
    player().tap("skill_116");
    EXPECT_TRUE(player().sees(text("learn_info_3")));
    player().back();
    player().tap(iconOf(base));
    player().find(text("learn_info_1"));
}

TEST_F(SkillJourney, MaterialsBeginAtTheirTopAndTheWayBackEndsAtTheBase) {
    // 43 devils are given in this test, so the room is set well above that number beforehand.
    own->devilRoom = 100;
    const auto base = give(golem), oldest = give(emberling);
    for (int i = 0; i < 40; ++i) give(emberling);
    const auto newest = give(emberling);
    base->spt = 2;
    begin("Learn");
    // Both drags scroll the list of bases. The materials must not take over that position: the
    // oldest has to be found later without another drag.
    player().drag(iconOf(newest), {0, 400});
    player().drag(iconOf(oldest), {0, 200});
    player().tap(iconOf(base));
    player().tap("skill_slot_4");
    player().tap("btnInherit");
    player().tap("skill_116");
    player().find(iconOf(oldest));
    player().back();
    player().back();
    player().find(iconOf(base));
}

TEST_F(SkillJourney, TheCounterFollowsTheFilter) {
    give(golem)->arc = 4;
    // Counted over the whole collection, so devils of this arc that the player had before are
    // included beside the golem.
    const auto guards = std::ranges::count(own->devils, 4, &Ashgrove::Game::SCDevil::arc);
    begin("Learn");
    choose("btnSort", "SortFilter");
    player().tap(text("devil_filter_other"));
    player().tap(text("devil_arche_con"));
    choose("btnOk", "Learn");
    player().find(Ashgrove::GetText("game_num_slash_max", guards, own->devilRoom));
    player().find(text("game_num_listed"));
}

TEST_F(SkillJourney, ATwinIsAskedAboutAndARefusalKeepsTheChoice) {
    const auto twin = give(emberling), base = give(emberling);
    base->spt = 2;
    begin("Learn");
    player().tap(iconOf(base));
    player().tap("skill_slot_4");
    player().tap("btnInherit");
    player().tap("skill_116");
    player().tap(iconOf(twin));
    // A material of the base's own kind raises a question. Refusing it leaves the materials open,
    // so the twin can be tapped again.
    player().tap(text("learn_same_devil_ng"));
    player().tap(iconOf(twin));
    player().tap(text("learn_same_devil_ok"));
    reach("Learn.Confirm");

    // Changes the server's devil alone. The phone still reckons with 2 points and sends the
    // request, and the refusal has to come from the server.
    base->spt = 1;  // spent on another phone
    player().tap("btnYes");
    player().find(text("learn_pnt_not_enough"));
    player().tap(text("common_close"));
    reach("Learn.Confirm");
    player().tap("btnNo");
    reach("Learn");
    player().find(iconOf(twin));
    EXPECT_TRUE(GameServer::findDevil(*own, twin->uniq));
    player().back();
    player().find(text("learn_info_3"));
}

}  // namespace
}  // namespace tests
