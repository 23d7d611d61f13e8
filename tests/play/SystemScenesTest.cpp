/*
 * Works the screens around the game proper: options, the move of an account to another phone, and
 * pages of text. The tests tap through a screen and then compare what it shows with the
 * preferences on the phone, read through Static, and with the player's record on the server, read
 * through onlyPlayer(). Many also write to one of these directly, to stand in for an earlier
 * session or another phone. The client's state is shared by the whole process, so a test with two
 * phones closes the first before it makes the second.
 */
#include "engine/assets/Texture.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Toggle.h"
#include "game/common/settings/graphics.h"
#include "game/common/settings/identity.h"
#include "game/common/settings/preferences.h"
#include "game/features/transfer/Auth.h"
#include "game/scenes/Notice/Argument.h"
#include "game/scenes/Transfer/AccountView.h"
#include "game/scenes/plain.h"
#include "tests/play/ShortcutServers.h"

namespace Static = Ashgrove::Common::Static;
using tests::text;

namespace {

// Adds to the shortcut servers a phone that starts on the title and knows the ways to Home and to
// the menu. Inside the tests its name hides tests::Phone.
struct SystemScenesTest : testing::Test, tests::ShortcutServers {
    // On a phone with the title on it.
    struct Phone : tests::Phone {
        // Goes through the first download as well, so every such phone arrives with its files but
        // without an account.
        explicit Phone(const GameServer::Server& server) : tests::Phone(server) { reachFirstTitle(); }
        // A new player has to be named and skips the first battle; a known one meets the notice
        // instead and closes it.
        void toHome(bool isNew = true) {
            player->tap("btnPermitStart");
            if (isNew) {
                nameYourself("Ashe");
            } else {
                reach("Notice");
                player->tap(text("common_close"));
            }
            reach("Home");
        }
        // Hides both open() functions of tests::Phone from the tests. The client still reaches the
        // one for addresses, since that is virtual.
        void open(const std::string& line, const std::string& scene) {
            player->tap(line);
            reach(scene);
        }
        void toMenu() {
            toHome();
            open("btnMenu", "Menu");
        }
        // A page has come when the browser, which draws by its own clock, has nothing new for a while.
        bool pageComes() {
            using Clock = std::chrono::steady_clock;
            // Zero stands for no picture yet, so the first version that comes counts as a change.
            uint32_t version = 0;
            Clock::time_point changed;
            return player->waitUntil([&] {
                const auto picture = player->find("page")->get<engine::RawImage>()->texture();
                const auto& page = std::get<std::shared_ptr<engine::Texture>>(picture);
                const uint32_t now = page ? page->version() : 0;
                // Keeps the newest version and compares it with the one before. With 0, 3, 3 the
                // clock is set at the first 3, and the page has come once 400 milliseconds pass
                // without a 4.
                if (std::exchange(version, now) != now) changed = Clock::now();
                // Without now > 0 an empty page would pass at once, because changed still lies at
                // the start of the clock.
                return now > 0 && Clock::now() - changed > std::chrono::milliseconds(400);
            });
        }
        bool isOn(const char* toggle) { return player->find(toggle)->get<engine::Toggle>()->isOn(); }
    };
    // There must be a player already, since begin() of an empty map can't be followed. With two of
    // them it gives whichever comes first in the map.
    GameServer::Player& onlyPlayer() { return *game.players.begin()->second; }
};

// Follows options from the title into the game and to the server, through each way of leaving the
// screen.
TEST_F(SystemScenesTest, OptionsReachTheServer) {
    Phone phone(server);
    auto& player = *phone.player;
    phone.open("btnSetting", "Title.Setting");
    // Chosen before there is an account. It must still hold after the login, as the toggle and the
    // server's record show further down.
    player.tap(text("setting_quality_low"));
    phone.keepPicture("title_setting");
    player.tap(text("common_close"));
    phone.reach("Title");
    phone.toMenu();

    phone.open(text("setting_title"), "Setting");
    EXPECT_TRUE(phone.isOn("toggle_quality[0]"));
    player.tap(text("setting_text_speed_fast"));
    phone.keepPicture("setting_game");
    player.tap(text("setting_sound"));
    // Far enough to the left to bring the slider to its end, which is why a volume of 0 is
    // expected.
    player.drag("slider_bgm_sound/image/knob", {-400, 0});
    phone.keepPicture("setting_sound");
    player.tap(text("setting_push"));
    player.tap(text("setting_push_secret"));
    phone.keepPicture("setting_push");
    player.tap(text("setting_other"));
    player.wait(0.3f);
    phone.keepPicture("setting_other");

    // The first attempt to save is refused. The button in the dialog sends the options again, and
    // only then does the menu return.
    server.expect({.url = "SettingSave.do", .refusal = GameServer::Refusal{1, "No."}});
    player.tap("btn_back");
    player.tap(text("setting_connect_failure_connect"));
    phone.reach("Menu");
    // A reference and not a copy, so the later checks read what the server holds by then.
    const auto& kept = onlyPlayer().setting;
    EXPECT_EQ(kept.quality, 0);
    EXPECT_EQ(kept.text_speed, 2);
    EXPECT_EQ(kept.volume_bgm, 0);
    EXPECT_EQ(kept.push_secret, 1);
    EXPECT_EQ(Static::TextSpeed.get(), 2);
    EXPECT_EQ(Static::VolumeBGM.get(), 0);

    // The back key leaves everything as it was.
    phone.open(text("setting_title"), "Setting");
    // Would make the speed 0. It has to remain 2 both on the phone and on the server.
    player.tap(text("setting_text_speed_slow"));
    player.back();
    phone.reach("Menu");
    EXPECT_EQ(kept.text_speed, 2);
    EXPECT_EQ(Static::TextSpeed.get(), 2);

    // The way to the download doesn't.
    phone.open(text("setting_title"), "Setting");
    player.tap(text("setting_text_speed_slow"));
    player.tap(text("setting_other"));
    player.tap("btn_download");
    phone.reach("Download");
    // Leaving for the download saves on the way, so slow has arrived as 0.
    EXPECT_EQ(kept.text_speed, 0);
}

// The player has chosen something else on another phone.
TEST_F(SystemScenesTest, AChangedOptionLeavesTheOthersAsTheyAreHereAndThere) {
    Phone phone(server);
    auto& player = *phone.player;
    phone.toHome();
    // Takes away a quality that still waits to be sent; otherwise it would go out with the first
    // save and cover up what is tested here.
    Static::GraphicSettingResult.remove();
    auto& kept = onlyPlayer().setting;
    EXPECT_EQ(kept.push_rival, 1);  // a new player is reminded of as much as the phone offers
    // Replaces the whole record, as if another phone had saved. Fields that aren't named fall back
    // to their defaults.
    kept = {.quality = 2, .reverce_vertical = 1, .text_speed = 2, .skip_readed = 1, .volume_bgm = 3, .volume_se = 4};
    // Phone and account now differ on purpose: quality Low against 2, and below it a sound volume
    // of 9 against 4. Neither side may overwrite the other.
    Ashgrove::Common::Context::SetGraphicsQuality(Ashgrove::Common::Context::GraphicsQualityLevel::Low);
    Static::VolumeSE.set(9);
    const auto open = [&] {
        Ashgrove::Sys::Scene::Manager::Add(Ashgrove::Scenes::Map::Setting::Argument());
        phone.reach("Map.Setting");
    };
    open();
    player.back();
    phone.reach("Home");
    // Looking without touching anything sends nothing.
    EXPECT_EQ(server.count("SettingSave.do"), 0);

    open();
    // The one option that is changed. It was 1 in the record and must arrive as 0, while its
    // neighbours keep their values.
    player.tap("tglDramaRead");
    server.expect({.url = "SettingSave.do", .refusal = GameServer::Refusal{1, "No."}});
    player.tap(text("common_close"));
    player.find(text("setting_connect_failure_txt"));
    player.back();  // sends them again
    phone.reach("Home");
    EXPECT_EQ(kept.skip_readed, 0);
    EXPECT_EQ(kept.quality, 2);
    EXPECT_EQ(kept.reverce_vertical, 1);
    EXPECT_EQ(kept.text_speed, 2);
    EXPECT_EQ(kept.volume_bgm, 3);
    // The phone's side of the bargain: saving another option mustn't bring the account's quality
    // or volume over here.
    const auto isAsBefore = [&] {
        return Ashgrove::Common::Context::GraphicsQuality() == Ashgrove::Common::Context::GraphicsQualityLevel::Low &&
               Static::VolumeSE.get() == 9;
    };
    EXPECT_TRUE(isAsBefore());

    // The settings show what holds on this phone, and for what was never chosen on it the account's.
    const int sent = server.count("SettingSave.do");
    // Opens the full settings over Home, where btn_back and the back key both lead back.
    const auto openSettings = [&] {
        using Ashgrove::Sys::Scene::Attribute;
        Ashgrove::Sys::Scene::Manager::Change(Attribute::Backable(Ashgrove::Scenes::Setting::Argument()));
        phone.reach("Setting");
    };
    openSettings();
    // Shows the phone's own Low and not the account's 2, while the text speed, which wasn't chosen
    // here, comes from the account.
    EXPECT_TRUE(phone.isOn("toggle_quality[0]"));
    EXPECT_TRUE(phone.isOn("toggle_text_speed[2]"));
    player.tap("btn_back");
    phone.reach("Home");
    EXPECT_EQ(server.count("SettingSave.do"), sent) << "nothing was changed";

    // The quality that was chosen before the login stays to be sent until the server has it.
    Static::GraphicSettingResult.set(0);
    // Leaves by the back key, which sends nothing, so the waiting quality must survive this visit
    // and go out with the next one.
    openSettings();
    player.back();
    phone.reach("Home");
    openSettings();
    player.tap(text("setting_text_speed_slow"));
    player.tap("btn_back");
    phone.reach("Home");
    // Both have gone out together: the quality that was waiting and the speed just chosen. The
    // volume stays at the account's 4, although the phone plays at 9.
    EXPECT_EQ(kept.quality, 0);
    EXPECT_EQ(kept.text_speed, 0);
    EXPECT_EQ(kept.volume_se, 4);
    EXPECT_TRUE(isAsBefore());
    // Taken away once the server has it, so that it isn't sent a second time over a later choice.
    EXPECT_FALSE(Static::GraphicSettingResult.isSet());
}

// The old phone sets a password for the transfer, the new one enters it with the ID and gets the
// same account, past a dropped request and an incomplete reply.
TEST_F(SystemScenesTest, AnAccountMovesToAnotherPhone) {
    std::string id;
    {
        // Lives in a block of its own, so that the old phone is closed before the new one opens.
        Phone old(server);
        old.toMenu();
        old.open(text("transfer_entry_title"), "TransferEntry");
        id = onlyPlayer().transferId;
        EXPECT_TRUE(old.player->sees(id));
        old.player->tap("inpPassword");
        // Too short to be accepted, and the server must not have received it.
        old.player->type("short");
        old.player->tap(text("transfer_entry_btn"));
        old.player->tap(text("common_close"));
        EXPECT_EQ(onlyPlayer().transferPassword, "");
        old.player->tap("inpPassword");
        // Typing adds to what is in the field: "short" and "er" make "shorter", which is long
        // enough.
        old.player->type("er");
        old.keepPicture("transfer_entry");
        // Stands for a password from an earlier time, to show that it is forgotten before the
        // outcome of the new one is known.
        Static::SetTransferPassword("earlier");
        server.expect({.url = "common/AccountTransferPasswordRegist.do", .drop = true});
        old.player->tap(text("transfer_entry_btn"));
        old.player->find(text("common_connect_clienterror"));
        EXPECT_EQ(Static::TransferPassword(), "") << "the client may be closed now, and the server has another";
        old.player->tap(text("common_close"));
        old.player->wait(0.5f);
        old.keepPicture("transfer_entry_done");
        old.player->tap(text("common_close"));
        old.reach("Menu");
        // The server holds the digest, while the phone can show the password itself again.
        EXPECT_EQ(onlyPlayer().transferPassword, Static::GetPasswordDigest("shorter"));
        EXPECT_EQ(Static::TransferPassword(), "shorter");
    }
    // Copied now, to be compared with what the second phone ends up with.
    const std::string account = onlyPlayer().account;

    Phone phone(server);
    auto& player = *phone.player;
    phone.open("btnAccountTransfer", "Transfer");
    player.wait(0.5f);
    phone.keepPicture("transfer");
    player.tap("Facebook");
    // No Network has been made in this test, so the social login can only report an error.
    EXPECT_TRUE(player.find(text("transfer_facebook_error_msg")));
    player.tap(text("common_close"));

    player.tap(text("transfer_by_id"));
    player.tap("inpID");
    player.type(id);
    player.tap("inpPW");
    player.type("shorter");
    phone.keepPicture("transfer_id");
    // Half of an account changes nothing, and the client asks again.
    server.expect({.url = "common/AccountTransfer.do", .text = R"({"res_code":0,"account_id":"someone"})"});
    player.tap(text("transfer_account_btn_ok"));
    player.find(text("common_close"));
    // The incomplete reply must leave the phone without an account instead of with "someone".
    // Closing the message then sends the request again.
    EXPECT_EQ(Static::Account(), "");
    player.tap(text("common_close"));
    EXPECT_TRUE(player.find(text("transfer_account_complete_msg")));
    player.tap(text("common_close"));
    phone.reach("Title");
    EXPECT_EQ(Static::Account(), account);
    EXPECT_TRUE(player.find("ID: " + account));
    EXPECT_EQ(Static::TransferPassword(), "");  // that of the account that was here before
    // Marks the tutorial as done, so that the login leads to the notice and not to the naming, as
    // toHome(false) expects.
    onlyPlayer().tutorialStep = Ashgrove::Server::Define::Tutorial::NONE;
    phone.toHome(false);
    // The account has moved: no second player came into being on the way.
    EXPECT_EQ(game.players.size(), 1u);
}

TEST_F(SystemScenesTest, APhoneWhoseAccountHasMovedCanBeginAnew) {
    Phone phone(server);
    auto& player = *phone.player;
    phone.toHome();
    const std::string account = Static::Account();
    // The server now ties the account to another device, as it would after a transfer, and refuses
    // this one.
    onlyPlayer().uuid = "another phone";
    Static::ReturnTitle();
    phone.reach("Title");
    // The first round turns the offer down and must come back to the title. The second leaves the
    // question open for the tap after the loop. In both the account is still the old one, for
    // nothing has been decided yet.
    for (const bool beginsAnew : {false, true}) {
        player.tap("btnStart");
        player.tap(text("common_close"));  // the server's refusal
        player.find(text("title_moved_begin"));
        player.wait(0.5f);
        phone.keepPicture("title_moved");
        if (!beginsAnew) player.back();
        if (!beginsAnew) phone.reach("Title");
        EXPECT_EQ(Static::Account(), account);
    }
    player.tap(text("title_moved_begin"));
    phone.reach("Naming");
    EXPECT_NE(Static::Account(), account);
    // The new account stands beside the old one, which the server keeps.
    EXPECT_EQ(game.players.size(), 2u);
}

TEST_F(SystemScenesTest, AnAccountMovesByTheSocialLogin) {
    // Stands in for the social network and answers at once with the same ID on both phones, by
    // which the server finds the account again. It is declared before the phones and so outlives
    // them.
    struct Network : Ashgrove::Common::Facebook::Network {
        float timeScale = 1;  // of the game, while the login covers it
        void logIn(const std::function<void(bool)>& onCover, const Answer& answer) override {
            onCover(true);
            // Read between the two calls of onCover(), when the login would lie over the game:
            // time has to stand still then, and run again afterwards.
            timeScale = engine::frameTime().scale;
            onCover(false);
            answer("12345", "");
        }
    } network;
    {
        Phone old(server);
        old.toMenu();
        old.open(text("transfer_entry_title"), "TransferEntry");
        old.player->tap("Facebook");
        old.player->find(text("transfer_facebook_link_complete_title"));
        EXPECT_EQ(network.timeScale, 0);
        EXPECT_EQ(engine::frameTime().scale, 1);
        old.player->tap(text("common_close"));
        old.reach("Menu");
    }
    Phone phone(server);
    phone.open("btnAccountTransfer", "Transfer");
    phone.player->tap("Facebook");
    phone.player->find(text("transfer_facebook_complete_msg"));
    phone.player->tap(text("common_close"));
    phone.reach("Title");
    EXPECT_EQ(Static::Account(), onlyPlayer().account);
}

// For screens that offer no other way.
TEST_F(SystemScenesTest, TheTransferIdHasADialogOfItsOwn) {
    // The dialog is created directly, without a scene around it, and hands the two entries to
    // onTransfer instead of sending them itself.
    Phone phone(server);
    const auto view = Ashgrove::Scenes::Transfer::AccountView::Create();
    std::vector<std::string> sent;
    view->onTransfer = [&](const std::string& id, const std::string& password) { sent = {id, password}; };
    phone.player->tap("inpID");
    phone.player->type("ABCDEFGHIJ");
    phone.player->tap("inpPW");
    phone.player->type("secret");
    phone.keepPicture("transfer_account");
    phone.player->tap(text("transfer_account_btn_ok"));
    EXPECT_THAT(sent, testing::ElementsAre("ABCDEFGHIJ", "secret"));
    phone.player->tap(text("common_close"));
    // The handle turns empty when the dialog is destroyed, so this waits until it is really gone
    // and not just out of sight.
    EXPECT_TRUE(phone.player->waitUntil([&] { return !view; }));
}

TEST_F(SystemScenesTest, ATransferPasswordDoesntStayInTheClear) {
    // The plain phone is enough, because only the preferences matter and no title is needed.
    tests::Phone phone(server);
    auto& preferences = engine::Preferences::current();
    const std::string key = Static::ServerID + "-TransferPassword";
    // Puts a password under the plain key, as if it had been stored there before. The first
    // reading must return it and remove that key; the second must still find it, so it has been
    // moved and not lost.
    preferences.set(key, std::string("older"));
    EXPECT_EQ(Static::TransferPassword(), "older");
    EXPECT_FALSE(preferences.has(key));
    EXPECT_EQ(Static::TransferPassword(), "older");
    Static::SetTransferPassword("");
}

TEST_F(SystemScenesTest, PagesOpenOverTheScreenAndClose) {
    Phone phone(server);
    // Waits for the scene first and then for its page, since the frames of the game say nothing
    // about how far the browser is.
    const auto read = [&](const std::string& scene) {
        phone.reach(scene);
        EXPECT_TRUE(phone.pageComes()) << scene;
        phone.keepPicture("page " + scene);
    };
    phone.toHome();
    Ashgrove::Sys::Scene::Manager::Add(Ashgrove::Scenes::Notice::Argument());
    read("Notice");
    phone.player->tap(text("common_close"));
    phone.reach("Home");
    phone.open("btnMenu", "Menu");
    // Pairs the text key of a line in the menu with the scene it opens. Each page must close to
    // the menu again before the next is tapped.
    for (const auto& [tile, scene] : {std::pair("copyright_title", "Copyright"),
                                      {"credit_title", "Credit"},
                                      {"help_title", "Help"},
                                      {"menu_rule", "Rule"}}) {
        phone.player->tap(text(tile));
        read(scene);
        phone.player->tap(text("common_close"));
        phone.reach("Menu");
    }
    // Added over the menu directly, and closed by the back key where the others use their button.
    Ashgrove::Sys::Scene::Manager::Add(Ashgrove::Scenes::Commerce::Argument());
    read("Commerce");
    phone.player->back();
    phone.reach("Menu");
    EXPECT_THAT(phone.errors, testing::IsEmpty());
}

}  // namespace
