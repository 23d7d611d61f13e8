#pragma once

#include "game/battle/hud/parts/Panel.h"
#include "game/battle/hud/party/StatusItemView.h"

namespace Ashgrove::Scenes::Battle::UI {

// The cards of a side in a row, beginning with the unit whose turn it is.
class StatusView : public Panel {
public:
    engine::Action<ModelDevil&> onClicked, onPressed;

    // Makes the cards anew when the side is another, or its units have changed places. Those made out of sight come in
    // one by one when they are first seen.
    void Refresh(const ModelGroup& group, Gauge::Change change);
    void rotate(int first);

    const std::vector<Ref<StatusItemView>>& items() const { return items_; }
    Ref<StatusItemView> itemOf(const ModelDevil& unit) const;  // none for one of another side

private:
    glm::vec3 placeOf(size_t index) const;

    float pitch = 126;  // from card to card
    FIELDS_BEFORE(Panel, pitch)

    std::vector<Ref<StatusItemView>> items_;
    size_t first_ = 0;
};

}  // namespace Ashgrove::Scenes::Battle::UI
