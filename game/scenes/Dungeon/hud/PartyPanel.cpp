/*
 * Shows one party in four fixed slots. A refresh plays the panel out if it was shown before,
 * dresses the summoner and the slots while it is away, then brings it in again. The slots keep the
 * uniq of their devil, which both the press handlers and the search for a devil's node rely on.
 */
#include "game/scenes/Dungeon/hud/PartyPanel.h"

#include "engine/animation/waits.h"
#include "engine/world/waits.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/playerinfo/panels.h"
#include "game/http/master/master.h"
#include "game/scenes/Dungeon/hud/effects.h"

namespace Ashgrove::Game::DungeonHud {

void PartyPanel::created() {
    for (Slot& slot : slots) {
        // The handlers are added once and read uniq at the moment of the press, so they follow
        // whichever devil the slot was last dressed with.
        slot.press->onClick.add([this, &slot] { onClickDevil(slot.uniq); });
        slot.press->onLongPress.add([this, &slot] { onLongPressDevil(slot.uniq); });
    }
}

void PartyPanel::RefreshParty(std::shared_ptr<const Dungeon::SCFloorContext> context, int party, Effects effects) {
    // The old routine has to stop first, or two of them would dress the same slots and drive the
    // same animator.
    refreshing_.stop();
    refreshing_ = run(PartyViewProc(std::move(context), party, std::move(effects)));
}

Routine PartyPanel::refreshed() {
    while (refreshing_.isRunning()) co_await engine::nextFrame;
}

Routine PartyPanel::PartyViewProc(std::shared_ptr<const Dungeon::SCFloorContext> context, int number, Effects effects) {
    if (isShown_) {
        // A refresh that was cut short may have left its entry trigger pending, which could bring
        // the panel back in before it is dressed.
        partySetAnim->resetTrigger("entry");
        partySetAnim->play("out");
        co_await engine::reached(partySetAnim, "party_anim_wait");
    }
    // The context is read after the wait, not at the call. The party must exist in it, as the
    // result is dereferenced unchecked.
    const auto& party = *Dungeon::findParty(*context, number);
    PlayerInfo::showSummoner(summonImg, party.summoner, Common::Static::Icon::SummonerBustup);
    summonImg->setColor(Dungeon::IsPartyDead(*context, number) ? fallen : engine::white);
    float delay = 0;
    for (size_t i = 0; i < slots.size(); ++i) {
        const auto devil = i < party.devils.size() ? Dungeon::findDevil(*context, party.devils[i]) : nullptr;
        dress(slots[i], devil.get());
        // Not awaited, so the panel comes in meanwhile. The delay grows per devil, even one
        // without an effect: 0.15 s, 0.30 s and so on.
        if (devil && effects) run(PartyHealEffect(delay += 0.15f, slots[i].root, effects(devil->uniq)));
    }
    isShown_ = true;
    partySetAnim->trigger("entry");
}

void PartyPanel::dress(Slot& slot, const Http::Devil::SCDevil* devil) {
    slot.uniq = devil ? devil->uniq : 0;
    slot.face->setActive(devil);
    if (!devil) return;
    if (const auto& kind = Common::Context::FindDevil(devil->id))
        Common::UI::ImageLoader::Request(slot.img, GetImageFilePath(Common::Static::Icon::DevilSmall, kind->img));
    slot.img->setColor(devil->hp == 0 ? fallen : engine::white);
    slot.lv->setText("Lv" + std::to_string(devil->lv));
    // The floor of 1 avoids a division by zero. With 29 of 100 HP the bar is weak, with 30 it is
    // healthy.
    slot.hp->setFillAmount(float(devil->hp) / float(std::max(devil->hptotal, 1)));
    slot.hp->setColor(slot.hp->fillAmount() < 0.3f ? weak : healthy);
}

Routine PartyPanel::PartyHealEffect(float wait_time, Ref<Node> root, EffectType type) {
    if (type == EffectType::EffectNone) co_return;
    co_await engine::seconds(wait_time);
    co_await showEffect(type == EffectType::EffectHeal ? healEffect : rebirthEffect, root, 4);
}

Ref<Node> PartyPanel::GetPartyDevilRoot(int64_t uniq) const {
    const auto found = std::ranges::find(slots, uniq, &Slot::uniq);
    // Empty slots carry uniq 0, so a search for 0 would otherwise find one of them.
    return uniq == 0 || found == slots.end() ? nullptr : found->root;
}

}  // namespace Ashgrove::Game::DungeonHud
