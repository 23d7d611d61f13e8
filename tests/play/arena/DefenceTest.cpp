/*
 * Edits the arena's defence party in its scene and compares what the server then holds. Picks stay
 * in the client until the scene is left, by the back button or by a menu tab, so saved() shows an
 * edit only after that.
 */
#include "tests/play/arena/ArenaJourney.h"

namespace tests {
namespace {

using namespace Ashgrove;

class Defence : public ArenaJourney {
protected:
    std::vector<int64_t> saved() const { return own->defence.devils.entries(); }
    int savings() const { return server.count("PvpDefensePartySet.do"); }
    void enter() {
        begin("Pvp");
        tap("btnDefenseDeck", "Pvp.Defense");
    }
    // Picking a devil that stands in another slot swaps the two; picking the one already in this
    // slot empties it.
    void put(int slot, int64_t devil) {
        tap("slots[" + std::to_string(slot) + "]", "Pvp.DefenseDevilSelect");
        tap(iconOf(devil), "Pvp.Defense");
    }
};

TEST_F(Defence, IsSavedOnLeavingAndOnlyWhenItHasChanged) {
    const auto before = saved();
    enter();
    photograph("arena_defence");
    put(0, before[2]);
    put(0, before[0]);
    back("Pvp");
    EXPECT_EQ(savings(), 0);

    tap("btnDefenseDeck", "Pvp.Defense");
    // From {a, b, c, d} the first pick makes {c, b, a, d}; the second finds b in its own slot and
    // leaves {c, 0, a, d}.
    put(0, before[2]);
    put(1, before[1]);
    hold("slots[0]", "Devil");  // after which the last pick must not be made again
    back("Pvp.Defense");
    tap("summoner_11", "Pvp.DefenseSummonerList");
    photograph("arena_defence_summoners");
    tap("summoner_2", "Pvp.Defense");
    tap("slots[3]", "Pvp.DefenseDevilSelect");
    photograph("arena_defence_devils");
    back("Pvp.Defense");
    refuse("PvpDefensePartySet.do");
    player().back();
    close();
    EXPECT_EQ(saved(), before);
    tap("btn_back", "Pvp");
    EXPECT_THAT(saved(), testing::ElementsAre(before[2], 0, before[0], before[3]));
    EXPECT_EQ(own->defence.summoner, 2);
}

TEST_F(Defence, TakesNoTwinsAndCannotBeLeftEmpty) {
    const int64_t imp = own->devils[14]->uniq, twin = own->devils[15]->uniq;
    own->defence.devils = {imp, 0, 0, 0};
    enter();
    put(1, twin);
    read("pvp_same_devil");
    close();
    put(0, imp);
    player().back();
    read("pvp_empty_party");
    close();
    put(1, twin);
    back("Pvp");
    EXPECT_THAT(saved(), testing::ElementsAre(0, twin, 0, 0));
}

TEST_F(Defence, WhatAMenuTabHasSavedCanBeUndone) {
    const auto before = saved();
    enter();
    put(0, spareDevil());
    player().tap(text("main_menu_open"));
    tap("btnMenu", "Menu");
    EXPECT_EQ(saved()[0], spareDevil());
    back("Pvp.Defense");
    // The party is again what it was on entry, but no longer what the tab saved. Compared with the
    // former, this edit would never be sent.
    put(0, before[0]);
    back("Pvp");
    EXPECT_EQ(saved(), before);
}

}  // namespace
}  // namespace tests
