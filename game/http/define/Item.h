/*
 * Gives names to fixed item ids, so that code can compare against them without bare numbers. The
 * ids are plain ints, all different, and currencies, tickets, materials and shop icons share one
 * number space. Facility has a GOLD and a MAGNETITE too, with the values 7 and 8, and the compiler
 * can't tell a mix-up of the two namespaces.
 */
#pragma once

// The items and currencies with a meaning of their own.
namespace Ashgrove::Server::Define::Item {

constexpr int GOLD = 100, MAGNETITE = 200, FAME = 300, PVP_COIN = 400;
constexpr int POT_STAMINA = 1100, POT_POWER = 1200;
// The step of 100 doesn't measure time: 2100, 2200 and 2300 stand for 12 hours, 1 day and 3 days.
// The gold boosts repeat the pattern 400 higher.
constexpr int EXP_BOOST_12H = 2100, EXP_BOOST_1D = 2200, EXP_BOOST_3D = 2300, GOLD_BOOST_12H = 2500,
              GOLD_BOOST_1D = 2600, GOLD_BOOST_3D = 2700;
constexpr int MAGATAMA_RELEASE_1D = 3000, MAGATAMA_SUPPORT_1D = 3100, AWAKEN_COMMAND_1D = 3200;
constexpr int SKILL_RESET_TICKET = 4100, AWAKEN_SECRET_TICKET = 4200;
constexpr int MASEKI_A = 5100, HOUGYOKU_A = 5200, TELESCOPE = 5300, Material_Mirror = 5400, Magic_Mirror = 5500,
              Disposition = 5600, Discharm = 5700, DisClose = 5800, Disbind = 5900, Amrita_Soda = 6000,
              Amrita_Shower = 6100, Michikaeshinotama = 6200, Hangonko = 6300;
constexpr int JEWEL_GARNET = 7100, JEWEL_AQUAMARINE = 7200, JEWEL_DIAMOND = 7300, JEWEL_EMERALD = 7400,
              JEWEL_RUBY = 7500, JEWEL_SAPPHIRE = 7600, JEWEL_TOPAZ = 7700, JEWEL_TURQUOISE = 7800;
constexpr int CONTRACT = 8100, PREMIUM_TICKET = 9100, LEGEND_TICKET = 9200, NORMAL_TICKET = 9300, STAMP_TICKET = 9400;
constexpr int PICTURES_TICKET = 20100;
constexpr int EXP_MATERIAL_1 = 22100, EXP_MATERIAL_2 = 22200, EXP_MATERIAL_3 = 22300, EXP_MATERIAL_4 = 22400,
              EXP_MATERIAL_5 = 22500, EXP_MATERIAL_6 = 22600;
// Each lies 2000 above the experience material of the same number: 22400 and 24400 for number 4.
constexpr int SKILL_MATERIAL_1 = 24100, SKILL_MATERIAL_2 = 24200, SKILL_MATERIAL_3 = 24300, SKILL_MATERIAL_4 = 24400,
              SKILL_MATERIAL_5 = 24500, SKILL_MATERIAL_6 = 24600;
// Ends at 5, unlike the two families above, so a loop shared with them must not run to 6.
constexpr int EVO_MATERIAL_1 = 26100, EVO_MATERIAL_2 = 26200, EVO_MATERIAL_3 = 26300, EVO_MATERIAL_4 = 26400,
              EVO_MATERIAL_5 = 26500;
// Steps by 10 rather than 100, three to a group: law 2 is 28040 + 10 = 28050.
constexpr int AWAKEN_NEUTRAL_1 = 28010, AWAKEN_NEUTRAL_2 = 28020, AWAKEN_NEUTRAL_3 = 28030, AWAKEN_LAW_1 = 28040,
              AWAKEN_LAW_2 = 28050, AWAKEN_LAW_3 = 28060, AWAKEN_CHAOS_1 = 28070, AWAKEN_CHAOS_2 = 28080,
              AWAKEN_CHAOS_3 = 28090, AWAKEN_LIGHT_1 = 28100, AWAKEN_LIGHT_2 = 28110, AWAKEN_LIGHT_3 = 28120,
              AWAKEN_DARK_1 = 28130, AWAKEN_DARK_2 = 28140, AWAKEN_DARK_3 = 28150;
// Consecutive ids, 799 plus the icon's number, so icon 8 is 807.
constexpr int Shop_icon_1 = 800, Shop_icon_2 = 801, Shop_icon_3 = 802, Shop_icon_4 = 803, Shop_icon_5 = 804,
              Shop_icon_6 = 805, Shop_icon_7 = 806, Shop_icon_8 = 807;

}  // namespace Ashgrove::Server::Define::Item
