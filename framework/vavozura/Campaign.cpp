#include "framework/vavozura/Campaign.h"

#include "engine/world/World.h"
#include "framework/common/server/ResCode.h"
#include "framework/nativeplugin/CustomScheme.h"
#include "framework/vavozura/messages.h"
#include "framework/vavozura/tolvane/Manager.h"

namespace ZORNFW::VavoZura {

using Common::NativePlugin::CustomScheme;

void Campaign::created() {
    resuming_ = engine::World::current().onResume.add([this] {
        CustomScheme::AnalyzeCustomScheme();
        isSearching_ = !isRequestBusy_;
    });
}

void Campaign::destroyed() { engine::World::current().onResume.remove(resuming_); }

void Campaign::StartInitialize(std::string_view customScheme, Courier courier,
                               engine::Action<const std::string&> told) {
    customScheme_ = customScheme;
    courier_ = std::move(courier);
    told_ = std::move(told);
    isSearching_ = !isRequestBusy_;
}

bool Campaign::IsReady() const { return CustomScheme::IsReady() && Tolvane::Manager::Instance()->isSettled(); }

void Campaign::update() {
    if (!isSearching_ || !courier_ || !IsReady()) return;
    isSearching_ = false;
    if (const auto address = CustomScheme::FindURLScheme(customScheme_)) send(*address);
}

void Campaign::send(const std::string& address) {
    constexpr int platform = 2;
    const auto finished = [this, address](const std::shared_ptr<Http::Response>& reply, int code,
                                          const std::string& message) {
        isRequestBusy_ = false;
        isSearching_ = !isWorthAnotherTry(code);
        if (isSearching_) CustomScheme::EraseURLScheme(address);
        told_(reply ? static_cast<const RewardResponse&>(*reply).info_msg : message);
    };
    isRequestBusy_ = true;
    const std::string id = Tolvane::Manager::Instance()->TolvaneID();
    if (kind_ == Kind::Quarvel)
        courier_(QuarvelRewardRequest::Create(address, platform, id), engine::whileThere(this, finished));
    else
        courier_(MireletRewardRequest::Create(address, platform, id), engine::whileThere(this, finished));
}

// Codes below 0 say nothing about the address.
bool Campaign::isWorthAnotherTry(int code) const {
    using namespace Common::Server::ResCode;
    if (kind_ == Kind::Mirelet) return code < 0 || code == MIRELET_REWARD_INTERNAL_ERROR;
    return code < 0 || code == QUARVEL_SERVER_CONNECTION_ERROR || code == QUARVEL_REWARD_INTERNAL_ERROR;
}

void Campaign::RequestInviteUrl(engine::Action<const std::string&> callback) {
    courier_(QuarvelInviteRequest::Create(),
             [callback](const std::shared_ptr<Http::Response>& reply, int, const std::string&) {
                 callback(reply ? static_cast<const QuarvelInviteResponse&>(*reply).invite_url : "");
             });
}

}  // namespace ZORNFW::VavoZura
