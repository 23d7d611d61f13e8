/*
 * Runs the screen where a devil inherits a skill or raises one it has. The choice so far lies in
 * selection.base, slot_ and skill_, and mode() derives the current step from them. Taps arrive
 * through setBase, openMenu, chooseNewSkill and addMaterial; changes of slot and skill meet in
 * choose, which refreshes the screen, and draw shows the result. operation() then packs the choice
 * into a SkillLearning, which fills the confirmation, sends the request and presents the outcome.
 */
#include "game/scenes/Learn/Control.h"

#include "engine/base/numbers.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/sound/se/Player.h"
#include "game/features/devillist/order.h"
#include "game/http/define/Tutorial.h"
#include "game/http/learn/messages.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Learn {
namespace {

namespace Growth = Game::Growth;
namespace Rules = Growth::Learning;
using Common::Context::FindDevilSkill;
using Server::Define::Tutorial::INGAME_SKILL_LEARN_MULTI;

// Makes a fresh record from master data: level 1 for a skill about to be inherited, level 0 for
// one merely looked at in the list.
SkillRef atLevel(const Skill& skill, int level) {
    return std::make_shared<Http::DevilSkill::SCSkill>(skill->id, level);
}

// Carries one learning from confirmation to result. Slot, skill and remaining points are fixed
// when it is made, so it doesn't depend on what the screen's slot_ and skill_ become later.
class SkillLearning : public Growth::Operation {
public:
    SkillLearning(size_t slot, SkillRef skill, bool isRankUp, int pointsLeft)
        : slot_(slot), skill_(std::move(skill)), pointsLeft_(pointsLeft) {
        // There is no field for the rank-up: present reads it back from here to pick its prefab
        // and message.
        hasOtherResult = isRankUp;
    }

private:
    void describe(Growth::ConfirmView& view) override {
        view.setContentHeight(ConfirmPanel::height);
        const auto panel = view.fill<ConfirmPanel>("Prefabs/Learn/learn_confirm_ui");
        panel->Setup(selection.slots[0], before.skl[slot_], skill_);
        panel->points->Show(before.spt, pointsLeft_);
        panel->onLongPressItem = view.onLongPress;
        panel->onSkill = view.showsSkill();
    }

    Task<bool> send() override {
        // The request counts slots from 1, so place 0 goes out as 1.
        const auto reply = co_await ask(
            Http::Learn::LearnExecRequest::Create(before.uniq, selection.slots[0]->uniq, int(slot_) + 1, skill_->id));
        co_return grow(reply);
    }

    Routine present(Ref<Growth::ResultView> view) override {
        const bool isRankUp = hasOtherResult;
        const auto panel = view->fill<ResultPanel>(isRankUp ? "Prefabs/Learn/learn_levelup_result_ui"
                                                            : "Prefabs/Learn/learn_result_ui");
        panel->Setup(before, after(), slot_);
        Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BUP_LEARN_LVUP);
        // The panel is already filled when the view enters; the message and the reveal wait until
        // the entry is over.
        co_await view->entry();
        view->announce(isRankUp ? "learn_level_up" : "learn_complete");
        panel->revealSkills();
    }

    size_t slot_;
    SkillRef skill_;
    int pointsLeft_;
};

}  // namespace

Task<bool> Control::load() {
    const auto reply = co_await ask(Http::Learn::LearnRequest::Create());
    // Without a reply there is nothing to take, so the screen turns back before the base class
    // loads.
    if (!reply) co_return turnsBack();
    take(*reply, noItems, reply->igt ? reply->igt->id : 0);
    co_return co_await Screen::load();
}

void Control::open() {
    view_ = create<View>("Prefabs/Learn/learn_ui");
    view_->list->countsListed = true;
    view_->onSlot = [this](size_t place) { openMenu(place); };
    view_->onLongPressSkill = showsSkill();
    view_->menu->onInherit = [this] { choose(menuSlot_); };
    // A rank-up needs no choice from the skill list: the slot's own skill is taken, which leads
    // straight to matdv.
    view_->menu->onLvUp = [this] { choose(menuSlot_, FindDevilSkill(slotAt(menuSlot_).skill->id)); };
    view_->skills_list->onClick = [this](const Skill& skill) { chooseNewSkill(skill); };
    view_->skills_list->onLongPress = [this](const Skill& skill) { view_->onLongPressSkill(atLevel(skill, 0)); };
    openView(view_, {.title = "buildup_learn_btn_name", .hint = "learn_info_1"});
}

// The state

Control::Mode Control::mode() const {
    // The first thing that is missing names the step, so the order of these tests matters.
    return !selection.base ? Mode::empty : !slot_ ? Mode::basedv : !skill_ ? Mode::skill : Mode::matdv;
}

// Needs a base. A place beyond its slots gives a default SkillSlot instead of reading past the
// end.
SkillSlot Control::slotAt(size_t place) const {
    const auto slots = Game::Devil::slotsOf(*selection.base);
    return place < slots.size() ? slots[place] : SkillSlot();
}

// skill_ is tested first because slot_ may be unset while there is no skill.
bool Control::isRankUp() const { return skill_ && Rules::isRankUp(slotAt(*slot_), skill_->id); }

// Needs base, slot and skill. With 50 points and a price of 20 it gives 30.
int Control::pointsLeft() const { return selection.base->spt - Rules::GetSkillPoint(slotAt(*slot_), *skill_); }

// In the order of the player's list, but whatever its filter.
std::vector<Skill> Control::skillsOnOffer() const {
    // This is a copy, so the player's own filter stays as it was.
    auto order = model.choices.get();
    order.filterIndex = 0;
    auto devils = Game::DevilList::sortedAndFiltered(Game::devilBox().OrgDevils(), order);
    course->putFirst(devils);
    return Rules::GetSkills(devils, *selection.base);
}

Refusal Control::refuseBase(const SCDevil& entry) const { return Rules::refuseBase(stock->duties, entry); }

// Asks pointsLeft(), so it needs a base, a slot and a skill.
Refusal Control::refuseMaterial(const SCDevil& entry) const {
    return Rules::refuseMaterial(stock->duties, entry, pointsLeft());
}

Growth::OperationRef Control::operation() {
    // A rank-up passes the slot's skill at its present level, and the panels work out the next
    // one. An inherited skill starts at level 1.
    return std::make_shared<SkillLearning>(*slot_, isRankUp() ? slotAt(*slot_).skill : atLevel(skill_, 1), isRankUp(),
                                           pointsLeft());
}

// What the player does

void Control::setBase(const DevilRef& base) {
    // The base is set before choose, which looks it up in the list. Slot and skill are cleared, as
    // they belonged to the former base.
    selection.base = base;
    choose({});
}

void Control::openMenu(size_t place) {
    const SkillSlot slot = slotAt(place);
    if (Growth::tellRefusal(Rules::refuseSlot(carriers_, *selection.base, slot))) return;
    // Only remembered here: the slot isn't chosen until a menu button calls choose with it.
    menuSlot_ = place;
    view_->menu->Open(view_->skills[place].card->node(), Rules::refuseInherit(slot),
                      Rules::refuseRankUp(carriers_, *selection.base, slot));
}

// The one place where slot_ and skill_ change, always together. Leaving out the skill clears it.
void Control::choose(std::optional<size_t> place, Skill skill) {
    // Both are noted before the moves below, which replace skill_ and leave skill null.
    const bool hadMaterials = bool(skill_), hasMaterials = bool(skill);
    slot_ = place;
    skill_ = std::move(skill);
    // A chosen skill makes room for exactly one material, still empty; addMaterial relies on that
    // place.
    selection.slots.assign(hasMaterials ? 1 : 0, nullptr);
    // The list switches between devils and materials just when a skill comes or goes. Otherwise no
    // new position is asked for.
    if (hadMaterials == hasMaterials) return refresh();
    // Materials begin at their top, and among all devils the base is in sight.
    refresh(hasMaterials || !selection.base ? 0 : Game::indexOf(listed(), selection.base->uniq));
}

void Control::chooseNewSkill(const Skill& skill) {
    // A refused skill leaves the choice untouched, which explain notices by testing skill_.
    if (Growth::tellRefusal(Rules::refuseSkill(*selection.base, *skill))) return;
    choose(slot_, skill);
}

// There is no OK: the material is confirmed at once, and isn't kept for the way back.
void Control::addMaterial(const DevilRef& material) {
    selection.add(material);
    pressOk();
    selection.slots[0] = nullptr;
}

void Control::back() {
    // Back may come before open has made the view. An open menu is closed first and costs no step.
    if (view_ && view_->menu->isOpen()) return view_->menu->Close();
    if (!slot_) return leave();
    // With an inherited skill chosen, the slot is kept and the skill list returns. From the skill
    // list or a rank-up, the slot goes too. With no slot the screen was left above, base or not.
    choose(skill_ && !isRankUp() ? slot_ : std::nullopt);
}

// What is seen

void Control::show() {
    // Taken anew from the box before the base class shows the screen, because openMenu and
    // drawSlots judge slots by it.
    carriers_ = Rules::Carriers(Game::devilBox().OrgDevils());
    Screen::show();
}

Game::Devils Control::listed() {
    if (mode() != Mode::matdv) return Screen::listed();
    // Once a skill is chosen, the list holds what DevilFromSkill finds for it, in place of the
    // base class's devils.
    auto materials = Rules::DevilFromSkill(Game::devilBox().OrgDevils(), *selection.base, skill_->id);
    course->putFirst(materials);
    return Game::Devils(std::move(materials));
}

void Control::tag(Icon& icon) const {
    using enum Growth::Duty;
    icon.SetDuty(stock->duties, {Dungeon, Defence, Helper, Party});
    if (!skill_) Growth::showOwnPoints(icon);
}

void Control::draw() {
    // pointsLeft() may be asked only when there is a skill; otherwise the view gets no second
    // number.
    view_->ShowBase(selection.base, skill_ ? std::optional(pointsLeft()) : std::nullopt);
    if (selection.base) drawSlots();
    view_->ShowList(mode() == Mode::skill);
    if (mode() == Mode::skill) view_->skills_list->Show(skillsOnOffer(), selection.base->spt);
    view_->list->sortFilterButton->SetEnabled(!slot_);
    setBanner(GetText(selection.base ? "learn_info_msg_2" : "learn_info_msg_1"));
    // The hint follows the order of Mode: empty is 0 and shows learn_info_1, matdv is 3 and shows
    // learn_info_4.
    setHint("learn_info_" + std::to_string(int(mode()) + 1));
}

void Control::drawSlots() {
    const bool isInheriting = slot_ && !isRankUp();
    for (size_t place = 0; place < view_->skills.size(); ++place) {
        // A copy, so that the preview below doesn't touch the base.
        SkillSlot slot = slotAt(place);
        const bool isChosen = place == slot_;
        // Locked slots aren't greyed on this account.
        const bool isOfNoUse = !slot.isLock && Rules::refuseSlot(carriers_, *selection.base, slot);
        // Shows the new skill in its slot before anything is sent.
        if (isChosen && isInheriting && skill_) slot.skill = atLevel(skill_, 1);
        // While inheriting, every slot but the chosen one is grey; otherwise only those of no use
        // are.
        view_->ShowSlot(place, slot, !isChosen && (isInheriting || isOfNoUse), isChosen);
    }
}

// The lessons

Routine Control::explain() {
    // The multi lesson is told by the course alone. The other is led step by step, and each step
    // that isn't completed ends it.
    if (course->isOn(INGAME_SKILL_LEARN_MULTI)) co_return co_await course->teach();
    const DevilRef pupil = course->lent(0), teacher = course->lent(1);
    const auto& grid = view_->list->grid;
    const Game::Tutorial::Target chosen{grid->icon(pupil), [&] { setBase(pupil); }};
    if (!co_await course->tell(7, {chosen, {}, view_->baseSkillRoot})) co_return;
    if (!selection.base) co_return;

    const auto slots = Game::Devil::slotsOf(*selection.base);
    const auto place = size_t(std::ranges::find(slots, true, &SkillSlot::isChange) - slots.begin());
    // If no slot has isChange, place equals slots.size() and the lesson ends here, as it does when
    // the view has no card for it.
    if (place >= std::min(slots.size(), view_->skills.size())) co_return;
    const Game::Tutorial::Target empty{view_->skills[place].card, [&] { openMenu(place); }};
    const bool inherits = co_await course->leads(8, {empty, view_->menu->btnInherit});
    // Closed whether or not the step was completed. choose(place) then does what the inherit
    // button would.
    view_->menu->Close();
    if (!inherits) co_return;
    choose(place);

    // The story names its skill before it points at it.
    Skill taught;
    std::vector<Ref<Node>> marked;
    const auto mark = [&](const std::vector<std::string>& event) {
        // An event of "skill_id" and "12" gives 12. Any other event, or text that isn't a number,
        // gives 0.
        const int id = event.size() >= 2 && event[0] == "skill_id" ? engine::parseNumber<int>(event[1]).value_or(0) : 0;
        const auto [card, price] = view_->skills_list->cardOf(id);
        // When the card isn't found, taught stays null and the lesson ends after the story.
        if (!card) return;
        taught = FindDevilSkill(id);
        marked = {price->node().parent(), &card->node()};
        marked[0]->setTag("tutorial_tgt_node_1");
        marked[1]->setTag("tutorial_tgt_node_2");
    };
    const auto hasSeen = co_await course->tell(9, {view_->skills_list}, {.eventAction = mark});
    // The tags come off even if the story was broken off, so none stays behind on the list's
    // nodes.
    for (const auto& node : marked) node->setTag("Untagged");
    if (!hasSeen || !taught) co_return;
    chooseNewSkill(taught);
    if (!skill_) co_return;

    if (co_await course->leads(10, {grid->icon(teacher)})) addMaterial(teacher);
}

void list(Catalogue& all) {
    all.screen<Control>();
    Game::Growth::listSteps(all, feature);
    all.components<View, SkillMenuView, SkillList, SkillLineView, RankUpView, ConfirmPanel, ResultPanel>();
}

}  // namespace Ashgrove::Scenes::Learn
