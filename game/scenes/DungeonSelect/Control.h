#pragma once

#include "game/features/dungeon/StageList.h"
#include "game/features/frame/Screen.h"
#include "game/features/playerinfo/RestTimeView.h"
#include "game/http/dungeon/messages.h"
#include "game/scenes/DungeonSelect/Argument.h"

namespace Ashgrove::Scenes::DungeonSelect {

// The stages before the shaft that they lie in, which passes slowly as they are scrolled.
class View : public engine::Component {
public:
    void Setup(const Http::Dungeon::SCDungeon& dungeon);

    Ref<Game::Dungeon::StageList> stages;
    Ref<Node> trsMoonRoot;

protected:
    void lateUpdate() override;

private:
    Ref<Game::RestTimeView> restTimeView;
    Ref<Node> goAlwaysOpen, trsContentBGRoot;
    float bg_hight = 4, bg_move = 8;  // floors for each tile; how much slower it moves
    std::string bg_filename;
    FIELDS(stages, trsMoonRoot, restTimeView, goAlwaysOpen, trsContentBGRoot, bg_hight, bg_move, bg_filename)
};

// The gate dungeon's lobby, where the player chooses the floor to begin on.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
private:
    void receive(const Handover&) override { hasBeenAtParty_ = true; }
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

    Routine choose(int floor);
    void goToParty(int stage, int floor, std::shared_ptr<Http::Tutorial::SCInGameTutorial> lesson);

    std::shared_ptr<Http::Dungeon::GateDungeonResponse> lobby_;
    Ref<View> view_;
    bool hasBeenAtParty_ = false;
};

}  // namespace Ashgrove::Scenes::DungeonSelect
