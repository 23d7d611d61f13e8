/*
 * Takes devils through evolution and checks what it costs, what it leaves behind and where each
 * way out leads. A base must stand at the highest level of its rarity; then ingredients fill its
 * places, and the question, the show and the result follow. From the result btn_next can pass
 * through a card before it returns to Evolve, while the back key goes to the hub.
 */
#include "game/features/devillist/DevilBox.h"
#include "game/features/growth/Stage.h"
#include "game/features/growth/View3D.h"
#include "game/http/master/growth.h"
#include "tests/play/growth/GrowthJourney.h"

namespace tests {
namespace {

TEST_F(GrowthJourney, EvolvesADevilWithItsTwinAndAPiece) {
    const auto base = give(103, Ashgrove::Common::Context::GetDevilMaxLevel(2));
    const auto twin = give(103), third = give(104), small = give(101);
    // Numbers are kept here rather than read later, because the exchange changes the player's
    // purse, stock and devil.
    const int macca = own->macca, pieces = own->items[26200], attack = base->patk;
    walkToHub();
    choose("way_3", "Evolve");
    expectRefusal(iconOf(twin), "evolve_because_level_not_enough");
    player().tap(iconOf(base));
    expectRefusal(iconOf(small), "evolve_because_rarity");
    player().tap("item_26200");
    // One ingredient isn't enough for this base: the piece alone is refused, the twin completes
    // the pair, and a third is turned away because both places are taken.
    expectRefusal("okBtn", "evolve_select_ingr");
    player().tap(iconOf(twin));
    player().tap(text("evolve_same_devil_ok"));
    expectRefusal(iconOf(third), "evolve_because_full");
    player().wait(3);
    picture("evolve_chosen");

    player().tap("okBtn");
    reach("Evolve.Confirm");
    picture("evolve_confirm");
    player().tap("btnYes");
    reach("Evolve.DoEvolve");
    player().wait(1.1f);
    picture("evolve_show");
    reach("Evolve.EvolveResult");
    player().find("btn_next");
    picture("evolve_result");
    choose("btn_next", "Evolve.EvolveLimitedBonus");
    player().find(text("common_tap"));
    picture("evolve_card");
    choose("touchNextBackArea", "Evolve");

    const auto shown = Ashgrove::Game::devilBox().FindOwnDevil(base->uniq);
    // Rarity goes from 2 to 3 and the level falls back to 1, yet the attack must be higher than it
    // was at the old top level.
    EXPECT_EQ(std::pair(shown->rarity, shown->lv), std::pair(3, 1));
    EXPECT_GT(shown->patk, attack);
    EXPECT_FALSE(GameServer::findDevil(*own, twin->uniq));
    EXPECT_FALSE(player().sees(iconOf(twin)));
    EXPECT_EQ(own->items[26200], pieces - 1);
    EXPECT_EQ(own->macca, macca - 2 * 2500);
    EXPECT_EQ(Ashgrove::Game::PlayerInfo::Model::Macca(), own->macca);
    walkHome();
}

TEST_F(GrowthJourney, TheBackKeyLeadsFromAResultToTheHubWithAnEmptyAltar) {
    using Ashgrove::Common::Context::GetDevilMaxLevel;
    const auto ready = give(103, GetDevilMaxLevel(2)), material = give(102), base = give(101, GetDevilMaxLevel(1));
    language = "zh";
    size = {720, 1560};
    begin("Evolve");
    player().tap(iconOf(base));
    player().tap(iconOf(material));
    picture("evolve_chosen");
    holdFor(iconOf(base), "Fusion.Devil");
    // The devil after base is expected to be ready, although material was added between the two.
    player().tap("btnNext");
    player().find(ready->BD()->name);  // as in the list
    player().back();
    reach("Evolve");
    choose("okBtn", "Evolve.Confirm");
    picture("evolve_confirm");
    player().tap("btnYes");
    player().tap("btnSkip");
    reach("Evolve.EvolveResult");
    // Looks the altar's gimmick up anew at each call, so that the check at the hub doesn't rest on
    // what was found at the result.
    const auto altar = [] {
        return Ashgrove::Game::Growth::Stage::view()->node().below<Ashgrove::Game::Devil::Gimmick>()[0];
    };
    EXPECT_EQ(altar()->devilPos->children().size(), 1u);
    picture("evolve_skipped");
    player().back();
    reach("Buildup");
    picture("hub_again");
    EXPECT_TRUE(altar()->devilPos->children().empty());
    EXPECT_FALSE(Ashgrove::Game::devilBox().FindOwnDevil(material->uniq));
}

TEST_F(GrowthJourney, TheCardOfEvolutionsIsLeftByTheBackKeyAndStampedOnceADay) {
    const auto first = give(101, 20), second = give(101, 20);
    // Has to start at the hub, where way_3 is. The scene after the result is passed in because it
    // differs: the first evolution brings the card, the second on the same day goes straight to
    // Evolve.
    const auto evolve = [&](const GameServer::DevilPointer& base, const char* then) {
        choose("way_3", "Evolve");
        player().tap(iconOf(base));
        // For these devils one piece is the whole price in ingredients.
        player().tap("item_26100");
        player().tap("okBtn");
        player().tap("btnYes");
        choose("btn_next", then);
    };
    begin("Buildup");
    evolve(first, "Evolve.EvolveLimitedBonus");
    player().back();
    reach("Buildup");
    evolve(second, "Evolve");
}

}  // namespace
}  // namespace tests
