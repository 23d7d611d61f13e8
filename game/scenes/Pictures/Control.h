#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/tutorial/steps.h"
#include "game/scenes/Pictures/Argument.h"
#include "game/scenes/Pictures/Model.h"
#include "game/scenes/Pictures/View.h"

namespace Ashgrove::Scenes::Pictures {

// The compendium: every kind of devil there is. One that the player has ever had can be summoned again for tickets.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;
    void hide() override;

    void connectList();
    void connectCard();
    void dress(Game::DevilList::Icon& icon);
    void showList(std::optional<int> focus);
    void select(int kind);
    void showSelected();
    void TabChange(int archetype);
    Routine summon();
    Routine explain(Game::Tutorial::Lesson lesson);

    Http::Array<Http::Pictures::SCPictureDevil> entries_;
    std::optional<Model> model_;
    int selected_ = 0;  // a kind
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Pictures
