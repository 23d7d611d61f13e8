/*
 * Passes the player's clicks, taps and long presses on to flow_, and hands what follows from them
 * (sounds, scenes to open, questions, choices to keep) to surroundings_. The handlers for buttons
 * and touches answer only between StartControl and StopControl, while goSlowly works at any time.
 * Dialogs are coroutines kept in asking_, and long presses on the stage are timed in press_. Both
 * move on only through step, which therefore has to run each frame.
 */
#include "game/battle/input/PlayerInput.h"

#include "game/battle/hud/seen.h"
#include "game/common/session/Session.h"
#include "game/common/settings/screens.h"
#include "game/common/sound/effects.h"
#include "game/common/ui/dialog/View.h"
#include "game/scenes/BattleItem/Argument.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/DevilSkillSimple/Argument.h"
#include "game/scenes/SummonerSimple/Argument.h"

namespace Ashgrove::Scenes::Battle {

using namespace Common::UI::Dialog;
using Sound::SE_SYS_CMN;
using State = Flow::State;

PlayerInput::PlayerInput(Control& flow, GameManager& battle, Show& show, Surroundings& surroundings)
    : flow_(flow), battle_(battle), show_(show), surroundings_(surroundings) {}

void PlayerInput::StartControl() {
    isControlled_ = true;
    battle_.events.AddListener<EventShowSkillSimple>(this, [this](EventShowSkillSimple& event) {
        const auto& skills = event.devil.Data().skl;
        // The event names a skill by its id, while showSkill wants a slot, so the first slot with
        // that id is taken. Without a match nothing opens.
        for (size_t slot = 0; slot < skills.size(); ++slot)
            if (skills[slot] && skills[slot]->id == event.skill) return showSkill(event.devil, int(slot));
    });
    battle_.events.AddListener<EventShowSummonerSimple>(this, [this](EventShowSummonerSimple& event) {
        // The scene gets its own copy of the record. For a group without one nothing opens.
        if (const auto* summoner = event.group.Summoner.SCSummoner())
            surroundings_.open(SummonerSimple::Argument{std::make_shared<Http::Summoner::SCSummoner>(*summoner)});
    });
}

void PlayerInput::goSlowly() {
    // keepAuto hears of this only if the computer was really playing; exchange reads the old value
    // and clears it in one step.
    if (std::exchange(flow_.isAuto, false)) surroundings_.keepAuto(false);
    flow_.speed = GameSpeed::Normal;  // later battles run as fast as before
    battle_.SetGameSpeed(flow_.speed);
}

void PlayerInput::StopControl() {
    isControlled_ = false;
    // Without this, a finger that is still down could open the details in a later step. A question
    // in asking_ is left to run on.
    press_.reset();
    battle_.events.AllRemove(this);
}

// Null also while control is stopped, so the command handlers need just this one check.
ModelDevil* PlayerInput::askedUnit() const { return isControlled_ ? flow_.askedUnit() : nullptr; }

void PlayerInput::keepCommand(const ModelDevil& unit, CommandType type, int skill) {
    surroundings_.keepCommand({unit.Uniq(), int(type), skill});
}

void PlayerInput::onClickButtonAttack() {
    // Fetched before the flow takes the command, because keepCommand needs the unit that was
    // asked, whoever is asked afterwards.
    const ModelDevil* unit = askedUnit();
    if (unit && flow_.onClickButtonAttack()) keepCommand(*unit, CommandType::Attack);
}

void PlayerInput::onClickButtonPass() {
    const ModelDevil* unit = askedUnit();
    if (!unit || !flow_.onClickButtonPass()) return;
    keepCommand(*unit, CommandType::Pass);
    surroundings_.play(SE_SYS_CMN::SYS_SELECT_NRM);
}

void PlayerInput::onClickButtonSkill(int slot) {
    const ModelDevil* unit = askedUnit();
    // flow_ has to turn down a slot without a skill, since the entry is dereferenced as soon as it
    // agrees.
    if (unit && flow_.onClickButtonSkill(slot))
        keepCommand(*unit, CommandType::Skill, unit->skills().raw[size_t(slot)]->id);
}

void PlayerInput::onPressedButtonSkill(int slot) {
    if (const ModelDevil* unit = askedUnit()) showSkill(*unit, slot);
}

void PlayerInput::showSkill(const ModelDevil& unit, int slot) {
    const auto& skills = unit.skills().raw;  // none in an empty slot, of which there is a record all the same
    // A negative slot fails here too: size_t(-1) is the largest size_t. The check reads raw but
    // the scene gets the entry of skl, so both lists must keep the same order of slots.
    if (size_t(slot) < skills.size() && skills[size_t(slot)])
        surroundings_.open(DevilSkillSimple::Argument{unit.Data().skl[size_t(slot)]});
}

void PlayerInput::onClickTalk() {
    if (isControlled_) flow_.onClickTalk();
}

void PlayerInput::onClickChange() {
    if (!isControlled_ || flow_.state() != State::PlayerCommand) return;
    if (battle_.model.IsGateKeeper())
        asking_ = tell("battle_gatekeeper_no_change");
    else
        flow_.onClickChange();
}

void PlayerInput::onClickItem() {
    if (isControlled_ && flow_.isItemEnabled()) surroundings_.open(BattleItem::Argument{battle_.model.BattleItem});
}

void PlayerInput::onClickWithdraw() {
    if (isControlled_ && flow_.isWithdrawEnabled()) asking_ = withdraw();
}

Routine PlayerInput::withdraw() {
    Content question{.msg = GetText("battle_withdraw_caution"), .buttons = Button::OkCancel()};
    // A cost of 0 keeps the plain question and its usual buttons. Otherwise the text names the
    // cost, and the second button gets its own size and label.
    if (const int cost = flow_.withdrawCost()) {
        question.msg = GetText("battle_dungeon_withdraw_caution", cost);
        question.buttons[1] = {.size = Common::UI::ButtonCommon::Size::Medium,
                               .text = GetText("battle_dungeion_withdraw_ok")};
    }
    // ask counts buttons from 0, so 1 is the confirming button at buttons[1]; 0 and -1 both leave
    // the battle as it is.
    if (!flow_.canPayWithdraw())
        co_await tell("battle_dungeon_withdraw_not_enough_caution");
    else if (co_await surroundings_.ask(question) == 1)
        flow_.Withdraw();
    // Reached on all three ways: unable to pay, declined and withdrawn.
    show_.closesMenu();
}

// The coroutine keeps only the pointer, so key must outlive its start. The callers pass string
// literals, which do.
Routine PlayerInput::tell(const char* key) {
    co_await surroundings_.ask({.msg = GetText(key), .buttons = {Button::Ok()}, .size = Size::S});
}

void PlayerInput::onChangeTalkAuto(bool isOn) {
    if (!isControlled_) return;
    flow_.isAutoTalk = isOn;
    surroundings_.keepTalkAuto(isOn);
}

// This is more than a question: it also plays the sound of the choice or the refusal. Call it once
// per click, after any other check that should stay silent, as onClickSpeed does with the pause.
bool PlayerInput::canChooseHow() {
    if (!isControlled_ || !(UI::Seen::in(flow_.state()) & UI::Seen::Choice)) return false;
    if (isAutoAndSpeedLock)
        surroundings_.refuse();
    else
        surroundings_.play(SE_SYS_CMN::BTL_AUTO_DEC);
    return !isAutoAndSpeedLock;
}

void PlayerInput::OnClickAutoAi() {
    if (!canChooseHow()) return;
    flow_.isAuto = !flow_.isAuto;
    surroundings_.keepAuto(flow_.isAuto);
}

void PlayerInput::onClickSpeed() {
    if (battle_.IsPause() || !canChooseHow()) return;
    // Steps through the values 0, 1, 2 and back: from 2, (2 + 1) % 3 gives 0. It starts from the
    // speed the battle really runs at.
    flow_.speed = GameSpeed((int(battle_.Speed()) + 1) % 3);
    battle_.SetGameSpeed(flow_.speed);
    surroundings_.keepSpeed(flow_.speed);
}

void PlayerInput::onClickedDevil(ModelDevil& unit) {
    if (isControlled_) flow_.onTouch(&unit);
}

void PlayerInput::onPressedDevil(const ModelDevil& unit) {
    if (!isControlled_) return;
    // A copy, so that setting anlz for the scene leaves the unit's own data unchanged.
    const auto record = std::make_shared<Http::Devil::SCDevil>(unit.Data());
    record->anlz = unit.IsPlayer() ? -1 : unit.Resist.AnalyzeAttr();
    surroundings_.open(DevilSimple::Argument{.devil = record,
                                             .isAnalyze = true,
                                             .isPvp = unit.IsEnemy() && battle_.model.IsPVP(),
                                             .fakeAlz = unit.Resist.FakeAnalyze()});
}

void PlayerInput::onTouchDown(glm::vec2 position) {
    // flow_ hears of a touch beside all enemies as well, with null for the enemy. The sound
    // depends on its answer.
    if (isControlled_ && !show_.isStageCovered() && flow_.onTouch(show_.enemyAt(position)))
        surroundings_.play(SE_SYS_CMN::SYS_SELECT_NRM);
}

void PlayerInput::onPressedDown(glm::vec2 position) {
    // Whether the press is beside all enemies is settled here once. A finger that comes down on
    // empty ground and slides onto an enemy still counts as beside, so it never shows details.
    if (isControlled_ && !show_.isStageCovered()) press_ = {position, position, !show_.enemyAt(position)};
}

void PlayerInput::onPressedMove(glm::vec2 position) {
    if (press_) press_->current = position;
}

void PlayerInput::step(float seconds) {
    // Comes before the returns below, so that dialogs go on when no finger is down.
    asking_.next();
    // Time outside the player's command isn't counted, but what has been counted before is kept.
    if (!press_ || press_->isBeside || flow_.state() != State::PlayerCommand) return;
    press_->seconds += seconds;
    if (press_->seconds < Common::Static::DETAIL_PRESSED_TIMER) return;
    // If the check below fails, the finger has to lie for the whole time again before the next
    // try.
    press_->seconds = 0;
    const ModelDevil* enemy = show_.enemyAt(press_->start);
    // Start and current place must both be on the same enemy, so a finger that has slid to a
    // neighbour shows neither of them.
    if (!enemy || enemy != show_.enemyAt(press_->current)) return;
    press_.reset();
    onPressedDevil(*enemy);
}

}  // namespace Ashgrove::Scenes::Battle
