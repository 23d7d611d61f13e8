/*
 * Leads a tap either to the owner's action or to the message that the menu is locked. The lock is
 * asked for again at every tap, but its picture changes only in Setup, which must come before the
 * first unlocked tap.
 */
#include "game/features/facility/UpgradeBtnView.h"

#include "game/common/session/Session.h"
#include "game/common/ui/lockMessage.h"
#include "game/http/define/LockMenu.h"

namespace Ashgrove::Game::Facility {
namespace {

bool isUpgradeLocked() { return Common::Context::IsLock(Server::Define::LockMenu::FACILITY_UPGRADE); }

}  // namespace

void UpgradeBtnView::created() {
    btnUpgrade->onClick.add([this] { isUpgradeLocked() ? Common::Context::DispLockMsg() : onClick_(); });
}

void UpgradeBtnView::Setup(engine::Action<> onClick, bool isBadge) {
    onClick_ = std::move(onClick);
    SetBadge(isBadge);
    goLock->setActive(isUpgradeLocked());
}

}  // namespace Ashgrove::Game::Facility
