#pragma once

#include <functional>
#include <string>

#include "engine/base/Service.h"
#include "engine/world/Component.h"

namespace Ashgrove::Common::Facebook {

// The login of the social network, an outside service. Here it is never connected; a client that has the network's own
// login puts that behind this class.
class Network : public engine::Service<Network> {
public:
    virtual ~Network() = default;

    // Shows the login unless the player is logged in there, and answers with their id, or without one and with what the
    // network says. Tells when its screens cover the game and when they are gone.
    using Answer = std::function<void(const std::string& userId, const std::string& error)>;
    virtual void logIn(const std::function<void(bool covered)>& onCover, const Answer& answer);
};

inline std::string FbUserName;  // the id that the last login gave

// Asks who the player is there. The game stands still while the network's screens cover it. Nothing is called in this
// frame, nor when the owner is gone.
void Auth(engine::Component& owner, std::function<void(const std::string& userId)> success,
          std::function<void(const std::string& error)> failure);

// The same for a routine; empty when the login fails.
engine::Task<std::string> userId(engine::Ref<engine::Component> owner);

}  // namespace Ashgrove::Common::Facebook
