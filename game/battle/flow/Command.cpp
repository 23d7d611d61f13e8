/*
 * Takes the player's choice for the acting unit and turns it into a command with targets. The
 * click handlers only fill action.command; PlayerCommand_Proc finds it there in a later step and
 * moves on to the targets, to a party change or to a talk. In an automatic battle the computer
 * fills the same command. Taps are kept in touch_ and read by the two states that wait for a
 * target. From there the battle goes on to PlayerAction, or back to PlayerCommand if the player
 * changes their mind.
 */
#include "game/battle/flow/Command.h"

#include <algorithm>

#include "game/battle/rules/targets.h"
#include "game/battle/rules/texts.h"

namespace Ashgrove::Scenes::Battle {

// The first choice sets the type and so closes the command, which is why a second click before the
// next step is refused.
bool Command::isOpen() const {
    return isOffered_ && mode_.isState(State::PlayerCommand) && action.command.Type == CommandType::None;
}

// None in an automatic battle, though the command is open; this is what turns down every button
// then.
ModelDevil* Command::askedUnit() const { return isOpen() && !isAuto ? action.Unit() : nullptr; }

bool Command::onClickButtonAttack() {
    ModelDevil* unit = askedUnit();
    if (!unit) return false;
    action.command.SetAttack(*unit);
    action.command.Name = toString(Text{"battle_action_attack"});
    return true;
}

bool Command::onClickButtonPass() {
    if (!askedUnit()) return false;
    action.command.Type = CommandType::Pass;
    action.command.Name = toString(Text{"battle_action_pass"});
    return true;
}

bool Command::onClickButtonSkill(int slot) {
    const ModelDevil* unit = askedUnit();
    if (!unit || slot < 0 || slot >= int(unit->skills().raw.size())) return false;
    const Skill* skill = unit->skills().raw[size_t(slot)];
    // The menu may be out of date, so everything that can forbid the skill is checked again here.
    if (!skill || !skill->active || unit->has(Status::Close) || unit->isOverUseLimit(*skill) ||
        !unit->hasEnoughCost(*skill, false) ||
        std::ranges::find(unit->skills().usable, skill) == unit->skills().usable.end())
        return false;
    action.command.Type = CommandType::Skill;
    action.command.Name = skill->name;
    action.command.SetSkill(battle, skill);
    return true;
}

bool Command::onClickChange() {
    if (!askedUnit() || !isChangeEnabled()) return false;
    action.command.Type = CommandType::Change;
    return true;
}

bool Command::OnItemUse(int itemID) {
    const auto item = std::ranges::find(model.BattleItem, itemID, &Common::Item::ID);
    const auto* kind = battle.master.findItem(itemID);
    const Skill* skill = kind ? battle.master.findActiveSkill(kind->skill) : nullptr;
    // The order matters: the item is read only once it is known to be in the bag. Its number isn't
    // lowered here.
    if (!skill || !askedUnit() || !isItemEnabled() || item == model.BattleItem.end() || item->Num < 1) return false;
    action.command.Type = CommandType::ItemUse;
    action.command.ItemID = itemID;
    action.command.Name = skill->name;
    action.command.SetSkill(battle, skill);
    return true;
}

bool Command::onClickTalk() {
    if (!askedUnit() || !canTalk()) return false;
    GotoTalk();
    return true;
}

bool Command::isWithdrawEnabled() const { return !model.IsTutorial() && model.argument.dungeonTutorialType == 0; }

// Where withdrawing is free the cost is 0; with a cost of 5, a player with 3 points is refused.
int Command::withdrawCost() const { return model.kind().costsWithdrawal ? battle.consts.dungeon_withdraw_cost : 0; }

bool Command::Withdraw() {
    if (!askedUnit() || !isWithdrawEnabled() || !canPayWithdraw()) return false;
    // The state is the one for a lost battle, so the result has to say that the player withdrew.
    model.Result = Model::WITHDRAW;
    SetMode(State::ResultLose);
    return true;
}

bool Command::onTouch(ModelDevil* unit) {
    // A finger on the status panel is also one beside all enemies.
    if (!touch_ || unit) touch_ = unit;
    // The touch is already noted, even if it aims at nobody, because the target states read it
    // later.
    if (!unit || !unit->IsEnemy() || unit->IsDead()) return false;
    // The aim itself moves in selectWithTouch, once the state handles the touch.
    if (mode_.isState(State::TargetSelectEnemy)) return true;
    if (!askedUnit() || unit->Index() == TargetEnemyIndex) return false;
    TargetEnemyIndex = unit->Index();
    show.aims(TargetEnemyIndex);
    return true;
}

void Command::PlayerCommand_Init() {
    // A chained skill brings its own command, which must not be cleared; the same holds for a
    // queued skill or a party change below.
    if (action.IsChainSkill()) return;
    model.PlayerGroup().DisplayUsedSummonerSkill(ModelSummoner::None);
    if (battle.data.IsSpSkill() || action.command.Type == CommandType::Change) return;
    action.command = {};
    action.clearTargets();
    if (TutorialPlayerTurn() || !opensTalk()) offerCommand(*action.Unit());
}

void Command::offerCommand(ModelDevil& unit) {
    // Counted before explain, which looks up its page by this number.
    ++model.ActionNum;
    // The enemy aimed at last may have fallen since, so the aim is adjusted before it is shown.
    TargetEnemyIndex = model.EnemyGroup().adjustTarget(TargetEnemyIndex);
    show.aims(TargetEnemyIndex);
    if (const auto ailments = ailmentTexts(unit); !ailments.empty()) battle.events.Trigger(EventBattleInfo{ailments});
    if (commandByAilment(unit)) {
        // Nothing is left to choose.
    } else if (unit.IsHelper) {
        chooseAutomatically();
    } else {
        isOffered_ = true;
        ask();
    }
    if (model.IsTutorial()) explain(unit);
}

void Command::ask() {
    // The flag is set only if there is somebody to ask. In an automatic battle it stays false, so
    // the player is still asked after switching that off.
    if (ModelDevil* unit = askedUnit(); unit && !std::exchange(isAsked_, true)) show.commandWanted(*unit, canTalk());
}

// In the first turn of each wave.
void Command::explain(ModelDevil& unit) {
    // Each entry gives wave, action and page: action 1 in wave 2 shows page 5, while action 2 in
    // wave 3 has no entry and shows nothing.
    constexpr struct { int wave, action, page; } pages[] = {{1, 1, 3}, {1, 2, 4}, {2, 1, 5}, {2, 2, 7}, {3, 1, 8}};
    const auto page = std::ranges::find_if(pages, [this](const auto& page) {
        return page.wave == model.wave().wave && page.action == model.ActionNum && battle.data.Wave.Turn == 1;
    });
    if (page == std::end(pages)) return;
    if (page->page == 5) unit.incMP(unit.MPMax());  // it is about a skill
    show.tutorialPage(page->page);
}

void Command::chooseAutomatically() {
    // The commander expects an action that already says to attack, and may replace it.
    action.command.SetAttack(*action.Unit());
    commander.chooseForPlayer(action);
    // An attack that was left without targets would hit nobody, so it gets one here.
    if (action.command.IsAttack() && action.targets().empty()) aimByItself();
}

void Command::PlayerCommand_Proc() {
    if (action.IsChainSkill()) return PlayerTargetSelectMode();
    ask();  // who has just taken over from the computer
    if (keepsTeaching() || keepsWaiting()) return;
    if (isAuto && isOpen()) {
        if (isAutoTalk && canTalk()) return GotoTalk();
        chooseAutomatically();
    }
    // Nothing chosen yet; the state stays and looks again in the next step.
    if (action.command.Type == CommandType::None) return;
    if (!isAuto) model.PlayerGroup().AIAutoRefresh();
    if (action.command.Type == CommandType::Change) return SetMode(State::ReturnGroup);
    PlayerTargetSelectMode();
}

void Command::PlayerCommand_Term() {
    // Closes the command for late clicks and lets the next unit be asked anew.
    isOffered_ = isAsked_ = false;
    show.commandEnds();
}

bool Command::canSelect(const ModelDevil& unit) const {
    const Skill* skill = action.command.usedSkill();
    // A skill that revives one member takes only the fallen (true == true), anything else only the
    // living (false == false).
    return unit.IsDead() == (skill && skill->active->IsTargetPartSingle() && skill->active->IsRessurect());
}

void Command::PlayerTargetSelectMode() {
    const ModelDevil* unit = action.Unit();
    const Skill* skill = action.command.usedSkill();
    const bool isQueued = battle.data.IsSpSkill();
    const bool isItem = action.command.IsItemUse();
    const bool isOwnChoice = !isQueued && !isItem && unit;
    // Charm comes first, so it overrides whatever the player or the computer aimed at, but not a
    // queued skill or an item.
    if (isOwnChoice && unit->has(Status::Charm)) {
        aimByItself();
    } else if (isOwnChoice && ((isAuto && !action.IsChainSkill()) || unit->IsHelper)) {
        // A computer player has mostly aimed already, and who passes needs no target.
        if (action.targets().empty() && (skill || action.command.IsAttack())) aimByItself();
    } else if (skill && skill->active->IsTargetPartSingle()) {
        const auto& party = model.PlayerGroup().units();
        const bool anybody = std::ranges::any_of(party, [this](const ModelDevil* unit) { return canSelect(*unit); });
        // There is no way back from a skill that fires by itself, so it must not wait for nobody.
        if (anybody || !isQueued) return SetMode(State::TargetSelectPlayer);
    } else if (isItem && skill && skill->active->IsTargetEnemySingle()) {
        // Only an item asks for a tap on an enemy; attacks and skills use the enemy already aimed
        // at.
        return SetMode(State::TargetSelectEnemy);
    } else {
        selectTarget(action, TargetEnemyIndex, model.PlayerGroup(), model.EnemyGroup());
    }
    InitMode(State::PlayerAction);
}

void Command::TargetSelectPlayer_Init() {
    forgetTouch();
    // PlayerTargetSelectMode enters this state only with a skill, which is why it is used
    // unchecked; another way in would have to keep to that.
    show.targetWanted(false, action.command.usedSkill()->active->IsRessurect());
}
void Command::TargetSelectPlayer_Proc() { selectWithTouch(model.PlayerGroup()); }

void Command::TargetSelectEnemy_Init() {
    forgetTouch();
    show.targetWanted(true, false);
}
void Command::TargetSelectEnemy_Proc() { selectWithTouch(model.EnemyGroup()); }

// A tap beside everybody takes the command back, unless it is a skill that fires by itself.
void Command::selectWithTouch(ModelGroup& side) {
    // No touch means to wait, while a touch that holds a null unit is a tap beside everybody.
    if (!touch_) return;
    ModelDevil* unit = *touch_;
    // A unit of the other side, or one that can't be selected, counts like a tap beside everybody.
    if (unit && &unit->Group() == &side && canSelect(*unit)) {
        if (unit->IsEnemy()) TargetEnemyIndex = unit->Index();
        selectTarget(action, unit->Index(), model.PlayerGroup(), model.EnemyGroup());
        SetMode(State::PlayerAction);
    } else if (!battle.data.IsSpSkill()) {
        // PlayerCommand_Init then clears the command and its targets before offering a new one.
        SetMode(State::PlayerCommand);
    }
}

}  // namespace Ashgrove::Scenes::Battle
