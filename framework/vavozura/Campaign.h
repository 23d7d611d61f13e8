#pragma once

#include "engine/base/Action.h"
#include "engine/world/Component.h"

namespace ZORNFW::VavoZura {

// Rewards players who opened the client by an address of its own scheme, such as a friend's invitation. An address is
// kept until the server has decided about it.
class Campaign : public engine::Component {
public:
    enum class Kind { Quarvel, Mirelet };
    explicit Campaign(Kind kind) : kind_(kind) {}

    // Asks the game server for the reward, and hears its code and what the player should read.
    using Answer = std::function<void(int code, const std::string& message)>;
    using Claim = std::function<void(const std::string& address, const std::string& tolvaneId, Answer)>;

    // After the login. The last is told what the player should read of the reward, or why there is none.
    void StartInitialize(std::string_view customScheme, Claim claim, engine::Action<const std::string&> told);
    // Until the next start, for a player who is no longer logged in.
    void stop() { claim_ = {}; }
    bool IsReady() const;

protected:
    void created() override;
    void destroyed() override;
    void update() override;

private:
    void send(const std::string& address);
    bool isWorthAnotherTry(int code) const;

    Kind kind_;
    std::string customScheme_;
    Claim claim_;
    engine::Action<const std::string&> told_;
    bool isSearching_ = false, isRequestBusy_ = false;
    int resuming_ = 0;
};

}  // namespace ZORNFW::VavoZura
