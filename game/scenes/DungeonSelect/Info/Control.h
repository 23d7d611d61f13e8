#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/scene/Screen.h"
#include "game/common/ui/parts.h"
#include "game/scenes/DungeonSelect/Info/Argument.h"

namespace Ashgrove::Scenes::DungeonSelect::Info {

// A series of magatama, and what a set of them does.
struct MagaSeriesView : engine::Component {
    Ref<engine::RawImage> rimg;
    Ref<engine::Text> txtName, txtEffect;
    FIELDS(rimg, txtName, txtEffect)
};

struct View : engine::Component {
    Ref<engine::Animator> anim;
    Ref<Common::UI::Wall> wall;
    Ref<engine::Text> txtFeature;
    Ref<Node> trsDevilRoot, trsSeriesRoot, noDevils, noSeries;
    FIELDS(anim, wall, txtFeature, trsDevilRoot, trsSeriesRoot, noDevils, noSeries)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out", 0}};
};

// What a stage is like, and the rare devils and the magatama that are found there.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
private:
    void open() override;
    void back() override { act(close()); }

    void addDevil(int id);
    void addSeries(int id);
    Routine close();

    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::DungeonSelect::Info
