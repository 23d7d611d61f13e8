#pragma once

#include "framework/common/Singleton.h"
#include "framework/time/NetworkTime.h"
#include "framework/time/UnixTime.h"

namespace ZORNFW::Common::Time {

// The client's clocks: the time since its start, and what the server's clock says now. They stand still within a frame.
class Manager : public Singleton<Manager> {
public:
    static double realtimeSinceStartup();
    static int64_t frameCountSinceStartup();

    // The server's time, in Unix milliseconds and seconds.
    static int64_t clientTime() { return Instance()->networkTime_.clientTime(realtimeSinceStartup()); }
    static int64_t clientUnixTime() { return clientTime() / 1000; }
    static UnixTime::DateTime GetDateTime() { return UnixTime::ConvertDateTime(clientTime()); }

    // The time that a reply carried, which has just arrived after so many seconds.
    static void AddResponseTime(int64_t serverTime, float responseTime = 0,
                                double accesstime = realtimeSinceStartup()) {
        Instance()->networkTime_.AddResponseTime(serverTime, responseTime, accesstime);
    }

protected:
    void OnSingletonAwake() override;

private:
    NetworkTime networkTime_;
    double woke_ = 0;
    int64_t wokeInFrame_ = 0;
};

}  // namespace ZORNFW::Common::Time
