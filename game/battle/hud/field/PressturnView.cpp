/*
 * Shows a side's turns as a row of icon slots, with a marker under the one that goes next. Each
 * slot remembers the icon it shows: ChangeTurn overwrites them all, while Refresh compares them
 * with the new model and animates only those that differ. A flight sends a spark to the marker
 * first and calls Refresh when it lands, so the slots keep their old icons until then. IsAnimating
 * covers both the flight and the clips that follow it.
 */
#include "game/battle/hud/field/PressturnView.h"

#include "engine/world/World.h"
#include "game/common/sound/se/Player.h"

namespace Ashgrove::Scenes::Battle::UI {

using enum Sound::SE_SYS_CMN;

static const char* entryOf(ModelPressTurn::Icon icon, size_t slot) {
    constexpr size_t usual = 5;  // those beyond are a gift, and come with more ado
    return icon == ModelPressTurn::Half ? "half_entry" : slot < usual ? "full_entry" : "plus_entry";
}

void PressturnView::ChangeTurn(bool isPlayer, const ModelPressTurn& icons) {
    flying_.stop();
    imgSpark->node().setActive(false);
    count_ = icons.Count();
    for (size_t i = 0; i < slots.size(); ++i) {
        PressturnItemView& slot = *slots[i];
        for (const auto& image : slot.tinted) image->setColor(isPlayer ? clrPlayer : clrEnemy);
        slot.icon = icons[int(i)];
        slot.animator->play(slot.icon == ModelPressTurn::Empty ? "reset" : entryOf(slot.icon, i));
    }
    markNext();
}

void PressturnView::Refresh(const ModelPressTurn& icons, const PressturnConsumeResult& result, bool isPass) {
    using enum ModelPressTurn::Icon;
    // The old count is swapped out before the subtraction, so this is what went since the last
    // call; a full icon that becomes a half gives 1.
    const int spent = std::exchange(count_, icons.Count()) - icons.Count();
    bool hasChanged = false, hasWon = false, hasLost = false;
    for (size_t i = 0; i < slots.size(); ++i) {
        const auto icon = icons[int(i)], before = std::exchange(slots[i]->icon, icon);
        if (icon == before) continue;
        hasChanged = true;
        std::string clip;
        if (icon == Empty) {
            // With damage, a full icon lost for 2 counts as lost, but two halves that go together
            // for 2 just go out; a drop of 3 or more marks every icon that empties.
            const bool isLost = spent > 2 || (result.isDamage && (before == Full || spent < 2));
            clip = std::string(before == Full ? "full" : "half") + (isLost ? "_double_out" : "_out");
            hasLost |= isLost;
            if (isLost) slots[i]->iconEffect->play("down");
        } else if (before == Full) {
            clip = isPass ? "full_to_half" : "full_split";
            hasWon |= !isPass;
            if (!isPass) slots[i]->iconEffect->play("up");
        } else {
            clip = entryOf(icon, i);
            hasWon |= before == Empty;
        }
        slots[i]->animator->play(clip);
    }
    if (!hasChanged) return;
    if (hasWon) Sys::Sound::SE::Player::Play(BTL_PTB_UP02);
    if (hasLost) Sys::Sound::SE::Player::Play(BTL_PTB_DOWN02);
    settles_ = engine::frameTime().unscaledTime + (hasWon || hasLost ? 0.6 : 0.3);
    markNext();
}

void PressturnView::markNext() {
    const auto iconOf = [](const auto& slot) { return slot->icon; };
    // A half goes before any full icon, wherever it lies in the row; with neither, the marker is
    // hidden.
    auto slot = std::ranges::find(slots, ModelPressTurn::Half, iconOf);
    if (slot == slots.end()) slot = std::ranges::find(slots, ModelPressTurn::Full, iconOf);
    next->setActive(slot != slots.end());
    if (slot == slots.end()) return;
    const Node& place = (*slot)->node();
    next->setLocalPosition(place.localPosition() + glm::vec3(place.rect()->rect().center(), 0));
}

void PressturnView::fly(glm::vec3 from, bool isGain, const ModelPressTurn& icons,
                        const PressturnConsumeResult& result) {
    if (!isShown()) return Refresh(icons, result);
    // A flight cut short never reaches its Refresh, but the slots are still unchanged, so the next
    // Refresh shows both changes at once.
    flying_.stop();
    flying_ = run(flight(from, isGain, icons, result));
}

// The model and the result are taken by value, because the routine goes on over many frames after
// its caller has returned.
Routine PressturnView::flight(glm::vec3 from, bool isGain, ModelPressTurn icons, PressturnConsumeResult result) {
    constexpr float seconds = 0.4f;
    Sys::Sound::SE::Player::Play(isGain ? BTL_PTB_UP : BTL_PTB_DOWN);
    Node& spark = imgSpark->node();
    imgSpark->setColor(colorOf(isGain ? "gold" : "violet"));
    spark.setActive(true);
    for (float time = 0; time < seconds; time += engine::frameTime().unscaledDelta) {
        const float share = time / seconds;
        const glm::vec3 to = next->position();
        // Height follows the square of the share, which bends the path: halfway in time the spark
        // has gone half the way across but a quarter of the way up or down.
        spark.setPosition({glm::mix(from.x, to.x, share), glm::mix(from.y, to.y, share * share), to.z});
        co_await engine::nextFrame;
    }
    spark.setActive(false);
    Refresh(icons, result);
}

bool PressturnView::IsAnimating() const { return flying_.isRunning() || engine::frameTime().unscaledTime < settles_; }

}  // namespace Ashgrove::Scenes::Battle::UI
