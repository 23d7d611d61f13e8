/*
 * Shows the help that players give each other in battle: the call that asks for a skill or a
 * cheer, the cards of supporters who strike, and the button that says thanks. For a call, Setup
 * fills the panels, choose waits for a tap or the computer, and both meet in chosen_. For
 * supporters, Setup fills the cards, strikes shows them one by one and leave hides them. The
 * thanks button is driven by offer, which starts its seconds, and by dress, which counts them
 * down.
 */
#include "game/battle/hud/assist/views.h"

#include "engine/canvas/Canvas.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "framework/ugui/TextManager.h"
#include "game/battle/hud/party/StatusItemView.h"
#include "game/battle/rules/GameManager.h"
#include "game/http/item/records.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Battle::UI {

// Works for any record with an id and a num. Items that can't be found are left out, and a num of
// 0 gives the bare name. Line breaks stand only between lines, so no prizes give an empty string.
template <class Counted>
static std::string rewardLines(const Http::Array<Counted>& prizes) {
    std::string lines;
    for (const Counted& prize : prizes)
        if (const auto& item = Common::Context::FindItem(prize.id))
            lines += (lines.empty() ? "" : "\n") +
                     (prize.num > 0 ? GetText("battle_rescue_reward", prize.num, item->name) : item->name);
    return lines;
}

std::string assistGains(int fame, const Http::Array<Http::Item::SCItem>& prizes) {
    const std::string rewards = rewardLines(prizes);
    return GetText("battle_assist_fame", fame) + (rewards.empty() ? "" : "\n" + rewards + "\n") +
           GetText("battle_assist_get");
}

void SkillPanelView::Setup(const char* title, int fame, const std::string& rewards) {
    txtTitle->setText(GetText(title));
    if (fame > 0) ZORNFW::uGUI::TextManager::SetText(txtFame, "game_icon_num", "item_ic_fame", fame);
    txtRewards->setText(rewards);
}

// There must be at least one offer, since the first decides the layout. Unless it is a rescue, the
// rescue panel is hidden and helper_ stays empty.
void SendView::Setup(const std::vector<Show::AssistOffer>& offers, const Http::User::SCUser* target,
                     const Http::Battle::BattleAssistSelectResponse& prizes) {
    show(true);
    if (target) playerInfo.set(*target);
    rescue->Setup("battle_assist_send_skill_title", prizes.assist_fame, rewardLines(prizes.assist_prizes));
    support->Setup("battle_assist_send_other_title", prizes.yell_fame, "");
    for (const auto& panel : {rescue, support}) panel->skill->onClick = [this, panel] { chosen_ = panel; };
    support->skill->SetupOther(GetText("battle_assist_send_other_skill_name"));

    const auto [type, unit, skill] = offers.front();
    rescue->node().setActive(type == Show::AssistOffer::Rescue);
    if (type != Show::AssistOffer::Rescue) return;
    helper_ = StatusItemView::Create(*unit, devilRoot);
    helper_->setPose(StatusItemView::Pose::Acting);
    const auto& slots = unit->skills().raw;
    // The skill's position among the unit's raw slots tells the item which one to show: the third
    // slot gives 2.
    rescue->skill->Setup(*unit, int(std::ranges::find(slots, skill) - slots.begin()));
    rescue->skill->eventTrigger->onLongPress = [unit, skill] {
        unit->battle().events.Trigger(EventShowSkillSimple{*unit, skill->id});
    };
}

// Taps count once the support panel's opening clip has ended. The result is an index into the
// offers: with a rescue, 0 is the rescue and 1 the cheer; without one, the cheer itself is 0.
Task<size_t> SendView::choose(std::function<bool()> isAuto) {
    while (support->animator->normalizedTime() < 1) co_await engine::nextFrame;
    choices->blocksRaycasts = true;
    const bool hasRescue = rescue->node().isActiveSelf();
    // Time adds up only in frames where the computer plays, and switching back to manual pauses it
    // without a reset.
    for (float time = 0; !chosen_; co_await engine::nextFrame)
        if (isAuto() && (time += engine::frameTime().delta) > 0.25f) chosen_ = hasRescue ? rescue : support;
    choices->blocksRaycasts = false;
    for (const auto& panel : {rescue, support}) panel->animator->play(panel == chosen_ ? "select" : "close");
    co_return size_t(hasRescue && chosen_ == support);
}

void SendView::update() {
    if (helper_) helper_->Refresh(Gauge::Change::Paid);
}

void SupportersView::Setup(const std::vector<Show::CoopHit>& hits) {
    // Hits beyond the number of cards get no card, and strikes ends at once for their index.
    for (size_t index = 0; index < std::min(hits.size(), cards.size()); ++index)
        cards[index]->playerInfo.set(hits[index].user);
}

Routine SupportersView::strikes(size_t index) const {
    if (index >= cards.size()) co_return;
    cards[index]->show(true);
    const auto& strike = cards[index]->strikeAnimator;
    for (strike->play("strike"); strike->normalizedTime() < 1;) co_await engine::nextFrame;
}

Routine SupportersView::leave() const {
    // The last card goes first, and cards that aren't shown cost no delay.
    for (const auto& card : std::views::reverse(cards)) {
        if (!card->isShown()) continue;
        card->show(false);
        co_await engine::seconds(0.1f);
    }
}

void AssistThankView::created() {
    btnThank->onClick.add([this] {
        // expire follows in either case, so a second tap can't send thanks twice.
        if (secondsLeft_ > 0) thank_();
        expire();
    });
}

void AssistThankView::offer(std::function<void()> thank) {
    thank_ = std::move(thank);
    secondsLeft_ = 8;
}

void AssistThankView::dress(bool canBeSeen) {
    show(canBeSeen && secondsLeft_ > 0);
    if (!isShown()) return;
    // Looks at what lies topmost at the button's own position. If that doesn't belong to the
    // button, the seconds stand still. Unscaled time keeps a changed battle speed from altering
    // the 8 seconds.
    const auto hits = engine::Canvas::hits(node().above<engine::Canvas>()->toScreen(btnThank->node().position()));
    if (!hits.empty() && hits.front()->node().above<engine::Button>() == btnThank)
        secondsLeft_ -= engine::frameTime().unscaledDelta;
}

}  // namespace Ashgrove::Scenes::Battle::UI
