#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/common/ui/parts.h"
#include "game/http/prize/records.h"

namespace Ashgrove::Game::Devil {
class RarityView;
}

namespace Ashgrove::Game::Prize {

using Http::Prize::SCPrize;

// Lays the pop-up that tells more of a prize over the screen: "DevilSimple" for a devil, else "ItemSimple".
void showDetail(const SCPrize& prize);

// What an icon shows beside its picture.
struct Shown {
    bool isAnim = false;  // it pops up
    bool nameDisp = false, numDisp = true;
    std::string txt_OnPrize = {};
};

// Any prize as an icon: 96 by 96 in the middle of its root, and 30 more below that for its name.
//
//     Prize::View::Create(prize, root, {.nameDisp = true});
//     <template path="Prefabs/Prize/item_icon" name="icon" scale="0.8"/>      then icon->Setup(prize)
class View : public engine::Component {
public:
    static Ref<View> Create(const SCPrize& prize, const Ref<Node>& parent, const Shown& shown = {});
    // Dresses it wholly, so rows of a list can keep theirs.
    void Setup(const SCPrize& prize, const Shown& shown = {});
    const SCPrize& prize() const { return prize_; }
    bool shows(const SCPrize& prize) const {
        return prize_.type == prize.type && prize_.id == prize.id && prize_.num == prize.num;
    }

    engine::Action<const SCPrize&> onClick = showDetail, onLongPress = showDetail;
    // One that is off lets touches through to what lies below it.
    void setTouchable(bool isTouchable) { imgBase->raycastTarget = isTouchable; }
    void setGrey(bool isGrey) { goGrey->setActive(isGrey); }

    void Entry();
    void Out() { anim->trigger("out"); }

protected:
    void created() override;

private:
    Ref<Common::UI::LongPressEvent> evtLongPressItem;
    Ref<engine::Animator> anim;
    Ref<engine::Image> imgBase;
    Ref<engine::RawImage> iconImg, iconSubImg;
    Ref<Node> goCorner, goNum, goName, goGrey;
    Ref<engine::Text> txtNum, txtName, txt_onIcon;
    Ref<Devil::RarityView> rarityView;
    FIELDS(evtLongPressItem, anim, imgBase, iconImg, iconSubImg, goCorner, goNum, goName, goGrey, txtNum, txtName,
           txt_onIcon, rarityView)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out"}};

    SCPrize prize_;
};

}  // namespace Ashgrove::Game::Prize
