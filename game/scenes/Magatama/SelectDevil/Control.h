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
    Task<bool> fetch() override;
    Ref<Node> build() override;
    void appear() override { resort(); }  // the equip screen fills the box anew
    void start() override;
    void hide() override { setHint(""); }

    void dress(Icon& icon) override;
    void tapped(const DevilRef& devil) override;
    Routine explain();

    std::shared_ptr<Http::Magatama::MagatamaResponse> reply_;
    Game::Devil::Duties duties_;
};

}  // namespace Ashgrove::Scenes::Magatama::SelectDevil
