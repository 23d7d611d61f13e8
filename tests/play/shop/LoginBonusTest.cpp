/*
 * Follows the login bonus from its help through three pages to the home screen, on one day and on
 * the next, and counts the presents on the server. Another test hands the scene a bonus that is
 * incomplete, and the last one checks the reader of the help's script and the choice of its words
 * without starting the game.
 */
#include "game/scenes/LoginBonus/Argument.h"
#include "game/scenes/LoginBonus/script.h"
#include "tests/play/shop/Shopper.h"

namespace tests {
namespace {

using namespace Ashgrove::Scenes::LoginBonus;

class LoginBonusTest : public Shopper {
protected:
    // Looks before it taps, so no tap is made once the goal is there. The number of taps is left
    // open, as animations may swallow some. A failed assertion leaves this helper, not the test
    // that called it.
    void tapOnTo(const std::function<bool()>& isThere) {
        player().patience = 30;
        ASSERT_TRUE(player().waitUntil([&] {
            if (isThere()) return true;
            player().touch({500, 60});
            player().lift();
            return false;
        }));
    }
    void lookAtPage(const char* title) {
        // The title alone may appear while the page is still building up; the second node shows
        // that it waits for a tap.
        tapOnTo([&] { return player().sees(text(title)) && player().sees("touchNextBackArea"); });
        picture(title);
    }
};

TEST_F(LoginBonusTest, HelpAndThreePagesAtHomeOnceADay) {
    // Needed before the login, which is when the bonus is handed out.
    own->state<GameServer::Greetings>().hasLoginBonus = true;
    logIn();
    reach("LoginBonus");
    player().waitUntil([&] { return player().sees("touchArea"); });
    player().wait(2);
    picture("login_help");
    player().back();
    for (const char* title : {"login_bonus_reg_title", "login_bonus_evt_title", "login_bonus_lim_title"})
        lookAtPage(title);
    tapOnTo([&] { return phone->scene() != "LoginBonus"; });
    reach("Home");
    EXPECT_EQ(own->presents.size(), 3u);

    begin("Home");
    // Another start on the same day adds nothing to the three presents.
    EXPECT_EQ(own->presents.size(), 3u);

    game.clock.pass(24 * 3600);
    logIn();
    player().tap("btnSkip");
    tapOnTo([&] { return player().sees(GetText("login_bonus_reg_caption_value", 2)); });
    tapOnTo([&] { return player().sees("touchNextBackArea"); });
    picture("login_second_day");
    EXPECT_EQ(own->presents.size(), 6u);
}

TEST_F(LoginBonusTest, GoesOnWithoutItsHelpAndPastADayThatThereIsnt) {
    const auto bonus = std::make_shared<Ashgrove::Http::LoginBonus::SCLoginBonus>();
    bonus->regular = std::make_shared<Ashgrove::Http::LoginBonus::SCLoginBonusRegular>();
    // The second prize is missing, and day 9 lies beyond the two entries, so the scene has to cope
    // with both.
    bonus->regular->items = {std::make_shared<GameServer::SCPrize>(GameServer::cp(5)), nullptr};
    bonus->regular->day = 9;
    begin("Home");
    Ashgrove::Sys::Scene::Manager::Add(Argument{bonus, "no_such_help"});
    reach("LoginBonus");
    tapOnTo([&] { return phone->scene() != "LoginBonus"; });
    reach("Home");
}

TEST(LoginBonusScript, ReadsLinesAndChoosesWords) {
    using enum CommandType;
    // Spaces around names and arguments go, but an empty argument between commas stays. Blank
    // lines, the note, the unknown name "Word" with its capital and the line with a second colon
    // yield no command.
    EXPECT_EQ(ParseText(" word : a b , ,c\r\n\nWord: a, b\n# note\nlb_in: x\nlb_in: x: y\rfaq_out"),
              (Script{{WORD, {"a b", "", "c"}}, {LB_IN, {"x"}}, {FAQ_OUT}}));

    // A plain word takes up to three arguments, so four give nothing. Two equal pairs make the
    // random choice predictable. The last day takes the second pair, b and w, but falls back to a
    // and v if that pair is incomplete.
    const std::tuple<const char*, bool, std::optional<Balloon>> cases[] = {
        {"word: a, v, n", false, Balloon{"a", "v", "n"}},
        {"word: a, v, b, w", false, std::nullopt},
        {"word_rnd: a, v, a, v", false, Balloon{"a", "v"}},
        {"word_rnd: a, v, b, w, n", false, std::nullopt},
        {"word_comp: a, v, b, w, n", true, Balloon{"b", "w", "n"}},
        {"word_comp: a, v, b, w", false, Balloon{"a", "v"}},
        {"word_comp: a, v, b", true, Balloon{"a", "v"}}};
    for (const auto& [line, isLastDay, said] : cases) EXPECT_EQ(balloonOf(ParseText(line)[0], isLastDay), said) << line;
}

}  // namespace
}  // namespace tests
