/*
 * Opens the race chart as a screen with a title, a banner and a way back, and fills it once from
 * the chart of the manager in the argument.
 */
#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/Fusion/Argument.h"
#include "game/scenes/Fusion/Chart/View.h"

namespace Ashgrove::Scenes::Fusion::Chart {

// The race chart, to look things up in.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void open() override {
        frame({.title = "fusion_chart_title", .banner = "fusion_double_chart_msg", .back = true});
        create<View>("Prefabs/Fusion/Double/Chart/chart_ui")->Setup(argument()->fusionMng->Chart());
    }
};

}  // namespace Ashgrove::Scenes::Fusion::Chart
