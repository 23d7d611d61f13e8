/*
 * Adapts the shared helper screen to story quests: it fetches by quest, opens the story tab and
 * decides where a choice leads.
 */
#pragma once

#include "game/features/helper/Screen.h"
#include "game/scenes/Helper/Argument.h"

namespace Ashgrove::Scenes::Helper {

// The helper for a quest of the story.
class Control : public Common::Scene::With<Argument, Game::Helper::Screen> {
    Task<bool> load() override;
    void open() override { openHelpers(Tab::Story, "bgm_map"); }
    Routine begin() override;
    // No lesson goes along with a free choice.
    void chosen(const HelperRef& helper) override { goOn(helper, nullptr); }

    void goOn(const HelperRef& helper, Game::Tutorial::Lesson lesson);
};

}  // namespace Ashgrove::Scenes::Helper
