#include "framework/nativeplugin/CustomScheme.h"
#include "framework/vavozura/ravelin/Manager.h"
#include "framework/vavozura/tolvane/Manager.h"
#include "tests/play/Journey.h"

namespace tests {
namespace {

using namespace ZORNFW::VavoZura;
using testing::Contains;
using testing::ElementsAre;
using ZORNFW::Common::NativePlugin::CustomScheme;

// Writes down what it is told, and answers only when the test says so.
template <class Base>
struct Scripted : Base {
    bool exists() override { return true; }
    float density() override { return 2; }
    // Joins the method and its arguments with spaces, so setGUID with an account reads as "setGUID
    // account", and an empty argument leaves a space at the end. The tests compare these texts.
    std::string call(const std::string& method, const std::vector<std::string>& arguments) override {
        calls.push_back(method);
        for (const std::string& argument : arguments) calls.back() += ' ' + argument;
        return method == "getTolvaneID" ? "device7" : "1";
    }
    // The code travels as a string: answer("OnConnect", 900) delivers {"result": "900"}.
    void answer(const std::string& name, int code) {
        this->onMessage(name, R"({"result": ")" + std::to_string(code) + "\"}");
    }
    // Compares beginnings, so calls count whatever their arguments are. A method whose name begins
    // with the given one would count as well.
    long count(const std::string& method) const {
        return std::ranges::count_if(calls, [&](const std::string& call) { return call.starts_with(method); });
    }
    std::vector<std::string> calls;
};

// First among the bases of OfferSdkTest, so both bridges exist before Journey is set up and are
// destroyed after it.
struct Bridges {
    Scripted<Tolvane::Sdk> sdk;
    Scripted<Ravelin::Handler> push;
};
struct OfferSdkTest : Bridges, Journey {
    static Tolvane::Manager& offers() { return *Tolvane::Manager::Instance(); }
};

TEST_F(OfferSdkTest, ThatConnectsAfterTheLoginStillLearnsWhoPlays) {
    size = {1080, 2340};
    begin("TransferEntry");
    EXPECT_EQ(sdk.count("setGUID"), 0);
    // A result that isn't a number must not pass for a connection.
    sdk.onMessage("OnConnect", R"({"result": "soon"})");
    EXPECT_FALSE(offers().Connected());
    sdk.answer("OnConnect", 900);
    player().wait(0.1f);
    EXPECT_THAT(sdk.calls, Contains("setGUID " + own->account));
    // The device is registered once the account has been acknowledged by OnGUID, not at the
    // connection.
    EXPECT_EQ(push.count("RegisterTolvaneID"), 0);

    sdk.answer("OnGUID", 900);
    EXPECT_TRUE(player().waitUntil([&] { return server.count("RegistTolvaneId.do") == 1; }));
    EXPECT_THAT(push.calls, Contains("RegisterTolvaneID device7"));
    EXPECT_TRUE(offers().IsOfferEnable());
    offers().OpenBanner();
    EXPECT_EQ(sdk.calls.back(), "getBannerView 100 220 0");

    sdk.onMessage("OnBriselVideoPlay", R"({"result": "VideoStartPlay", "zoneId": "z"})");
    // The reward names no zone. It has to be credited to the one whose video started last, here
    // "z".
    sdk.onMessage("OnBriselVideoReward", R"({"result": "4"})");
    EXPECT_TRUE(offers().IsVideoRewardSucceeded("z"));

    engine::World::current().onPause();
    engine::World::current().onResume();
    EXPECT_FALSE(offers().IsOfferEnable());
    // Coming back from a pause connects anew, and until that is answered there are no offers.
    EXPECT_EQ(sdk.count("connect"), 2);
}

TEST_F(OfferSdkTest, TheTitlesBannerComesBackAfterAPopUp) {
    begin("Setting");
    Ashgrove::Common::Static::ReturnTitle();
    reach("Title");
    sdk.answer("OnConnect", 900);
    player().tap("btnRule");
    reach("Rule");
    player().back();
    reach("Title");
    EXPECT_EQ(sdk.count("getBannerView"), 1);
}

TEST_F(OfferSdkTest, CountsAsAbsentAfterThreeTriesTenSecondsApart) {
    begin("TransferEntry");
    sdk.answer("OnConnect", 901);
    ASSERT_TRUE(player().waitUntil([&] { return sdk.count("connect") == 2; }));
    // An unknown code counts as a failed try as well, and the next one waits its full ten seconds:
    // none after 9.5, but one by 10.5.
    sdk.answer("OnConnect", 123);  // which it doesn't know
    player().wait(9.5f);
    EXPECT_EQ(sdk.count("connect"), 2);
    player().wait(1);
    EXPECT_FALSE(offers().IsTolvaneUnavailable());
    sdk.answer("OnConnect", 800);
    player().wait(11);
    // Eleven more seconds bring no fourth try.
    EXPECT_EQ(sdk.count("connect"), 3);
    EXPECT_TRUE(offers().IsTolvaneUnavailable());
    // Without the service the registration still happens, with an empty id, hence the space at the
    // end.
    EXPECT_THAT(push.calls, Contains("RegisterTolvaneID "));
}

using CampaignTest = Journey;

TEST_F(CampaignTest, KeepsAnAddressUntilTheServerHasDecided) {
    begin("TransferEntry");
    const size_t presents = own->presents.size();
    phone->launchAddresses = {"ashgrove.quarvel://invite?from=7", "other://x"};
    server.expect({.url = "quarvel/QuarvelReward.do", .refusal = GameServer::Refusal{-3, "Log in again."}});
    engine::World::current().onResume();
    player().tap(text("common_close"));
    reach("Title");
    // The refusal decides nothing about the invitation, so its address stays for the next login.
    EXPECT_EQ(CustomScheme::GetURLSchemeList().size(), 2u);

    begin("Home");
    const std::string thanks = worded("招待のお礼がプレゼントボックスに届きました。", "邀請謝禮已送到禮物箱。");
    player().find(thanks);
    player().tap(text("common_close"));
    player().wait(1);
    EXPECT_FALSE(player().sees(thanks));
    EXPECT_EQ(own->presents.size(), presents + 1);
    // The accepted invitation is gone from the list, while an address of another scheme is left
    // alone.
    EXPECT_THAT(CustomScheme::GetURLSchemeList(), ElementsAre("other://x"));
}

}  // namespace
}  // namespace tests
