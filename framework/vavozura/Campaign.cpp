#include "framework/vavozura/Campaign.h"

#include "engine/world/World.h"
#include "framework/common/server/ResCode.h"
#include "framework/nativeplugin/CustomScheme.h"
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

void Campaign::StartInitialize(std::string_view customScheme, Claim claim, engine::Action<const std::string&> told) {
    customScheme_ = customScheme;
    claim_ = std::move(claim);
    told_ = std::move(told);
    isSearching_ = !isRequestBusy_;
}

bool Campaign::IsReady() const { return CustomScheme::IsReady() && Tolvane::Manager::Instance()->isSettled(); }

void Campaign::update() {
    if (!isSearching_ || !claim_ || !IsReady()) return;
    isSearching_ = false;
    if (const auto address = CustomScheme::FindURLScheme(customScheme_)) send(*address);
}

void Campaign::send(const std::string& address) {
    const auto finished = [this, address](int code, const std::string& message) {
        isRequestBusy_ = false;
        isSearching_ = !isWorthAnotherTry(code);
        if (isSearching_) CustomScheme::EraseURLScheme(address);
        told_(message);
    };
    isRequestBusy_ = true;
    claim_(address, Tolvane::Manager::Instance()->TolvaneID(), engine::whileThere(this, finished));
}

// Codes below 0 say nothing about the address.
bool Campaign::isWorthAnotherTry(int code) const {
    using namespace Common::Server::ResCode;
    if (kind_ == Kind::Mirelet) return code < 0 || code == MIRELET_REWARD_INTERNAL_ERROR;
    return code < 0 || code == QUARVEL_SERVER_CONNECTION_ERROR || code == QUARVEL_REWARD_INTERNAL_ERROR;
}

}  // namespace ZORNFW::VavoZura
