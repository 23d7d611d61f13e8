#pragma once

// The attributes as the bits by which skills, resistances and analyses name them.
namespace Ashgrove::Game::Attribute {

constexpr int None = 0, Phy = 1, Fire = 2, Ice = 4, Elec = 8, Force = 16, Light = 32, Dark = 64, All = 128, Heal = 256;
// Those that each devil takes in its own way.
constexpr int Resistible = All - 1;

// The bit of an attribute's number (ATTRIBUTE_...).
constexpr int toFlag(int attribute) { return int(1u << ((attribute - 1) & 31)); }

}  // namespace Ashgrove::Game::Attribute
