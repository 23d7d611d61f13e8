/*
 * Shows a stone beside a forecast of its next level, and raises it on the server when the player
 * agrees. describe() copies the stone and builds the page, draw() fills it from stone_, and
 * carryOut() sends the request, replaces stone_ and plays the outcome. Since the same page serves
 * for the next level, draw() runs again after each reply. The guided course goes through the same
 * carryOut() as the player's own button.
 */
#include "game/scenes/Magatama/Enhance/Control.h"

#include "engine/animation/waits.h"
#include "game/common/sound/se/Player.h"
#include "game/features/event/balloons.h"
#include "game/http/define/Tutorial.h"
#include "game/http/master/growth.h"

namespace Ashgrove::Scenes::Magatama::Enhance {

namespace {

using Game::Magatama::isAtTopLevel;
using Game::Magatama::isTrueUpgrade;
using Game::Magatama::rarityOf;

// As far as the server has told: an option that opens then stays a secret.
SCMagatama oneLevelOn(SCMagatama stone) {
    using Effect = Http::Magatama::SCMagatamaEffect;
    auto effects = stone.effs.entries();
    const auto raise = [&](size_t slot, int value) {
        // A new effect takes the slot instead of a write through the pointer, because the caller's
        // stone may share the old one. A missing slot is passed over.
        if (slot < effects.size() && effects[slot])
            effects[slot] = std::make_shared<Effect>(effects[slot]->type, value);
    };
    ++stone.lv;
    raise(0, stone.nxt_mval);
    // The level is already raised here, so it's the new level that must be listed for the second
    // effect to grow.
    if (std::ranges::count(Common::Context::GetMatamaEffectSubUpLevel(rarityOf(stone)), stone.lv) > 0)
        raise(1, stone.nxt_sval);
    stone.effs = Http::Array<Effect>(effects);
    return stone;
}

struct Outcome {
    std::string trigger, text;
};

// A true upgrade is judged by level alone, as it can fail. Otherwise a longer effect list means an
// option has opened: three effects give index 0, "first_option", and five give "third_option".
// Below three the subtraction wraps to a huge number, which the range test turns away.
Outcome outcomeOf(const SCMagatama& before, const SCMagatama& after) {
    if (isTrueUpgrade(before))
        return after.lv > before.lv ? Outcome{"success", "magatama_true_success"}
                                    : Outcome{"failed", "magatama_true_failed"};
    constexpr std::array options{"first_option", "second_option", "third_option"};
    if (const size_t option = after.effs.size() - 3; after.effs.size() > before.effs.size() && option < options.size())
        return {options[option], "magatama_option_opened"};
    return {"normal", "enhance_complete"};
}

}  // namespace

void Control::describe() {
    // A copy, so that carryOut() can keep the old state for comparison.
    stone_ = *stone();
    view->setContentHeight(310);
    content_ = view->fill<View>("Prefabs/Magatama/Enhance/magatama_enhance");
    if (const int discount = model().prices().enhanceEvent.value_or(0))
        Game::EventBonusBalloon::DiscountView::Create(std::abs(discount), content_->eventRoot);
    present("magatama_enhance_msg", line());
    draw();
}

Game::Facility::Serif::Data Control::line() const {
    using namespace Game::Facility::Serif;
    if (isAtTopLevel(stone_)) return GetBuildupMaxLevel(0);
    return GetBuildupConfirm(isTrueUpgrade(stone_) ? MagatamaEnhanceTrue : MagatamaEnhance);
}

Game::Growth::Refusal Control::refusal() const {
    if (isAtTopLevel(stone_)) return "magatama_enhance_max_level";
    return refuseIfDear(price(), shownPrice_, "magatama_enhance_money_not_enough");
}

void Control::draw() {
    const bool isTop = isAtTopLevel(stone_), takesLuck = !isTop && isTrueUpgrade(stone_);
    const SCMagatama next = oneLevelOn(stone_);
    content_->base->Setup(stone_, {.setEffect = false});
    content_->next->Setup(next, {.setEffect = false});
    content_->next->markRaised(stone_, next);
    content_->newMagaObj->setActive(!isTop);
    content_->goTop->setActive(isTop);
    // The price is stored as it's shown, and before refusal() below, which compares the present
    // price with it.
    showMacca(content_->txtDec, shownPrice_ = price());
    const int chance = Common::Context::GetMagatamaTrueUpgradeProbability(rarityOf(stone_), stone_.lv);
    content_->txtProbe->setText(takesLuck ? GetText("magatama_enhance_prob", chance) : "");
    // The question about trying again replaces the usual line once an upgrade has been answered in
    // this errand.
    view->SetWords(takesLuck && errand().isDone ? GetText("magatama_true_enhance_question") : line().text,
                   GetText(takesLuck ? "magatama_true_enhance_btn" : "magatama_enhance_btn"));
    view->SetBlocked(refusal().has_value());
}

Routine Control::carryOut() {
    const int64_t devil = model().base_devil ? model().base_devil->uniq : 0;
    const auto reply =
        co_await ask(Http::Magatama::MagatamaEnhanceRequest::Create(stone_.uniq, devil), {.indicator = false});
    if (!reply) co_return giveUp();
    // Taken before the reply overwrites stone_. If the reply has no stone, the level stays equal,
    // and a true upgrade counts as failed.
    const SCMagatama before = stone_;
    if (reply->result_mgtm) stone_ = *reply->result_mgtm;
    model().OnMagaEnhance(stone_, reply->result_devil, reply->makka);
    // Set before showOutcome(), whose draw() chooses its words by it; explain() also reads it to
    // tell whether the request went through.
    errand().isDone = true;
    co_await showOutcome(before);
    co_await explainTrueUpgrade();
}

Routine Control::showOutcome(SCMagatama before) {
    using enum Sound::SE_SYS_CMN;
    using Sys::Sound::SE::Player;
    const Outcome outcome = outcomeOf(before, stone_);
    const bool tookLuck = isTrueUpgrade(before), hasFailed = outcome.trigger == "failed";
    content_->txtOutcome->setText(GetText(outcome.text));
    Player::Play(tookLuck ? BUP_MARK_TRUE_GROW_ANM01 : BUP_MARK_GROW_ANM01);
    // A failure is triggered without waiting, so its sound starts with the animation; the success
    // sound comes after its animation has played.
    if (hasFailed)
        content_->anim->trigger(outcome.trigger);
    else
        co_await engine::played(content_->anim, outcome.trigger);
    if (tookLuck) Player::Play(hasFailed ? BUP_MARK_TRUE_GROW_FAIL : BUP_MARK_TRUE_GROW_SUC);

    draw();
    // draw() has just set the card up anew, so the marks go on after it. They stay until the
    // animator has passed through both states below; comparing the stone with itself then leaves
    // no rise to mark.
    content_->base->markRaised(before, stone_);
    co_await engine::reached(content_->anim, "fusion_confirm_ui_eff_return");
    co_await engine::reached(content_->anim, "fusion_confirm_ui_stay");
    content_->base->markRaised(stone_, stone_);
}

Routine Control::begin() { co_return act(course->isOn() ? course->share(*this, explain()) : explainTrueUpgrade()); }

Routine Control::explain() {
    // Each step goes on only if the one before was completed, and a failed request ends the lesson
    // before step 11.
    if (!co_await course->leads(10, {{}, view->btnYes})) co_return;
    co_await carryOut();
    if (!errand().isDone) co_return;
    const auto& card = *content_->base;
    if (co_await course->leads(11, {card.effects[0], card.txtLv, backButton()->ButtonObj()})) leave();
}

// Runs on opening and again after each upgrade, because the stone may just have reached a level
// where luck counts.
Routine Control::explainTrueUpgrade() {
    if (!isTrueUpgrade(stone_)) co_return;
    const auto lesson = co_await Game::Tutorial::check(Server::Define::Tutorial::INGAME_MAGATAMA_STRENGTHENING);
    co_await Game::Tutorial::teach(lesson, {content_->txtProbe});
}

}  // namespace Ashgrove::Scenes::Magatama::Enhance
