#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <vector>

#include "game/common/labels/icons.h"

namespace Ashgrove::Http::Dungeon {
struct SCMoonAge;
struct SCMoonEffect;
}  // namespace Ashgrove::Http::Dungeon
namespace Ashgrove::Http::Magatama {
struct SCMagatamaEffect;
}
namespace Ashgrove::Http::Prize {
struct SCPrize;
}

// How prizes, and the things they are made of, are called and pictured. Texts are empty when there is nothing to say.
namespace Ashgrove::Common::Context {

struct PrizeLook {
    std::string name;
    std::string img, subImg;  // files; the second picture goes into the corner of the first
};

// None when the prize can't be shown. Devils and summoners are pictured by the first of the icons that fits them.
std::optional<PrizeLook> PrizeToString(const Http::Prize::SCPrize& prize,
                                       std::initializer_list<Static::Icon> icons = {});
std::string PrizeToName(const Http::Prize::SCPrize& prize);
std::string PrizeToDesc(const Http::Prize::SCPrize& prize);

// Names of icons that stand inside a text, and the tags that put them there.
// A prize that refills something gets the points that it refills as its num: lists show it behind the icon.
std::string PrizeToIconName(Http::Prize::SCPrize& prize);
std::string ItemToIconName(int id);
std::string AttrToIconName(int attr);
std::string PrizeToLocalizeIconTag(Http::Prize::SCPrize& prize);
std::string ItemToLocalizeIconTag(int id);
std::string AttrToLocalizeIconTag(int attr);
// The icon and the number, for what is paid with it.
std::string PrizeToPriceText(Http::Prize::SCPrize price);

// Whether the prize is an item that stands for a devil, and the devil's rarity; 0 for other prizes.
bool IsDevilItem(const Http::Prize::SCPrize& prize);
int GetDevilItemRarity(const Http::Prize::SCPrize& prize);

std::string GetMagatamaEffectValue(const Http::Magatama::SCMagatamaEffect& effect);
std::string MagatamaPartImgName(int part);
// In the order of their ids.
std::vector<std::string> DevilRaceNames();

std::string GetMoonName(int moon_num);
std::string GetMoonText(const Http::Dungeon::SCMoonAge& age, const Http::Dungeon::SCMoonEffect& effect);

}  // namespace Ashgrove::Common::Context
