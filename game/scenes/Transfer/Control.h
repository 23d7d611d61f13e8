#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Transfer {

// Brings an account over from another device, over the title.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
private:
    void open() override;

    Routine transfer(std::string id, std::string password);
    Routine transferByFacebook();
    // Both replies name the account in the same way.
    template <class Reply>
    Routine takeOver(Reply reply, const char* text);
};

}  // namespace Ashgrove::Scenes::Transfer
