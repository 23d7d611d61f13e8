#pragma once

#include "game/features/devil/Duties.h"
#include "game/features/devillist/ListScreen.h"
#include "game/features/growth/AltarScreen.h"
#include "game/http/magatama/messages.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Magatama::SelectDevil {

// The player picks the devil whose stones they want to change.
class Control : public Common::Scene::With<Argument, Game::Growth::AltarScreen<Game::DevilList::ListScreen>> {
public:
    Control();

private:
    Task<bool> load() override;
    void open() override;
    void show() override;
    Routine begin() override;

    void dress(Icon& icon) override;
    void tapped(const DevilRef& devil) override;
    Routine explain();

    Game::Devil::Duties duties_;
    DevilRef pupil_;  // that the lesson's stone is for
};

}  // namespace Ashgrove::Scenes::Magatama::SelectDevil
