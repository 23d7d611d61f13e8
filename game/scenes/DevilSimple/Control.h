/*
 * Declares the devil card pop-up and the view of its prefab, with the wall and button that close
 * it.
 */
#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/scene/Screen.h"
#include "game/features/devil/CardView.h"
#include "game/scenes/DevilSimple/Argument.h"

namespace Ashgrove::Scenes::DevilSimple {

struct View : engine::Component {
    Ref<Common::UI::Wall> wall;
    Ref<Game::Devil::CardView> card;
    Ref<engine::Button> btnClose;
    Ref<engine::Animator> anim;
    FIELDS(wall, card, btnClose, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "out"}};
};

// A devil's card over any screen.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
private:
    Task<bool> load() override;
    void open() override;
    void back() override;

    // Set by load, from the argument or from the server's reply, before open hands it to the card.
    Game::DevilRef devil_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::DevilSimple
