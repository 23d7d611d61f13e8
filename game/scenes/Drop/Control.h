#pragma once

#include "game/common/scene/Card.h"
#include "game/common/ui/parts.h"
#include "game/scenes/Drop/Argument.h"

namespace Ashgrove::Scenes::Drop {

// A series of stones, and what several of it give together.
class MagatamaView : public engine::Component {
public:
    Ref<engine::RawImage> rimg;
    Ref<engine::Text> txtName, txtEffect;
    FIELDS(rimg, txtName, txtEffect)
};

class View : public Common::UI::Dialog::View {
public:
    struct Section {
        Ref<Node> root, nothing;
        FIELDS(root, nothing)
    };
    Section devils, magatama, items;
    FIELDS_BEFORE(Common::UI::Dialog::View, devils, magatama, items)
};

// What can be found in an area or a dungeon: rare devils, magatama, and items that awaken.
class Control : public Common::Scene::With<Argument, Common::Scene::Card> {
protected:
    void open() override;

private:
    void addDevil(int id, const Ref<Node>& root);
};

}  // namespace Ashgrove::Scenes::Drop
