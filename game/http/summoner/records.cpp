#include "game/http/summoner/records.h"

#include "framework/text/Manager.h"

namespace Ashgrove::Http::Summoner {

std::string SCBD::HN() const { return ZORNFW::Text::Manager::Process(hn); }

// An awakening brings its skill along, whatever the points.
bool SCSummoner::CanLearnSkill() const {
    return std::any_of(lineup.begin(), lineup.end(), [this](const SummonerSkill::SCSummonerSkillLineup& skill) {
        return !skill.is_learned && !skill.is_awaken && skill.need_point <= skl_p;
    });
}

}  // namespace Ashgrove::Http::Summoner
