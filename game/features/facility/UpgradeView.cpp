/*
 * Shows a facility's levels as cards and, for the chosen one, its needs, effects and price. Create
 * builds the cards and opens the details of the next level; a tap on a card goes through
 * ReloadDetail, which fills the details, replaces purse and price button and moves the mark. The
 * view itself raises nothing: it calls onClickUpgrade and onClose, and its owner calls PlayUpgrade
 * with the new facility afterwards.
 */
#include "game/features/facility/UpgradeView.h"

#include "engine/animation/waits.h"
#include "engine/base/Signal.h"
#include "engine/world/waits.h"
#include "framework/ugui/TextManager.h"
#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/HeaderButton.h"
#include "game/features/playerinfo/ResourceView.h"

namespace Ashgrove::Game::Upgrade {
namespace {

using Canvases = ZORNFW::uGUI::Manager;
using ZORNFW::uGUI::TextManager;

// With a current level of 3, level 2 is opened, 3 is current, 4 is next, and 5 has no caption.
std::string captionOf(int level, int current) {
    if (level > current + 1) return {};
    return GetText(level < current    ? "facility_ug_item_opened"
                   : level == current ? "facility_ug_item_current_level"
                                      : "facility_ug_item_next_level");
}

// A number, perhaps with its unit, without regard to the tags in it.
bool isNumeric(std::string value) {
    // Each pass cuts one tag, so "[b]+10[/b]" becomes "+10". A bracket that is never closed ends
    // the loop and stays, and the value then doesn't count as a number.
    for (size_t tag, end; (tag = value.find('[')) != value.npos && (end = value.find(']', tag)) != value.npos;)
        value.erase(tag, end + 1 - tag);
    return !value.empty() && std::ranges::all_of(value, [](char letter) {
        // Letters pass as well, which lets a unit through, as in "10 min". The cast is needed
        // because isalnum is undefined for negative chars, such as bytes of UTF-8 text may be.
        return std::isalnum(uint8_t(letter)) || letter == '.' || letter == ' ' || letter == '+' || letter == '-';
    });
}

}  // namespace

void ItemDescView::List(const SCFacilityUpgrade& level, const Ref<Node>& root) {
    for (const auto& line : root->below<ItemDescView>(true)) {
        line->node().setActive(false);
        line->node().destroy();
    }
    for (const auto& effect : level.effect) {
        const std::string& value = effect.num.empty() ? effect.txt : effect.num;
        // The prefab depends on the value: none gives "item", a number "value", and other text
        // "contents". The number is preferred when an effect has both.
        const std::string kind = value.empty() ? "item" : isNumeric(value) ? "value" : "contents";
        const auto line = Canvases::Create<ItemDescView>("Prefabs/Upgrade/upgrade_desc_" + kind, {.root = root});
        TextManager::SetTextRaw(line->txtDetail, effect.detail);
        if (line->txtValue) TextManager::SetTextRaw(line->txtValue, value);
    }
}

void ItemView::Setup(const SCFacilityUpgrade& level, int current) {
    itemLevel_ = level.level;
    txtLevel->setText(std::to_string(level.level));
    txtCaption->setText(captionOf(level.level, current));
    goNext->setActive(level.level == current + 1);
    goLock->setActive(level.level > current + 1);
    ItemDescView::List(level, descRoot);
}

Routine LevelUpView::show(int level) {
    txtNewLevel->setText(std::to_string(level));
    const engine::Signal tapped;
    btnWall->onClick.add(tapped);
    // Either the tap or the animator's "over" state ends the wait, whichever comes first.
    anim->trigger("entry");
    while (!tapped.hasCome() && anim->state() != "over") co_await engine::nextFrame;
}

Ref<View> View::Create(const FacilityRef& facility) {
    const auto view = Canvases::Create<View>("Prefabs/Upgrade/upgrade_ui", {.layer = ZORNFW::uGUI::Layer::Overlay});
    view->facility_ = facility;
    view->txtName->setText(facility->name);
    // The action is looked up at the tap, so the owner can set onClose after Create has returned.
    Common::UI::ButtonBack::Create(&view->node())->onClick = [view] { view->onClose(); };
    view->makeCards();
    view->ReloadDetail(facility->level + 1);
    view->anim->trigger("entry");
    view->run(view->bringCardsIn());
    return view;
}

// The highest level stands at the top.
void View::makeCards() {
    for (const auto& row : facility_->upgrade.entries() | std::views::reverse) {
        if (!row) continue;
        const auto card = Canvases::Create<ItemView>("Prefabs/Upgrade/upgrade_item",
                                                     {.root = itemRoot, .name = "level_" + std::to_string(row->level)});
        card->Setup(*row, facility_->level);
        card->btn->onClick.add([this, level = row->level] { ReloadDetail(level); });
        // Inserting at the front undoes the reversed walk: entries 1, 2, 3 are created as 3, 2, 1,
        // but cards_ holds 1, 2, 3. The cards therefore come in from the lowest level up.
        cards_.insert(cards_.begin(), card);
    }
}

Routine View::bringCardsIn() {
    for (const auto& card : cards_) {
        card->PlayEntryAnim(card->GetLevel() == facility_->level + 1);
        co_await engine::seconds(0.06f);
    }
}

Ref<ItemView> View::card(int level) const {
    const auto found = std::ranges::find_if(cards_, [=](const auto& card) { return card->GetLevel() == level; });
    return found == cards_.end() ? nullptr : *found;
}

const SCFacilityUpgrade* View::rowFor(int level) const {
    // Tries the wanted level first, then the next, the current and the first. At level 5 of 5, a
    // request for 6 ends at row 5. Null means that not even level 1 has a row.
    for (const int wanted : {level, facility_->level + 1, facility_->level, 1})
        for (const auto& row : facility_->upgrade)
            if (row.level == wanted) return &row;
    return nullptr;
}

void View::ReloadDetail(int level) {
    const SCFacilityUpgrade* row = rowFor(level);
    goDetail->setActive(row);
    if (!row) return;
    txtLevel->setText(std::to_string(row->level));
    txtCaption->setText(captionOf(row->level, facility_->level));
    TextManager::SetTextRaw(txtRequire, row->require_text);
    ItemDescView::List(*row, descRoot);
    showPrice(*row);
    for (const auto& card : cards_) card->PlaySelectAnim(card->GetLevel() == row->level);
    detailAnim->trigger("entry");
}

void View::showPrice(const SCFacilityUpgrade& row) {
    using Common::UI::ButtonResource;
    const Payment::Price price = priceOf(row);
    // A price without a currency still gets a purse, the one for CP.
    const auto currency = price.currency().value_or(PlayerInfo::ResourceType::CP);
    if (purse_) purse_->destroy();
    purse_ = &PlayerInfo::ResourceView::CreateSingle(currency, &node())->node();

    // The old button goes before the early return below, so that a level already reached doesn't
    // keep the button of the one chosen before.
    if (priceButton_) std::exchange(priceButton_, {})->node().destroy();
    if (row.level <= facility_->level || facility_->level == facility_->lv_max) return;
    priceButton_ = ButtonResource::Create(
        GetText("facility_ug_decide_button"), {}, {}, [this] { onClickUpgrade(); }, {}, priceRoot, {},
        ButtonResource::Size::Small);
    // Only the very next level can be for sale. At level 3 a look at level 5 still gets a button,
    // but with the failure text.
    const bool isForSale = row.level == facility_->level + 1 && CanUpgrade(row);
    price.showOn(*priceButton_, isForSale ? "" : GetText("facility_ug_failure"));
}

Routine View::PlayUpgrade(FacilityRef facility) {
    // This has to come first, since ReloadDetail and the price read the level from facility_.
    // Cards and details are already up to date when the news opens over them.
    facility_ = facility;
    for (const auto& row : facility->upgrade)
        if (const auto shown = card(row.level)) shown->Setup(row, facility->level);
    if (const auto reached = card(facility->level)) reached->PlayUpgrade();
    if (const auto next = card(facility->level + 1)) next->PlayNext();
    ReloadDetail(facility->level + 1);

    const auto news = Canvases::Create<LevelUpView>("Prefabs/Upgrade/upgrade_level_up",
                                                    {.root = &node(), .layer = ZORNFW::uGUI::Layer::Overlay});
    co_await news->show(facility->level);
    news->node().destroy();
}

// Only plays the way out; the node stays until the owner destroys it.
Routine View::Close() {
    Common::SE::Play(Common::SE::Cue::DialogClose);
    co_await engine::played(anim, "out");
}

}  // namespace Ashgrove::Game::Upgrade
