/*
 * Checks the server's rules for a player directly on a Game, without sending messages. Each test
 * starts from a fresh Game with one seasoned player and a stopped clock, so time moves only when
 * the test passes it. The tests change the player through server functions such as give, take,
 * spend and removeDevil, then compare single fields or the whole saved text.
 */
#include <gmock/gmock.h>

#include "game/http/define/Game.h"
#include "server/Game.h"
#include "server/Refusal.h"
#include "server/devils.h"
#include "server/people.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/purchases.h"
#include "server/stamina.h"
#include "tests/support/TemporaryFolder.h"

namespace {

using namespace GameServer;
namespace Numbers = Ashgrove::Server::Define::Game;

// State made up for these tests; the player and the game each hold one of their own. pencils
// starts at 2, so a saved 0 can be told from a state that was never loaded.
struct Diary {
    static constexpr const char* savedAs = "diary";
    std::map<int, std::vector<std::string>> pages;
    int pencils = 2;
    FIELDS(pages, pencils)
};

class Players : public testing::Test {
protected:
    Players() { game.clock.stopAt(1'700'000'000'000); }

    Game game{"content"};
    // Declared after game, because members are built in this order and adding the player needs a
    // finished game.
    const std::shared_ptr<Player> own = game.addSeasonedPlayer();
};

TEST_F(Players, AreKnownWhenTheServerStartsAgain) {
    const TemporaryFolder folder;
    game.keepIn(folder.path / "game.json");
    game.change([&] {
        own->name = "\"Rin\"\n\\";
        own->setting.volume_bgm = 2.5f;
        own->state<Diary>().pages[-3] = {"a \"b\"\n", ""};
        game.state<Diary>().pencils = 0;
    });

    Game after("content");
    after.keepIn(folder.path / "game.json");
    // Compared before the second game is asked for its Diary, so that states still unread are
    // covered too.
    EXPECT_EQ(after.save(), game.save()) << "also what no feature has asked for yet";
    const Player& again = *after.players.at(own->account);
    EXPECT_EQ(again.name, own->name);
    EXPECT_EQ(again.setting.volume_bgm, 2.5f);
    EXPECT_EQ(again.state<Diary>().pages, own->state<Diary>().pages);
    EXPECT_EQ(after.state<Diary>().pencils, 0);
}

TEST_F(Players, GetADailyPrizeOnEachDayOfItsTerm) {
    Http::Item::SCPack pack;
    pack.price_type = Numbers::SHOP_PRICE_TYPE_CP;
    pack.daily_prize = std::make_shared<SCPrize>(cp(15));
    pack.login_day_num = 3;
    sell(*own, pack);
    // Ten calls over five days pay 3 * 15 = 45: the second call of a day adds nothing, nor do the
    // days after the term of 3.
    const int before = own->cp;
    for (int day = 0; day < 5; ++day) {  // the first of them is the day after
        game.clock.pass(24 * 3600);
        giveDailyPrizes(*own);
        giveDailyPrizes(*own);
    }
    EXPECT_EQ(own->cp, before + 3 * 15);
}

TEST_F(Players, KeepAllThatTheyHadWhenAChangeFails) {
    const std::string before = game.save();
    const auto tooMuch = [&] {
        removeDevil(*own, own->helper);
        give(*own, macca(5));
        own->state<Diary>().pencils = 9;
        game.addPlayer("another", "device");
        // Asks for one more than there is, so the failure comes last, when all the changes above
        // have been made and must be undone.
        take(*own, cp(own->cp + 1));
    };
    EXPECT_THROW(game.change(tooMuch), Refusal);
    EXPECT_EQ(game.save(), before);
    // Read through the pointer held since before the change: this same object has to be restored,
    // not only what is saved.
    EXPECT_EQ(own->state<Diary>().pencils, 2);
}

TEST_F(Players, KeepTheirLevelWhenItComesToTakeMoreExperience) {
    own->level = 60;
    own->exp = 40'500;
    EXPECT_EQ(usr(*own)->exp, usr(*own)->clv_exp);
    gainExp(*own, 1);
    EXPECT_EQ(own->level, 60);
    // The point gained counts from the level table's entry at index 60, not from the 40'500 set
    // above.
    EXPECT_EQ(own->exp, playerLevels()[60] + 1);
}

TEST_F(Players, FindInThePresentBoxWhatTheyHaveNoRoomFor) {
    // Room for one more: of the three devils given, one fits and two wait as presents.
    own->devilRoom = int(own->devils.size()) + 1;
    own->presents = {};
    EXPECT_TRUE(give(*own, {Numbers::PRIZE_TYPE_DEVIL, 118, 3, "2"}).isPresent);
    EXPECT_TRUE(isBoxFull(*own));
    EXPECT_THAT(own->compendium[118], testing::ElementsAre(2));
    ASSERT_EQ(own->presents.size(), 2u);
    EXPECT_EQ(own->presents[1]->dvl->arc, 2);
}

TEST_F(Players, LoseADevilEverywhereButKeepItsStones) {
    const DevilPointer devil = membersOf(*own, leaderParty(*own)).front();
    EXPECT_GT(devil->hp_bns, 0);
    own->helper = devil->uniq;
    own->dispatched = {0, devil->uniq};
    const size_t stones = own->stones.size() + devil->mgtms.size();
    removeDevil(*own, devil->uniq);
    EXPECT_EQ(leaderParty(*own).devils[0] + own->defence.devils[0] + own->dispatched[1], 0);
    // The helper is replaced by another devil that the player owns, not just cleared.
    EXPECT_TRUE(findDevil(*own, own->helper));
    EXPECT_EQ(own->stones.size(), stones);
    EXPECT_THROW(ownDevils(*own, {own->helper, 0, own->helper}), Refusal);
    EXPECT_THROW(ownDevil(*own, otherPlayers(*own).front()->helper), Refusal);
}

TEST_F(Players, GetTheirPointsBackWithTime) {
    const auto full = usr(*own);
    // 3 spent, 1 back after one and a half spans, 1 spent again: full - 3 are left. The next is
    // due in half a span, and as pass() takes seconds while ap_rec_ts counts milliseconds, that is
    // 0.5 * 1000 = 500 times ap_spn.
    spend(*own, Stamina::AP, 3);
    game.clock.pass(1.5 * full->ap_spn);
    spend(*own, Stamina::AP, 1);
    EXPECT_EQ(usr(*own)->ap, full->apmx - 3);
    EXPECT_EQ(usr(*own)->ap_rec_ts - game.clock.now(), 500 * full->ap_spn) << "half a point isn't lost";
    EXPECT_THROW(spend(*own, Stamina::AP, full->apmx), Refusal);

    game.clock.pass(100 * full->ap_spn);
    EXPECT_EQ(usr(*own)->ap, full->apmx);
    // A refill may go past the limit. Time then neither adds to the surplus nor trims it, and
    // ap_rec_ts is 0 because nothing is due.
    refill(*own, Stamina::AP, 10);
    game.clock.pass(full->ap_spn);
    EXPECT_EQ(usr(*own)->ap, full->apmx + 10);
    EXPECT_EQ(usr(*own)->ap_rec_ts, 0);
}

}  // namespace
