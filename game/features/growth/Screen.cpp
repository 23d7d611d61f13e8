#include "game/features/growth/Screen.h"

#include "framework/scene/Manager.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/growth/Stage.h"
#include "game/features/infobar/InfoBarView.h"

namespace Ashgrove::Game::Growth {
namespace {

bool haveSameOrigin(const SCDevil& one, const SCDevil& other) {
    return one.BD() && other.BD() && one.BD()->org_id == other.BD()->org_id;
}

}  // namespace

Screen::Screen(const Feature& feature, const std::string& identifier) : ListScreen(identifier), feature_(feature) {
    staysUnderDetails = true;
}

Task<bool> Screen::load() {
    if (!co_await fetch()) {
        stock = nullptr;
        co_return ZORNFW::Scene::Manager::IsBackScene();
    }
    stage_ = co_await Stage::load(&node());
    co_return true;
}

void Screen::take(const Http::Devil::StockResponse& reply, int itemType, int lessonId) {
    DevilList::Model::SetOwnDevils(reply.stock, reply.devil_max);
    stock = std::make_shared<Stock>(reply, itemType);
    if (Tutorial::isDue(reply.igt) && reply.igt->id == lessonId) lesson = reply.igt;
}

void Screen::takeMoney(const Http::Growth::PricedResponse& reply) {
    if (reply.money) PlayerInfo::Model::set(PlayerInfo::ResourceType::Gold, reply.money->num);
}

void Screen::open() {
    if (!stock) return;
    stage_->enter();
    if (lesson) model.choices.set({.sortIndex = int(Sort::Order), .ascend = false});
    parts_ = createView();
    parts_->list->viewType = Icon::ViewType::Lv;
    openList(parts_->list);
    // A material that has been locked since can still be taken out.
    parts_->list->grid->onInvalid = [this](const DevilRef& entry) {
        if (const int slot = selection.slotOf(*entry); slot >= 0 && !entry->isItem) release(size_t(slot));
    };
    if (parts_->basePanel) parts_->basePanel->onPress = [this] { showDetails(selection.base); };
    if (parts_->ok) parts_->ok->okBtn->onClick.add([this] { pressOk(); });
    if (!parts_->slots) return;
    parts_->slots->onClick = [this](size_t slot) { release(slot); };
    parts_->slots->onLongPress = [this](const DevilRef& material) { showDetails(material); };
}

void Screen::show() {
    if (!stock) return;
    const auto done = std::exchange(operation_, {});
    if (!done || !done->after) return refresh();
    model.SortAndFilter();
    setBase(nullptr);
}

Routine Screen::begin() { co_return stock ? resume() : leave(); }

void Screen::resume() {
    if (lesson) act(explain());
}

void Screen::refresh() {
    redress();
    if (parts_->basePanel) parts_->basePanel->Show(selection.base);
    if (parts_->slots) parts_->slots->Show(selection, stock->duties);
    if (parts_->ok) parts_->ok->SetReady(!refuseOk());
    draw();
}

// What is chosen stays in the list when the filter would hide it.
Devils Screen::listed() {
    std::vector<DevilRef> entries = lesson ? std::vector<DevilRef>() : stock->itemEntries();
    const int upward = model.choices.get().ascend ? 1 : -1;
    std::ranges::stable_sort(entries, {}, [=](const DevilRef& entry) { return upward * entry->rarity; });

    std::vector<DevilRef> chosen = selection.devils(), devils = Devils(model.Devils()).entries();
    if (selection.base) chosen.insert(chosen.begin(), selection.base);
    arrange(devils);
    for (const DevilRef& devil : chosen)
        if (std::ranges::find(devils, devil) == devils.end()) entries.push_back(devil);
    entries.insert(entries.end(), devils.begin(), devils.end());
    return Devils(std::move(entries));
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
    icon.SetMaterial(slot >= 0, slot + 1);
    if (const Refusal refusal = selection.slots.empty() ? refuseBase(entry) : refuseMaterial(entry))
        icon.Refuse(slot >= 0 && !entry.isItem ? "" : *refusal);
}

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
    selection = {base, std::vector<DevilRef>(base ? slotsFor(*base) : 0)};
    refresh();
}

void Screen::release(size_t slot) {
    selection.slots[slot] = nullptr;
    refresh();
}

Routine Screen::addOfSameOrigin(DevilRef devil) {
    using Button = Common::UI::ButtonCommon;
    const std::string keys = std::string(feature_.texts) + "_same_devil_";
    const int answer =
        co_await choice({.msg = GetText(keys + "warn"),
                         .buttons = {{Button::Size::Medium, Button::Color::Blue, GetText(keys + "ng")},
                                     {Button::Size::Medium, Button::Color::Yellow, GetText(keys + "ok")}}});
    if (answer == 1) addMaterial(devil);
}

void Screen::setHint(const std::string& key) {
    if (std::exchange(hintKey_, key) == key) return;
    if (hint_) hint_->Close();
    hint_ = Infobar::InfoBarView::Create(GetText(key), &parts_->node());
}

void Screen::pressOk() {
    if (const Refusal refusal = refuseOk()) {
        if (!refusal->empty()) Common::UI::FlyText::View::Add(GetText(*refusal));
        return;
    }
    operation_ = operation();
    operation_->feature = &feature_;
    operation_->selection = selection;
    operation_->stock = stock;
    operation_->lesson = lesson;
    operation_->before = *selection.base;
    add(feature_.confirm, Pending{operation_});
}

Routine Screen::explainChoosing(int part, Tutorial::Target third) {
    setBase(nullptr);
    const Devils entries = listed();
    if (entries.size() >= 2 && !refuseBase(*entries[0])) {
        const auto& grid = parts_->list->grid;
        bool hasPressedOk = false;
        const auto follow = [&](const std::string& tag) {
            if (tag.ends_with("_0")) setBase(entries[0]);
            if (tag.ends_with("_1") && !refuseMaterial(*entries[1])) selection.add(entries[1]);
            refresh();
            if ((hasPressedOk = tag.ends_with("_3"))) Drama::ViewOnDrama::End();
        };
        co_await Tutorial::step(lesson, part, {grid->icon(0), grid->icon(1), third, parts_->ok->okBtn},
                                {.tapAction = follow});
        if (hasPressedOk && !refuseOk()) co_return pressOk();
    }
    lesson = nullptr;  // it can't be played with these devils
    refresh();
}

}  // namespace Ashgrove::Game::Growth
