#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::Battle {
class Model;
}

namespace Ashgrove::Scenes::Result {

// The enemy that a battle was all about.
class FoeView : public engine::Component {
protected:
    void showFoe(const Battle::Model& battle);

    Ref<engine::RawImage> img;
    Ref<engine::Text> imgName;
    FIELDS(img, imgName)
};

// How many of a secret dungeon's enemies have fallen.
class ItemPageSecretDungeonView : public FoeView {
public:
    void Setup(const Battle::Model& battle, int defeated);

private:
    Ref<engine::Text> txtDefeatedNum;
    FIELDS_BEFORE(FoeView, txtDefeatedNum)
};

// What the player has done to the gatekeeper, and what is left of it.
class ItemPageGateKeeperView : public FoeView {
public:
    void Setup(const Battle::Model& battle);

private:
    void SetHp(int hp, int maximum);
    Routine countUp(Ref<engine::Text> text, std::string key, int64_t damage);

    Ref<engine::Text> txtResult, txtDamageNum, txtTotalDamageNum, txtBarHp, txtBarHpMax;
    std::vector<Ref<engine::Image>> enemyBars;  // one over the other, the lowest first
    FIELDS_BEFORE(FoeView, txtResult, txtDamageNum, txtTotalDamageNum, txtBarHp, txtBarHpMax, enemyBars)
};

}  // namespace Ashgrove::Scenes::Result
