/*
 * Lets the player pick a devil and awaken it, paying with items of its kind or with a scroll.
 * Control loads the stock of items and the bonus, wires the view and decides what is refused. Both
 * ways to pay go through payWith, which notes the choice in useScroll_ before the press is
 * handled. operation() then hands that choice to an Awakener, which fills the confirmation, sends
 * the request, takes the price off the local stock and presents the result. The stock is shared
 * through the Purse namespace, so the icons, buttons and checks all count the same items.
 */
#include "game/scenes/Awaken/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/sound/se/Player.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/ItemSimple/Argument.h"

namespace Ashgrove::Scenes::Awaken {
namespace {

namespace Growth = Game::Growth;
namespace Rules = Growth::Awakening;
namespace Purse = Game::PlayerInfo::Model;
using Server::Define::Tutorial::INGAME_BUILDUP_AWAKEN, Server::Define::Tutorial::INGAME_BUILDUP_AWAKEN_NG;

// True when the stock covers each item of the price, and so also for an empty price. With 5 needed
// and 4 owned of one item it is false, whatever the others are.
bool canPay(const SCDevil& devil, bool useScroll) {
    return std::ranges::all_of(Rules::priceOf(devil, useScroll),
                               [](const SCPrize& item) { return Purse::GetAwakeItem(item.id) >= item.num; });
}

class Awakener : public Growth::Operation {
public:
    explicit Awakener(bool useScroll) : useScroll_(useScroll) {}

private:
    // A scroll is confirmed by the panel's own button, so btnYes is hidden then and shown
    // otherwise. The callbacks keep a reference to the view and must not outlive it.
    void describe(Growth::ConfirmView& view) override {
        view.setContentHeight(330);
        const auto panel = view.fill<ConfirmPanel>("Prefabs/Awaken/awaken_confirm_ui");
        panel->Setup(selection.base, useScroll_,
                     [&view](const SCPrize& item) { view.addScene(ItemSimple::Argument{item}); });
        panel->btnIcon->onLongPress = view.onLongPress;
        panel->btnScroll->onClick.add([&view] { view.onClickYes(); });
        view.btnYes->node().setActive(!useScroll_);
    }

    // The stock is reduced only after grow has accepted the reply, so a failed request costs
    // nothing locally. The price is worked out from the devil as it was before, the state for
    // which the player agreed to pay.
    Task<bool> send() override {
        const auto reply =
            co_await ask(Http::Awaken::AwakenExecRequest::Create(before.uniq, int(useScroll_)), {.indicator = false});
        if (!grow(reply)) co_return false;
        for (const SCPrize& item : Rules::priceOf(before, useScroll_)) Purse::SubAwakeItem(item.id, item.num);
        co_return true;
    }

    Routine present(Ref<Growth::ResultView> view) override {
        const auto result = view->fill<ResultPanel>("Prefabs/Awaken/awaken_result_ui");
        result->Setup(before, after());
        // May follow Setup, because the skill icons look this callback up when they are pressed.
        result->onClickSkill = view->showsSkill();
        explained = {result->skillItemRoot, result->stats->gauges};
        Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BUP_AWAKEN_SKILL_OPEN);
        co_await view->entry();
        // Awaited, so that the announcement, the gains and the new skills come only after the
        // gauges have filled.
        co_await result->stats->fillGauges(before);
        view->announce("awaken_complete");
        result->stats->ShowGains(before, after(), Growth::NoGain::Bare);
        result->revealSkills();
    }

    bool useScroll_;
};

}  // namespace

// Without a reply it turns back before anything is changed. The item counts are replaced before
// the base screen loads, so whatever reads them from there on sees the server's numbers.
Task<bool> Control::load() {
    const auto reply = co_await ask(Http::Awaken::AwakenRequest::Create());
    if (!reply) co_return turnsBack();
    // The reply may have no explanation, so igt is tested before its id is read; the ordinary
    // course is taken then.
    const bool lacksItems = reply->igt && reply->igt->id == INGAME_BUILDUP_AWAKEN_NG;
    take(*reply, noItems, lacksItems ? INGAME_BUILDUP_AWAKEN_NG : INGAME_BUILDUP_AWAKEN);
    Purse::AwakeItems = reply->item;
    bonus_ = reply->awaken_bonus;
    co_return co_await Screen::load();
}

void Control::open() {
    view_ = create<View>("Prefabs/Awaken/awaken_ui");
    view_->btnAwaken->onClick.add([this] { payWith(false); });
    view_->btnAwakenItem->onClick.add([this] { payWith(true); });
    view_->onClickItem = [this](const SCPrize& item) { add(ItemSimple::Argument{item}); };
    view_->scrollIcon->Setup(Rules::scroll(), {.isAnim = true, .numDisp = false});
    view_->scrollIcon->onClick = [this](const SCPrize&) { payWith(true); };
    // Takes over the callback set above, so onClickItem must be assigned first.
    view_->scrollIcon->onLongPress = view_->onClickItem;
    view_->skillView->onClickSkill = showsSkill();
    openView(view_, {.title = "buildup_btn_2", .banner = "awaken_info_msg", .hint = "awaken_info"});
}

// The flag has to be set before the press, since refuseOk and operation read it.
void Control::payWith(bool useScroll) {
    useScroll_ = useScroll;
    pressOk();
}

Growth::Refusal Control::refuseBase(const SCDevil& entry) const {
    return entry.BD() ? Rules::refuseBase(stock->duties, entry) : "";
}

// The base is checked first because canPay is given the devil itself. The message for a shortage
// follows the way of paying: a missing scroll and missing items have different texts.
Growth::Refusal Control::refuseOk() const {
    if (!selection.base) return "awaken_select_base";
    if (!canPay(*selection.base, useScroll_)) return useScroll_ ? "awaken_no_secret_item" : "awaken_ng";
    return {};
}

void Control::dress(Icon& icon) {
    Screen::dress(icon);
    const SCDevil& devil = *icon.Devil();
    // The two marks exclude each other: an awakened devil gets (true, false) even if its items are
    // lacking. Scrolls aren't considered, so a devil can be marked as short of items and still be
    // awakened with one.
    icon.SetAwakenError(devil.is_awk, !devil.is_awk && !canPay(devil, false));
}

void Control::draw() {
    view_->ShowDevil(selection.base, bonus_);
    // The first argument is false without a base, and the devil isn't touched then. Scrolls are
    // passed as a number of their own.
    view_->ShowButtons(selection.base && canPay(*selection.base, false), Purse::GetAwakeItem(Rules::scroll().id));
    askFor("awaken_info");
}

// The Awakener keeps its own copy of the flag, so a later press can't change an operation under
// way.
Growth::OperationRef Control::operation() { return std::make_shared<Awakener>(useScroll_); }

// When items are lacking the course only teaches. Otherwise it leads the player to a lent devil
// and then to the button, ending early if either step isn't followed. The base is set before
// payWith, as refuseOk turns down an empty selection.
Routine Control::explain() {
    if (course->isOn(INGAME_BUILDUP_AWAKEN_NG)) co_return co_await course->teach();
    const DevilRef pupil = course->lent(0);
    if (!co_await course->leads(1, {listView()->grid->icon(pupil)})) co_return;
    setBase(pupil);
    if (co_await course->leads(2, {view_->itemRoot, view_->btnAwaken})) payWith(false);
}

void list(Catalogue& all) {
    all.screen<Control>();
    Game::Growth::listSteps(all, feature);
    all.components<View, ItemView, ConfirmPanel, ResultPanel>();
}

}  // namespace Ashgrove::Scenes::Awaken
