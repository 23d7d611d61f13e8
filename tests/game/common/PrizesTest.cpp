/*
 * Checks how a prize, given as type, id, number and a text, becomes a name, pictures, a
 * description or an icon tag. The fixture loads the texts and three sets of base data, and the
 * Context functions look each prize up in the table that belongs to its type. Prizes that lead to
 * no entry are tried as well, since these must give an empty result. Some tests replace a set of
 * data to see that the answers follow.
 */
#include "game/common/labels/prizes.h"

#include <gmock/gmock.h>

#include "framework/text/Manager.h"
#include "game/http/define/Game.h"
#include "game/http/dungeon/records.h"
#include "game/http/magatama/records.h"
#include "game/http/master/master.h"
#include "game/http/prize/records.h"

using namespace Ashgrove::Common;
using namespace Ashgrove::Server::Define::Game;
using Ashgrove::Http::Prize::SCPrize;
using Context::PrizeLook;
using Static::Icon;

namespace {

struct PrizesTest : testing::Test {
    PrizesTest() {
        // The texts hold the patterns with {0} into which names are put.
        ZORNFW::Text::Manager::SetJson(R"({"item_devil_soul": "Soul of {0}", "item_devil_piece": "Piece of {0}",
            "dungeon_moon_name_1": "New", "dungeon_moon_age": "{0} moon", "hero": "Hero"})");
        // Some rows lack fields on purpose: the Pebble has no series and the third stamina item
        // has nothing but its id.
        Context::SetBaseData("data1", R"({
            "item": [{"id": 1, "name": "Tonic", "img": "a01", "desc": "Tastes bad", "effect_type": 8},
                     {"id": 2, "name": "Egg", "img": "egg", "effect_type": 6}],
            "mgtm": [{"id": 1, "name": "Stone", "series": 7, "part": 2}, {"id": 2, "name": "Pebble", "part": 9}],
            "mgtm_eff": [{"type": 2, "name": "HP"}],
            "mgtm_srs": [{"id": 7, "img": "sun", "desc": "{0}: {1} {2}", "set_eff": {"num": 3, "type": 2, "val": 15}}],
            "stamina_item": [{"id": 1, "name": "Bread", "recover_type": 1, "point": 50},
                             {"id": 2, "name": "Boots", "recover_type": 3, "point": 9}, {"id": 3}],
            "prize": [{"type": 3, "id": 1, "name": "CP", "desc": "Paid"}, {"type": 7, "id": 1, "name": "Set", "img": "st"},
                      {"type": 9, "id": 0, "name": "{0}'s soul", "desc": "All of {0}"}]})");
        Context::SetBaseData("data2", R"({"dvl": [{"id": 5, "name": "Imp", "img": "imp"}]})");
        Context::SetBaseData("data3", R"({"smn": [{"id": 5, "name": "Ann", "hn": "[key hero] Ann", "img": "ann"}]})");
    }
};

// Flattens the result to name, picture and small extra picture. An empty list means that there is
// no look at all, which differs from a look with an empty name.
std::vector<std::string> look(PrizeType type, int id, std::initializer_list<Icon> icons = {}) {
    const auto look = Context::PrizeToString({type, id, 1, ""}, icons);
    return look ? std::vector{look->name, look->img, look->subImg} : std::vector<std::string>();
}

TEST_F(PrizesTest, AreNamedAndPictured) {
    using Look = std::vector<std::string>;
    EXPECT_EQ(look(PRIZE_TYPE_DEVIL, 5), Look({"Imp", "dvl_ic_s_imp.png", ""}));
    // Icon::Item does not apply to a devil and is passed over, and DevilLarge replaces the small
    // picture used by default.
    EXPECT_EQ(look(PRIZE_TYPE_DEVIL, 5, {Icon::Item, Icon::DevilLarge})[1], "dvl_ic_l_imp.png");
    EXPECT_EQ(look(PRIZE_TYPE_DEVIL, 6), Look());
    EXPECT_EQ(look(PRIZE_TYPE_ITEM, 1), Look({"Tonic", "item_ic_a01.png", ""}));
    // No prize row has this id, so the name stays empty, but the picture of this type needs no
    // row.
    EXPECT_EQ(look(PRIZE_TYPE_CP, 9), Look({"", "item_ic_cp.png", ""}));
    // The look uses the "hn" field, where the key is replaced by the text "Hero". PrizeToName
    // further down takes the plain "name".
    EXPECT_EQ(look(PRIZE_TYPE_SUMMONER, 5), Look({"Hero Ann", "smn_ic_ann.png", ""}));
    // The main picture follows from part 2, the extra one from series 7.
    EXPECT_EQ(look(PRIZE_TYPE_MAGATAMA, 1), Look({"Stone", "mgtm_ic_arm_r.png", "mgtm_ic_srs_sun.png"}));
    EXPECT_EQ(look(PRIZE_TYPE_AWAKEN_SET_CATEGORY, 1), Look({"Set", "item_ic_st.png", ""}));
    EXPECT_EQ(look(PRIZE_TYPE_DEVIL_SOUL, 5), Look({"Soul of Imp", "item_ic_dvl_soul.png", "dvl_ic_s_imp.png"}));
    EXPECT_EQ(look(PRIZE_TYPE_STAMINA, 2), Look({"Boots", "hom_ic_gd_walk.png", ""}));
    EXPECT_EQ(look(PRIZE_TYPE_STAMINA, 3), Look());
    EXPECT_EQ(look(PRIZE_TYPE_ACTIVITY, 0), Look({"", "item_ic_social_present.png", ""}));
    EXPECT_EQ(look(PRIZE_TYPE_OPEN, 0), Look());

    EXPECT_EQ(Context::PrizeToName({PRIZE_TYPE_SUMMONER, 5, 1, ""}), "Ann");
    // The name comes from the prize row with id 0, whose {0} takes the devil's name. Pieces have
    // no such row and get an empty name.
    EXPECT_EQ(Context::PrizeToName({PRIZE_TYPE_DEVIL_SOUL, 5, 1, ""}), "Imp's soul");
    EXPECT_EQ(Context::PrizeToName({PRIZE_TYPE_DEVIL_PIECE, 5, 1, ""}), "");
    EXPECT_EQ(Context::PrizeToDesc({PRIZE_TYPE_ITEM, 1, 1, ""}), "Tastes bad");
    EXPECT_EQ(Context::PrizeToDesc({PRIZE_TYPE_DEVIL_SOUL, 5, 1, ""}), "All of Imp");
    // The pattern of the series is filled from its set effect: number 3, the name of effect type
    // 2, and 15 written as a percentage.
    EXPECT_EQ(Context::PrizeToDesc({PRIZE_TYPE_MAGATAMA, 1, 1, ""}), "3: HP +15%");
    EXPECT_EQ(Context::PrizeToDesc({PRIZE_TYPE_MAGATAMA, 2, 1, ""}), "");
}

TEST_F(PrizesTest, HaveIconsInsideTexts) {
    SCPrize bread{PRIZE_TYPE_STAMINA, 1, 1, ""};
    EXPECT_EQ(Context::PrizeToLocalizeIconTag(bread), "[cus icon=item_ic_ap]");
    // Asking for the tag also changes the prize: its number becomes the points that the item
    // recovers. This happens for the boots too, although they have no tag.
    EXPECT_EQ(bread.num, 50);
    SCPrize boots{PRIZE_TYPE_STAMINA, 2, 1, ""};
    EXPECT_EQ(Context::PrizeToLocalizeIconTag(boots), "");
    EXPECT_EQ(boots.num, 9);
    EXPECT_EQ(Context::ItemToLocalizeIconTag(1), "[cus icon=item_ic_a01]");
    EXPECT_EQ(Context::ItemToLocalizeIconTag(9), "");
    EXPECT_EQ(Context::AttrToIconName(0x06), "skl_ic_fire");
    for (const int attr : {0, 0x81, 0x100}) EXPECT_EQ(Context::AttrToIconName(attr), "");
}

TEST_F(PrizesTest, CanBeItemsThatStandForDevils) {
    // The rarity is read from the prize's text, but only for an item whose effect_type is 6, like
    // the Egg. A text that is no number gives 0, as do the Tonic and a prize of another type.
    EXPECT_EQ(Context::GetDevilItemRarity({PRIZE_TYPE_ITEM, 2, 1, "3"}), 3);
    EXPECT_EQ(Context::GetDevilItemRarity({PRIZE_TYPE_ITEM, 2, 1, "x"}), 0);
    EXPECT_EQ(Context::GetDevilItemRarity({PRIZE_TYPE_ITEM, 1, 1, "3"}), 0);
    EXPECT_EQ(Context::GetDevilItemRarity({PRIZE_TYPE_DEVIL, 2, 1, "3"}), 0);
}

TEST_F(PrizesTest, ShareTheirWordsWithMagatamaRacesAndTheMoon) {
    // Zero still carries a plus sign, and an effect that has no amount to show gives an empty
    // text.
    EXPECT_EQ(Context::GetMagatamaEffectValue({MAGATAMA_EFFECT_HP_MUL, 0}), "+0%");
    EXPECT_EQ(Context::GetMagatamaEffectValue({MAGATAMA_EFFECT_HP_ADD, -5}), "-5");
    EXPECT_EQ(Context::GetMagatamaEffectValue({MAGATAMA_EFFECT_ABNORMALITY_INVALID, 1}), "");
    // An empty list comes first, so names kept from it would show in the next check. The races are
    // then ordered by id, not as they were sent.
    Context::SetBaseData("data2", R"({"dvl_race": []})");
    EXPECT_TRUE(Context::DevilRaceNames().empty());
    Context::SetBaseData("data2", R"({"dvl_race": [{"id": 2, "name": "Fairy"}, {"id": 1, "name": "Herald"}]})");
    EXPECT_THAT(Context::DevilRaceNames(), testing::ElementsAre("Herald", "Fairy"));
    EXPECT_EQ(Context::GetMoonText({}, {1, 20, "EXP +{0}%"}), "New moon\nEXP +20%");
}

}  // namespace
