/*
 * Plays through the ways in which a prize reaches the player: the list, the reward with its
 * details, a devil's archetype, a drop list and a summoner's skills. The tests build their data by
 * hand and pass it straight to the client's functions or scene arguments. Details open as a scene
 * above the one before, so a test goes back and waits for the lower scene by name before it goes
 * on.
 */
#include "game/features/devillist/DevilBox.h"
#include "game/features/prize/RewardDialog.h"
#include "game/features/prize/prizes.h"
#include "game/http/define/Game.h"
#include "game/http/master/master.h"
#include "game/scenes/Drop/Argument.h"
#include "game/scenes/SummonerSimple/Argument.h"
#include "tests/play/player/PlayerJourney.h"

namespace tests {
namespace {

using PrizesTest = PlayerJourney;
using namespace Ashgrove::Server::Define::Game;
using Ashgrove::Http::Prize::SCPrize;

std::shared_ptr<SCPrize> prizeOf(PrizeType type, int id, int num, std::string param = {}) {
    return std::make_shared<SCPrize>(SCPrize{type, id, num, std::move(param)});
}

TEST_F(PrizesTest, AreListedAndCreditedApart) {
    beginAnywhere();
    // The null entry is there on purpose: both the list and the crediting have to step over it. It
    // also shifts the indices, so prizes[2] below is the CP prize.
    const Ashgrove::Http::Array<SCPrize> prizes{
        prizeOf(PRIZE_TYPE_ITEM, 100, 12000),   nullptr,
        prizeOf(PRIZE_TYPE_CP, 1, 50),          prizeOf(PRIZE_TYPE_DEVIL, 105, 1),
        prizeOf(PRIZE_TYPE_DEVIL_SOUL, 103, 3), prizeOf(PRIZE_TYPE_MAGATAMA, 101, 1),
        prizeOf(PRIZE_TYPE_STAMINA, 2, 4),      prizeOf(PRIZE_TYPE_ITEM, 22300, 2, "3"),
        prizeOf(PRIZE_TYPE_OPEN, 1, 1)};
    // A copy, not a reference, so that it keeps the old amounts while the purse changes.
    const Purse::SCUser before = *Purse::User;
    const int devils = Game::devilBox().DevilNum();
    act(Ashgrove::showPrizes(prizes));
    picture("prize_list");
    player().tap(text("common_close"));
    EXPECT_TRUE(ends());
    // Showing the list must not credit it; the amounts move only with credit() below.
    EXPECT_EQ(Purse::Macca(), before.mc);
    Game::Prize::showDetail(*prizes[2]);
    player().find(Ashgrove::Common::Context::GetPrizeDesc(PRIZE_TYPE_CP, 1));
    player().back();
    reach("TransferEntry");

    // Amounts don't always follow num: the stamina prize has a num of 4 and raises AP by 50. Of
    // the two devil prizes only the one of PRIZE_TYPE_DEVIL adds to the box, hence one more and
    // not four.
    Game::Prize::credit(prizes);
    EXPECT_EQ(Purse::Macca(), before.mc + 12000);
    EXPECT_EQ(Purse::CP(), before.cp + 50);
    EXPECT_EQ(Purse::AP(), before.ap + 50);
    EXPECT_EQ(Game::devilBox().DevilNum(), devils + 1);
}

TEST_F(PrizesTest, TheBackKeyClosesTheDetailsBeforeTheReward) {
    language = "zh";
    beginAnywhere();
    act(Game::RewardDialog::show(prizeOf(PRIZE_TYPE_ITEM, 9100, 3)));
    picture("reward");
    player().hold("goPrize/icon", 0.8f);
    reach("ItemSimple");
    picture("item_simple");
    // The first back closes only the details, with the reward still open behind them; the second
    // one ends it.
    player().back();
    reach("TransferEntry");
    EXPECT_FALSE(isOver);
    player().back();
    EXPECT_TRUE(ends());
    EXPECT_EQ(phone->scene(), "TransferEntry");
}

TEST_F(PrizesTest, ADevilIsShownWithItsArchetype) {
    beginAnywhere();
    // Ends on the scene where it began. The two calls below are arguments of one comparison and
    // may run in either order, so neither may rely on the other.
    const auto archetypeOf = [&](const std::string& param) {
        Game::Prize::showDetail(*prizeOf(PRIZE_TYPE_DEVIL, 105, 1, param));
        reach("DevilSimple");
        picture("prize_devil");
        const auto sprite = player().find("archeView")->below<engine::Image>().front()->sprite();
        player().back();
        reach("TransferEntry");
        return sprite;
    };
    EXPECT_NE(archetypeOf("3"), archetypeOf(""));
}

TEST_F(PrizesTest, DropsAreShownByTheirKind) {
    beginAnywhere();
    const auto drop = std::make_shared<Ashgrove::Http::Map::SCDrop>();
    drop->desc = "炎に弱い悪魔が多い。";
    // With a description but no lists the screen has to say that nothing drops.
    Ashgrove::Sys::Scene::Manager::Add(Ashgrove::Scenes::Drop::Argument{drop});
    player().find(text("quest_drop_nothing"));
    reach("Drop");
    player().back();
    reach("TransferEntry");

    // The -1 stands between ordinary ids, and the screen must open in spite of it.
    drop->dvls = {101, 104, -1, 108};
    drop->mgtms = {1, 2};
    drop->przs = {prizeOf(PRIZE_TYPE_ITEM, 28010, 1), prizeOf(PRIZE_TYPE_ITEM, 28050, 2)};
    Ashgrove::Sys::Scene::Manager::Add(Ashgrove::Scenes::Drop::Argument{drop});
    reach("Drop");
    picture("drop");
    EXPECT_FALSE(player().sees(text("quest_drop_nothing")));
    player().tap("item_icon");
    reach("ItemSimple");
}

TEST_F(PrizesTest, ASummonersCardLeadsToTheirSkills) {
    beginAnywhere();
    const auto summoner = std::make_shared<Ashgrove::Http::Summoner::SCSummoner>(*own->summoners[0]);
    auto& backup = *summoner->lineup[0];
    backup.is_support = true;
    // The middle skill is -1, so the card has a gap between the two that exist.
    summoner->skl = {backup.id, -1, summoner->lineup[1]->id};
    Ashgrove::Sys::Scene::Manager::Add(Ashgrove::Scenes::SummonerSimple::Argument{summoner});
    reach("SummonerSimple");
    picture("summoner_simple");
    player().tap(Ashgrove::Common::Context::FindSummonerSkill(backup.id)->name);
    reach("SummonerSkillSimple");
    player().find(text("summoner_simple_backup_skill"));
    picture("summoner_skill_simple");
    player().back();
    reach("SummonerSimple");
}

}  // namespace
}  // namespace tests
