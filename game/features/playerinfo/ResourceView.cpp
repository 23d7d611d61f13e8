/*
 * Puts together the bar of resource amounts and spreads the model's changes over it. A screen or
 * sale type becomes a list of resource types, and one item is created for each, in that order.
 * From then on the bar listens to the model: a change with details starts an animation at the
 * matching item, and one without makes all items read their amounts again. Sale popups are kept by
 * resource type from SetPopup to EndPopup.
 */
#include "game/features/playerinfo/ResourceView.h"

#include "game/common/session/Session.h"
#include "game/features/playerinfo/ResourceItem.h"
#include "game/features/playerinfo/ResourceViewAnim.h"
#include "game/http/define/LockMenu.h"

namespace Ashgrove::Game::PlayerInfo {
namespace {

std::vector<ResourceType> shownOn(ResourceView::TrsType screen) {
    using enum ResourceType;
    using Screen = ResourceView::TrsType;
    switch (screen) {
        case Screen::Map:
        case Screen::MapBtn:
            return {AP, PvP, Gold, CP};
        case Screen::Tickets:
            return {Ticket};
        case Screen::Coins:
            return {Reward};
        case Screen::Pvp:
            return {PvP, CP, Reward};
        case Screen::DevilBuster:
        case Screen::Park:
        case Screen::Result:
            return {AP, Gold, CP};
        case Screen::RecoverAP:
            return {ApRecover, AP, CP};
        case Screen::RecoverPP:
            return {PpRecover, PvP, CP};
        case Screen::PresentRecover:
        case Screen::Item:
            return {AP, PvP, Gold};
        case Screen::Shop:
            return {Gold, Mag, CP, Fame};
        case Screen::Facility:
            return {Gold, Mag, CP};
        case Screen::DailyShop:
            return {Gold, CP};
        case Screen::Fusion:
            return {Mag};
        case Screen::Sale:
            return {Ticket, Gold};
        case Screen::Continue:
            return {CP};
        case Screen::Single:
            return {Gold};
        // Normal and Present have no case of their own and end up here.
        default:
            return {AP, PvP, Gold, Mag, CP};
    }
}

}  // namespace

Ref<ResourceView> ResourceView::Create(TrsType trs_type, const Ref<Node>& trs_root, Layer layer) {
    std::vector<ResourceType> types = shownOn(trs_type);
    // While PvP is locked its amount drops out, so the Pvp screen is left with CP and Reward. The
    // overload that takes a list shows what it is given, without this test.
    if (Common::Context::IsLock(Server::Define::LockMenu::PVP)) std::erase(types, ResourceType::PvP);
    return Create(types, trs_root, layer);
}

Ref<ResourceView> ResourceView::Create(const std::vector<ResourceType>& types, const Ref<Node>& trs_root, Layer layer) {
    constexpr float barWidth = 628, widestItem = 190;
    const auto view = ZORNFW::uGUI::Manager::Create<ResourceView>("Prefabs/Common/UI/player_resource",
                                                                  {.root = trs_root, .layer = layer});
    for (const ResourceType type : types) {
        const auto item = ResourceItem::Create(view->slots, type);
        engine::RectTransform& rect = *item->node().rect();
        // The items share the width evenly up to a limit: five get 125.6 each and four get 157,
        // while three would get 209.3 and are held at 190. An empty list never reaches the
        // division.
        rect.setSizeDelta({std::min(barWidth / float(types.size()), widestItem), rect.sizeDelta().y});
        view->items_.push_back(item);
    }
    // A bar that is never seen is never told of its end either.
    view->listener_ = Model::onChanged.add([view](const Model::ChangedParam* gain) {
        if (view) view->OnChanged(gain);
    });
    return view;
}

Ref<ResourceView> ResourceView::CreateSingle(ResourceType type, const Ref<Node>& trs_root, Layer layer) {
    return Create(std::vector{type}, trs_root, layer);
}

Ref<ResourceView> ResourceView::CreateDialog(ResourceType type, const Ref<Node>& trs_root, Layer layer) {
    return CreateSingle(type, trs_root, layer);
}

Ref<ResourceView> ResourceView::CreateDialogSale(SaleType sale_type, const Ref<Node>& trs_root, Layer layer) {
    std::vector<ResourceType> types;
    // Karma gives Ticket alone, Macca gives Gold alone, and ALL passes both tests and gives the
    // two, with Ticket first.
    if (sale_type != SaleType::Macca) types.push_back(ResourceType::Ticket);
    if (sale_type != SaleType::Karma) types.push_back(ResourceType::Gold);
    return Create(types, trs_root, layer);
}

void ResourceView::OnRestart() {
    for (const auto& item : items_) item->OnRestart();
}

// The result can be empty, as the bar shows only some amounts, so it has to be tested before use.
Ref<ResourceItem> ResourceView::item(ResourceType type) const {
    const auto found = std::ranges::find(items_, type, [](const auto& item) { return item->Type(); });
    return found == items_.end() ? Ref<ResourceItem>() : *found;
}

void ResourceView::StaminaPopup(ResourceType type, int value) {
    if (const auto stamina = item(type)) stamina->PopupAp(value);
}

void ResourceView::SetPopup(ResourceType valueType, int value) {
    // The reference points into the map, so the assignment below stores the new popup there. A
    // later call only replaces the text: 300 and then 450 shows "+450", not the sum.
    if (Ref<ResourceViewAnim>& popup = salePopups_[valueType])
        popup->AddPopup(value);
    else if (const auto below = item(valueType))
        popup = ResourceViewAnim::CreatePopup(below, value);
}

void ResourceView::EndPopup(ResourceType valueType) {
    // The entry is emptied before the popup leaves. Otherwise the next SetPopup could write into a
    // popup that is about to destroy itself, instead of creating a new one.
    if (const auto popup = std::exchange(salePopups_[valueType], {})) popup->OutPopup();
}

void ResourceView::OnChanged(const Model::ChangedParam* gain) {
    // Without details, or while the bar isn't live, the amounts are read again with no animation.
    // A gain in a type the bar doesn't show changes nothing here.
    if (!gain || !isLive())
        refresh();
    else if (const auto target = item(gain->valueType))
        ResourceViewAnim::Create(target, *gain);
}

void ResourceView::refresh() {
    for (const auto& item : items_) item->Refresh();
}

}  // namespace Ashgrove::Game::PlayerInfo
