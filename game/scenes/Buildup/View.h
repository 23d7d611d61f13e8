#pragma once

#include "game/features/facility/CharaView.h"
#include "game/features/facility/UpgradeBtnView.h"
#include "game/scenes/Buildup/ways.h"

namespace Ashgrove::Scenes::Buildup {

// The guide, and beside her the six buttons or the two of a choice. They are called "way_0" and so on.
class View : public engine::Component {
public:
    engine::Action<Way> onClick, onLock;

    void Show(Choice choice);
    // All buttons go, this one last.
    Routine press(Way way);
    const Ref<engine::Button>& button(Way way) const { return btns[size_t(way)].btn; }

    void markEvents();  // that make stones cheaper
    void greet(bool isSpoken);
    void showGuide(bool isShown) { isShown ? charaView_->Show() : charaView_->Hide(); }

    Ref<Game::Facility::UpgradeBtnView> btnUpgrade;

protected:
    void created() override;

private:
    struct MenuButton {
        Ref<engine::Button> btn, btnLock;  // the second covers the first
        Ref<engine::Animator> anim;
        FIELDS(btn, btnLock, anim)
    };
    std::array<MenuButton, wayCount> btns;
    Ref<Node> charaRoot, trsEvBdgMagatama;
    FIELDS(btns, btnUpgrade, charaRoot, trsEvBdgMagatama)

    Ref<Game::Facility::CharaView> charaView_;
};

}  // namespace Ashgrove::Scenes::Buildup
