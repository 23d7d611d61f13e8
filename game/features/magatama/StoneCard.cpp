/*
 * Shows a stone as a card with its name, level, stars, icons and effects, and puts such a card in
 * a dialog with buttons. StoneCard::Setup redraws the whole card and hides the marks of raised
 * effects, so markRaised has to come after it. MagaDlgView keeps the stone it shows and hands it
 * to the action of the button that is clicked.
 */
#include "game/features/magatama/StoneCard.h"

#include "game/common/labels/icons.h"
#include "game/common/labels/prizes.h"
#include "game/common/ui/ImageLoader.h"
#include "game/http/master/growth.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Magatama {

namespace {

// Gives null both for a slot past the end and for an empty one.
const EffectItemView::Effect* effectIn(const SCMagatama& stone, size_t slot) {
    return slot < stone.effs.size() ? stone.effs[slot].get() : nullptr;
}

}  // namespace

void StoneCard::Setup(const SCMagatama& stone, Look look) {
    namespace Context = Common::Context;
    using Common::Static::Icon;
    const auto& kind = stone.BD();
    const auto series = kind ? Context::FindMagatamaSeries(kind->series) : nullptr;
    txtName->setText(kind ? kind->name : GetText("magatama_effect_unknown"));
    txtLv->setText(GetText("game_level", stone.lv));
    rareView->Setup(rarityOf(stone));
    iconImg->node().setActive(bool(kind));
    seriesImg->node().setActive(bool(series));
    if (kind)
        Common::UI::showPicture(iconImg, GetImageFilePath(Icon::Magatama, Context::MagatamaPartImgName(kind->part)));
    if (series) Common::UI::showPicture(seriesImg, GetImageFilePath(Icon::MagatamaSeries, series->img));

    for (size_t slot = 0; slot < effects.size(); ++slot) {
        const auto* effect = effectIn(stone, slot);
        // Stays 0 unless locked slots are wanted, and 0 hides a slot without an effect. If a stone
        // has two effects and its third slot opens at level 6, that slot is shown as secret with
        // lockedOptions and hidden without.
        const int opens = look.lockedOptions ? Context::GetMagatamaEffectOpenLevel(rarityOf(stone), int(slot)) : 0;
        goRaised[slot]->setActive(false);
        effects[slot]->node().setActive(effect || opens > 0);
        effect ? effects[slot]->Setup(*effect, int(slot)) : effects[slot]->SetSecret(opens);
    }
    setEffect->node().setActive(look.setEffect && series && series->set_eff);
    // Being active means that series and its set_eff are both there to be dereferenced.
    if (setEffect->node().isActiveSelf()) setEffect->Setup(*series->set_eff);
}

void StoneCard::markRaised(const SCMagatama& before, const SCMagatama& after) {
    for (size_t slot = 0; slot < effects.size(); ++slot) {
        const auto *was = effectIn(before, slot), *is = effectIn(after, slot);
        // Compared slot by slot: a new effect or a rise from 10 to 12 is marked, an unchanged 10
        // or a lost effect isn't.
        goRaised[slot]->setActive(is && (!was || was->val < is->val));
    }
}

void MagaDlgView::created() {
    const auto offer = [this](const Ref<engine::Button>& button, const engine::Action<const StoneRef&>* action) {
        // The action is read through its pointer at the click, so handlers set after created still
        // count. The stone is copied, because a handler may change stone_ through Setup while it
        // runs.
        if (button) button->onClick.add([this, action] { (*action)(StoneRef(stone_)); });
    };
    offer(btnEnhance, &onClickEnhance);
    offer(btnSell, &onClickSell);
    offer(btnSet, &onClickSet);
    btnClose->onClick.add([this] { onClickClose(); });
}

void MagaDlgView::Setup(const StoneRef& stone, bool isCompared) {
    stone_ = stone;
    node().setActive(bool(stone));
    // Without a stone the dialog is only hidden; the card keeps its old content.
    if (!stone) return;
    card->Setup(*stone, {});
    buttons->setActive(!isCompared);
    btnClose->node().setActive(!isCompared);
    if (equiped_root) equiped_root->setActive(isCompared);
}

}  // namespace Ashgrove::Game::Magatama
