#pragma once

#include <memory>

namespace Ashgrove::Http {
namespace Map {
struct SCQuickQuest;
}
namespace Prize {
struct SCPrize;
}
namespace Quest {
struct SCQuestStory;
}
namespace Tutorial {
struct SCInGameTutorial;
}
}  // namespace Ashgrove::Http

namespace Ashgrove::Scenes::Map {

// What the map opens with: the quest list of an area, or nothing in particular.
struct Argument {
    static constexpr const char* scene = "Map";
    std::shared_ptr<Http::Map::SCQuickQuest> quick = {};
    std::shared_ptr<Http::Quest::SCQuestStory> quest = {};
    int dungeon_id = 0;
    int quest_id = 0;            // chosen in the quest list
    bool is_move_story = false;  // to the area where the story goes on
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> in_game_tutorial = {};
    std::shared_ptr<Http::Prize::SCPrize> clear_reward = {};
    bool is_tutorial = false;  // of the first run
    bool is_igt = false;
};

}  // namespace Ashgrove::Scenes::Map
