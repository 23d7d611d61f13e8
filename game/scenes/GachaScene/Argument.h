/*
 * Carries the drawn devils into the scene, together with the tutorial, offer and message that
 * belong to them, and names the type that the scene hands back.
 */
#pragma once

#include <string>

#include "game/http/gacha/messages.h"

namespace Ashgrove::Scenes::GachaScene {

using Http::Gacha::SCGachaExecDevil;
using Drawn = std::shared_ptr<SCGachaExecDevil>;

struct Result {
    int gacha_category = 0;
    std::string use_present_msg;
};

// What a draw has brought.
struct Argument {
    static constexpr const char* scene = "GachaScene";
    using Result = GachaScene::Result;
    Http::Array<SCGachaExecDevil> devils;
    int gacha_category = 0;
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> inGameTutorial;  // of the first draw
    std::shared_ptr<Http::Offer::SCOffer> offer;
    std::string use_present_msg;

    // Category and tutorial come from the caller, the rest from the reply. The values must keep
    // the order of the fields above.
    static Argument of(const Http::Gacha::GachaExecResponse& reply, int category,
                       std::shared_ptr<Http::Tutorial::SCInGameTutorial> tutorial = {}) {
        return {reply.devils, category, std::move(tutorial), reply.offer, reply.use_present_msg};
    }
};

}  // namespace Ashgrove::Scenes::GachaScene
