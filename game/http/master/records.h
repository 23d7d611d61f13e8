#pragma once

// The rows of master data, for headers that only hand them on.
namespace Ashgrove::Http {
struct SCData;
}
namespace Ashgrove::Http::Battle {
struct SCAIPointTable;
struct SCBDBadStatus;
}  // namespace Ashgrove::Http::Battle
namespace Ashgrove::Http::Const {
struct SCConst;
}
namespace Ashgrove::Http::Devil {
struct SCBD;
struct SCBDVoice;
struct SCSpeak;
}  // namespace Ashgrove::Http::Devil
namespace Ashgrove::Http::DevilSale {
struct SCDevilSaleData;
}
namespace Ashgrove::Http::DevilSkill {
struct SCBD;
struct SCBDSkillLevelAffect;
}  // namespace Ashgrove::Http::DevilSkill
namespace Ashgrove::Http::Dungeon {
struct SCGDSchedule;
}
namespace Ashgrove::Http::Event {
struct SCBD;
}
namespace Ashgrove::Http::Fusion {
struct SCBDRecipe;
struct SCChart;
}  // namespace Ashgrove::Http::Fusion
namespace Ashgrove::Http::Item {
struct SCBD;
struct SCBDStamina;
}  // namespace Ashgrove::Http::Item
namespace Ashgrove::Http::Magatama {
struct SCBD;
struct SCBDMagatamaEffect;
struct SCBDMagatamaParam;
struct SCBDMagatamaSeries;
}  // namespace Ashgrove::Http::Magatama
namespace Ashgrove::Http::Prize {
struct SCBDPrize;
}
namespace Ashgrove::Http::Pvp {
struct SCBDPvpTier;
}
namespace Ashgrove::Http::Summoner {
struct SCBD;
}
namespace Ashgrove::Http::SummonerSkill {
struct SCBD;
}
