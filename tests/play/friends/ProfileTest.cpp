/*
 * Plays the profile scene by typing into its fields, then compares the field with the server's
 * player `own` and, for the name, with the client's model. One test writes more than fits and
 * looks at where it is cut; the other has the words refused and expects the old ones back. Both
 * rely on `write` to leave the field and wait for the replies, so that values can be compared
 * right after it.
 */
#include "engine/canvas/InputField.h"
#include "tests/play/Journey.h"
#include "tests/play/replies.h"

namespace tests {
namespace {

struct ProfileTest : Journey {
    std::string written(const std::string& field) { return player().find(field)->get<engine::InputField>()->text(); }
    // In the place of what the field has, and leaves it by a tap beside it.
    void write(const std::string& field, const std::string& words) {
        player().tap(field);
        // Selects the old text, so that Backspace clears it as a whole.
        player().press(engine::Key('a'), false, true);
        player().press(engine::Key::Backspace);
        player().type(words);
        player().touch({320, 8});
        player().lift();
        waitForReplies(player());
        player().wait(0.3f);
    }
    void openProfile() {
        begin("Home");
        player().tap("btnMenu");
        player().tap(text("menu_profile"));
        reach("Profile");
    }
};

TEST_F(ProfileTest, SendsWhatIsWrittenAsFarAsItFits) {
    openProfile();
    picture("profile");
    write("inpName", "ながいながいなまえです");
    // Eleven characters go in, eight stay.
    EXPECT_EQ(own->name, "ながいながいなま");
    EXPECT_EQ(Ashgrove::Game::PlayerInfo::Model::User->name, own->name);
    write("inpComment", "1\n2\n3\n" + std::string(40, 'x'));
    // Three digits, two breaks and 27 of the x make 32; the third break is dropped.
    EXPECT_EQ(own->comment, "1\n2\n3" + std::string(27, 'x'));
    picture("profile_written");

    for (const auto& [what, scene] : {std::pair{"helperIcon", "DevilSimple"}, {"trsLeaderRoot", "SummonerSimple"}}) {
        player().tap(what);
        reach(scene);
        player().back();
        reach("Profile");
    }
    player().tap(text("profile_tab_msg"));
    write("message_1/inpMsg", "1\n2\n" + std::string(40, 'y'));
    picture("profile_messages");
    player().back();
    player().tap(text("menu_profile"));
    player().tap(text("profile_tab_msg"));
    // Read after the profile was left and opened again. Two digits, one break and 21 of the y make
    // 24.
    EXPECT_EQ(written("message_1/inpMsg"), "1\n2" + std::string(21, 'y'));
}

TEST_F(ProfileTest, TakesBackWhatIsRefused) {
    language = "zh";
    size = {590, 1278};
    own->helper = 0;
    own->gender = 1;
    own->alignment = 20;
    openProfile();
    picture("profile");
    player().tap("helperIcon");
    // There is no event to wait for when nothing should happen, so a scene gets half a second to
    // open by mistake.
    player().wait(0.5f);
    EXPECT_EQ(phone->scene(), "Profile") << "nobody is there to look at";
    write("inpName", "");
    EXPECT_EQ(written("inpName"), own->name);
    EXPECT_EQ(server.count("UserRename.do"), 0);

    for (const auto& [field, url] : {std::pair{"inpName", "UserRename.do"},
                                     {"inpComment", "UserComment.do"},
                                     {"message_0/inpMsg", "UserMessageEdit.do"}}) {
        if (!player().sees(field)) player().tap(text("profile_tab_msg"));
        // `field` is a char pointer; the std::string makes this compare letters, not addresses.
        const std::string before = field == std::string("inpName") ? own->name : written(field);
        server.expect({.url = url, .refusal = GameServer::Refusal{2001, "No."}});
        write(field, "rude");
        player().tap(text("common_close"));
        EXPECT_TRUE(player().waitUntil([&] { return written(field) == before; })) << field;
    }
    picture("profile_messages");
}

}  // namespace
}  // namespace tests
