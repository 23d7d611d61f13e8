#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/playerinfo/RestTimeView.h"
#include "game/http/map/messages.h"

namespace Ashgrove::Scenes::Map::Panel {

// A tile for each place where the player can fight.
class View : public engine::Component {
public:
    void Setup(const Http::Map::MapResponse& map);
    void showGate(const Http::Map::SCGateDungeon& gate);

    struct Tile {
        Ref<engine::Button> btn;
        Ref<Node> lock, trsEvBdg, goNew;
        FIELDS(btn, lock, trsEvBdg, goNew)

        void setLocked(bool isLocked) const;
        // Until the player has met the lesson that waits there.
        void setNew(int lesson) const;
    };
    Tile story, gate, special, park, arena;
    Ref<engine::Button> btnQuickList, btnGDInfo;
    Ref<Game::RestTimeView> restTimeView;  // until the gate opens or closes

private:
    void showArena(const Http::Map::MapResponse& map);
    void showEvents();

    Ref<engine::Animator> panelGDInfoAnim;
    Ref<engine::Text> txtStory, ts_text, txtRestTimePvp, txtPvpBeta;
    Ref<Game::RestTimeView> restTimePvp;
    Ref<Node> timeObj, goPlaying, trsEvTicker;
    FIELDS(story, gate, special, park, arena, btnQuickList, btnGDInfo, restTimeView, panelGDInfoAnim, txtStory, ts_text,
           txtRestTimePvp, txtPvpBeta, restTimePvp, timeObj, goPlaying, trsEvTicker)
    static constexpr engine::Awaited awaited[] = {{"panelGDInfoAnim", "open"}, {"panelGDInfoAnim", "close"}};
};

}  // namespace Ashgrove::Scenes::Map::Panel
