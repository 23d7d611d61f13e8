/*
 * Fills a banner's parts with another player's picture, name, level and rank, from either of two
 * kinds of record. Both go through the helpers below, which skip parts that the banner doesn't
 * have.
 */
#include "game/battle/hud/parts/PlayerInfo.h"

#include "engine/world/Node.h"
#include "framework/text/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"
#include "game/http/battle/records.h"
#include "game/http/master/master.h"
#include "game/http/user/records.h"

namespace Ashgrove::Utility {
namespace {

using Common::Static::Icon;
using ZORNFW::Text::Manager;

void put(const engine::Ref<engine::Text>& text, const std::string& words) {
    if (text) text->setText(words);
}

// An unknown summoner turns the image's node off, so that no picture set earlier stays in view; a
// known one turns it on again.
void show(const engine::Ref<engine::RawImage>& image, Icon kind, int summoner) {
    if (!image) return;
    const auto& known = Common::Context::FindSummoner(summoner);
    image->node().setActive(bool(known));
    if (known) Common::UI::ImageLoader::Request(image, Common::Static::GetImageFilePath(kind, known->img));
}

}  // namespace

void PlayerInfo::set(const Http::User::SCUser& user) const {
    show(iconSummoner_, Icon::SummonerIcon, user.smn_id);
    put(textName_, Manager::Literal(user.name));
    put(labelLevel_, Manager::GetText("battle_label_level"));
    put(textLevel_, std::to_string(user.lv));
    put(labelRank_, Manager::GetText("battle_label_rank"));
    put(textRank_, user.rnk);
    put(textRankName_, user.rnknm);
}

// This record sets only picture and name, the picture being the bust and not the icon; level and
// rank keep whatever they showed before.
void PlayerInfo::set(const Http::Battle::SCGateKeeperSupport& user) const {
    show(iconSummoner_, Icon::SummonerBustup, user.smn_id);
    put(textName_, Manager::Literal(user.name));
}

}  // namespace Ashgrove::Utility
