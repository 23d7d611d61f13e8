/*
 * Puts single widgets of the player's information on an unrelated scene and drives them by
 * changing Purse, the target times or their own setters. What they show is read from the screen,
 * and callbacks are counted or collected, because answering twice would be as wrong as not
 * answering. Times are in milliseconds, except the recovery span, which is in seconds.
 */
#include "framework/time/Manager.h"
#include "game/common/session/Session.h"
#include "game/features/playerinfo/PlayerLevelupDialogView.h"
#include "game/features/playerinfo/ResourceItem.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/features/playerinfo/RestTimeView.h"
#include "game/features/playerinfo/UserInfoView.h"
#include "game/http/define/LockMenu.h"
#include "tests/play/player/PlayerJourney.h"

namespace tests {
namespace {

using PlayerWidgetsTest = PlayerJourney;
using Game::PlayerInfo::ResourceView;

// Serves as the parent for widgets that need a root to hang on.
engine::Ref<engine::Node> blankPage() {
    return ZORNFW::uGUI::Manager::Create("Prefabs/Common/UI/player_resource_coins");
}
int64_t serverNow() { return ZORNFW::Common::Time::Manager::clientTime(); }

TEST_F(PlayerWidgetsTest, TheBarFollowsTheRecordAndTheClock) {
    beginAnywhere();
    const auto bar = ResourceView::Create(ResourceView::TrsType::Normal);
    // The next point comes after 1 s, 10 to 11. The 9 still missing take 300 s each, 45 minutes in
    // all, so moments later the time left reads 44:5x.
    Purse::User->apmx = 20;
    Purse::User->ap_spn = 300;
    Purse::User->ap_rec_ts = serverNow() + 1000;
    Purse::set(ResourceType::AP, 10);
    Purse::set(ResourceType::Gold, 123'456'789);
    // The bar caps what it shows; the purse was given more.
    EXPECT_TRUE(player().sees("99999999"));
    player().find("11/20");
    player().tap("player_resource_ap/body/stamina/btn");
    picture("resource_bar");
    EXPECT_THAT(player().screen(), testing::HasSubstr("44:5"));

    bool hasEnded = false;
    Purse::set(ResourceType::Mag, 100);
    Purse::ReloadValue(Purse::ValueType::MAGNETITE, 8100, player().find("btnEntry"), {}, [&] { hasEnded = true; });
    picture("resource_gain");
    EXPECT_FALSE(player().sees("8100")) << "not before the coins are there";
    // The gain is the difference to the value set above, 8100 - 100.
    player().find("+8000");
    player().find("8100");
    EXPECT_TRUE(player().waitUntil([&] { return hasEnded; }));

    bar->SetPopup(Purse::ValueType::MACCA, 40);
    // A second popup of the same kind replaces the first instead of adding up to +110.
    bar->SetPopup(Purse::ValueType::MACCA, 70);
    player().find("+70");
    EXPECT_FALSE(player().sees("+40"));
    bar->EndPopup(Purse::ValueType::MACCA);
    EXPECT_TRUE(player().waitUntil([&] { return !player().sees("+70"); }));

    EXPECT_TRUE(bar->item(ResourceType::PvP));
    // Lock numbers start at 1 and bits at 0, hence the - 1; the 64-bit one leaves room for numbers
    // above 32.
    Ashgrove::Common::Context::UpdateLockFlag(int64_t(1) << (Ashgrove::Server::Define::LockMenu::PVP - 1));
    EXPECT_FALSE(ResourceView::Create(ResourceView::TrsType::Normal)->item(ResourceType::PvP));
}

TEST_F(PlayerWidgetsTest, ACountdownTellsOfItsLimitsAndItsEndOnce) {
    beginAnywhere();
    const auto countdown =
        ZORNFW::uGUI::Manager::Create<Game::RestTimeView>("Prefabs/Common/UI/rest_time", {.root = blankPage()});
    std::vector<int64_t> told;
    countdown->onLimitTime = [&](int64_t limit) { told.push_back(limit); };
    countdown->onTimeout = [&] { told.push_back(0); };
    // The extra 5 s keep it at two days while the test gets round to looking.
    countdown->Setup(serverNow() + 2 * 86'400'000 + 5000);
    player().find(GetText("game_num_day", 2));

    // With 3 s left the 60 s limit has already passed and is not told; the 2 s limit and the end
    // are, once each.
    countdown->Setup(serverNow() + 3000, {60'000, 2000}, true);
    player().wait(5);
    EXPECT_THAT(told, testing::ElementsAre(2000, 0));
    EXPECT_EQ(countdown->node().localScale().x, 1);
}

TEST_F(PlayerWidgetsTest, ALevelUpAddsItsStaminaAndShowsItsPages) {
    beginAnywhere();
    const int before = Purse::AP();
    act(Game::Player::PlayerLevelupDialogView::show({12, 30, 32, 10, 11, 35, true}));
    // The difference of 32 - 30 is added at once, before a page is turned.
    EXPECT_EQ(Purse::AP(), before + 2);
    EXPECT_EQ(Purse::User->fndmx, 11);
    player().find("btnNextWall");
    picture("level_up");
    player().tap("btnNextWall");
    picture("level_up_fusion");
    EXPECT_FALSE(isOver);
    player().tap("btnNextWall");
    EXPECT_TRUE(ends());

    // Friends stay at 11 here while stamina goes from 32 to 34, so only the stamina may change its
    // colour.
    act(Game::Player::PlayerLevelupDialogView::show({13, 32, 34, 11, 11}));
    player().find("btnNextWall");
    picture("level_up_alone");
    const auto colourOf = [&](const char* text) { return player().find(text)->get<engine::Text>()->color(); };
    EXPECT_EQ(colourOf("txtFriendAfter"), colourOf("txtFriendBefore")) << "no more friends than before";
    EXPECT_NE(colourOf("txtApAfter"), colourOf("txtApBefore"));
}

TEST_F(PlayerWidgetsTest, PanelsShowAPlayerAsTheyWroteTheirName) {
    beginAnywhere();
    const auto page = blankPage();
    Purse::SCUser user = *Purse::User;
    user.name = "<b>ユウ</b>";
    Purse::Rename(user.name);
    EXPECT_EQ(ZORNFW::Text::Manager::Process("[sys user_name]"), Ashgrove::Literal(user.name));

    const auto symbol = Game::PlayerInfo::SymbolView::Create(user, page, true, true);
    symbol->node().rect()->setAnchoredPosition({0, 400});
    int taps = 0;
    symbol->onClick = [&] { ++taps; };
    // Filling it again must leave one rank symbol and one answer to a tap.
    symbol->Refresh(user);
    EXPECT_EQ(symbol->node().below<Game::PlayerInfo::RankSymbolView>().size(), 1u);
    player().tap("player_symbol");
    EXPECT_EQ(taps, 1);

    Game::UserInfo::View::InitParam info{.devil_id = {101, 102, -1, 104}, .helper_id = 105};
    info.set(user, {}, nullptr, false);
    int asked = 0;
    Game::UserInfo::View::Create(info, page)->onClickFriendOffer = [&](int id) { asked = id; };
    player().tap("btnFriendOffer");
    // The panel was filled from a copy of the player's own record, so the offer names their own
    // id.
    EXPECT_EQ(asked, own->id);
    // Markup is off for the name, so what looks like formatting in it shows as plain letters.
    EXPECT_FALSE(player().find("userName")->get<engine::Text>()->style().markup);
    picture("player_panels");
}

}  // namespace
}  // namespace tests
