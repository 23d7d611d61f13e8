#pragma once

#include "game/http/define/Game.h"
#include "game/http/gacha/records.h"

// What a tap on a summoning's buttons comes to. The message names no number, so the server counts in the same way.
namespace Ashgrove::Game::Gacha {

using Http::Gacha::SCGacha;

constexpr int GACHA_PLAY_MAX = Server::Define::Game::GACHA_MULTI_EXEC_MAX;

struct Draws {
    bool canBePaid = false;
    int num = 0;  // when they can't be paid, as many as the button offers
    int64_t cost = 0;
};

// A multiple draw is as many as the player can pay for with what they own of the material, from two to ten.
inline Draws drawsOf(const SCGacha& gacha, int own, bool multi) {
    const int price = std::max(gacha.material.num, 0);
    const int payable = price == 0 ? GACHA_PLAY_MAX : std::min(own / price, GACHA_PLAY_MAX);
    const bool canBePaid = payable >= (multi ? 2 : 1);
    const int num = !multi ? 1 : canBePaid ? payable : GACHA_PLAY_MAX;
    return {canBePaid, num, int64_t(num) * price};
}

// In macca, for all pieces.
inline int64_t salePriceOf(const SCGacha& gacha) { return int64_t(gacha.material.own) * gacha.piece_price; }

}  // namespace Ashgrove::Game::Gacha
