#pragma once

#include "game/http/user/records.h"

// The player's own record, for the whole run.
namespace Ashgrove::Game::PlayerInfo::Model {

inline std::shared_ptr<Http::User::SCUser> User = std::make_shared<Http::User::SCUser>();

inline void UpdateUserID(int user_id) { User->usr_id = user_id; }

}  // namespace Ashgrove::Game::PlayerInfo::Model
