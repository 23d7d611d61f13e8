/*
 * Turns prizes, items, attributes and magatama effects into the names, descriptions and pictures
 * that players see. A prize's type decides which table of master data its id is looked up in, and
 * a missing row gives an empty result. PrizeToString makes the whole look, with file names; the
 * IconName functions give names without ".png", which the IconTag functions wrap for use inside a
 * text. PrizeToName and PrizeToDesc share one lookup except for magatamas. PrizeToIconName also
 * writes: it changes the num of a stamina prize, and so does the tag made from it.
 */
#include "game/common/labels/prizes.h"

#include "engine/base/numbers.h"
#include "game/common/words.h"
#include "game/http/define/Game.h"
#include "game/http/devil/records.h"
#include "game/http/dungeon/records.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Common::Context {

using namespace Server::Define::Game;
using Http::Prize::SCPrize;
using Static::GetImageFilePath;
using Static::Icon;
using ZORNFW::Text::Format;

namespace {

// The first icon that is one of these; the first of these without one.
Icon choose(std::initializer_list<Icon> icons, std::initializer_list<Icon> fitting) {
    // The caller's order decides, not that of fitting: {Item, DevilLarge, DevilSmall} gives
    // DevilLarge for a devil. An empty list falls back to DevilSmall there, so fitting must never
    // be empty.
    const auto chosen = std::ranges::find_first_of(icons, fitting);
    return chosen != icons.end() ? *chosen : *fitting.begin();
}

// What the prize's row of master data says, by a function that takes the row.
template <class Say>
std::string say(const SCPrize& prize, Say text) {
    // The text is copied into a string of its own, so the function given may return a reference
    // into the row.
    const auto of = [&text](const auto& row) { return row ? std::string(text(*row)) : std::string(); };
    // The function is compiled for the row type of each case, so a new case needs a row with both
    // name and desc. Magatamas have no case here, as both callers deal with them first.
    switch (prize.type) {
        case PRIZE_TYPE_DEVIL:
            return of(FindDevil(prize.id));
        case PRIZE_TYPE_ITEM:
            return of(FindItem(prize.id));
        case PRIZE_TYPE_SUMMONER:
            return of(FindSummoner(prize.id));
        case PRIZE_TYPE_STAMINA:
            return of(FindStaminaItem(prize.id));
        case PRIZE_TYPE_CP:
        case PRIZE_TYPE_AWAKEN_SET_CATEGORY:
        case PRIZE_TYPE_AWAKEN_SET_RARITY:
            return of(FindPrize(prize.type, prize.id));
        case PRIZE_TYPE_DEVIL_SOUL:
        case PRIZE_TYPE_DEVIL_PIECE: {
            // Souls and pieces have one row per type, under id 0, whose text is a pattern for all
            // devils. The prize's id is that of the devil, whose name is filled in.
            const auto& devil = FindDevil(prize.id);
            return devil ? Format(of(FindPrize(prize.type, 0)), {devil->name}) : std::string();
        }
        default:
            return {};
    }
}

// Without a name there must be no tag either, or the text would ask for an icon that has no name.
// "item_ic_cp" becomes "[cus icon=item_ic_cp]".
std::string iconTag(const std::string& name) { return name.empty() ? name : "[cus icon=" + name + "]"; }

}  // namespace

std::optional<PrizeLook> PrizeToString(const SCPrize& prize, std::initializer_list<Icon> icons) {
    switch (prize.type) {
        case PRIZE_TYPE_DEVIL:
            if (const auto& devil = FindDevil(prize.id)) {
                const Icon icon = choose(icons, {Icon::DevilSmall, Icon::DevilMedium, Icon::DevilLarge});
                return PrizeLook{devil->name, GetImageFilePath(icon, devil->img), {}};
            }
            return {};
        case PRIZE_TYPE_ITEM:
            if (const auto& item = FindItem(prize.id))
                return PrizeLook{item->name, GetImageFilePath(Icon::Item, item->img), {}};
            return {};
        case PRIZE_TYPE_CP:
            // The picture is the same for every id, and no row is checked here, so a CP prize
            // always has a look.
            return PrizeLook{GetPrizeName(prize.type, prize.id), GetImageFilePath(Icon::Item, "cp"), {}};
        case PRIZE_TYPE_SUMMONER:
            if (const auto& summoner = FindSummoner(prize.id)) {
                const Icon icon = choose(icons, {Icon::SummonerIcon, Icon::SummonerBustup, Icon::SummonerTall});
                return PrizeLook{summoner->HN(), GetImageFilePath(icon, summoner->img), {}};
            }
            return {};
        case PRIZE_TYPE_MAGATAMA:
            if (const auto& magatama = FindMagatama(prize.id)) {
                const auto& series = FindMagatamaSeries(magatama->series);
                // A magatama without a known series is still shown, only with nothing in the
                // corner. Its main picture depends on the part of the body alone, so the series
                // picture is what tells two heads apart.
                return PrizeLook{magatama->name, GetImageFilePath(Icon::Magatama, MagatamaPartImgName(magatama->part)),
                                 series ? GetImageFilePath(Icon::MagatamaSeries, series->img) : std::string()};
            }
            return {};
        case PRIZE_TYPE_AWAKEN_SET_CATEGORY:
        case PRIZE_TYPE_AWAKEN_SET_RARITY:
            if (const auto set = FindPrize(prize.type, prize.id))
                return PrizeLook{set->name, GetImageFilePath(Icon::Item, set->img), {}};
            return {};
        case PRIZE_TYPE_DEVIL_SOUL:
        case PRIZE_TYPE_DEVIL_PIECE:
            if (const auto& devil = FindDevil(prize.id)) {
                // The main picture is shared by all devils, so the small picture of the devil in
                // the corner shows whose soul or piece it is.
                const bool soul = prize.type == PRIZE_TYPE_DEVIL_SOUL;
                return PrizeLook{GetText(soul ? "item_devil_soul" : "item_devil_piece", devil->name),
                                 GetImageFilePath(soul ? Icon::DevilSoul : Icon::DevilPiece),
                                 GetImageFilePath(Icon::DevilSmall, devil->img)};
            }
            return {};
        case PRIZE_TYPE_STAMINA:
            if (const auto& item = FindStaminaItem(prize.id)) {
                // Built once, at the first stamina prize, in the order of recover_type from 1 to
                // 3. The third comes from the notification pictures: "hom_ic_gd_walk.png".
                static const std::string files[] = {GetImageFilePath(Icon::Item, "ap"),
                                                    GetImageFilePath(Icon::Item, "pp"),
                                                    GetImageFilePath(Icon::Notification, "gd_walk")};
                // Keeps the index within the three files; a row with another type counts as a
                // prize that can't be shown.
                if (item->recover_type >= 1 && item->recover_type <= 3)
                    return PrizeLook{item->name, files[item->recover_type - 1], {}};
            }
            return {};
        case PRIZE_TYPE_ACTIVITY:
            // Has a picture but no name, so callers can't take an empty name to mean that there is
            // no look.
            return PrizeLook{{}, GetImageFilePath(Icon::Item, "social_present"), {}};
        default:
            return {};
    }
}

std::string PrizeToName(const SCPrize& prize) {
    if (prize.type == PRIZE_TYPE_MAGATAMA) {
        const auto& magatama = FindMagatama(prize.id);
        return magatama ? magatama->name : std::string();
    }
    return say(prize, [](const auto& row) -> const std::string& { return row.name; });
}

std::string PrizeToDesc(const SCPrize& prize) {
    if (prize.type == PRIZE_TYPE_MAGATAMA) {
        const auto& magatama = FindMagatama(prize.id);
        const auto series = magatama ? FindMagatamaSeries(magatama->series) : nullptr;
        // The text describes the effect of the set, so a series without one has no description.
        if (!series || !series->set_eff) return {};
        // A description that lacks one of the three places is dropped whole, rather than shown
        // without the number, the effect's name or its value.
        for (const char* place : {"{0}", "{1}", "{2}"})
            if (series->desc.find(place) == std::string::npos) return {};
        const auto& effect = *series->set_eff;
        return Format(series->desc, {effect.num, GetMagatamaEffectName(effect.type), GetMagatamaEffectValue(effect)});
    }
    return say(prize, [](const auto& row) -> const std::string& { return row.desc; });
}

std::string PrizeToIconName(SCPrize& prize) {
    switch (prize.type) {
        case PRIZE_TYPE_ITEM:
            return ItemToIconName(prize.id);
        case PRIZE_TYPE_CP:
            return "item_ic_cp";
        case PRIZE_TYPE_DEVIL_SOUL:
            return "item_ic_dvl_soul";
        case PRIZE_TYPE_DEVIL_PIECE:
            return "item_ic_dvl_piece";
        case PRIZE_TYPE_STAMINA:
            if (const auto& item = FindStaminaItem(prize.id)) {
                // Replaces the caller's num with the points of the item, even for a recover_type
                // that gets no icon below. Whoever still needs the number of items must keep it
                // before the call.
                prize.num = item->point;
                return item->recover_type == 1 ? "item_ic_ap" : item->recover_type == 2 ? "item_ic_pp" : "";
            }
            return {};
        default:
            return {};
    }
}

std::string ItemToIconName(int id) {
    const auto& item = FindItem(id);
    return item ? "item_ic_" + item->img : std::string();
}

std::string AttrToIconName(int attr) {
    // This bit rules out an icon whatever other bits are set, so it has to be tested before the
    // loop.
    if (attr & 0x80) return {};
    static constexpr const char* names[] = {"skl_ic_phy",   "skl_ic_fire",  "skl_ic_ice", "skl_ic_elec",
                                            "skl_ic_force", "skl_ic_light", "skl_ic_dark"};
    // The lowest bit that is set wins: 6 has bits 1 and 2, and gives "skl_ic_fire". With 0 the
    // loop finds nothing and the name stays empty.
    for (size_t bit = 0; bit < std::size(names); ++bit)
        if (attr >> bit & 1) return names[bit];
    return {};
}

std::string PrizeToLocalizeIconTag(SCPrize& prize) { return iconTag(PrizeToIconName(prize)); }
std::string ItemToLocalizeIconTag(int id) { return iconTag(ItemToIconName(id)); }
std::string AttrToLocalizeIconTag(int attr) { return iconTag(AttrToIconName(attr)); }
std::string PrizeToPriceText(SCPrize price) { return GetText("game_icon_num", PrizeToIconName(price), price.num); }

bool IsDevilItem(const SCPrize& prize) {
    if (prize.type != PRIZE_TYPE_ITEM) return false;
    const auto& item = FindItem(prize.id);
    // Takes in every effect numbered between these two, so the result depends on the order of the
    // constants in Game.h.
    return item && item->effect_type >= ITEM_EFFECT_SKILL_POINT_DEVIL && item->effect_type <= ITEM_EFFECT_EVOLVE_DEVIL;
}

int GetDevilItemRarity(const SCPrize& prize) {
    // The rarity comes from the prize's param, not from the item's row; a param that isn't a
    // number counts as 0.
    return IsDevilItem(prize) ? engine::parseNumber<int>(prize.param).value_or(0) : 0;
}

std::string GetMagatamaEffectValue(const Http::Magatama::SCMagatamaEffect& effect) {
    // Negative numbers bring their own minus, so only the plus is added: 15 gives "+15", 0 gives
    // "+0" and -5 gives "-5".
    const std::string text = (effect.val < 0 ? "" : "+") + std::to_string(effect.val);
    switch (effect.type) {
        case MAGATAMA_EFFECT_ABNORMALITY_INVALID:
            return {};
        // These effects are shown in per cent, so 15 becomes "+15%". A new effect of this sort has
        // to be listed here, or it is shown as a plain number.
        case MAGATAMA_EFFECT_HP_MUL:
        case MAGATAMA_EFFECT_PHY_ATK_MUL:
        case MAGATAMA_EFFECT_PHY_DEF_MUL:
        case MAGATAMA_EFFECT_MAG_ATK_MUL:
        case MAGATAMA_EFFECT_MAG_DEF_MUL:
        case MAGATAMA_EFFECT_PHY_HIT_MUL:
        case MAGATAMA_EFFECT_PHY_HIT_EVA_MUL:
        case MAGATAMA_EFFECT_STATUS_HIT_MUL:
        case MAGATAMA_EFFECT_STATUS_HIT_EVA_MUL:
        case MAGATAMA_EFFECT_PARTY_SPD_MUL:
        case MAGATAMA_EFFECT_CRITICAL_MUL:
        case MAGATAMA_EFFECT_RECOVERY_MUL:
            return text + "%";
        default:
            return text;
    }
}

std::string MagatamaPartImgName(int part) {
    switch (part) {
        case MAGATAMA_PARTS_HEAD:
            return "head";
        case MAGATAMA_PARTS_RIGHT_ARM:
            return "arm_r";
        case MAGATAMA_PARTS_LEFT_ARM:
            return "arm_l";
        case MAGATAMA_PARTS_BODY:
            return "body";
        case MAGATAMA_PARTS_LEG:
            return "leg";
        default:
            return {};
    }
}

std::vector<std::string> DevilRaceNames() {
    std::vector<std::string> names;
    for (const auto& race : master().devil_race) names.push_back(race->name);
    return names;
}

// Moons count from 0, but the keys of their names from 1: moon 0 is "dungeon_moon_name_1".
std::string GetMoonName(int moon_num) { return GetText("dungeon_moon_name_" + std::to_string(moon_num + 1)); }

std::string GetMoonText(const Http::Dungeon::SCMoonAge& age, const Http::Dungeon::SCMoonEffect& effect) {
    return GetText("dungeon_moon_age", GetMoonName(age.num)) + "\n" + Format(effect.eff_desc, {effect.eff_param});
}

}  // namespace Ashgrove::Common::Context
