#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/dungeon/Model.h"

namespace Ashgrove::Game::DungeonHud {

// A ticker with what happens elsewhere in the dungeon, or with what its gatekeeper does.
class NewsView : public engine::Component {
public:
    void SetNewsQueue(std::shared_ptr<Dungeon::NewsQueue> queue) { run(NewsProc(std::move(queue))); }

private:
    static constexpr float NEWS_WIDTH = 540;

    Routine NewsProc(std::shared_ptr<Dungeon::NewsQueue> queue);
    Routine tellOfGatekeeper(Http::Dungeon::SCNews news);
    Routine tell(Http::Dungeon::SCNews news);
    Routine scrollTo(float offset);

    Ref<engine::Animator> anim;
    Ref<engine::Text> txtNews, txtFloor;
    Ref<engine::RawImage> imgGk;
    FIELDS(anim, txtNews, txtFloor, imgGk)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out"}};
};

}  // namespace Ashgrove::Game::DungeonHud
