#pragma once

#include "engine/base/utf8.h"

// What a player writes to take an account to another device.
namespace Ashgrove::Game::Transfer {

constexpr size_t idLength = 10, passwordMinimum = 6, passwordMaximum = 12;

// The key of the text that says what is wrong; null when both can be sent.
inline const char* findFault(const std::string& id, const std::string& password) {
    const size_t length = engine::toUtf16(password).size();
    if (engine::toUtf16(id).size() != idLength) return "transfer_setting_error_id_msg";
    if (length < passwordMinimum || length > passwordMaximum) return "transfer_setting_error_pw_msg";
    return nullptr;
}

}  // namespace Ashgrove::Game::Transfer
