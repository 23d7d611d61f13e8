/*
 * Turns a listing into tiles and, for awakening, a panel for the command. The handlers made here
 * call the view's actions at the time of the click or timeout, so the owner may set those after
 * the view is created. Setup can be run again with a changed listing, while created connects the
 * lasting parts once.
 */
#include "game/scenes/SpecialDungeonList/View.h"

#include "game/http/define/Game.h"
#include "game/http/define/Item.h"

namespace Ashgrove::Scenes::SpecialDungeonList {

void View::created() {
    btnUse->onClick.add([this] { onClickAwakenCommand(); });
    awaken_command_view->onClick = [this](const auto&) { onClickAwakenCommand(); };
    awaken_command_view->onLongPress = {};
    awaken_command_view->Entry();
    restTimeView->onTimeout = [this] { onTimeout(); };
}

void View::Setup(const Listing& listing) {
    using namespace Game::SpecialDungeon;
    const int type = listing.category->type;
    // An event or a running command releases the whole kind, whatever the single dungeons say.
    const bool isReleased = listing.is_event || listing.awaken_comannd_ts > 0;
    const auto slots = LineView::slotsFor(listing.dungeons.size(),
                                          "Prefabs/SpecialDungeonList/special_dungeon_list_line", trsContentRoot);
    tiles_.clear();
    for (size_t i = 0; i < listing.dungeons.size(); ++i) {
        const SpecialDungeonList::Dungeon dungeon = listing.dungeons[i];
        // Gaps in the listing get no tile, so an index into tiles_ need not be the dungeon's
        // index.
        if (!dungeon) continue;
        const auto tile = DungeonItemView::Create(type, *dungeon, isReleased, slots[i], true);
        // The tile is asked at the click, as it may have closed since it was made.
        tile->btn->onClick.add([this, tile, dungeon] { tile->is_now_close ? onInvalid() : onClick(dungeon); });
        tile->restTimeView->onTimeout = [this] { onTimeout(); };
        tiles_.push_back({dungeon, tile});
    }
    goCommand->setActive(type == Server::Define::Game::DUNGEON_TYPE_AWAKEN);
    if (goCommand->isActiveSelf()) SetupAwakenCommand(listing);
}

void View::SetupAwakenCommand(const Listing& listing) {
    const bool isAtWork = listing.is_event || listing.awaken_comannd_ts > 0;
    use_base->setActive(!isAtWork);
    using_base->setActive(isAtWork);
    awaken_command_view->Setup(
        {Server::Define::Game::PRIZE_TYPE_ITEM, Server::Define::Item::AWAKEN_COMMAND_1D, listing.item_num, {}});
    text_using->setText(GetText(listing.is_event ? "special_dungeon_event" : "special_dungeon_used"));
    // An event goes before the command: with both running, its words and its end are shown.
    restTimeView->Setup(listing.is_event ? listing.event_ts : listing.awaken_comannd_ts);
}

}  // namespace Ashgrove::Scenes::SpecialDungeonList
