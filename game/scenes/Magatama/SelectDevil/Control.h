#pragma once

#include "game/features/devil/Duties.h"
#include "game/features/devillist/ListScreen.h"
#include "game/features/growth/Stage.h"
#include "game/features/infobar/InfoBarView.h"
#include "game/http/magatama/messages.h"

namespace Ashgrove::Scenes::Magatama::SelectDevil {

// The player picks the devil whose stones they want to change.
class Control : public Game::DevilList::ListScreen {
public:
    Control();

private:
    Task<bool> load() override;
    void open() override;
    void show() override;
    Routine begin() override;
    void resume() override;
    void hide() override;

    void dress(Icon& icon) override;
    void tapped(const DevilRef& devil) override;
    Routine explain();

    std::shared_ptr<Http::Magatama::MagatamaResponse> reply_;  // none when the server has refused
    Game::Devil::Duties duties_;
    Ref<Game::Growth::Stage> stage_;
    Ref<Game::Infobar::InfoBarView> hint_;
};

}  // namespace Ashgrove::Scenes::Magatama::SelectDevil
