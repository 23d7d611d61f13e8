/*
 * Shows the opening film in a client, first the packed one and then a test film that the server
 * sends whole, late or cut off. open() tells the server what to answer before it changes the
 * scene, since the film is requested from then on. Where the client goes afterwards depends on the
 * argument: to the title if it is empty, otherwise to the destination it holds.
 */
#include "engine/assets/Texture.h"
#include "engine/media/Movie.h"
#include "game/common/ways/Manager.h"
#include "game/scenes/Opening/Argument.h"
#include "game/scenes/plain.h"
#include "tests/play/Phone.h"
#include "tests/support/film.h"

using Ashgrove::Scenes::Opening::Argument;
using Ashgrove::Sys::Scene::Attribute;
using Ashgrove::Sys::Scene::Manager;

namespace {

struct OpeningTest : testing::Test, tests::Servers {
    OpeningTest() { phone.reachFirstTitle(); }
    // Takes the trouble by value and adds address and film, so callers name only what goes wrong.
    void open(const Argument& argument, GameServer::Trouble trouble) {
        trouble.url = tests::usualFiles + "assets/opening.mp4";
        trouble.text = film();
        server.expect(trouble);
        Manager::Change(Attribute::BackableNoAnim(argument));
        phone.reach("Opening");
    }
    // Order matters: the phone needs the server from the base, and player refers into the phone.
    tests::Phone phone{server};
    tests::Player& player = *phone.player;
};

TEST_F(OpeningTest, ShowsTheFilmThatWasPacked) {
    Manager::Change(Attribute::BackableNoAnim(Argument()));
    phone.reach("Opening");
    const auto movie = player.find("opening")->below<engine::Movie>().at(0);
    EXPECT_TRUE(player.waitUntil([&] { return movie->position() > 3000; }));
    EXPECT_EQ(movie->texture()->width(), 960);
    phone.keepPicture("opening");
}

TEST_F(OpeningTest, PlaysToItsEndOrUntilThePlayerSkipsIt) {
    open({}, {});
    player.back();
    EXPECT_TRUE(player.find(tests::text("opening_skip_msg")));
    player.wait(3);
    EXPECT_EQ(phone.scene(), "Opening");
    // Takes the question away again, and the film may run to its end.
    player.back();
    phone.reach("Title");

    open({Attribute::NoReturnNoAnim(Ashgrove::Scenes::Caution::Argument())}, {});
    player.tap("opening");
    player.tap(tests::text("common_ok"));
    phone.reach("Caution");
}

TEST_F(OpeningTest, WaitsForAFilmThatIsSlowToBegin) {
    open({}, {.delay = 2});
    // Longer frames, so that 15 seconds pass in 60 of them.
    player.frame = 0.25f;
    player.wait(15);
    EXPECT_FALSE(player.sees(tests::text("opening_error_msg")));
    phone.reach("Title");
}

TEST_F(OpeningTest, GoesOnWhenTheMovieCantBePlayed) {
    open({Attribute::NoReturnNoAnim(Ashgrove::Scenes::Caution::Argument())}, {.cut = true});
    EXPECT_TRUE(player.find(tests::text("opening_error_msg")));
    // Closing the message leads on to the destination given, just as the end of the film would.
    player.tap(tests::text("common_close"));
    phone.reach("Caution");
}

}  // namespace
