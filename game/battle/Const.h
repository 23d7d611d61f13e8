#pragma once

#include <array>
#include <glm/vec2.hpp>

// Numbers that the parts of a battle share. Times are in seconds.
namespace Ashgrove::Scenes::Battle::Const {

constexpr int TurnRestoreMP = 3;   // of each unit as its turn comes
constexpr int HPMax = 99999;       // the largest number that is shown
constexpr int DangerPercent = 20;  // a unit with no more HP is shown to be in danger
constexpr float WaveEffWaitTime = 0.5f, CharmActionWait = 1.3f, SpecialSkillWaitTime = 0.5f;

// Of a unit that has no radius of its own, for the camera.
constexpr float BsRadius = 0.125f;
// How much of the screen a tap on an enemy reaches, by how many live.
constexpr std::array<glm::vec2, 4> EnemyTouchArea{{{0.3f, 0.35f}, {0.27f, 0.35f}, {0.25f, 0.35f}, {0.15f, 0.35f}}};

// Sorting orders above the battle's HUD.
enum OrderInLayer {
    PressEffParticle = 99,
    SituationWall = 100,
    SituationItem = 101,
    SituationUI = 105,
    IconPressEffParticle = 106,
    ItemDialog = 110,
};

}  // namespace Ashgrove::Scenes::Battle::Const
