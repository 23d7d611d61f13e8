/*
 * Draws a devil, its materials and its gains from the records it is handed, and changes none of
 * them. BasePanel and Slots remember what they showed last, so that pictures and icons are reused
 * between calls. Gauges and Stats take a devil before and after and work out the differences
 * themselves. Several of their methods call a broader one first and then overwrite part of it, so
 * the order of those calls matters.
 */
#include "game/features/growth/widgets.h"

#include "engine/world/World.h"
#include "framework/art/MaterialChanger.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/flytext/View.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Growth {
namespace {

// A gauge is full at this value: a strength of 128 fills a quarter of it.
constexpr float DEVIL_PARAMETER_MAX = 512, gaugeSeconds = 0.16f;

std::array<int, 5> powersOf(const SCDevil& devil) { return {devil.hp, devil.patk, devil.pdef, devil.matk, devil.mdef}; }
std::array<int, 5> statusOf(const SCDevil& devil) { return {devil.str, devil.mag, devil.vit, devil.agi, devil.luk}; }

// A gain of 0 gives "+0", nothing or "0", by noGain. A loss of 3 is written "-3" with Bare and
// left out with Blank.
std::string gainText(int gain, NoGain noGain) {
    if (gain > 0 || noGain == NoGain::Plus) return GetText("battle_result_plus_txt", gain);
    return noGain == NoGain::Bare ? std::to_string(gain) : std::string();
}

}  // namespace

bool tellRefusal(const Refusal& refusal) {
    // A refusal with an empty text still refuses, but silently.
    if (refusal && !refusal->empty()) Common::UI::FlyText::View::Add(GetText(*refusal));
    return refusal.has_value();
}

void BasePanel::created() {
    base_devil_ev->onClick.add([this] { onPress(); });
    base_devil_ev->onLongPress.add([this] { onPress(); });
}

void BasePanel::Show(const DevilRef& devil) {
    // A devil whose kind isn't found is shown like no devil at all.
    const auto kind = devil ? devil->BD() : nullptr;
    goDevil->setActive(bool(kind));
    goEmpty->setActive(!kind);
    // The exchange stores the new devil and compares the one before it. A first call without a
    // devil is thus no change, and plays nothing.
    hasChanged_ = std::exchange(shown_, devil) != devil;
    if (hasChanged_) baseAnim->trigger(kind ? "entry" : "back");
    if (!kind) return;
    txtRace->setText(Common::Context::FindDevilRaceName(kind->race));
    txtName->setText(kind->name);
    rarityView->Setup(devil->rarity, devil->is_awk);
    if (hasChanged_) Common::UI::showPicture(iconImg, GetImageFilePath(Common::Static::Icon::DevilMedium, kind->img));
}

void Slots::Show(const Selection& selection, const Duties& duties) {
    for (size_t slot = 0; slot < btn_root.size(); ++slot) {
        btn_root[slot]->setActive(slot < selection.slots.size());
        if (slot >= selection.slots.size()) continue;
        const DevilRef& material = selection.slots[slot];
        auto& icon = icons_[slot];
        // An icon is made once for each slot and set up anew at later calls.
        if (!icon) {
            icon = Devil::IconSBtnView::Create(DevilRef(), btn_root[slot]);
            icon->node().setName("slot_" + std::to_string(slot));
        }
        // The last argument is worked out before Setup runs, so it compares with the material that
        // the slot held until now.
        icon->Setup(material, Devil::IconSBtnView::ViewType::Lv, icon->Devil() == material);
        // A locked material is set invalid below, and its tap arrives through onInvalid. Both lead
        // to onClick, so the slot answers either way.
        icon->onClick = icon->onInvalid = [this, slot](const DevilRef&) { onClick(slot); };
        icon->onLongPress = [this](const DevilRef& pressed) {
            if (pressed) onLongPress(pressed);
        };
        icon->SetLongPress(bool(material));
        if (!material) continue;
        icon->SetDuty(duties, {Duty::Party});
        icon->SetValid(!material->is_lck);
    }
}

void OkButton::SetReady(bool isReady) {
    grey->setEnabled(!isReady);
    txtLabel->setText(GetText("buildup_decide"));
}

void OkButton::SetValue(const std::string& text) { ZORNFW::uGUI::TextManager::SetTextRaw(txtValue, text); }

void Gauges::Fill(const SCDevil& devil, float share) {
    for (size_t i = 0; i < status.size(); ++i) {
        status[i].gauge->setFillAmount(share * float(statusOf(devil)[i]) / DEVIL_PARAMETER_MAX);
        status[i].gainGauge->setFillAmount(0);
    }
}

void Gauges::Show(const SCDevil& before, const SCDevil& after, NoGain noGain) {
    for (size_t i = 0; i < status.size(); ++i) {
        const int now = statusOf(after)[i], gain = now - statusOf(before)[i];
        status[i].value->setText(std::to_string(now));
        status[i].gain->setText(gainText(gain, noGain));
        // The front gauge ends at the lower of the two values. From 100 to 120 it shows 100 and
        // the one behind shows 120, so the gain sticks out by 20. From 120 to 100 it shows 100 and
        // the one behind is empty.
        status[i].gauge->setFillAmount(float(std::min(now, now - gain)) / DEVIL_PARAMETER_MAX);
        status[i].gainGauge->setFillAmount(gain > 0 ? float(now) / DEVIL_PARAMETER_MAX : 0);
    }
}

void Gauges::Promise(const SCDevil& devil, const SCDevil& grown) {
    Show(devil, grown, NoGain::Plus);
    // Has to follow Show, which wrote the grown values. A strength of 100 that would become 120
    // reads 100 with a gain of 20.
    for (size_t i = 0; i < status.size(); ++i) status[i].value->setText(std::to_string(statusOf(devil)[i]));
}

void Stats::ShowBefore(const SCDevil& before, const SCDevil& after) {
    // The same devil twice makes every gain 0, which clears the gain texts and arrows. It also
    // writes the new values and fills the gauges, so the old powers and the empty gauges have to
    // come after it.
    ShowGains(after, after, NoGain::Blank);
    for (size_t i = 0; i < powers.size(); ++i) powers[i].value->setText(std::to_string(powersOf(before)[i]));
    ShowGauges(before, 0);
}

// Takes the devil by value, since the routine goes on over several frames and a reference might
// not last. At 0.05 seconds a frame the shares are 0, 0.31, 0.63 and 0.94; the call after the loop
// makes it exactly full.
Routine Stats::fillGauges(SCDevil devil) {
    for (float time = 0; time < gaugeSeconds; time += engine::frameTime().delta) {
        ShowGauges(devil, time / gaugeSeconds);
        co_await engine::nextFrame;
    }
    ShowGauges(devil);
}

void Stats::ShowGains(const SCDevil& before, const SCDevil& after, NoGain noGain) {
    for (size_t i = 0; i < powers.size(); ++i) {
        const int now = powersOf(after)[i], gain = now - powersOf(before)[i];
        powers[i].value->setText(std::to_string(now));
        // The first power is HP: with Plus it stays blank when it hasn't risen, where the other
        // four say "+0".
        powers[i].gain->setText(gainText(gain, i == 0 && noGain == NoGain::Plus ? NoGain::Blank : noGain));
        powers[i].arrow->setActive(gain > 0);
    }
    gauges->Show(before, after, noGain);
}

}  // namespace Ashgrove::Game::Growth
