#pragma once

#include "game/common/ui/parts.h"
#include "game/features/frame/Screen.h"
#include "game/http/map/records.h"
#include "game/scenes/Map/QuickList/Argument.h"

namespace Ashgrove::Scenes::Map::QuickList {

class View : public engine::Component {
public:
    Ref<Node> trsStoryRoot, goNoStory, goNoLogs;
    std::vector<Ref<Node>> trsLogRoot;
    Ref<Common::UI::Wall> wall;
    FIELDS(trsStoryRoot, goNoStory, goNoLogs, trsLogRoot, wall)
};

// The short way back into play: where the story goes on, and the quests that were played last.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void open() override;

private:
    using Entry = std::shared_ptr<Http::Map::SCQuickQuest>;

    bool addRow(const Entry& entry, const Ref<Node>& slot, bool is_story);
    void chooseStory(const Entry& entry);
    void chooseSpecial(const Entry& entry);
};

}  // namespace Ashgrove::Scenes::Map::QuickList
