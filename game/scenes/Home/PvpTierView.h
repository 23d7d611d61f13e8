#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/pvp/widgets.h"
#include "game/http/home/records.h"

namespace Ashgrove::Scenes::Home {

// What the last season of the arena has brought: first the tier with its prizes, then the place with its own.
class PvpTierView : public engine::Component {
public:
    // None for a tier that the client doesn't know.
    static Ref<PvpTierView> Create(const Http::Home::SCPvpTier& tier);

    // Until the player has tapped through it, and it is gone.
    Routine present(std::shared_ptr<Http::Home::SCPvpRank> rank);

private:
    struct Page {
        Ref<engine::Animator> anim;
        Ref<engine::Text> msg, number;
        Ref<Node> trs_items;
        FIELDS(anim, msg, number, trs_items)
    };
    void fill(const Page& page, const std::string& msg, int number, const Http::Array<Http::Prize::SCPrize>& prizes);
    Routine show(Ref<engine::Animator> page, std::string atRest);

    Ref<engine::Animator> anim;
    Ref<engine::Button> wall;
    Ref<Game::Pvp::EmblemView> emblem;
    Page tierPage, rankPage;
    FIELDS(anim, wall, emblem, tierPage, rankPage)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out", engine::anyEvent}};
};

}  // namespace Ashgrove::Scenes::Home
