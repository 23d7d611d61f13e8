#pragma once

#include "engine/base/Action.h"
#include "game/common/words.h"
#include "game/features/payment/Price.h"
#include "game/http/facility/records.h"
#include "game/http/tutorial/records.h"

// Raising a facility's level.
namespace Ashgrove::Game::Upgrade {

using Http::Facility::SCFacility;
using Http::Facility::SCFacilityUpgrade;
using FacilityRef = std::shared_ptr<SCFacility>;

inline Payment::Price priceOf(const SCFacilityUpgrade& level) { return {level.require_type, level.require_num}; }
// Whether the player can buy this level now; or any level, which is what badges show.
bool CanUpgrade(const SCFacilityUpgrade& level);
bool CanUpgrade(const FacilityRef& facility);

// Shows the levels over the screen and sells the next, as often as the player likes. onUpgrade gets the facility as it
// is after each; the answer is whether there was any. With a lesson, its parts 3 to 5 lead through one.
//
//     Routine Control::raise() {                                  // act(raise())
//         co_await Upgrade::offer(facility_, [this](const auto& raised) { facility_ = raised; });
//         view_->btnUpgrade->SetBadge(Upgrade::CanUpgrade(facility_));
//     }
Task<bool> offer(FacilityRef facility, engine::Action<const FacilityRef&> onUpgrade = {},
                 std::shared_ptr<const Http::Tutorial::SCInGameTutorial> lesson = {});

}  // namespace Ashgrove::Game::Upgrade
