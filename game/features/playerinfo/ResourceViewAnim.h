#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/playerinfo/Model.h"

namespace Ashgrove::Game::PlayerInfo {

class ResourceItem;

// "+300" below an amount of the resource bar: what has just flown into it, or what a sale would bring.
class ResourceViewAnim : public engine::Component {
public:
    // Coins fly to the item, which then counts up. It goes by itself.
    static void Create(const Ref<ResourceItem>& item, const Model::ChangedParam& gain);
    // Stays until OutPopup.
    static Ref<ResourceViewAnim> CreatePopup(const Ref<ResourceItem>& item, int addValue);

    void AddPopup(int addValue);
    void OutPopup() { run(leave()); }

    // Coins a second for a gain, from 30 to 300.
    static float GetEffectAmount(int value, float effectMinValue, float effectMaxValue);

protected:
    void disabled() override;

private:
    static Ref<ResourceViewAnim> make(const Ref<ResourceItem>& item);
    Routine flyIn(Ref<ResourceItem> item, Model::ChangedParam gain);
    Routine flyCoins(Ref<ResourceItem> item, Model::ChangedParam gain);
    Routine leave();

    Ref<engine::Animator> animPopup;
    Ref<engine::Text> txtNum;
    Ref<engine::RawImage> rimg;
    FIELDS(animPopup, txtNum, rimg)
    static constexpr engine::Awaited awaited[] = {{"animPopup", "entry"}, {"animPopup", "out", engine::anyEvent}};

    Ref<Node> coins_;
};

}  // namespace Ashgrove::Game::PlayerInfo
