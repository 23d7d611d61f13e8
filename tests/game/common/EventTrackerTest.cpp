/*
 * Tracks two events and checks the names and values that reach an attribution service. The service
 * only has to exist for TrackEvent to find it; nothing here registers it.
 */
#include <gtest/gtest.h>

#include "game/features/services/EventTrackerPluginManager.h"

using namespace Ashgrove::Common;
using namespace EventTrackerPluginManager;

TEST(EventTracker, SendsEventsWithTheirLevel) {
    struct Service : Attribution {
        void send(const std::string& event, const Values& values) override {
            // A dash stands for an absent level, and the 1 says that a user id came along.
            sent += event + ' ' + (values.contains("af_level") ? values.at("af_level") : "-") + ' ' +
                    std::to_string(values.contains("af_customer_user_id")) + '|';
        }
        std::string sent;
    } service;
    TrackEvent(Event::AccountRegistry);
    TrackEvent(Event::TutorialComplete, Param::Level, "5");
    EXPECT_EQ(service.sent, "af_AccountRegistry - 1|af_tutorial_completion 5 1|");
}
