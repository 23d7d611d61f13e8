/*
 * Builds the name of a cry's cue from the voice type, its name and the cry.
 */
#include "game/features/devil/Voice.h"

#include "game/http/master/master.h"

namespace Ashgrove::Game::Devil::Voice {

// The number has at least two digits: type 3 begins with dv03_, type 12 with dv12_.
std::string cue(int voiceType, std::string_view cry) {
    return (voiceType < 10 ? "dv0" : "dv") + std::to_string(voiceType) + '_' +
           Common::Context::GetDevilVoice(voiceType) + '_' + std::string(cry);
}

}  // namespace Ashgrove::Game::Devil::Voice
