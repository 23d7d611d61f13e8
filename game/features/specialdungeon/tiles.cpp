/*
 * Builds the tiles of the special dungeon screens from the server's records. Each Create makes a
 * prefab below the given root and derives from a few flags which marks it shows and which
 * animation it enters with. LineView makes the places that can serve as such roots.
 */
#include "game/features/specialdungeon/tiles.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/event/BadgeView.h"
#include "game/features/specialdungeon/kinds.h"

namespace Ashgrove::Game::SpecialDungeon {

using Common::Static::Icon;
using Common::UI::ImageLoader;

Ref<DungeonTypeItemView> DungeonTypeItemView::Create(const SCCategory& category, const Ref<Node>& root,
                                                     bool is_active) {
    const auto tile = ZORNFW::uGUI::Manager::Create<DungeonTypeItemView>(
        "Prefabs/SpecialDungeon/special_dungeon_menu_item",
        {.root = root, .name = "category_" + std::to_string(category.type)});
    // An unknown type still gets its tile, only without picture and event badges.
    if (const Kind* kind = kindOf(category.type)) {
        ImageLoader::Request(tile->rimg, GetImageFilePath(Icon::SpecialCategory, kind->image));
        Event::BadgeView::CreateWithId(tile->trsEvBdg, Event::running(), kind->events, Event::BadgeView::Invalid);
    }
    const bool isShut = isLocked(category.type);
    tile->txtName->setText(category.name);
    tile->txtDesc->setText(category.desc);
    tile->goBadge->setActive(category.is_new);
    tile->goLock->setActive(isShut);
    // The lock wins over the closed mark, so a kind that is both shows just the lock.
    tile->goClosed->setActive(!isShut && !category.is_open);
    tile->btn->setEnabled(is_active);
    tile->anim->trigger(isShut ? "lock" : "entry");
    return tile;
}

Ref<DungeonItemView> DungeonItemView::Create(int type, const SCDungeon& dungeon, bool is_sp_open, const Ref<Node>& root,
                                             bool is_btn_active) {
    const auto tile = ZORNFW::uGUI::Manager::Create<DungeonItemView>(
        type == Server::Define::Game::DUNGEON_TYPE_MAGATAMA
            ? "Prefabs/SpecialDungeonList/special_dungeon_list_magatama_item"
            : "Prefabs/SpecialDungeonList/special_dungeon_list_item",
        {.root = root, .name = "dungeon_" + std::to_string(dungeon.id)});
    ImageLoader::Request(tile->rimg, GetImageFilePath(Icon::SpecialDungeon, dungeon.img));
    // With is_sp_open a closed dungeon isn't shut: no lock, the released mark if it can be tapped,
    // and release_entry below. One that is open anyway plays entry and gets no released mark.
    tile->is_now_close = !dungeon.is_open && !is_sp_open;
    tile->txtName->setText(dungeon.name);
    tile->btn->setEnabled(is_btn_active);
    tile->goBadge->setActive(dungeon.is_new);
    tile->goLock->setActive(tile->is_now_close);
    tile->goReleased->setActive(is_btn_active && !dungeon.is_open && is_sp_open);

    // A release has no countdown, nor has a dungeon with both stamps 0. Otherwise an open one
    // counts to end_ts, a closed one to start_ts.
    const bool isCounted = is_btn_active && !is_sp_open && (dungeon.start_ts != 0 || dungeon.end_ts != 0);
    tile->restTimeView->node().setActive(isCounted);
    tile->txtTimeMsg->setText(GetText(dungeon.is_open ? "map_open_time_msg" : "map_close_time_msg"));
    if (isCounted) tile->restTimeView->Setup(dungeon.is_open ? dungeon.end_ts : dungeon.start_ts);
    tile->anim->trigger(dungeon.is_open ? "entry" : is_sp_open ? "release_entry" : "lock_entry");
    return tile;
}

std::vector<Ref<Node>> LineView::slotsFor(size_t tiles, const std::string& path, const Ref<Node>& root) {
    Utility::ObjectUtil::destroyChildrenNow(*root);
    std::vector<Ref<Node>> slots;
    // Whole lines are added, so there can be more places than asked for: 3 tiles at two places a
    // line give 2 lines and 4 slots. For 0 tiles the root is just emptied.
    while (slots.size() < tiles)
        for (const auto& slot : ZORNFW::uGUI::Manager::Create<LineView>(path, {.root = root})->trsContentArray)
            slots.push_back(slot);
    return slots;
}

}  // namespace Ashgrove::Game::SpecialDungeon
