/*
 * Turns the battle's model, the flow's state and the stage's reports into what the HUD shows, and
 * passes the player's taps on to the input. The constructor builds the view and subscribes to the
 * battle's events. Then attach has to come before the first step, which reads the flow and the
 * input through pointers that start out null. Each step picks the visible parts from the flow's
 * state, dresses the top, the field and the party, and lastly follows the model unless the stage
 * is telling of the blows. The aimed enemy's index is shared by the events, the marks and the
 * analysis.
 */
#include "game/battle/hud/Hud.h"

#include "engine/canvas/Canvas.h"
#include "framework/ugui/Manager.h"
#include "game/battle/rules/texts.h"
#include "game/common/settings/preferences.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/chat/Control.h"

namespace Ashgrove::Scenes::Battle::UI {

namespace {

using State = Flow::State;
using Change = Gauge::Change;

// A skill's attributes win over the command's own, which count for a plain attack alone. A command
// that is neither gives 0.
int attributeOf(const Action::Command& command) {
    const Skill* skill = command.usedSkill();
    return skill ? skill->active->attr : command.IsAttack() ? command.Attr : 0;
}

// The attributes are bits, so they are joined with OR: an attack of 1 and two skills of 4 give 5.
// Skills without an active part are left out.
int usableAttributes(const ModelDevil& unit) {
    int attributes = unit.skills().attackAttr;
    for (const Skill* skill : unit.skills().usable)
        if (skill->active) attributes |= skill->active->attr;
    return attributes;
}

}  // namespace

Hud::Hud(GameManager& battle, const Stage& stage)
    : battle_(battle), view_(ZORNFW::uGUI::Manager::Create<View>("Prefabs/Battle/UI/battle_ui", {.group = "battle"})) {
    // The field keeps the address of the stage, so the stage has to live as long as the field may
    // use it.
    view_->field->stage = &stage;
    listen();
}

Hud::~Hud() {
    // The listeners capture this, so they must go before the object does. A later event would
    // otherwise call into freed memory.
    battle_.events.AllRemove(this);
    if (view_) view_->node().destroyNow();
}

// Subscribes with this as the key, which lets the destructor take the listeners off in one call.
void Hud::listen() {
    EventManager& events = battle_.events;
    events.AddListener<EventBattleInfo>(this, [this](EventBattleInfo& event) {
        for (const Text& line : event.texts)
            if (!line.empty()) log(toString(line));
    });
    events.AddListener<EventPlayAction>(this, [this](EventPlayAction& event) { announces(toString(event.message)); });
    events.AddListener<EventSummonerMessage>(this, [this](EventSummonerMessage& event) {
        for (const SummonerSkill* skill : event.skills) view_->summonerSkillCast->addItem(skill->name);
    });
    // The next step marks this enemy in dressField and hands it to the analysis in dressTop.
    events.AddListener<EventAnalyzeTarget>(this, [this](EventAnalyzeTarget& event) { aim_ = event.targetIndex; });
    events.AddListener<EventAnalyzeShow>(this, [this](EventAnalyzeShow&) { view_->analyze->dropNews(); });
    view_->analyze->onExposed = [this](const std::string& line) { log(line); };
}

void Hud::log(const std::string& line) const { view_->battleInfo->addItem(line); }

// The handlers hold the input by reference, so it has to live as long as the buttons can be
// tapped. Several handlers are added rather than assigned, and a second call would add them again.
void Hud::attach(Control& flow, PlayerInput& input) {
    flow_ = &flow;
    input_ = &input;
    View& view = *view_;
    view.command->btnAttack->onClick.add([&input] { input.onClickButtonAttack(); });
    view.command->btnPass->onClick.add([&input] { input.onClickButtonPass(); });
    for (int slot = 0; const auto& skill : view.command->skills) {
        // slot is captured by value, so each button keeps its own number: the first sends 0, the
        // second 1.
        skill->onClick = [&input, slot] { input.onClickButtonSkill(slot); };
        skill->eventTrigger->onLongPress = [&input, slot] { input.onPressedButtonSkill(slot); };
        ++slot;
    }
    view.status->onClicked = [&input](ModelDevil& unit) { input.onClickedDevil(unit); };
    // A tap picks a unit on the status cards alone, while a long press works on these and on both
    // sides of the situation window.
    for (const auto& cards : {view.status, view.situation->party, view.situation->enemies})
        cards->onPressed = [&input](ModelDevil& unit) { input.onPressedDevil(unit); };
    view.field->btnTalk->onClick.add([&input] { input.onClickTalk(); });

    // Shared by the system button and the menu's entry. The groups are looked up at the tap, so a
    // party changed since attach is shown as it is now.
    const auto showSituation = [this] {
        view_->situation->Show(battle_.model.PlayerGroup(), battle_.model.EnemyGroup());
    };
    view.system->btnMenu->onClick = [this] { openMenu(); };
    view.system->btnMenu->onLongPress = [this] {
        battle_.events.Trigger(EventShowSummonerSimple{battle_.model.PlayerGroup()});
    };
    view.system->btnAuto->onClick.add([this] {
        // While auto is running the tap goes through even where the model does not allow auto. It
        // is refused when auto is both off and not allowed.
        if (battle_.model.IsEnableAuto() || flow_->isAuto) return input_->OnClickAutoAi();
        Common::UI::FlyText::View::Add(GetText("battle_invalid_auto_btn_tap"));
    });
    view.system->btnSpeed->onClick.add([&input] { input.onClickSpeed(); });
    view.system->btnSituation->onClick.add(showSituation);

    view.menu->change.onClick = [&input] { input.onClickChange(); };
    view.menu->item.onClick = [&input] { input.onClickItem(); };
    view.menu->situation.onClick = showSituation;
    view.menu->withdraw.onClick = [&input] { input.onClickWithdraw(); };
    // The stored value is set before the listener is added, so this does not reach the input as a
    // change by the player.
    view.menu->tglTalkAuto->setOn(Common::Static::BattleDevilTalkAuto.get());
    view.menu->tglTalkAuto->onChange.add([&input](bool isOn) { input.onChangeTalkAuto(isOn); });
}

// Opens only while a unit is asked for its command and the situation window is closed. The
// refusals are worked out anew at each opening, because the flow may have changed since the last
// one.
void Hud::openMenu() {
    if (!flow_->askedUnit() || view_->situation->isShown()) return;
    const Model& model = battle_.model;
    MenuView& menu = *view_->menu;
    // With a single group there is nobody to change to, so the button is hidden instead of
    // refused.
    menu.change.button->node().setActive(model.entry().is_change && model.PlayerGroups().size() > 1);
    menu.change.refusal =
        flow_->isChangeEnabled() || model.IsGateKeeper() ? "" : GetText("battle_invalid_change_btn_tap");
    // itemBan is the key of a text or null. The text it names is put into the general refusal, so
    // that the player reads the reason.
    const char* ban = model.kind().itemBan;
    menu.item.refusal = ban ? GetText("battle_invalid_item_btn_tap", GetText(ban)) : "";
    menu.withdraw.refusal = flow_->isWithdrawEnabled() ? "" : GetText("battle_invalid_escape_btn_tap");
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::SYS_SELECT_NRM);
    menu.Open();
}

// Both conditions have to hold in the same frame: regaining control under an open chat log is not
// enough.
Routine Hud::comesToFront() const {
    while (!input_->isControlled() || Game::Chat::Control::IsLogOpen()) co_await engine::nextFrame;
    view_->situation->Hide();
    view_->menu->Close();
    view_->analyze->dropNews();
}

void Hud::waveStarts() {
    const auto& wave = battle_.model.wave();
    if (battle_.model.kind().hasWaves) view_->showWave(wave.wave, wave.wave_max);
    view_->analyze->SetModelDevil(battle_.model.EnemyGroup());
    // Keeps the press turn row at scale 0 until follow sees the next phase begin.
    hasIcons_ = false;
}

void Hud::commandWanted(const ModelDevil& unit, bool canTalk) {
    view_->command->Initialize(unit);
    if (canTalk) Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BTL_TALK_IN);
    // Kept for dressField, which asks on each step whether to mark the talker.
    canTalk_ = canTalk;
}

// isDead tells which cards dressParty offers: with true the fallen ones, with false the living
// ones. The flow must hold the command already, since its name is shown here.
void Hud::targetWanted(bool isDead) {
    wantsFallen_ = isDead;
    view_->action->initialize(flow_->command().Name, attributeOf(flow_->command()));
}

// Shows the action's name and what its unit paid before the first blow. Only a reference to the
// action is kept, so the action has to outlive this object.
Hud::Acting::Acting(Hud& hud, const Action& action) : hud_(hud), action_(action) {
    // A player's pass gets a finite time, as the destructor does not clear a pass.
    hud.view_->action->initialize(action.command.Name, attributeOf(action.command),
                                  action.IsPlayer() && action.command.Type == CommandType::Pass ? 1 : INFINITY);
    if (action.Unit()) hud.view_->UpdateUnit(*action.Unit(), Change::Paid);
    hud.view_->analyze->note(hud.battle_.model.EnemyGroup());
    // What is found out is revealed for the enemy that is hit first, unless the one aimed at is among the targets.
    const auto isAimedAt = [&](const Action::Effect& hit) {
        return hit.unit->IsEnemy() && hit.unit->Index() == hud.aim_;
    };
    const auto targets = action.targets();
    // With aim_ at 0, a blow on enemies 2 and 3 moves it to 2, while one on 0 and 2 leaves it. An
    // action without targets, or one that hits a party member first, does not touch it.
    if (!targets.empty() && targets.front().unit->IsEnemy() && std::ranges::none_of(targets, isAimedAt))
        hud.aim_ = targets.front().unit->Index();
}

// What a pass is called stays for a moment, since it is over at once.
Hud::Acting::~Acting() {
    // The view may be destroyed while an action is still running, hence the check.
    if (hud_.view_ && action_.command.Type != CommandType::Pass) hud_.view_->action->clear();
}

// The unit's card in the situation window shows the amount as well, if there is one. A hit of 0
// appears on the field alone.
void Hud::popsUp(const Hit& hit) {
    view_->field->popUp(hit);
    if (const auto card = view_->situation->itemOf(hit.unit); card && hit.value != 0) card->ShowDamage(hit.value);
}

void Hud::unitChanged(const ModelDevil& unit) {
    view_->UpdateUnit(unit, Change::Hit);
    // The second argument is true for the aimed enemy alone, and not while the situation window is
    // shown.
    if (unit.IsEnemy()) view_->analyze->learn(unit, unit.Index() == aim_ && !view_->situation->isShown());
}

// The icons fly from the last pop-up when the blow gained or cost some, and are merely refreshed
// otherwise. A null from is neither gain nor loss, so it leads to the refresh.
void Hud::pressTurnsChange(const Action& action, const Hit* from) {
    const ModelPressTurn& icons = sideInTurn().PressTurn;
    const auto& result = action.pressturnConsumeResult;
    const bool isGain = from && (from->type == Hit::Weak || from->type == Hit::Critical);
    const bool isLoss = from && (from->type == Hit::Miss || from->type == Hit::Invalid || from->type == Hit::Absorb ||
                                 from->type == Hit::Mirror);
    // A chained skill, an SP skill or an assisting unit rules out the flight, whatever the hit
    // was.
    const bool isFree = action.IsChainSkill() || battle_.data.IsSpSkill() || (action.Unit() && action.Unit()->IsAssist);
    // A critical hit flies, but on a bonus turn it only refreshes the row. A miss flies in both
    // cases. Without a pop-up there is no position to fly from.
    if (!isFree && view_->field->lastPopUp() && (isLoss || (isGain && !action.isBonusTurn)))
        view_->pressturn->fly(view_->field->lastPopUp()->position(), isGain, icons, result);
    else
        view_->pressturn->Refresh(icons, result, action.command.Type == CommandType::Pass);
}

bool Hud::isBusy() const {
    return view_->pressturn->IsAnimating() || view_->analyze->IsAnimation() || view_->field->isFading();
}

const ModelGroup& Hud::sideInTurn() const {
    return battle_.IsPlayerTurn() ? battle_.model.PlayerGroup() : battle_.model.EnemyGroup();
}

// Meant for every frame, since a state counts as lasting once two steps in a row have seen it. The
// windows close before the dressing, because dressTop and dressParty ask whether the situation
// window is shown.
void Hud::step() {
    const State state = flow_->state();
    const int now = Seen::in(state);
    // A state that is over at once changes nothing, and who passes only lets the cards rise.
    const bool lasts = std::exchange(state_, state) == state;
    const bool isPass = state == State::PlayerAction && flow_->command().Type == CommandType::Pass;
    // When the flow goes from A to B, the first step in B keeps A's parts and the second takes
    // B's. If B gives way to C after one step, nothing of B appears. A pass adds Raised to what is
    // there and takes over none of its state's other parts.
    seen_ = isPass ? seen_ | Seen::Raised : lasts ? now : seen_;
    if (!has(Seen::Situation)) view_->situation->Hide();
    if (!flow_->askedUnit()) view_->menu->Close();
    const auto blur = view_->blur->node().getOrAdd<engine::CanvasGroup>();
    // The controls fade out as the blur fades in: a blur of 0.3 leaves them at 0.7. An inactive
    // blur counts as none, whatever alpha it last had.
    view_->controls->setAlpha(view_->blur->node().isActive() ? 1 - blur->alpha() : 1);
    dressTop();
    dressField();
    dressParty();
    view_->thanks->dress(has(Seen::Field));
    // Asks now and not seen_, which still holds the old parts in the first step of a new state.
    // The gauges would otherwise run ahead of the blows for a frame.
    if (!(now & Seen::Told)) follow();
}

void Hud::follow() {
    const Model& model = battle_.model;
    for (const ModelGroup* side : {&model.PlayerGroup(), &model.EnemyGroup()}) view_->Refresh(*side, Change::Paid);
    // A phase that differs from the stored one means that a turn has begun. exchange stores the
    // new one at once, so ChangeTurn runs once per phase.
    if (std::exchange(phase_, battle_.phase()) != battle_.phase()) {
        hasIcons_ = true;
        view_->pressturn->show(true);
        view_->pressturn->ChangeTurn(battle_.IsPlayerTurn(), sideInTurn().PressTurn);
    } else if (has(Seen::Icons) && hasIcons_ && !view_->pressturn->IsAnimating()) {
        // Left out while the row animates, so that the steps do not overwrite the motion.
        view_->pressturn->Refresh(sideInTurn().PressTurn);
    }
}

void Hud::dressTop() {
    const ModelDevil* unit = flow_->askedUnit();
    // While no unit is asked, nobody counts as aimed at.
    const ModelDevil* aimedAt = unit ? battle_.model.EnemyGroup().getUnitByIndex(aim_) : nullptr;
    view_->topBar->show(has(Seen::Wave));
    if (battle_.model.IsSecretDungeon()) {
        const auto& secret = battle_.data.Secret;
        // Held at 0 from below: with 10 enemies set and 12 killed it shows 0 and not -2.
        view_->secretCount->SetNum(std::max(secret.setting.enemy_count - secret.NumEnemyKill, 0));
    }
    // It keeps its icons while it is out of sight.
    view_->pressturn->show(phase_ > 0);
    view_->pressturn->node().setLocalScale(glm::vec3(has(Seen::Icons) && hasIcons_ ? 1 : 0));
    // It also stays for who chooses whom the command is for.
    if (unit || !has(Seen::Analysis)) view_->analyze->dress(aimedAt, unit ? usableAttributes(*unit) : 0);
    // After the last blow it may stay, but not come: the rules are ahead of what is seen.
    const bool hasEnemies = view_->simpleInfo->isShown() || !battle_.model.EnemyGroup().isAllDead();
    // Comes after the analysis is dressed, because the line gives way to it and to the situation
    // window.
    view_->simpleInfo->show(has(Seen::Line) && hasEnemies && !view_->analyze->isShown() &&
                            !view_->situation->isShown());
    // Also removes the name that a pass left behind, as soon as the next unit is asked.
    if (unit || !has(Seen::Field)) view_->action->clear();

    const State state = flow_->state();
    const bool isChoosing = state == State::TargetSelectPlayer || state == State::TargetSelectEnemy;
    view_->hint->show(isChoosing);
    if (isChoosing)
        view_->txtHint->setText(
            GetText(state == State::TargetSelectEnemy ? "battle_target_enemy" : "battle_target_party"));
}

void Hud::dressField() {
    const ModelGroup& enemies = battle_.model.EnemyGroup();
    const auto& talk = battle_.model.wave().talk;
    const bool isAsked = flow_->askedUnit() != nullptr;
    // Both marks need a unit that is asked. The talker's also needs canTalk_ and a talk in this
    // wave, whose talk_tgt names the enemy by unique id and not by index.
    view_->field->marks = {.target = isAsked ? enemies.getUnitByIndex(aim_) : nullptr,
                           .talker = isAsked && canTalk_ && talk ? enemies.getUnitByUniqueId(talk->talk_tgt) : nullptr,
                           .isChoosing = flow_->state() == State::TargetSelectEnemy,
                           .hasGauges = has(Seen::Field)};
}

void Hud::dressParty() {
    using enum StatusItemView::Pose;
    const auto* summoner = battle_.model.PlayerGroup().Summoner.SCSummoner();
    view_->system->show(has(Seen::System));
    // The situation button is for auto mode. By hand the same window is reached through the menu.
    view_->system->dress({.summoner = summoner ? summoner->id : 0,
                          .hasSummoner = has(Seen::Summoner),
                          .hasMenu = has(Seen::Menu),
                          .canOpenMenu = flow_->askedUnit() != nullptr,
                          .hasSituation = flow_->isAuto && has(Seen::Situation) && !view_->situation->isShown(),
                          .isAuto = flow_->isAuto,
                          .isAutoLocked = input_->isAutoAndSpeedLock || !battle_.model.IsEnableAuto(),
                          .isSpeedLocked = input_->isAutoAndSpeedLock,
                          .speed = flow_->speed});
    // A finger that rests on the stage clears the view of it.
    const auto held = input_->heldAt();
    // A finger on a button has hits and leaves the commands in place, as does no finger at all.
    view_->command->show(flow_->askedUnit() && !(held && engine::Canvas::hits(*held).empty()));

    const ModelDevil* unit = flow_->actingUnit();
    view_->status->show(has(Seen::Cards));
    // Uses the acting unit before it is cleared below, so the cards still turn to it when it is
    // not highlighted. An enemy, or nobody, gives 0.
    view_->status->rotate(unit && unit->IsPlayer() ? unit->Index() : 0);
    // Between waves it is nobody's turn, and a summoner's skill is no devil's.
    const bool isSummoners = battle_.data.IsSPSkillSummoner && battle_.IsPlayerTurn();
    // Takes away both the mark in the situation window and the Acting pose below.
    if (isSummoners || !has(Seen::Icons)) unit = nullptr;
    view_->situation->SetActiveUnit(unit);
    for (const auto& card : view_->status->items()) {
        const ModelDevil& own = card->Devil();
        // Choosing a target goes before raised cards, and these before the acting unit. With
        // wantsFallen_ false, a living member is Offered and a fallen one Barred.
        if (flow_->state() == State::TargetSelectPlayer)
            card->setPose(own.IsDead() == wantsFallen_ ? Offered : Barred);
        else if (has(Seen::Raised) && !isSummoners)
            card->setPose(Raised);
        else
            card->setPose(&own == unit ? Acting : Resting);
    }
}

}  // namespace Ashgrove::Scenes::Battle::UI
