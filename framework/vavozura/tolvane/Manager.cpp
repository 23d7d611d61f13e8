#include "framework/vavozura/tolvane/Manager.h"

#include "engine/device/Screen.h"
#include "engine/world/World.h"
#include "framework/common/gates.h"

namespace ZORNFW::VavoZura::Tolvane {
namespace {

constexpr int mostAttempts = 3;
constexpr double secondsBetweenAttempts = 10;

template <class... Arguments>
std::string call(const char* method, const Arguments&... arguments) {
    [[maybe_unused]] const auto text = []<class T>(const T& argument) {
        if constexpr (std::is_same_v<T, std::string>)
            return argument;
        else
            return std::to_string(int(argument));
    };
    return Sdk::current().call(method, {text(arguments)...});
}

}  // namespace

// Coming and going

void Manager::OnSingletonAwake() {
    engine::World& world = engine::World::current();
    Verbose::Enabled = true;
    call("initialize");
    hearing_ = Sdk::current().onMessage.add([this](const auto& name, const auto& json) { hear(name, json); });
    pausing_ = world.onPause.add([this] { sleep(); });
    resuming_ = world.onResume.add([this] { wake(); });
}

void Manager::OnSingletonDestroy() {
    Sdk::current().onMessage.remove(hearing_);
    engine::World::current().onPause.remove(pausing_);
    engine::World::current().onResume.remove(resuming_);
    call("suspend");
    call("close");
}

void Manager::StartInitialize(Settings settings) {
    if (settings_) return;
    settings_ = std::move(settings);
    call("setDebugMode", isDebug_);
    wake();
}

void Manager::StartInitializeReward(const std::string& accountId, engine::Action<const std::string&> tellServer) {
    if (std::exchange(guid_, accountId) != accountId) owesGUID_ = true;
    tellServer_ = std::move(tellServer);
}

void Manager::wake() {
    if (!settings_ || isAwake_) return;
    isAwake_ = owesGUID_ = true;
    isUnavailable_ = !Sdk::current().exists();  // nothing would ever answer
    if (isUnavailable_) return;
    call("resume");
    connect();
}

void Manager::sleep() {
    if (!std::exchange(isAwake_, false)) return;
    CloseBanner();
    call("suspend");
    results_.clear();
    connects_ = commits_ = {};
    isUnavailable_ = false;
}

void Manager::update() {
    const auto isTime = [](const Attempts& attempts) {
        return attempts.isDue && engine::frameTime().time >= attempts.last + secondsBetweenAttempts;
    };
    if (isTime(connects_)) connect();
    if (isTime(commits_)) commit();
    if (Connected() && !guid_.empty() && std::exchange(owesGUID_, false)) call("setGUID", guid_);
    if (!tellServer_ || !std::exchange(owesRegistration_, false)) return;
    if (const std::string id = TolvaneID(); !id.empty()) tellServer_(id);
}

void Manager::connect() {
    connects_ = {connects_.count + 1, engine::frameTime().time};
    call("connect", settings_->consumerKey, settings_->secretKey, settings_->actionId);
}

void Manager::commit() {
    commits_ = {commits_.count + 1, engine::frameTime().time};
    call("commit", settings_->actionId);
}

// Its answers

void Manager::hear(const std::string& name, const std::string& json) {
    Verbose::Log("heard ", name);
    if (name == "OnWidgetAppOrientation") engine::screen().turns = turnedBeforeWidget_;
    if (!isAwake_) return;
    if (name == "On15minutes") return On15minutesPaased();
    auto report = Report::read(name, json);
    if (!report) return;
    if (name.starts_with("OnBrisel"))
        played(name, *report);
    else
        results_[name] = report->state;
    if (name == "OnConnect") connected(report->state);
    if (name == "OnCommit") committed(report->state);
    if (name == "OnGUID") identified(report->state);
    if (name == "OnWidgetStatus") isWidgetAvailable_ = report->isWidgetAvailable;
    onCompleted(name, *report);
}

void Manager::connected(ResultState state) {
    if (state == ResultState::Success) return commit();
    if (state != ResultState::Unconnected && state != ResultState::Failure) return;
    connects_.isDue = connects_.count < mostAttempts;
    isUnavailable_ = !connects_.isDue;
}

void Manager::committed(ResultState state) {
    commits_.isDue = state == ResultState::Failure && commits_.count < mostAttempts;
    const bool isOver = state == ResultState::Success || (state == ResultState::Failure && !commits_.isDue);
    if (isOver && HasSetGUID()) owesGUID_ = true;
}

void Manager::identified(ResultState state) {
    if (state == ResultState::Unconnected) owesGUID_ = true;
    if (state == ResultState::Success) owesRegistration_ = true;
}

void Manager::played(const std::string& name, Report& report) {
    if (name == "OnBriselVideoPlay" && !report.zoneId.empty()) {
        videos_[report.zoneId].play = report.video;
        if (report.video == ResultBriselState::VideoStartPlay)
            videos_[currentVideoZoneId_ = report.zoneId].isRewarded = false;
    } else if (name == "OnBriselVideoReward") {
        report.zoneId = currentVideoZoneId_;
        if (!report.zoneId.empty())
            videos_[report.zoneId].isRewarded = report.video == ResultBriselState::VideoRewardSuccess;
    }
}

ResultState Manager::result(const std::string& message) const {
    const auto found = results_.find(message);
    return found == results_.end() ? ResultState::Unconnected : found->second;
}

std::string Manager::TolvaneID() const {
    const std::string id = isUnavailable_ ? "" : call("getTolvaneID");
    return id == "null" ? "" : id;
}

// What it shows

bool Manager::IsOfferEnable() const { return Connected() && HasSetGUID() && call("getOfferFlag") == "1"; }

void Manager::Offer() {
    if (IsOfferEnable()) call("offer", guid_, settings_->orientation);
}

bool Manager::IsBannerDisplayed() const {
    return result("OnBannerView") == ResultState::Success || result("OnBannerView") == ResultState::Change;
}

BannerSize Manager::bannerSize() const {
    const glm::vec2 screen = engine::screen().size;
    const bool isUpright =
        settings_->orientation == Orientation::Sensor ? screen.y >= screen.x : int(settings_->orientation) % 2 == 0;
    const BannerSize large = isUpright ? BannerSize::SizeStandard2x : BannerSize::SizeWide2x;
    if (screen.x >= GetBannerSize(large).x) return large;
    return isUpright ? BannerSize::SizeStandard : BannerSize::SizeWide;
}

void Manager::OpenBanner() {
    if (isWebView || !Connected()) return;
    const glm::vec2 room = glm::vec2(engine::screen().size) - GetBannerSize(bannerSize());
    call("setBannerEffect", settings_->bannerEffect);
    call("getBannerView", bannerSize(), room.x / 2, settings_->bannerEffect == Effect::EffectUp ? room.y : 0);
}

void Manager::CloseBanner() {
    if (IsBannerDisplayed()) call("closeBanner");
}

void Manager::GetWidgetStatus() {
    if (Connected()) call("getWidgetStatus");
}

void Manager::ShowWidget() {
    if (!IsWidgetEnable()) return;
    engine::Screen& screen = engine::screen();
    turnedBeforeWidget_ = std::exchange(screen.turns, false);
    call("startWidgetView", guid_, settings_->orientation, screen.size.x, screen.size.y);
}

void Manager::ShowRewardView() {
    if (!Connected()) return;
    call("setRewardEffect", settings_->rewardEffect);
    call("getRewardView", 0, 0);
}

void Manager::LeadReview() {
    if (Connected()) call("review");
}

void Manager::Commit(const std::string& actionId) {
    if (Connected()) call("commit", actionId);
}

void Manager::SetDebugMode(bool isDebug) { call("setDebugMode", isDebug_ = isDebug); }

void Manager::StartInitializeVideoAds(const std::string& appId, const std::vector<std::string>& zones) {
    if (appId.empty() || zones.empty()) return;
    call("tolvaneBriselSetUserIdentifier", guid_);
    std::vector<std::string> arguments{appId, std::to_string(zones.size())};
    arguments.insert(arguments.end(), zones.begin(), zones.end());
    Sdk::current().call("tolvaneBriselConfigureWithAppId", arguments);
}

bool Manager::IsReadyVideoAds(const std::string& zoneId) const { return call("tolvaneBriselIsReady", zoneId) == "1"; }

void Manager::ShowRewardVideo(const std::string& zoneId) {
    if (IsReadyVideoAds(zoneId)) call("tolvaneBriselShowRewardVideo", zoneId);
}

}  // namespace ZORNFW::VavoZura::Tolvane
