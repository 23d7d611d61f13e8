#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Game::Facility {

// The button that leads to a facility's levels, 112 by 104:
// <template path="Prefabs/Facility/facility_upgrade_btn" name="btnUpgrade" anchor="top right" pos="-12,-124"/>.
//
//     view_->btnUpgrade->Setup([this] { act(raise()); }, Upgrade::CanUpgrade(facility_));
class UpgradeBtnView : public engine::Component {
public:
    void Setup(engine::Action<> onClick, bool isBadge);
    void SetBadge(bool isBadge) { goBadge->setActive(isBadge); }

protected:
    void created() override;

private:
    Ref<engine::Button> btnUpgrade;
    Ref<Node> goLock, goBadge;
    FIELDS(btnUpgrade, goLock, goBadge)

    engine::Action<> onClick_;
};

}  // namespace Ashgrove::Game::Facility
