/*
 * Lists the party's items over a battle and leaves with the ID of the chosen one. open builds the
 * dialog and fills its rows from the argument. A tap on a row goes to choose, while a long press
 * adds the item's ItemSimple screen; the close button and the wall leave without a choice.
 */
#include "game/scenes/BattleItem/Control.h"

#include "engine/assets/Theme.h"
#include "engine/world/waits.h"
#include "game/common/labels/icons.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/sound/SE.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/flytext/View.h"
#include "game/http/define/Game.h"
#include "game/http/item/records.h"
#include "game/http/master/master.h"
#include "game/scenes/ItemSimple/Argument.h"

namespace Ashgrove::Scenes::BattleItem {

void ItemView::Refresh(const Common::Item& item) {
    const auto& kind = Common::Context::FindItem(item.ID);
    txtName->setText(kind ? kind->name : "");
    txtDesc->setText(kind ? kind->desc : "");
    // An item that FindItem doesn't know keeps its row and count, but has no name, text or icon.
    rimgIcon->node().setActive(bool(kind));
    if (kind) Common::UI::ImageLoader::Request(rimgIcon, GetImageFilePath(Common::Static::Icon::Item, kind->img));
    txtNum->setText("×" + std::to_string(item.Num));
    txtNum->setColor(engine::Theme::shared().color(item.Num < 1 ? "alarm" : "ink").value());
    use->setActive(item.IsBattleUse);
    node().getOrAdd<engine::CanvasGroup>()->setAlpha(item.IsBattleUse ? 1 : 0.5f);
}

void Control::open() {
    const auto given = argument();
    const auto view = create<View>("Prefabs/BattleItem/UI/item_dlg");
    view->btnClose->onClick.add([this] { leave(); });
    view->wall->onClick = [this] { leave(); };
    view->empty->setActive(given->items.empty());
    // The callback holds the argument itself, so the items are still there for rows dressed after
    // open has returned.
    dressRows<ItemView>(*view->list, [this, given](ItemView& row, size_t index) {
        const Common::Item item = given->items[index];
        row.Refresh(item);
        row.eventTrigger->onClick = [this, item] { choose(item); };
        row.eventTrigger->onLongPress = [this, item] {
            add(ItemSimple::Argument{{Server::Define::Game::PRIZE_TYPE_ITEM, item.ID, item.Num, {}}});
        };
    });
    showRows(*view->list, given->items.size());
    enterRows(*view->list);
    act(engine::realSeconds(0.22f));  // it can't be closed while it opens
}

void Control::choose(const Common::Item& item) {
    // An item that isn't for battle is passed over in silence; one that has run out gets a
    // message. In both cases the list stays open.
    if (!item.IsBattleUse) return;
    if (item.Num < 1) return Common::UI::FlyText::View::Add(GetText("battle_item_short_item"));
    Common::SE::Play(Common::SE::Cue::DecideNormal);
    leave(Result{item.ID});
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemView>();
}

}  // namespace Ashgrove::Scenes::BattleItem
