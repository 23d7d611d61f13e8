/*
 * Turns the game's events into named messages for the current Attribution service. Init starts
 * that service with its key and the application's identifier, and the other calls go straight to
 * it without keeping any state here.
 */
#include "game/features/services/EventTrackerPluginManager.h"

#include "framework/common/Build.h"
#include "game/common/settings/identity.h"
#include "game/common/settings/release.h"

namespace Ashgrove::Common::EventTrackerPluginManager {

namespace {

std::string nameOf(Event event) {
    switch (event) {
        case Event::InitialLogin:
            return "af_login";
        case Event::AccountRegistry:
            return "af_AccountRegistry";
        case Event::PlayerRankUp:
            return "af_level_achieved";
        case Event::FirstAreaComplete:
            return "af_first_area_complete";
        case Event::TutorialComplete:
            return "af_tutorial_completion";
        case Event::PvpEntry:
            return "af_pvp_entry";
    }
    // Reached only by a value that is none of the enumerators, which gets an empty name.
    return {};
}

}  // namespace

void Init() {
    Attribution::current().start(std::string(Settings::attributionKey), ZORNFW::Common::Build::bundleIdentifier);
}

void TrackEvent(Event eventType, Param paramType, const std::string& paramValue) {
    // The account is read anew for each event. The level is added only with Param::Level; with
    // None, paramValue is ignored.
    Attribution::Values values{{"af_customer_user_id", Static::Account()}};
    if (paramType == Param::Level) values["af_level"] = paramValue;
    Attribution::current().send(nameOf(eventType), values);
}

void SetCustomerUserID(int user_id) {
    // An id of 0 or below is not passed on.
    if (user_id > 0) Attribution::current().setCustomer(std::to_string(user_id));
}

}  // namespace Ashgrove::Common::EventTrackerPluginManager
