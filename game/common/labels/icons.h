#pragma once

#include <string>
#include <string_view>

#include "engine/base/enum.h"

namespace Ashgrove::Common::Static {

// The kinds of pictures that are loaded by name.
ENUM(Icon, None, HomeBanner, CharaBustup, CharaAll, DevilSmall, DevilMedium, DevilLarge, DevilPiece, DevilSoul,
     DungeonSymbol, DungeonLogo, GachaSummonBanner, GachaSummonTitle, GachaGenerateBanner, GachaExchangeBanner,
     GachaExchangeTitle, Item, Magatama, MagatamaEmpty, MagatamaSeries, Skill, SummonerBustup, SummonerIcon,
     SummonerTall, Facility, SpecialCategory, SpecialCategoryBG, SpecialDungeon, DramaIllustrated, DramaPict, SocietyBG,
     SocietyChara, ParkAreaLarge, ParkAreaSmall, PackBanner, PackGrowup, PackGacha, PackIcon, ShopBanner, PvpTier,
     PvpTierStar, Notification, FaqSS, LoginBonus, PvpRivalIcon, PvpRivalTall, ChallengeTaskClear)

// The picture's file; a soul or a piece of a devil looks the same for all.
std::string GetImageFilePath(Icon kind, std::string_view name = {});

}  // namespace Ashgrove::Common::Static
