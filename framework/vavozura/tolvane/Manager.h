#pragma once

#include <map>

#include "engine/base/Action.h"
#include "framework/common/Singleton.h"
#include "framework/vavozura/tolvane/Sdk.h"

namespace ZORNFW::VavoZura::Tolvane {

// Offers for which players get CP, a banner for them on the title, and videos that are rewarded.
//
//   connect (three tries) - commit (three tries)
//        '--- once the player is known: their id to the SDK - the SDK's id to the game server
class Manager : public Common::Singleton<Manager> {
public:
    struct Settings {
        std::string consumerKey, secretKey, actionId;
        Orientation orientation = Orientation::Portrait;
        Effect bannerEffect = Effect::EffectDown, rewardEffect = Effect::EffectDown;
    };

    // Only the first call counts.
    void StartInitialize(Settings settings);
    // Who the player is, which is kept until the SDK is connected, and how the game server is told the SDK's id.
    void StartInitializeReward(const std::string& accountId, engine::Action<const std::string&> tellServer);

    bool Connected() const { return result("OnConnect") == ResultState::Success; }
    bool HasSetGUID() const { return !guid_.empty() && result("OnGUID") == ResultState::Success; }
    bool IsTolvaneUnavailable() const { return isUnavailable_; }
    // Whether those who send its id along can go on.
    bool isSettled() const { return isUnavailable_ || (Connected() && HasSetGUID()); }
    std::string TolvaneID() const;  // empty without one

    bool IsOfferEnable() const;
    void Offer();
    bool IsBannerDisplayed() const;
    void OpenBanner();
    void CloseBanner();
    bool IsWidgetEnable() const { return Connected() && HasSetGUID() && isWidgetAvailable_; }
    void GetWidgetStatus();
    void ShowWidget();
    void ShowRewardView();
    void LeadReview();
    void Commit(const std::string& actionId);
    void SetDebugMode(bool isDebug);

    void StartInitializeVideoAds(const std::string& appId, const std::vector<std::string>& zones);
    bool IsReadyVideoAds(const std::string& zoneId) const;
    void ShowRewardVideo(const std::string& zoneId);
    ResultBriselState GetVideoPlayState(const std::string& zoneId) { return videos_[zoneId].play; }
    bool IsVideoRewardSucceeded(const std::string& zoneId) { return videos_[zoneId].isRewarded; }

    // The SDK's last answer by the name of its message, such as "OnOffer"; and each as it comes.
    ResultState result(const std::string& message) const;
    engine::Event<const std::string&, const Report&> onCompleted;
    engine::Event<> On15minutesPaased;
    bool isWebView = false;  // no banner meanwhile

protected:
    void OnSingletonAwake() override;
    void OnSingletonDestroy() override;
    void update() override;

private:
    // Something that is tried a few times, some seconds apart.
    struct Attempts {
        int count = 0;
        double last = 0;
        bool isDue = false;
    };
    struct Video {
        ResultBriselState play = ResultBriselState::VideoIsNotRadey;
        bool isRewarded = false;
    };

    void wake();
    void sleep();
    void connect();
    void commit();
    void hear(const std::string& name, const std::string& json);
    void connected(ResultState state);
    void committed(ResultState state);
    void identified(ResultState state);
    void played(const std::string& name, Report& report);
    BannerSize bannerSize() const;

    std::optional<Settings> settings_;
    std::string guid_;
    engine::Action<const std::string&> tellServer_;
    std::map<std::string, ResultState> results_;
    Attempts connects_, commits_;
    bool isAwake_ = false, isUnavailable_ = false, owesGUID_ = false, owesRegistration_ = false;
    bool isDebug_ = false, isWidgetAvailable_ = false, turnedBeforeWidget_ = false;
    std::map<std::string, Video> videos_;  // by zone
    std::string currentVideoZoneId_;
    int hearing_ = 0, pausing_ = 0, resuming_ = 0;
};

}  // namespace ZORNFW::VavoZura::Tolvane
