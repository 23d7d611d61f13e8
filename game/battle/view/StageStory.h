#pragma once

#include "game/battle/flow/StoryPlayer.h"
#include "game/common/words.h"
#include "game/http/drama/messages.h"

namespace Ashgrove::Game::Drama {
class DramaPlayer;
}

namespace Ashgrove::Scenes::Battle {

class View;

// A story over the battle's stage, in which the enemies can take part. One that lacks a picture is told all the same,
// so that the battle goes on.
class StageStory : public StoryPlayer {
public:
    StageStory(const std::string& path, const Http::Drama::DramaResponse& script, const Ref<View>& stage);
    ~StageStory() override;

    int RequestResources(int index) override;
    bool isLoading() const override;
    Routine Play() override;

private:
    Ref<Game::Drama::DramaPlayer> player_;
};

}  // namespace Ashgrove::Scenes::Battle
