#pragma once

#include "game/common/touch/LongPressEvent.h"
#include "game/features/devil/devils.h"
#include "game/features/magatama/RarityView.h"

namespace Ashgrove::Game::Devil {

using StoneRef = std::shared_ptr<Http::Magatama::SCMagatama>;

// One part of a devil's body with the stone that it wears there, if any: 104 by 128.
class MagatamaItemView : public engine::Component {
public:
    void Setup(const StoneRef& stone, int part);

    engine::Action<const StoneRef&> onClick, onLongPress;  // only with a stone

protected:
    void created() override;

private:
    Ref<Common::UI::LongPressEvent> evt;
    Ref<Node> goStone;
    Ref<engine::RawImage> rimgIcon, rimgSeries;
    Ref<engine::Text> txtLevel, txtName;
    Ref<Magatama::RarityView> rarityView;
    FIELDS(evt, goStone, rimgIcon, rimgSeries, txtLevel, txtName, rarityView)

    StoneRef stone_;
};

// All five parts: 560 by 128.
class MagatamaView : public engine::Component {
public:
    void Setup(const DevilRef& devil);  // without one all parts are empty

    engine::Action<const StoneRef&> onMagatama;  // a tap or a long press

private:
    std::array<Ref<MagatamaItemView>, 5> parts;
    FIELDS(parts)
};

}  // namespace Ashgrove::Game::Devil
