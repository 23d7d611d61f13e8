/*
 * Declares the pop-up that confirms a summon: open() fills the view from the argument's devil and
 * ties its button to summon().
 */
#pragma once

#include "game/common/scene/Screen.h"
#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/parts.h"
#include "game/features/devil/devils.h"
#include "game/scenes/Pictures/Browse/Confirm/Argument.h"

namespace Ashgrove::Scenes::Pictures::Browse::Confirm {

class View : public engine::Component {
public:
    Ref<Node> trs_devil_icon_root;
    Ref<engine::Text> txtName;
    // Shows the price in tickets beside its label.
    Ref<Common::UI::ButtonResource> btnExec;
    Ref<engine::Button> btnBack;
    FIELDS(trs_devil_icon_root, txtName, btnExec, btnBack)
};

// Asks whether to summon a devil of the compendium, and does.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
    void open() override;
    // Takes the devil by value, so the coroutine holds its own reference while it waits.
    Routine summon(Game::DevilRef devil);
};

}  // namespace Ashgrove::Scenes::Pictures::Browse::Confirm
