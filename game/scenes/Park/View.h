#pragma once

#include "engine/canvas/ScrollView.h"
#include "engine/world/ComponentTable.h"
#include "game/common/ui/Tab.h"
#include "game/common/ui/parts.h"
#include "game/features/playerinfo/RestTimeView.h"
#include "game/scenes/Park/Model.h"

namespace Ashgrove::Scenes::Park {

// An area, as one of the park's rides.
class AreaItemView : public engine::Component {
public:
    void Setup(const SCParkArea& area, engine::Color color, bool hasJustOpened);

    Ref<engine::Button> btn;

private:
    Ref<Node> goNew;
    Ref<engine::Animator> anim;
    Ref<engine::RawImage> rimg;
    Ref<engine::Image> baseColor;
    Ref<engine::Text> prefName, prefTxt;
    FIELDS(btn, goNew, anim, rimg, baseColor, prefName, prefTxt)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "open"}};
};

// The park's grounds, wider than the screen, under the levels and the time that is left.
class View : public engine::Component {
public:
    static constexpr const char* SceneBGFile = "park_bg.png";
    engine::Action<const SCParkArea&, engine::Color> onParkArea;
    engine::Action<int> onSetLevel;
    engine::Action<> onDrop;

    void Setup(const Http::Park::ParkResponse& park, int level);
    void Focus(int areaId);
    Ref<Node> firstArea() const { return firstArea_; }  // none when none is open

private:
    struct ParkArea {
        Ref<Node> trs;
        Ref<engine::Image> light;  // in the area's colour
        FIELDS(trs, light)
    };
    void addArea(const SCParkArea& area, bool hasJustOpened);
    const ParkArea* slotOf(int areaId) const;

    std::vector<ParkArea> areaArray;  // by id, from 1
    Ref<engine::RawImage> rimg;
    Ref<engine::ScrollView> grounds;
    Ref<Node> rtrsFocus;  // where an area is scrolled to
    Ref<engine::Button> btnDrop;
    Ref<Common::UI::Tab> tab;
    Ref<Game::RestTimeView> rest_time;
    FIELDS(areaArray, rimg, grounds, rtrsFocus, btnDrop, tab, rest_time)

    Ref<Node> firstArea_;
};

}  // namespace Ashgrove::Scenes::Park
