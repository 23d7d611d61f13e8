/*
 * Logs the player in to Facebook through the current Network. Auth runs a routine on the owner
 * that ends in one of two callbacks, and userId turns these into a result to await.
 */
#include "game/features/transfer/Auth.h"

#include "engine/base/Signal.h"
#include "engine/world/World.h"

namespace Ashgrove::Common::Facebook {
namespace {

void hideGame(bool hidden) {
    static float timeScale = 1;
    // Kept between the two calls, so a game that ran at scale 2 goes on at 2 once the screens are
    // gone.
    if (hidden) timeScale = engine::frameTime().scale;
    engine::World::current().setTimeScale(hidden ? 0 : timeScale);
}

engine::Routine ask(engine::Component* owner, std::function<void(const std::string&)> success,
                    std::function<void(const std::string&)> failure) {
    // logIn may answer at once, as the base class does; this wait keeps the callbacks out of the
    // caller's frame.
    co_await engine::nextFrame;
    Network::current().logIn(hideGame,
                             engine::whileThere(owner, [=](const std::string& userId, const std::string& error) {
                                 if (userId.empty()) return failure(error);
                                 // Set first, so that success can already read it.
                                 FbUserName = userId;
                                 success(userId);
                             }));
}

}  // namespace

void Network::logIn(const std::function<void(bool)>&, const Answer& answer) { answer("", "not connected"); }

void Auth(engine::Component& owner, std::function<void(const std::string&)> success,
          std::function<void(const std::string&)> failure) {
    owner.run(ask(&owner, std::move(success), std::move(failure)));
}

engine::Task<std::string> userId(engine::Ref<engine::Component> owner) {
    const engine::Signal<std::string> user;
    Auth(*owner, user, [user](const std::string&) { user({}); });
    return user.wait();
}

}  // namespace Ashgrove::Common::Facebook
