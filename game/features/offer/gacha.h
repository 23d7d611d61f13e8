#pragma once

#include "game/http/offer/records.h"

namespace Ashgrove::Game::Offer {

// The gacha that is open for a while, as the latest reply has told of it.
inline std::shared_ptr<const Http::Offer::SCOfferGacha> offerGacha;

}  // namespace Ashgrove::Game::Offer
