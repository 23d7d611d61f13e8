#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/Profile/View.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Profile {

// The player's own card. What they write on it is sent as soon as they leave the field, and taken back if it is
// refused.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

private:
    Routine rename(std::string name);
    Routine changeComment(std::string comment);
    Routine changeMessage(std::shared_ptr<Http::User::SCMessage> message, Ref<engine::InputField> field);

    std::shared_ptr<Http::User::UserInfoResponse> profile_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Profile
