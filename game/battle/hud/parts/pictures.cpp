/*
 * Builds the file names of a summoner's bust and battle model from the img of their master record;
 * an unknown id gives an empty string, which the caller has to check before loading.
 */
#include "game/battle/hud/parts/pictures.h"

#include "game/common/labels/icons.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::Battle::UI {

std::string summonerFigure(int id) {
    const auto& summoner = Common::Context::FindSummoner(id);
    return summoner ? GetImageFilePath(Common::Static::Icon::SummonerBustup, summoner->img) : std::string();
}

std::string summonerModel(int id) {
    const auto& summoner = Common::Context::FindSummoner(id);
    return summoner ? "spn_btl_" + summoner->img + ".prefab" : std::string();
}

}  // namespace Ashgrove::Scenes::Battle::UI
