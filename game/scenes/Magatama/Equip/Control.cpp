/*
 * Lets the player compare the stones a devil wears with those in a list, and fit, enhance or
 * remove them. Taps and slot buttons change three things: the listed part, the selection and
 * onSlot_; draw() then derives both dialogs from them and from model->base_devil. Changes to a
 * stone go through a confirmation, by fit(), offer() or confirm(). explain() leads a new player
 * through the same methods.
 */
#include "game/scenes/Magatama/Equip/Control.h"

#include "game/features/devil/statViews.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/magatama/Confirm.h"
#include "game/features/order/orders.h"

namespace Ashgrove::Scenes::Magatama::Equip {

using Game::Magatama::Errand;

namespace Tutorial = Game::Tutorial;

void View::ShowDevil(const Game::DevilRef& devil) {
    const bool isKnown = devil && devil->BD();
    goDevil->setActive(isKnown);
    goNoDevil->setActive(!isKnown);
    maga_dlg->btnSet->setInteractable(isKnown);
    // Without a devil the stat texts keep their old values, which is why goDevil is hidden first.
    if (!isKnown) return worn->magatamaView->Setup(nullptr);
    basePanel->Show(devil);
    worn->Setup(devil, *devil->BD());
    // The order must match that of txt_value and txt_plus, which are filled by index.
    const std::pair<int, int> stats[] = {{devil->hp, devil->hp_bns},
                                         {devil->patk, devil->patk_bns},
                                         {devil->pdef, devil->pdef_bns},
                                         {devil->matk, devil->matk_bns},
                                         {devil->mdef, devil->mdef_bns}};
    for (size_t i = 0; const auto& [value, bonus] : stats) {
        txt_value[i]->setText(std::to_string(value));
        Game::Devil::showBonus(*txt_plus[i++], bonus);
    }
}

void View::ShowListed(std::optional<int> part, bool hasStones) {
    // Slots count from 1, so part 2 lights the second mark. An empty part equals no number and
    // lights none.
    for (int slot = 1; const auto& mark : goListed) mark->setActive(slot++ == part);
    goUnlisted->setActive(!part);
    goPrompt->setActive(hasStones && !maga_dlg->stone());
}

std::shared_ptr<Http::Magatama::MagatamaResponse> Control::givenReply() const { return argument()->resp; }

void Control::open() {
    const Game::DevilRef devil = Game::devilBox().FindOwnDevil(argument()->uniq);
    // A devil on dungeon duty isn't taken over from the argument.
    if (devil && !Game::Devil::Duties::of(*model->res).has(*devil, Game::Devil::Duty::Dungeon))
        model->base_devil = devil;

    view_ = create<View>("Prefabs/Magatama/magatama_equip_ui");
    for (int part = 1; const auto& button : view_->maga_btns)
        button->onClick.add([this, part = part++] { chooseSlot(part); });
    view_->maga_dlg->onClickSet = [this](const StoneRef& stone) { act(fit(stone)); };
    view_->equip_dlg->onClickSet = [this](const StoneRef& stone) { offer(Errand::remove, {stone}); };
    view_->equip_dlg->onClickEnhance = [this](const StoneRef& stone) { offer(Errand::enhance, {stone}); };
    view_->equip_dlg->onClickClose = [this] {
        reset();
        refresh();
    };
    openView(view_, {.title = "buildup_maga_equilp_btn_name",
                     .banner = model->base_devil ? "magatama_info_msg_2" : "magatama_info_msg_1",
                     .hint = "magatama_info_2",
                     .resources = Resources::Single});
    // Closing the dialog counts as a second tap on its stone. The copy holds that stone while
    // tapped(), which takes a reference, resets and redraws the dialog.
    view_->maga_dlg->onClickClose = [this] { tapped(StoneRef(view_->maga_dlg->stone())); };
}

StoneRef Control::wornOn(int part) const { return model->base_devil ? model->base_devil->equippedMaga(part) : nullptr; }

void Control::chooseSlot(int part) {
    list(part);
    onSlot_ = wornOn(part);
    draw();
}

void Control::tapped(const StoneRef& stone) {
    model->SetMagaChecked(stone->uniq);
    // Read before reset() and refresh() can change the dialog. A first tap selects the stone, a
    // second puts it away.
    const bool wasShown = view_->maga_dlg->stone() == stone;
    reset();
    if (wasShown)
        onSlot_ = wornOn(stone->part);  // which lay beside it, and stays open
    else
        selected = {stone->uniq};
    refresh();
}

void Control::reset() {
    Screen::reset();
    onSlot_ = nullptr;
}

void Control::draw() {
    const auto chosen = model->GetMagatama(selected);
    const StoneRef candidate = chosen.empty() ? nullptr : chosen.front();
    view_->ShowDevil(model->base_devil);
    // Must come before ShowListed(), which asks this dialog whether it holds a stone before it
    // shows the prompt.
    view_->maga_dlg->Setup(candidate);
    view_->ShowListed(listedPart, listedPart && !model->SortedMaga(*listedPart).empty());
    // A candidate is set beside the stone worn on its own part, whichever slot was opened; without
    // one, the opened slot's stone is shown.
    view_->equip_dlg->Setup(candidate ? wornOn(candidate->part) : onSlot_, bool(candidate));
}

// The stone is taken by value, as the routine is suspended while the player decides.
Routine Control::fit(StoneRef stone) {
    if (co_await confirm(Errand::set, {stone})) view_->anim->trigger("num_switching");
}

// Returns the uniq that came in, even if another devil has been chosen since.
void Control::close() { leave(Result{argument()->uniq}); }

Routine Control::explain() {
    if (!model->isGuided()) co_return co_await Screen::explain();
    const StoneRef stone = course->lentStone();
    // The lesson needs a devil whose slot for the lent stone is still empty.
    if (!model->base_devil || wornOn(stone->part)) co_return;  // the player has come with another devil
    // Part 3 is button index 2; the clamp keeps the index inside the array.
    const int part = std::clamp(stone->part, 1, int(view_->maga_btns.size()));
    const Tutorial::Target slot = view_->maga_btns[size_t(part - 1)];

    if (!co_await course->leads(3, {slot})) co_return;
    chooseSlot(part);
    const Tutorial::Target lent{view_->grid->item(stone), [&] { tapped(stone); }};
    if (!co_await course->leads(4, {view_->maga_dlg->btnSet, lent}) || !co_await course->tell(5)) co_return;
    co_await fit(stone);

    if (!co_await course->leads(8, {view_->goStatusRect, slot})) co_return;
    // Fills onSlot_ again from what the devil wears now, since the confirmation below takes its
    // stone from there. Steps 10 and 11 belong to the Enhance screen.
    chooseSlot(part);
    if (!co_await course->leads(9, {view_->equip_dlg->btnEnhance})) co_return;
    if (!co_await confirm(Errand::enhance, {onSlot_})) co_return;

    if (!co_await course->leads(12, {slot})) co_return;
    chooseSlot(part);
    if (!co_await course->leads(13, {view_->equip_dlg->btnSet})) co_return;
    if (!co_await confirm(Errand::remove, {onSlot_})) co_return;

    if (!co_await course->tell(16)) co_return;
    co_await course->finish(0, model->base_devil->uniq);
    co_await Game::Order::showNewest();
}

}  // namespace Ashgrove::Scenes::Magatama::Equip
