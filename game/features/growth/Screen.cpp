/*
 * Runs the choice of a base and its materials. Taps, releases and the lesson change `selection`,
 * and refresh then redraws list, panels and the OK button from it, so no view keeps a state of its
 * own that could differ. The rules come from the derived screen through slotsFor and the refuse
 * methods. OK hands a copy of the choice to a new operation, and when the screen is shown again,
 * that operation tells whether the choice is kept or cleared. take has to run before the first
 * refresh, which reads `stock`.
 */
#include "game/features/growth/Screen.h"

#include "game/common/ui/dialog/questions.h"
#include "game/scenes/DevilSkillSimple/Argument.h"

namespace Ashgrove::Game::Growth {
namespace {

// A devil without BD matches nothing, so no question is asked about it.
bool haveSameOrigin(const SCDevil& one, const SCDevil& other) {
    return one.BD() && other.BD() && one.BD()->org_id == other.BD()->org_id;
}

}  // namespace

Screen::Screen(const Feature& feature, const std::string& identifier) : AltarScreen(identifier), feature_(feature) {
    staysUnderDetails = true;
}

void Screen::take(const Http::Devil::StockResponse& reply, int itemType, int lessonId) {
    devilBox().SetOwnDevils(reply.stock, reply.devil_max, reply.lent_devils);
    stock = std::make_shared<Stock>(reply, itemType);
    course->begin(Tutorial::isDue(reply.igt, lessonId) ? reply.igt : nullptr, reply.tut_ingr_devils);
}

// A reply without money leaves the purse as it is.
void Screen::takeMoney(const Http::Growth::PricedResponse& reply) {
    if (reply.money) PlayerInfo::Model::set(PlayerInfo::ResourceType::Gold, reply.money->num);
}

void Screen::openView(Ref<View> view, Frame::Parts parts) {
    parts_ = view;
    parts.music = music;
    furnish(std::move(parts));
    if (course->isOn()) model.choices.set({.sortIndex = int(Sort::Order), .ascend = false});
    parts_->list->viewType = Icon::ViewType::Lv;
    openList(parts_->list);
    // A material that has been locked since can still be taken out.
    parts_->list->grid->onInvalid = [this](const DevilRef& entry) {
        // The slot is checked before the cast, since -1 would become a huge index in release.
        if (const int slot = selection.slotOf(*entry); slot >= 0 && !entry->isItem) release(size_t(slot));
    };
    if (parts_->basePanel) parts_->basePanel->onPress = [this] { showDetails(selection.base); };
    if (parts_->ok) parts_->ok->okBtn->onClick.add([this] { pressOk(); });
    if (parts_->slots) {
        parts_->slots->onClick = [this](size_t slot) { release(slot); };
        parts_->slots->onLongPress = [this](const DevilRef& material) { showDetails(material); };
    }
}

void Screen::show() {
    // Taken out of the member, so a finished growth clears the choice only once. If the player
    // turned back before the server agreed, the choice is kept and just redrawn.
    const auto done = std::exchange(operation_, {});
    if (!done || !done->hasGrown) return refresh();
    model.SortAndFilter();
    setBase(nullptr);
}

Routine Screen::begin() {
    if (course->isOn()) act(teach());
    return {};
}

Routine Screen::teach() {
    co_await course->share(*this, explain());
    // While the lesson is on, listed leaves the items out; this redraw brings them back.
    if (!course->isOn()) refresh();
}

void Screen::refresh(std::optional<int> focus) {
    parts_->list->Show(model, listed(), focus);
    if (parts_->basePanel) parts_->basePanel->Show(selection.base);
    if (parts_->slots) parts_->slots->Show(selection, stock->duties);
    if (parts_->ok) parts_->ok->SetReady(!refuseOk());
    draw();
}

Devils Screen::listed() {
    std::vector<DevilRef> items = course->isOn() ? std::vector<DevilRef>() : stock->itemEntries();
    const int upward = model.choices.get().ascend ? 1 : -1;
    // The sign turns the order around: descending, rarities 3 and 5 become -3 and -5, so 5 comes
    // first. Items of equal rarity keep the stock's order.
    std::ranges::stable_sort(items, {}, [=](const DevilRef& entry) { return upward * entry->rarity; });
    std::vector<DevilRef> devils = Devils(model.Devils()).entries();
    arrange(devils);
    // Follows arrange, which could otherwise move the lesson's devils away from the front.
    course->putFirst(devils);
    return selection.listedWith(std::move(items), std::move(devils));
}

void Screen::dress(Icon& icon) {
    const SCDevil& entry = *icon.Devil();
    tag(icon);
    icon.SetValid(true);
    if (entry.isItem) {
        icon.node().setName("item_" + std::to_string(entry.itemId));
        icon.SetItemNum(stock->rest(entry, selection));
    }
    if (selection.isBase(entry)) return icon.SetBase(true);
    const int slot = selection.slotOf(entry);
    // A devil in slot 0 is marked 1, and one in no slot gets 0 from -1 + 1. An item shows how many
    // of its pieces are in slots instead.
    icon.SetMaterial(slot >= 0, entry.isItem ? selection.piecesOf(entry.itemId) : slot + 1);
    // While there are no slots, a tap would choose a base, so that rule is asked. A devil already
    // in a slot is refused without a text, so that its mark isn't joined by a reason.
    if (const Refusal refusal = selection.slots.empty() ? refuseBase(entry) : refuseMaterial(entry))
        icon.Refuse(slot >= 0 && !entry.isItem ? "" : *refusal);
}

// The order of the checks matters. A chosen devil is released before isFull is asked, or a full
// selection could not be changed by a tap. An item goes on past that line, because another tap
// adds another piece until the slots or the stock run out.
void Screen::tapped(const DevilRef& entry) {
    if (selection.isBase(*entry)) return setBase(nullptr);
    if (selection.slots.empty()) return setBase(entry);
    if (const int slot = selection.slotOf(*entry); slot >= 0 && !entry->isItem) return release(size_t(slot));
    if (selection.isFull() || (entry->isItem && stock->rest(*entry, selection) == 0)) return;
    if (feature_.sameOriginAsks && !entry->isItem && haveSameOrigin(*entry, *selection.base))
        return act(addOfSameOrigin(entry));
    addMaterial(entry);
}

void Screen::addMaterial(const DevilRef& material) {
    selection.add(material);
    refresh();
}

void Screen::setBase(const DevilRef& base) {
    // No base means no slots, which is how tapped knows that the next devil becomes the base.
    selection = {base, std::vector<DevilRef>(base ? slotsFor(*base) : 0)};
    refresh();
}

void Screen::release(size_t slot) {
    selection.slots[slot] = nullptr;
    refresh();
}

// Takes the reference by value, so that the devil outlives the wait for the answer.
Routine Screen::addOfSameOrigin(DevilRef devil) {
    using Button = Common::UI::ButtonCommon;
    const std::string keys = std::string(feature_.texts) + "_same_devil_";
    const int answer =
        co_await choice({.msg = GetText(keys + "warn"),
                         .buttons = {{Button::Size::Medium, Button::Color::Blue, GetText(keys + "ng")},
                                     {Button::Size::Medium, Button::Color::Yellow, GetText(keys + "ok")}}});
    // Answers count from 0 in the order of the buttons, so 1 is the second one, "ok".
    if (answer == 1) addMaterial(devil);
}

engine::Action<const Devil::SkillRef&> Screen::showsSkill() {
    return [this](const Devil::SkillRef& skill) { add(Scenes::DevilSkillSimple::Argument{skill}); };
}

// Asks the rule again, since explainChoosing also calls this without the button. The operation
// gets its own copy of the selection but shares the stock, so what it spends is gone from this
// screen's list, too.
void Screen::pressOk() {
    if (tellRefusal(refuseOk())) return;
    operation_ = operation();
    operation_->feature = &feature_;
    operation_->selection = selection;
    operation_->stock = stock;
    add(Pending{feature_.confirm, operation_});
}

Routine Screen::explainChoosing(int part, Tutorial::Targets targets) {
    const DevilRef base = course->lent(0), material = course->lent(1);
    const auto& grid = parts_->list->grid;
    // Put in front, so the caller's own targets start at 2. The handlers refer to the local
    // devils, which stay alive in this routine while leads is awaited.
    targets.insert(targets.begin(), {{grid->icon(base), [&] { setBase(base); }},
                                     {grid->icon(material), [&] { addMaterial(material); }}});
    if (co_await course->leads(part, targets)) pressOk();
}

}  // namespace Ashgrove::Game::Growth
