#pragma once

#include "game/features/devil/skills.h"
#include "game/http/define/Game.h"
#include "game/scenes/GachaScene/Argument.h"

namespace Ashgrove::Scenes::GachaScene {

// A draw as it is shown: no more than ten devils, and only those that the master data knows.
struct Model : Argument {
    Model() = default;
    explicit Model(const Argument& drawn);

    bool isPremium() const { return gacha_category == Server::Define::Game::GACHA_CATEGORY_PREMIUM; }
    bool isFree() const { return gacha_category == Server::Define::Game::GACHA_CATEGORY_FREE; }
    bool isTutorial() const { return inGameTutorial && inGameTutorial->id != 0; }
    int count() const { return int(devils.size()); }

    bool IsRareEffect(int idx) const;
    bool IsRareEffect() const;  // any of them
    // Who is presented after this one, or -1. A skip passes over those that the player has had before.
    int GetNextModel(int idx, bool isSkip) const;
};

// None when the devil has no such slot.
std::optional<Game::Devil::SkillSlot> slotOf(const SCGachaExecDevil& devil, int index);

}  // namespace Ashgrove::Scenes::GachaScene
