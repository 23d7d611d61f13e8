#pragma once

#include "game/common/sound/se/Player.h"
#include "game/common/ui/dialog/View.h"
#include "game/features/prize/View.h"

namespace Ashgrove::Scenes::Daily::Prize {

// A slot of the wheel, which lights up when it wins.
class ItemView : public engine::Component {
public:
    void Setup(const Http::Prize::SCPrize& prize) {
        Game::Prize::View::Create(prize, itemRoot, {.isAnim = true})->setTouchable(false);
    }
    void Success() { anim->trigger("success"); }

private:
    Ref<Node> itemRoot;
    Ref<engine::Animator> anim;
    FIELDS(itemRoot, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "success"}};
};

// Prizes in a ring, and a hand that goes round and comes to rest on one. A tap cuts that short.
class View : public engine::Component {
public:
    void Setup(const Http::Array<Http::Prize::SCPrize>& prizes);
    size_t slots() const { return prizes.size(); }
    Routine spin(size_t slot);

private:
    enum LandingEvent { Rests, IsOver, CantBeSkipped };

    Ref<engine::Button> btn;
    std::vector<Ref<ItemView>> prizes;
    Ref<engine::Animator> anim, animBg;
    FIELDS(btn, prizes, anim, animBg)
    static constexpr engine::Awaited awaited[] = {{"animBg", "entry"}, {"anim", "entry"}, {"anim", "stop_00", IsOver}};

    bool skip_ = false;
    std::optional<Sys::Sound::SE::Held> ticking_;  // no longer than the hand goes round
};

// Shows the prize that was won.
class ResultView : public Common::UI::Dialog::View {
public:
    static Ref<ResultView> Create(const Http::Prize::SCPrize& prize);

private:
    Ref<Node> trsItemRoot;
    FIELDS_BEFORE(Common::UI::Dialog::View, trsItemRoot)
};

}  // namespace Ashgrove::Scenes::Daily::Prize
