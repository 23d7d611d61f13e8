#pragma once

#include "game/features/mascot/Skip.h"

namespace Ashgrove::Game::Chara {
class View;
}
namespace Ashgrove::Game::Drama {
class DramaTextBox;
}

namespace Ashgrove::Game::LoginBonus {

// The mascot who hosts the login bonus, and the balloon that he speaks in.
class BobbetView : public engine::Component {
public:
    static constexpr const char *CHARA_NAME = "wendle", *CueSheetName = "vo_faq";

    // His figure's bundle and his cue sheet must be there, or he is only read.
    static Ref<BobbetView> Create(const Ref<Node>& parent);

    // Both end at once for a mascot who comes and goes with the help screen.
    Routine Entry(SkipRef skip);
    Routine Out(SkipRef skip);
    // Until the player taps.
    Routine PlayBalloon(std::string str, std::string vo, std::string name, SkipRef skip);
    void CharaAnim(const std::string& anim_name);

protected:
    void Setup();

    Ref<engine::Animator> anim;
    Ref<Node> trsBobbetRoot, trsBalloonRoot;
    Ref<engine::Button> touchArea;
    FIELDS(anim, trsBobbetRoot, trsBalloonRoot, touchArea)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::anyEvent},
                                                  {"anim", "out", engine::anyEvent}};

private:
    Ref<Chara::View> chara_;
    Ref<Drama::DramaTextBox> dramaTextBox_;
    bool isEntry_ = false;
};

}  // namespace Ashgrove::Game::LoginBonus
