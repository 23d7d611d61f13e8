#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/PlayerSimple/Argument.h"
#include "game/scenes/PlayerSimple/View.h"

namespace Ashgrove::Scenes::PlayerSimple {

// Another player's card, from which they can be asked to be friends.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
protected:
    Task<bool> load() override;
    void open() override;
    void back() override { view_->Close(-1); }

private:
    Routine requestFriendship();
    Routine react();

    Result result_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::PlayerSimple
