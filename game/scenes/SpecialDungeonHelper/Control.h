/*
 * Connects the general helper screen to a special dungeon's quest: the helper picked there and the
 * skip of the tutorial both end in goOn.
 */
#pragma once

#include "game/features/helper/Screen.h"
#include "game/scenes/SpecialDungeonHelper/Argument.h"

namespace Ashgrove::Scenes::SpecialDungeonHelper {

// The helper for a quest of a special dungeon.
class Control : public Common::Scene::With<Argument, Game::Helper::Screen> {
    Task<bool> load() override;
    void open() override { openHelpers(Tab::Map, "bgm_drama_danger"); }
    Routine begin() override;
    void back() override;
    // Picking a helper by hand drops the lesson.
    void chosen(const HelperRef& helper) override { goOn(helper, nullptr); }

    void goOn(const HelperRef& helper, Game::Tutorial::Lesson lesson);
};

}  // namespace Ashgrove::Scenes::SpecialDungeonHelper
