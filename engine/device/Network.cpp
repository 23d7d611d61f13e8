#include "engine/device/Network.h"

#include <ifaddrs.h>
#include <net/if.h>

namespace engine {

bool Network::isReachable() const {
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0) return true;  // nothing known, so let the exchange find out
    bool reachable = false;
    for (const ifaddrs* each = interfaces; each && !reachable; each = each->ifa_next)
        reachable = (each->ifa_flags & IFF_UP) && (each->ifa_flags & IFF_RUNNING);
    freeifaddrs(interfaces);
    return reachable;
}

}  // namespace engine
