#pragma once

#include "engine/canvas/ScrollView.h"
#include "game/common/ui/parts.h"
#include "game/http/dungeon/floorRecords.h"

namespace Ashgrove::Game::Dungeon {

// The button of one floor.
struct FloorItemView : engine::Component {
    Ref<engine::Button> btnBattle;
    Ref<engine::Text> txtName, txtAp;
    Ref<Node> goLock, goRaid, goNextStroy, goClear, goHere, goRewardText, rootRewardOnce;
    FIELDS(btnBattle, txtName, txtAp, goLock, goRaid, goNextStroy, goClear, goHere, goRewardText, rootRewardOnce)
};

// A stage's name, with its floors below.
struct StageItemView : engine::Component {
    Ref<engine::Button> btnInfo;
    Ref<engine::Text> stgName;
    Ref<Node> floorRoot;
    FIELDS(btnInfo, stgName, floorRoot)
};

// All stages and their floors, to choose one from: in the lobby, and during a run.
class StageList : public engine::Component {
public:
    engine::Action<int> onFloor;  // one that isn't locked
    engine::Action<const std::shared_ptr<Http::Dungeon::SCInfo>&> onInfo;

    // During a run it marks the party's floor and opens there; before, it tells what each floor costs and opens at the
    // deepest.
    void Setup(const Http::Dungeon::SCDungeon& dungeon, std::optional<int> nowFloor = {});

    float scrolled() const { return scroll->content->rect()->anchoredPosition().y; }
    // The first floor's button.
    const Ref<Node>& TutorialPos() const { return firstFloor_; }

private:
    void addFloor(const Http::Dungeon::SCFloorInfo& floor, const Ref<Node>& root, int deepest, int ap,
                  std::optional<int> nowFloor);
    void scrollTo(const Node& line);

    Ref<engine::ScrollView> scroll;
    FIELDS(scroll)

    Ref<Node> firstFloor_;
};

}  // namespace Ashgrove::Game::Dungeon
