#pragma once

#include "engine/base/fields.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"

namespace Ashgrove::Http::Battle {
struct SCGateKeeperSupport;
}
namespace Ashgrove::Http::User {
struct SCUser;
}

namespace Ashgrove::Utility {

// Another player, as banners show those who help in battle. A banner can do without any of the parts.
struct PlayerInfo {
    engine::Ref<engine::RawImage> iconSummoner_;
    engine::Ref<engine::Text> textName_;
    engine::Ref<engine::Text> labelLevel_, textLevel_;
    engine::Ref<engine::Text> labelRank_, textRank_, textRankName_;
    FIELDS(iconSummoner_, textName_, labelLevel_, textLevel_, labelRank_, textRank_, textRankName_)

    void set(const Http::User::SCUser& user) const;
    void set(const Http::Battle::SCGateKeeperSupport& user) const;
};

}  // namespace Ashgrove::Utility
