#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/Friend/View.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Friend {

// The player's friends, the requests in both directions, and the search for more.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

private:
    void changeTab(Friend::Tab tab);
    void draw();
    Routine search(std::string code);
    Routine carryOut(Action action, Person person);
    Routine showCard(Person person);
    int route() const;

    std::shared_ptr<Http::Friend::FriendResponse> lists_;
    Model model_;
    Friend::Tab tab_ = Friend::Tab::friend_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Friend
