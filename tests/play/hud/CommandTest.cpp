/*
 * Fights battles through the buttons and gestures of the battle view and checks the result against
 * the battle's own model. A test enters with enterQuest or enter, whose callback reshapes the
 * entry before the fight starts: overwhelm for fights that are to be won, standOff for those that
 * have to last. Then awaitCommand waits for the player's turn, and fightUntil goes on fighting
 * until a condition holds. Much of this is timed, so waits stand between a tap and the picture or
 * value that depends on it.
 */
#include "game/battle/view/View.h"
#include "game/common/settings/graphics.h"
#include "game/common/settings/preferences.h"
#include "game/features/devil/Attribute.h"
#include "game/http/item/records.h"
#include "game/http/master/master.h"
#include "server/people.h"
#include "tests/play/hud/Fight.h"

namespace tests {
namespace {

using namespace Ashgrove::Scenes::Battle;

TEST_F(Fight, AQuestIsWonByHand) {
    enterQuest(1, overwhelm, 0);
    picture("hud_start");
    awaitCommand();
    picture("hud_command");

    player().touch({20, 620});
    player().wait(0.2f);
    // The buttons are hidden for as long as the finger stays down, so it has to be lifted before a
    // command can be awaited.
    EXPECT_FALSE(player().sees("btnAttack")) << "a finger on the stage clears the view";
    player().lift();
    awaitCommand();

    // A tap on the other enemy aims at it.
    const ModelDevil& second = *battle().model.EnemyGroup().getUnitByIndex(1);
    // The place on the screen is worked out from the enemy's spot on the field, so the tap hits
    // wherever the camera stands.
    tapAt(placeOf(*hud()->field->spotOn(second, 0)));
    player().find(second.Name());
    // The aim shows in who falls first: when one enemy is dead, it has to be the second.
    fightUntil([&] { return battle().model.EnemyGroup().DeadCount() == 1; });
    EXPECT_TRUE(second.IsDead());

    // Between the second wave and the third a friend calls for help, and the rescue is paid for.
    const auto isCalled = [&] { return player().sees(text("battle_assist_send_emergency")); };
    // Stops at the story scene as well, so a call that does not come fails at the assertion below
    // instead of being fought past.
    fightUntil([&] { return isCalled() || player().sees("battle_talk/title"); });
    ASSERT_TRUE(isCalled());
    picture("hud_assist_call");
    // HP and MP are added up over the whole party, so the price of the rescue shows whichever of
    // the two it is taken from.
    const auto strength = [&] {
        int sum = 0;
        for (const ModelDevil* unit : battle().model.PlayerGroup()) sum += unit->HP() + unit->MP();
        return sum;
    };
    const int before = strength(), fame = own->fame;
    player().tap("rescue/skill");
    player().find("battle_get_info");
    picture("hud_assist_reward");
    EXPECT_LT(strength(), before);
    EXPECT_GT(own->fame, fame);

    fightUntil(isTold);
    picture("hud_story");
    fightUntil([&] { return player().sees(text("battle_wave_move_boss")); });
    player().wait(0.5f);
    picture("hud_boss_comes");
    awaitCommand();
    picture("hud_boss");
    fightUntil([&] { return player().sees(text("battle_win")); });
    picture("hud_win");
    fightToTheEnd();
}

// The enemies take every attribute in one way.
TEST_F(Fight, EachResistanceHasItsOwnPopUp) {
    using Enemy = Ashgrove::Http::Battle::SCDevilEnemy;
    // Pairs a field of the enemy record with the word in the key of its pop-up; "weakpoint" gives
    // battle_action_result_weakpoint_sub.
    const std::pair<int Enemy::*, const char*> cases[] = {
        {&Enemy::wk, "weakpoint"}, {&Enemy::av, "void"}, {&Enemy::rp, "repel"}, {&Enemy::dr, "drain"}};
    for (const auto& [resistance, word] : cases) {
        enterQuest(1, [resistance](Entry& entry) {
            standOff(entry);
            for (auto& enemy : entry.enemies) {
                // The five fields are cleared first, so the one set next is the only resistance
                // left and no other pop-up can come before it.
                enemy.wk = enemy.st = enemy.av = enemy.rp = enemy.dr = 0;
                enemy.*resistance = Ashgrove::Game::Attribute::Resistible;
            }
        });
        fightUntil([&] { return player().sees(text((std::string("battle_action_result_") + word + "_sub").c_str())); });
        // Gives the pop-up time to unfold before the picture is taken.
        player().wait(0.25f);
        phone->keepPicture(std::string("hud_hit_") + word);
        // Ends this game, so the next resistance starts with a new one.
        phone.reset();
    }
}

TEST_F(Fight, ACriticalHitAndAMissHaveTheirOwnToo) {
    enterQuest(1, [](Entry& entry) {
        standOff(entry);
        for (auto& enemy : entry.enemies) enemy.wk = enemy.st = 0, enemy.agi = enemy.luk = 200;
    });
    awaitCommand();
    // Given to the whole party, so it does not matter whose turn it is when the critical hit is
    // awaited.
    for (auto* unit : battle().model.PlayerGroup()) unit->Conditions.addUnique({Status::ForceCritical, 9});
    for (const char* word : {"critical", "miss"}) {
        fightUntil([&] { return player().sees(std::string("battle_damage_") + word); });
        player().wait(0.25f);
        phone->keepPicture(std::string("hud_hit_") + word);
    }
}

// The player aims at another.
TEST_F(Fight, AnEnemyWhoseBlowComesBackGivesItselfAway) {
    enterQuest(1, [](Entry& entry) {
        standOff(entry);
        entry.enemies[1]->agi = 98;
    });
    awaitCommand();
    // Every unit mirrors both physical and magic blows, so whatever the enemy chooses comes back
    // to it.
    for (ModelDevil* unit : battle().model.PlayerGroup())
        for (const Status mirror : {Status::RepelPhys, Status::RepelMagic}) unit->Conditions.addUnique({mirror, 9});
    const ModelDevil& second = *battle().model.EnemyGroup().getUnitByIndex(1);
    // The second enemy must not be aimed at yet, or seeing its name later would prove nothing.
    ASSERT_FALSE(player().sees(second.Name()));
    // The condition also acts: it passes whenever a command is asked for, so that the enemies get
    // their turns and one of them strikes.
    ASSERT_TRUE(player().waitUntil([&] {
        if (isAsked()) player().tap("btnPass");
        return player().sees(second.Name());
    }));
    player().wait(0.5f);
    picture("hud_given_away");
}

TEST_F(Fight, SkillsSayWhyNotAndWaitForTheirTarget) {
    language = "zh";
    size = {720, 1560};
    constexpr int healOne = 301;
    enterQuest(
        1,
        [](Entry& entry) {
            standOff(entry);
            // Gives each devil the healing skill in its first slot and an HP of 900, so that
            // healing has something to restore.
            for (auto& devil : entry.parties[0]->devils) devil.skl[0]->id = healOne, devil.hp = 900;
        },
        GameServer::guestHelper);
    awaitCommand();
    picture("hud_command");
    const auto& party = battle().model.PlayerGroup();
    ModelDevil &first = *party.getUnitByIndex(0), &patient = *party.getUnitByIndex(2);

    player().hold("治癒", 0.7f);
    reach("DevilSkillSimple");
    player().back();
    reach("Battle");
    // Holding an empty slot must not open a card, so the scene is compared after a wait in which
    // it could have changed.
    player().hold(text("battle_skill_empty"), 0.7f);
    player().wait(0.5f);
    EXPECT_EQ(phone->scene(), "Battle") << "there is nothing to tell";

    player().tap("治癒");
    player().find(text("battle_target_party"));
    picture("hud_target");
    // A tap at the left edge, at (14.4, 858) on this 720 by 1560 screen, hits no target. It calls
    // off the choice and the command is asked for again.
    tapAt(glm::vec2(size) * glm::vec2(0.02f, 0.55f));
    awaitCommand();
    // Read after the choice was called off, so the later differences come from the second,
    // completed use alone.
    const int mp = first.MP(), hp = patient.HP();
    player().tap("治癒");
    player().find(text("battle_target_party"));
    player().wait(0.3f);
    // The target is chosen by its card in the status row, not on the field.
    tapAt(placeOf(hud()->status->itemOf(patient)->node()));
    ASSERT_TRUE(player().waitUntil([&] { return patient.HP() > hp; }));
    picture("hud_heal");
    EXPECT_LT(first.MP(), mp);

    // The unit is short of MP and under the Close condition at once; the message that appears has
    // to be the one about the condition.
    party.getUnitByIndex(1)->SetInitMP(-100);
    party.getUnitByIndex(1)->Conditions.add({Status::Close, -9});
    awaitCommand();
    player().tap("治癒");
    picture("hud_sealed");
    // A skill that is refused does not use up the turn.
    EXPECT_TRUE(isAsked());
    EXPECT_TRUE(
        player().sees(ZORNFW::Text::Manager::GetText("battle_condition_closed", party.getUnitByIndex(1)->Name())));
}

TEST_F(Fight, TheMenuUsesItemsChangesThePartyAndWithdraws) {
    enterQuest(1, [](Entry& entry) {
        standOff(entry);
        // HP is set to 2000, so the item used further down has something to restore.
        for (auto& devil : entry.parties[0]->devils) devil.hp = 2000;
    });
    awaitCommand();
    player().back();
    picture("hud_menu");
    player().tap(text("battle_situation"));
    picture("hud_situation");
    player().hold("enemies/unit" + std::to_string(battle().model.EnemyGroup().units().front()->Uniq()), 0.7f);
    reach("DevilSimple");
    player().back();
    reach("Battle");
    // The situation was only covered by the devil's card and is still open beneath it; the next
    // back key closes it.
    EXPECT_TRUE(hud()->situation->isShown()) << "under the card";
    player().back();
    EXPECT_FALSE(hud()->situation->isShown());

    menu("battle_item");
    reach("BattleItem");
    // Pressed as soon as the scene is reached, while it is still opening, so it has to go unheard.
    player().back();
    picture("hud_items");
    EXPECT_EQ(phone->scene(), "BattleItem") << "the back key closes nothing that still opens";
    ModelDevil& patient = *battle().model.PlayerGroup().getUnitByIndex(1);
    const int hp = patient.HP();
    player().tap(Ashgrove::Common::Context::FindItem(1)->name);
    player().find(text("battle_target_party"));
    // Choosing an item leads back to the battle, where its target is picked from the status row.
    reach("Battle");
    player().tap("status/unit" + std::to_string(patient.Uniq()));
    EXPECT_TRUE(player().waitUntil([&] { return patient.HP() > hp; }));
    EXPECT_EQ(battle().model.UseItem().size(), 1u);

    menu("battle_change");
    player().find(text("battle_chara_change"));
    picture("hud_change");
    awaitCommand();
    // The cards have to belong to the second party, not just look different.
    EXPECT_EQ(&hud()->status->items().front()->Devil().Group(), battle().model.PlayerGroups()[1].get());
    menu("battle_change");
    // With the other party already in, a further change is refused with a message.
    player().find(text("battle_invalid_change_btn_tap"));
    player().tap(text("battle_withdraw"));
    player().tap(text("common_ok"));
    player().find("battle_fail");
    EXPECT_EQ(battle().model.Result, Model::WITHDRAW);
    fightToTheEnd();
}

TEST_F(Fight, TheComputerPlaysAtEachSpeedAndThroughAPause) {
    enterQuest(3, standOff);
    awaitCommand();
    picture("hud_secret");
    player().tap("btnAuto");
    // The speed button goes round: from normal to 1.5, to 2.5 and back to 1.0.
    for (const float scale : {1.5f, 2.5f, 1.0f}) {
        player().tap("btnSpeed");
        player().wait(0.1f);
        EXPECT_EQ(engine::frameTime().scale, scale);
        const int phase = battle().phase();
        player().wait(2);
        battle().SetPause(true);
        // Lets what was already under way run out, so the icons counted next can be expected to
        // stay the same for the three that follow.
        player().wait(1);
        const int icons = battle().model.PlayerGroup().PressTurn.Count();
        player().wait(3);
        EXPECT_EQ(battle().model.PlayerGroup().PressTurn.Count(), icons);
        battle().SetPause(false);
        // After the pause the computer has to take up the fight again without another tap.
        EXPECT_TRUE(player().waitUntil([&] { return battle().phase() > phase; }));
    }
    picture("hud_auto");
    player().tap("btnSituation");
    picture("hud_auto_situation");
    player().tap("btnAuto");
    player().tap("btnClose");
    awaitCommand();
    // Leaves time for the running numbers on the cards to settle before they are compared with the
    // model.
    player().wait(1.5f);
    for (const auto& card : hud()->status->items())
        EXPECT_EQ(card->node().findBelow("txtHp")->get<engine::Text>()->text(), std::to_string(card->Devil().HP()));
}

// The shot in which a unit waits for its command.
TEST_F(Fight, NobodyIsShownWaitingWhoIsNotAsked) {
    enterQuest(1, standOff, GameServer::guestHelper);
    awaitCommand();
    const auto stage = engine::World::current().find<View>();
    const ModelDevil* waiting = stage->viewCamera.waitingUnit();
    std::string flashes;
    // Starts well above the limit of 0.3, so the unit that is already waiting is not taken for a
    // flash when it is first replaced.
    float since = 1;
    // Looks at the waiting unit on every check and adds up frame time since it last changed. A
    // unit replaced after 0.2 is noted with its name and time, one replaced after 0.3 or more is
    // not, and neither is a gap in which nobody waits.
    const auto watch = [&](const std::function<bool()>& happened) {
        return player().waitUntil([&] {
            since += player().frame;
            if (const ModelDevil* now = stage->viewCamera.waitingUnit(); now != waiting) {
                if (waiting && since < 0.3f)
                    flashes += std::string(waiting->Name()) + " " + std::to_string(since) + "\n";
                waiting = now;
                since = 0;
            }
            return happened();
        });
    };
    // Passes by hand until two more turns have begun, watching all the while from each tap to the
    // next command.
    for (int turn = battle().Turn(); battle().Turn() < turn + 2;) {
        player().tap("btnPass");
        watch([&] { return isAsked(); });
    }
    EXPECT_EQ(flashes, "") << "by hand";
    flashes.clear();
    player().tap("btnAuto");
    const int turn = battle().Turn();
    // The same rule has to hold when the computer gives the commands; turn + 1 must be exceeded,
    // so this too covers two changes of turn.
    watch([&] { return battle().Turn() > turn + 1; });
    EXPECT_EQ(flashes, "") << "on auto";
}

TEST_F(Fight, ASecretBattleCountsItsEnemiesDown) {
    enterQuest(3, [](Entry& entry) {
        overwhelm(entry);
        // A small count, so the display can be checked by hand: 9 - 1 = 8 after the first kill.
        entry.secret->enemy_count = 9;
    });
    player().find("secret_title");
    picture("hud_secret_title");
    fightUntil([&] { return battle().data.Secret.NumEnemyKill == 1; });
    // Short enough that the counter has to drop with the blow itself and not at the end of the
    // action.
    player().wait(0.2f);
    EXPECT_EQ(player().find("txtShown[1]")->get<engine::Text>()->text(), "8") << "at the blow";
    fightUntil([&] { return player().sees(text("battle_secret_add_fly")); });
    // When the new enemy is announced, its level must not be showing yet; it follows right after.
    EXPECT_FALSE(player().sees("secret_enemylvup")) << "a level comes with its enemy";
    player().find("secret_enemylvup");
    picture("hud_secret_level");
    awaitCommand();
    // Several enemies may have fallen by now, so the expected number is worked out from the kills
    // in the battle's data.
    EXPECT_EQ(player().find("txtShown[1]")->get<engine::Text>()->text(),
              std::to_string(9 - battle().data.Secret.NumEnemyKill));
    fightToTheEnd();
}

TEST_F(Fight, AnEnemyIsFoundByTouchAtTheLowestQualityToo) {
    using namespace Ashgrove::Common::Context;
    begin("Home");
    // Set before the quest is entered, so the whole battle is built at this quality.
    SetGraphicsQuality(GraphicsQualityLevel::Low);
    enterQuest(1, standOff);
    awaitCommand();
    player().wait(1);
    const ModelDevil& second = *battle().model.EnemyGroup().getUnitByIndex(1);
    // Touch has to find the enemy by its place on the field even at this quality, and its name
    // then appears as the aim.
    tapAt(placeOf(*hud()->field->spotOn(second, 0)));
    player().find(second.Name());
    picture("hud_low_quality");
}

TEST_F(Fight, TheArenaBarsAutoAndItems) {
    using Request = Ashgrove::Http::Battle::PvpBattleEntryRequest;
    // Enters with the arena's own request instead of a quest, so the argument has to carry the
    // same id 7 as the request.
    enter<Request>([] { return Request::Create(7, 1, 0, 0, 0); }, {.type = Argument::Pvp, .id = 7}, standOff);
    awaitCommand();
    player().tap("btnAuto");
    player().find(text("battle_invalid_auto_btn_tap"));
    menu("battle_item");
    picture("hud_arena");
    // The item entry of the menu must not open its scene here, and the player is still asked for a
    // command, so neither refusal has cost the turn.
    EXPECT_EQ(phone->scene(), "Battle");
    EXPECT_TRUE(isAsked());
}

}  // namespace
}  // namespace tests
