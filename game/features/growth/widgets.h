#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/devil/IconSBtnView.h"
#include "game/features/growth/Selection.h"

namespace ZORNFW::Art::GUI {
class MaterialChanger;
}

// What the growth screens are made of. Their templates are in Prefabs/Buildup.
namespace Ashgrove::Game::Growth {

// Lets the player read why not, if there is a reason; says whether there is.
bool tellRefusal(const Refusal& refusal);

// "base_panel", 624 by 310: the chosen devil's picture at the left, and its race, name and stars at the top. The 400 by
// 210 at the bottom right are the screen's own.
class BasePanel : public engine::Component {
public:
    engine::Action<> onPress;  // a tap or a long press on the picture
    void Show(const DevilRef& devil);
    bool hasChanged() const { return hasChanged_; }  // the last Show was of another devil than before

protected:
    void created() override;

private:
    Ref<Common::UI::LongPressEvent> base_devil_ev;
    Ref<engine::RawImage> iconImg;
    Ref<engine::Text> txtRace, txtName;
    Ref<Devil::RarityView> rarityView;
    Ref<Node> goDevil, goEmpty;
    Ref<engine::Animator> baseAnim;
    FIELDS(base_devil_ev, iconImg, txtRace, txtName, rarityView, goDevil, goEmpty, baseAnim)
    static constexpr engine::Awaited awaited[] = {{"baseAnim", "entry"}, {"baseAnim", "back"}};

    DevilRef shown_;
    bool hasChanged_ = false;
};

// "slots", 400 by 98: as many of five as the selection has. They are called "slot_0" and so on.
class Slots : public engine::Component {
public:
    engine::Action<size_t> onClick;
    engine::Action<const DevilRef&> onLongPress;
    void Show(const Selection& selection, const Duties& duties);

private:
    std::array<Ref<Node>, 5> btn_root;
    FIELDS(btn_root)

    std::array<Ref<Devil::IconSBtnView>, 5> icons_;
};

// "ok_button", at the bottom right of the screen: OK with a price on it. Grey, it can still be pressed to hear why.
class OkButton : public engine::Component {
public:
    void SetReady(bool isReady);
    void SetValue(const std::string& text);  // such as a price's; it may have icons in it

    Ref<engine::Button> okBtn;

private:
    Ref<engine::Text> txtLabel, txtValue;
    Ref<ZORNFW::Art::GUI::MaterialChanger> grey;
    FIELDS(okBtn, txtLabel, txtValue, grey)
};

// How it is written that a number hasn't risen: "+0", nothing, or the bare difference.
enum class NoGain { Plus, Blank, Bare };

// Strength, magic, vitality, agility and luck, each with a gauge and with what it has gained.
class Gauges : public engine::Component {
public:
    void Fill(const SCDevil& devil, float share);  // and leave the numbers
    void Show(const SCDevil& before, const SCDevil& after, NoGain noGain);
    // What a devil has, and what it would gain.
    void Promise(const SCDevil& devil, const SCDevil& grown);

private:
    struct Status {
        Ref<engine::Text> value, gain;
        Ref<engine::Image> gauge, gainGauge;  // the second lies behind the first
        FIELDS(value, gain, gauge, gainGauge)
    };
    std::array<Status, 5> status;
    FIELDS(status)
};

// "stats", 560 by 200: HP, attacks and defences at the left and five gauges at the right, with what each has gained.
class Stats : public engine::Component {
public:
    // The numbers at the left as they were, those of the gauges as they are now; no gains, and empty gauges.
    void ShowBefore(const SCDevil& before, const SCDevil& after);
    void ShowGauges(const SCDevil& devil, float share = 1) { gauges->Fill(devil, share); }
    Routine fillGauges(SCDevil devil);
    void ShowGains(const SCDevil& before, const SCDevil& after, NoGain noGain);

    Ref<Gauges> gauges;

private:
    struct Power {
        Ref<engine::Text> value, gain;
        Ref<Node> arrow;
        FIELDS(value, gain, arrow)
    };
    std::array<Power, 5> powers;
    FIELDS(powers, gauges)
};

}  // namespace Ashgrove::Game::Growth
