/*
 * Answers in place of the player: takes the first assist offer and the first choice of the last
 * talk line that has one, and declines to pay to go on.
 */
#include "game/battle/flow/Show.h"

namespace Ashgrove::Scenes::Battle {

Task<Show::AssistOffer> Show::offersAssist(const std::vector<AssistOffer>& offers,
                                           const Http::Battle::BattleAssistSelectResponse&) {
    // offers must hold at least one entry.
    co_return offers.front();
}

// Gives the first answer to the last question.
Task<Show::TalkAnswer> Show::talks(ModelDevil&, const Http::Battle::BattleTalkResponse& reply, TalkAnswer given) {
    for (const auto& line : reply.talk_list)
        if (!line.select_list.empty() && line.select_list[0]) given.select = line.select_list[0]->select_id;
    co_return given;
}

Task<bool> Show::offersContinue() { co_return false; }

}  // namespace Ashgrove::Scenes::Battle
