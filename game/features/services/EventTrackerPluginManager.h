#pragma once

#include <map>
#include <string>

#include "engine/base/Service.h"

namespace Ashgrove::Common {

// Counts for the publisher where players come from and how far they get.
namespace EventTrackerPluginManager {

enum class Event { InitialLogin, AccountRegistry, PlayerRankUp, FirstAreaComplete, TutorialComplete, PvpEntry = 6 };
enum class Param { None, Level };

// When this dungeon appears on the map, the player is through the first area.
inline constexpr int SecondAreaID = 102;

void Init();
void TrackEvent(Event eventType, Param paramType = Param::None, const std::string& paramValue = {});
void SetCustomerUserID(int user_id);

}  // namespace EventTrackerPluginManager

// The service that counts. Only phones have it.
class Attribution : public engine::Service<Attribution> {
public:
    using Values = std::map<std::string, std::string>;

    virtual ~Attribution() = default;
    virtual void start(const std::string& key, const std::string& application) { (void)key, (void)application; }
    virtual void setCustomer(const std::string& id) { (void)id; }
    virtual void send(const std::string& event, const Values& values) { (void)event, (void)values; }
};

}  // namespace Ashgrove::Common
