/*
 * Checks the rules of a battle action: what it costs in turn icons and MP, whom it hits, what it
 * changes and which texts tell of it. The tests start a battle with chosen units and summoner
 * skills, fill in the shared action, have it calculated, and read the result from the action or
 * the model. Calculating and spending the turn are separate calls, so helpers reset the action
 * first and then make these calls in that order. Loaded dice or fixed seeds make the chances
 * repeatable.
 */
#include "engine/assets/Resources.h"
#include "framework/text/Manager.h"
#include "game/battle/rules/texts.h"
#include "game/common/labels/textTable.h"
#include "game/http/define/Game.h"
#include "tests/game/battle/BattleFixture.h"

using testing::ElementsAre;

namespace Ashgrove::Scenes::Battle {

namespace {

using namespace Server::Define::Game;

class ActionRules : public BattleFixture {
protected:
    int icons(ModelDevil& unit) { return unit.Group().PressTurn.Count(); }
    // Plays a pass without a skill or a target. The unit has to be set after the reset and before
    // the calculation, since the action is shared by both sides.
    void pass(ModelDevil& unit) {
        action().reset();
        action().unitEffect.unit = &unit;
        action().command.Type = CommandType::Pass;
        ActionEffect::calcAction(action());
        ActionEffect::consumeTurn(action());
    }
    // An item works through the skill that its master record names, so from the choice of target
    // on it runs like any skill. The result is applied at the end, so that the model shows it.
    void useItem(int id, int target) {
        action().reset();
        action().unitEffect.unit = &player();
        action().command.Type = CommandType::ItemUse;
        action().command.ItemID = id;
        action().command.SetSkill(battle(), battle().master.findSkill(battle().master.findItem(id)->skill));
        selectTarget(action(), target, battle().model.PlayerGroup(), battle().model.EnemyGroup());
        ActionEffect::calcAction(action());
        ActionEffect::consumeTurn(action());
        apply();
    }
};

// A summoner that may let its own side pass for nothing has no say in the enemy's turn.
TEST_F(ActionRules, AsksThePassingSideWhatAPassCosts) {
    start({103}, {104}, {528});
    // Both sides get the same roll, so the difference between 8 and 7 icons comes from the side
    // that passes.
    loadDice(30);
    pass(player());
    EXPECT_EQ(icons(player()), 8);
    loadDice(30);
    pass(enemy());
    EXPECT_EQ(icons(enemy()), 7);
}

TEST_F(ActionRules, MovesMPWithoutDamageToo) {
    start({108}, {103});
    enemy().IsMPNoCost = false;
    // Makes room below the full 12 MP, so that the gain can be seen: 3 are left, the skill costs
    // 1, and the 3 taken from the enemy bring it to 5.
    player().incMP(-9);
    act(player(), 142);  // takes three MP
    EXPECT_EQ(enemy().MP(), enemy().MPMax() - 3);
    EXPECT_EQ(player().MP(), 12 - 9 - 1 + 3);
}

// The follow-up of a skill comes, and costs nothing, also when a conditional skill is played in between.
TEST_F(ActionRules, KeepsAChainForAfterAConditionalSkill) {
    start({120}, {103, 106});
    act(player(), 365);
    // Taken after the first skill has been paid for; the follow-up is measured against these.
    const int mp = player().MP(), left = icons(player());
    ASSERT_TRUE(action().NextSkill());
    EXPECT_TRUE(action().IsChainSkill());

    // While this is set, the action belongs to the conditional skill and the chain is out of
    // sight. Ending that skill brings the chain back.
    battle().data.IsSPSkillDevil = true;
    resolve(player(), 351);
    EXPECT_FALSE(action().IsChainSkill());
    battle().data.endSpSkill();

    ASSERT_TRUE(action().IsChainSkill());
    // Prepares the shared action for the follow-up, with the unit that began the chain and skill
    // 366 after 365.
    action().NextChainSkillReset();
    EXPECT_EQ(action().Unit(), &player());
    ASSERT_EQ(action().command.skill()->id, 366);
    EXPECT_EQ(action().command.skill()->active->attr, 0);
    selectTarget(action(), 0, battle().model.PlayerGroup(), battle().model.EnemyGroup());
    ActionEffect::calcAction(action());
    // One target was chosen, yet the follow-up falls on both enemies.
    EXPECT_EQ(action().targets().size(), 2u);
    EXPECT_EQ(player().MP(), mp);
    EXPECT_EQ(icons(player()), left);
    EXPECT_FALSE(action().NextSkill());
    EXPECT_FALSE(action().IsChainSkill());

    act(player(), 365);
    ASSERT_TRUE(action().NextSkill());
    // The change of turn drops a follow-up that is still waiting.
    battle().EnemyTurn();
    EXPECT_FALSE(action().IsChainSkill()) << "its turn is over";
}

TEST_F(ActionRules, UsesItemsUp) {
    // The reply is built by hand because the battle needs an item in stock: one piece with the
    // number 1.
    Http::Battle::BattleEntryResponse reply;
    auto party = std::make_shared<Http::Battle::SCParty>();
    for (const int kind : {103, 102}) party->devils.entries().push_back(devil<Http::Battle::SCDevilPlayer>(kind));
    reply.parties.entries().push_back(party);
    reply.enemies.entries().push_back(devil<Http::Battle::SCDevilEnemy>(103));
    auto salve = std::make_shared<Http::Item::SCBattleItem>();
    salve->id = salve->num = 1;
    reply.item.entries().push_back(salve);
    start(reply);
    // Leaves 20 of 520 HP, so that healing half isn't cut off at the maximum.
    player(1).incHP(-500);
    useItem(1, 1);
    EXPECT_EQ(player(1).HP(), 20 + 260);  // half of its HP
    // The list of used items names the salve already, before UsedItem takes it out of the stock.
    EXPECT_EQ(Http::Item::SCItem::ToJson(battle().model.UseItem()), R"([{"id": 1,"num": 1}])");
    battle().model.UsedItem(1);
    EXPECT_EQ(battle().model.BattleItem[0].Num, 0);

    // More can't be given away than there are, and what is given counts as used no more.
    battle().model.addItem({{2, 2}, true});
    // Asks for five where two were added: the stock ends at 0 and not at -3.
    battle().model.ResetItem({2, 5});
    battle().model.ResetItem({1, 1});
    EXPECT_EQ(battle().model.BattleItem[1].Num, 0);
    EXPECT_EQ(Http::Item::SCItem::ToJson(battle().model.UseItem()), R"([{"id": 1,"num": 1}])");
}

TEST_F(ActionRules, TellsWhatHasChanged) {
    start({110, 106}, {108, 118});
    std::vector<Text> banner;
    battle().events.AddListener<EventPlayAction>(this, [&](EventPlayAction& e) { banner.push_back(e.message); });
    act(player(), 332);  // lowers the defence of all enemies
    // A change to a whole side is told in one text that names the side, while the wards below get
    // a text for each unit.
    EXPECT_THAT(statusChanges(action()), ElementsAre(Text{"battle_go_down", Text::Word::key("battle_opp_party"),
                                                          Text::Word::key("battle_def_pow")}));
    act(player(), 356);  // wards all allies
    EXPECT_THAT(statusChanges(action()),
                ElementsAre(Text{"battle_become_status", {"茨の騎士"}, Text::Word::key("battle_barrier")},
                            Text{"battle_become_status", {"鐘守り"}, Text::Word::key("battle_barrier")}));
    // Both skills so far had an effect, so no banner came up. The cure that changes nothing brings
    // one, and no status text.
    EXPECT_THAT(banner, ElementsAre());
    act(player(), 304, 1);  // cures somebody who has nothing
    EXPECT_THAT(statusChanges(action()), ElementsAre());
    EXPECT_THAT(banner, ElementsAre(Text{"battle_no_worked", {"鐘守り"}}));
}

TEST_F(ActionRules, HasWordsForEverything) {
    using ZORNFW::Text::Manager;
    for (const std::string language : {"Ja", "Zh_hant"}) {
        engine::Resources::mountContent("content");
        Manager::SetJson(Common::Static::clientTexts(language));
        std::vector<Text::Word> words{sideName(true), sideName(false)};
        for (const Stat stat : {Atk, Vit, Agi}) words.push_back(statName(stat));
        // Attributes and resistances are single bits, so doubling walks through them: eight
        // attributes up to 128, five resistances up to 16.
        for (int attr = 1; attr <= 128; attr <<= 1) words.push_back(attributeName(attr));
        for (int kind = 1; kind <= 16; kind <<= 1) words.push_back(resistanceName(Resistance(kind)));
        for (const auto table : {StatusRules::ailments(), StatusRules::goodStatuses()})
            for (const StatusRules& rules : table) {
                words.push_back(Text::Word::key(rules.name));
                // Gaining and losing a status have texts of their own.
                for (const bool isAdd : {true, false})
                    EXPECT_TRUE(Manager::Exists(StatusRules::changeText(rules.status, isAdd, {}).key));
            }
        for (const Text::Word& word : words) EXPECT_TRUE(Manager::Exists(word.text)) << word.text;
    }
    // Own texts make the result independent of the content. The name goes in for {0} as it stands,
    // while the stat is a key that is looked up itself, so battle_agi becomes agility.
    Manager::SetJson(R"({"battle_go_up": "{0}'s {1} rises", "battle_agi": "agility"})");
    EXPECT_EQ(toString(Text{"battle_go_up", {"Imp"}, statName(Agi)}), "Imp's agility rises");
    // The texts are static and would otherwise stay for later tests.
    Manager::Clear();
}

TEST_F(ActionRules, HurtsWithAilmentsAfterwards) {
    start({108}, {103}, {513, 515});  // poison hurts half as much again, and being bound hurts, too
    enemy().Conditions.add({Status::Poison});
    enemy().Conditions.add({Status::Bind});
    action().reset();
    action().unitEffect.unit = &enemy();
    // The ailments are the enemy's, but the skills that make them worse belong to the player's
    // summoner, who is handed in here.
    ActionEffect::calcConditionEffect(action().unitEffect, battle().model.PlayerGroup().Summoner);
    std::vector<int> damage;
    for (const auto& change : action().unitEffect.conditions()) damage.push_back(change.damage);
    // 12 percent of 520 is 62.4, which becomes 62; 5 percent is exactly 26.
    EXPECT_THAT(damage, ElementsAre(-62, -26));  // 12 and 5 percent of 520
}

TEST_F(ActionRules, AreGentleInATutorial) {
    start({103}, {104});
    player().IsTutorial = enemy().IsTutorial = true;
    // Hits on the player's side shrink to 1 HP, and other changes pass through as they are.
    battle().tutorial = [](int64_t change, const ModelDevil& target) { return target.IsPlayer() ? -1 : change; };
    for (const int skill : {0, 111}) {
        // Fifty seeds give a dodge many chances to turn up, and a seed that fails will fail again.
        for (int seed = 0; seed < 50; ++seed) {
            battle().random.srand(seed);
            resolve(enemy(), skill);
            ASSERT_EQ(action().targets()[0].hp, -1) << skill;
            resolve(player(), skill);
            ASSERT_LT(action().targets()[0].hp, -1) << skill;
            ASSERT_FALSE(action().isAnySetResult(ActionResultType::Duck)) << "every hit lands";
        }
    }
}

// The hit that comes last for a unit, when several fall on it.
TEST_F(ActionRules, KnowsTheLastHit) {
    start({108}, {103, 104});
    action().reset();
    for (ModelDevil* unit : {&enemy(0), &enemy(1), &enemy(0)}) action().addTarget(unit);
    std::vector<bool> last;
    for (int i = 0; i < 3; ++i) {
        action().setLastTargetFlag(i);
        last.push_back(action().targets()[size_t(i)].isLast);
    }
    // The first unit is hit again at the end, so its first hit isn't its last. The second unit is
    // hit once, so that hit is.
    EXPECT_THAT(last, ElementsAre(false, true, true));
}

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
