/*
 * Holds the summoner's methods that need more than the records themselves: text processing and a
 * search through the skill board.
 */
#include "game/http/summoner/records.h"

#include "framework/text/Manager.h"

namespace Ashgrove::Http::Summoner {

// Processes the raw text anew at each call and leaves hn as it came.
std::string SCBD::HN() const { return ZORNFW::Text::Manager::Process(hn); }

// Stops at the first skill that CanLearn accepts; an empty lineup gives false. With skl_p at 3, an
// open, unlearned skill that needs 3 is enough, one that needs 4 isn't.
bool SCSummoner::CanLearnSkill() const {
    return std::ranges::any_of(lineup, [this](const auto& skill) { return CanLearn(skill); });
}

}  // namespace Ashgrove::Http::Summoner
