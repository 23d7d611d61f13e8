#pragma once

#include "game/common/scene/Screen.h"
#include "game/common/ui/dialog/View.h"
#include "game/scenes/Dungeon/UI/HealDialog/Argument.h"

namespace Ashgrove::Scenes::Dungeon::UI::HealDialog {

struct View : Common::UI::Dialog::View {
    Ref<Node> trsCancelRoot, trsCpRoot;
    FIELDS_BEFORE(Common::UI::Dialog::View, trsCancelRoot, trsCpRoot)
};

// Asks whether the party that has fallen is to be revived, at its price.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
private:
    void open() override;
    Routine begin() override;

    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Dungeon::UI::HealDialog
