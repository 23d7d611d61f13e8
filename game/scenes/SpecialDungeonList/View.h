/*
 * Shows one kind of dungeon and reports clicks and timeouts through its actions, leaving all
 * decisions to the owner. Each Setup replaces the tiles.
 */
#pragma once

#include "game/features/prize/View.h"
#include "game/features/specialdungeon/tiles.h"

namespace Ashgrove::Scenes::SpecialDungeonList {

using Dungeon = std::shared_ptr<Http::SpecialDungeon::SCDungeon>;
using Listing = Http::SpecialDungeon::SpecialDungeonListResponse;

// The dungeons of one kind; above those of awakening, the command that opens them all.
class View : public engine::Component {
public:
    void Setup(const Listing& listing);

    // Keeps a dungeon beside its tile, so that a lesson can pick by the one and point at the
    // other.
    struct Tile {
        Dungeon dungeon;
        Ref<Game::SpecialDungeon::DungeonItemView> view;
    };
    // Iterators and references into it end with the next Setup; copy what has to outlast a wait.
    const std::vector<Tile>& tiles() const { return tiles_; }

    engine::Action<const Dungeon&> onClick;
    // onTimeout is shared by the tiles and the command's timer, so it can come several times at
    // once.
    engine::Action<> onInvalid, onClickAwakenCommand, onTimeout;

protected:
    void created() override;

private:
    void SetupAwakenCommand(const Listing& listing);

    // use_base and using_base take turns: one offers the command, the other shows that it or an
    // event is at work.
    Ref<Node> trsContentRoot, goCommand, use_base, using_base;
    Ref<engine::Button> btnUse;
    Ref<engine::Text> text_using;
    Ref<Game::RestTimeView> restTimeView;
    Ref<Game::Prize::View> awaken_command_view;
    FIELDS(trsContentRoot, goCommand, use_base, using_base, btnUse, text_using, restTimeView, awaken_command_view)

    std::vector<Tile> tiles_;
};

}  // namespace Ashgrove::Scenes::SpecialDungeonList
