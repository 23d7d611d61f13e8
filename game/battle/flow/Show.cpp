#include "game/battle/flow/Show.h"

namespace Ashgrove::Scenes::Battle {

// Gives the first answer to the last question.
engine::Routine Show::talks(ModelDevil&, const Http::Battle::BattleTalkResponse& reply, TalkAnswer& answer) {
    for (const auto& line : reply.talk_list)
        if (!line.select_list.empty() && line.select_list[0]) answer.select = line.select_list[0]->select_id;
    return {};
}

}  // namespace Ashgrove::Scenes::Battle
