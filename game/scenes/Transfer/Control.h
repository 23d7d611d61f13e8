#pragma once

#include "game/common/scene/Screen.h"

namespace Ashgrove::Scenes::Transfer {

// Brings an account over from another device, over the title.
class Control : public Common::Scene::PopUp {
private:
    void open() override;

    Routine transfer(std::string id, std::string password);
    Routine transferByFacebook();
    // Both replies name the account in the same way.
    template <class Reply>
    Routine takeOver(Reply reply, const char* text);
};

}  // namespace Ashgrove::Scenes::Transfer
