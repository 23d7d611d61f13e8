/*
 * Gives screens that open without data an empty argument type whose static member names the scene.
 * The macro writes one such struct into the namespace of the screen and is undefined at the end,
 * so it doesn't leak into files that include this one.
 */
#pragma once

// The screens that need nothing to open: `go(Shop::Argument())`. One that comes to need something gets an Argument.h.
#define OPENS(Folder, name)                        \
    namespace Ashgrove::Scenes::Folder {           \
    struct Argument {                              \
        static constexpr const char* scene = name; \
    };                                             \
    }
// A nested screen has :: in its namespace but a dot in its name: Map::Setting becomes
// Scenes::Map::Setting::Argument with the scene "Map.Setting".
OPENS(Awaken, "Awaken")
OPENS(Benchmark, "Benchmark")
OPENS(Blend, "Blend")
OPENS(Caution, "Caution")
OPENS(Commerce, "Commerce")
OPENS(Copyright, "Copyright")
OPENS(Credit, "Credit")
OPENS(Daily, "Daily")
OPENS(DevilSale, "DevilSale")
OPENS(Dispatch, "Dispatch")
OPENS(Enhance, "Enhance")
OPENS(Evolve, "Evolve")
OPENS(Friend, "Friend")
OPENS(Fusion, "Fusion")
OPENS(Gacha, "Gacha")
OPENS(Init, "Init")
OPENS(ItemList, "ItemList")
OPENS(Logo, "Logo")
OPENS(Magatama::List, "Magatama.List")
OPENS(Magatama::SelectDevil, "Magatama.SelectDevil")
OPENS(Map::Setting, "Map.Setting")
OPENS(Menu, "Menu")
OPENS(Prepare, "Prepare")
OPENS(Present, "Present")
OPENS(Profile, "Profile")
OPENS(PvpShop, "PvpShop")
OPENS(Rule, "Rule")
OPENS(Setting, "Setting")
OPENS(Shop, "Shop")
OPENS(SkillPoint, "SkillPoint")
OPENS(SpecialDungeonQuest::Setting, "SpecialDungeonQuest.Setting")
OPENS(Title, "Title")
OPENS(Title::Setting, "Title.Setting")
OPENS(Transfer, "Transfer")
OPENS(TransferEntry, "TransferEntry")
#undef OPENS
