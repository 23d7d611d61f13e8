/*
 * Holds the listing and the view for as long as the screen lives. Load must have filled the
 * listing before open and begin read it, and open must have made the view before showAnew fills it
 * again.
 */
#pragma once

#include "game/features/specialdungeon/Screen.h"
#include "game/scenes/SpecialDungeonList/Argument.h"
#include "game/scenes/SpecialDungeonList/View.h"

namespace Ashgrove::Scenes::SpecialDungeonList {

// Where the player chooses among the dungeons of one kind, which open and close by the clock.
class Control : public Common::Scene::With<Argument, Game::SpecialDungeon::Screen> {
protected:
    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;

private:
    using Lesson = std::shared_ptr<Http::Tutorial::SCInGameTutorial>;

    // False when there is no reply; the listing is then unchanged.
    Task<bool> fetch();
    Routine explain(Lesson lesson);
    void enter(const Dungeon& dungeon, Lesson lesson = {});
    Routine offerCommand(const char* question, const char* whenNone);
    Routine afterCountDown();
    Routine refresh();
    Routine showAnew();

    std::shared_ptr<Listing> listing_;
    Ref<View> view_;
    // Kept so that a further timeout can tell that a refresh is already waiting.
    engine::RunningRoutine waitingToRefresh_;
};

}  // namespace Ashgrove::Scenes::SpecialDungeonList
