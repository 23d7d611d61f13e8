#pragma once

#include "game/common/scene/Screen.h"
#include "game/common/ways/SceneWipe.h"
#include "game/features/dungeon/Model.h"
#include "game/scenes/Dungeon/Argument.h"

namespace Ashgrove::Scenes::Dungeon {

// One floor of the gate dungeon. It gets the run and the floor's files, and leaves the rest to the party on it.
class Control : public Common::Scene::With<Argument> {
public:
    using Screen::act;
    using Screen::change;
    using Screen::isInControl;
    using Screen::visit;

    // Builds the floor anew from the model, behind a wipe.
    void Reload() { run(reloading()); }
    // The floor makes way for a screen with a stage of its own.
    void showFloor(bool shown);
    Ref<Common::SceneWipe> createWipe();

private:
    Task<bool> load() override;
    void turnBack() override;
    void open() override;
    void show() override;
    void back() override {}
    void end() override;

    // The code of the refusal, or 0.
    Task<int> fetchRun();
    std::vector<std::string> GetLoadFilePaths() const;
    void buildFloor();
    Routine reloading();

    Argument entry_;
    std::shared_ptr<Game::Dungeon::Model> model_;
    Ref<Node> stage_, view_, explorer_;
};

// Plays a wipe until it has covered the screen, or until it is gone again.
Routine wipe(Ref<Common::SceneWipe> wipe, bool covers);

}  // namespace Ashgrove::Scenes::Dungeon
