#include "game/battle/hud/parts/pictures.h"

#include "game/common/labels/icons.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::Battle::UI {

static std::string summonerPicture(Common::Static::Icon kind, int id) {
    const auto& summoner = Common::Context::FindSummoner(id);
    return summoner ? GetImageFilePath(kind, summoner->img) : std::string();
}

std::string summonerFace(int id) { return summonerPicture(Common::Static::Icon::SummonerIcon, id); }
std::string summonerFigure(int id) { return summonerPicture(Common::Static::Icon::SummonerBustup, id); }

std::string summonerModel(int id) {
    const auto& summoner = Common::Context::FindSummoner(id);
    return summoner ? "spn_btl_" + summoner->img + ".prefab" : std::string();
}

}  // namespace Ashgrove::Scenes::Battle::UI
