#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/playerinfo/panels.h"
#include "game/scenes/Map/Argument.h"
#include "game/scenes/Map/View.h"

namespace Ashgrove::Scenes::Map {

// The town with the areas of the story. The panel and the quest lists lie over it.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
public:
    void TutorialEnd();  // tells the server that the map's tutorial is over

protected:
    Task<bool> load() override;
    void open() override;
    void show() override;
    Routine begin() override;
    void back() override;
    void end() override;

private:
    Routine loadFirstRun();
    Routine arrive();
    Routine showStory(Area area);
    Routine showQuests(Area area, bool wasInSight);  // otherwise the map stays at the area afterwards
    Routine showPanel();
    Routine settle();
    Routine announce(Area area, bool canEnter);
    Routine meet(Game::Social::Activity activity);
    Routine leadToFacility();

    std::shared_ptr<Argument> wish_;
    std::shared_ptr<Http::Map::MapResponse> map_;
    Http::Array<Http::Game::SCMainMenu> menus_;
    std::shared_ptr<Http::Prize::SCPrize> clear_reward_;  // until it has been shown
    int questID_ = 0;

    Ref<View> view_;
    Ref<ResourceView> overlay_;
    Ref<Game::PlayerInfo::SymbolView> symbol_;
};

}  // namespace Ashgrove::Scenes::Map
