#pragma once

// The player's devils, for the whole run.
namespace Ashgrove::Game::DevilList::Model {

inline int DevilNum = 0;  // that the player owns

inline void SetOwnDevilNum(int devilNum) { DevilNum = devilNum; }

}  // namespace Ashgrove::Game::DevilList::Model
