/*
 * Keeps the master data and answers searches in it. take() reads one group of JSON and passes it
 * to the install() for that group, which sorts keyed rows into tables and moves the rest over. The
 * searches go through master(), so they follow whichever set the thread has chosen with
 * tablesOfThisThread(), while SetBaseData() fills the client's set regardless of that choice. New
 * data replaces a table's shared content instead of altering it, so row pointers that callers hold
 * stay valid.
 */
#include "game/http/master/master.h"

#include "framework/json/Reader.h"
#include "game/http/BaseData.h"
#include "game/http/master/Tables.h"

namespace Ashgrove::Common::Context {

using namespace Http;

namespace {

Tables clientTables;
// Each thread has its own pointer, so choosing a set on one thread leaves the others with theirs.
thread_local const Tables* otherTables = nullptr;

const Tables& tablesInUse() { return otherTables ? *otherTables : clientTables; }

template <class Row>
std::string nameOf(const Row& row) {
    // A search without a result gives a null row, which becomes an empty name here.
    return row ? row->name : std::string();
}

// A group without one of these tables leaves the one before in place.
template <class T>
void replace(Table<T>& table, const Array<const T>& rows, std::type_identity_t<int T::*> key) {
    // The key takes no part in deducing T, so a pointer to an inherited member converts to the
    // row's type.
    if (rows) table = Table<T>(rows, key);
}
template <class T>
void replace(T& table, T& news) {
    if (news) table = std::move(news);
}

// Twenty recipes of three and four devils in turn, for a server that has none of its own.
Array<const Fusion::SCBDRecipe> makeRecipes(const Table<Devil::SCBD>& devils) {
    Array<const Fusion::SCBDRecipe> recipes;
    // Walks the devils by ascending id and uses none twice: the first recipe takes three and makes
    // the fourth, the next takes four and makes the ninth.
    auto devil = devils.begin();
    for (int i = 0; i < 20; ++i) {
        const int ingredients = 3 + i % 2;
        // The result needs a devil too, so three ingredients require four devils left.
        if (devils.end() - devil <= ingredients) break;
        Fusion::SCBDRecipe recipe;
        recipe.id = 1001 + i;
        for (int k = 0; k < ingredients; ++k) recipe.ingr_id.entries().push_back((*devil++)->id);
        recipe.res_id = (*devil++)->id;
        recipe.mag = 100 + i % 10 * 10;
        recipes.entries().push_back(std::make_shared<Fusion::SCBDRecipe>(std::move(recipe)));
    }
    return recipes;
}

void install(Tables& tables, SCBD1&& group) {
    // Never left null here, since consts() dereferences it without a check.
    tables.constants = group.consts ? std::move(group.consts) : std::make_shared<Const::SCConst>();
    replace(tables.items, group.item, &Item::SCBD::id);
    replace(tables.magatama, group.mgtm, &Magatama::SCBD::id);
    replace(tables.magatamaEffect, group.mgtm_eff, &Magatama::SCBDMagatamaEffect::type);
    replace(tables.magatamaSeries, group.mgtm_srs, &Magatama::SCBDMagatamaSeries::id);
    replace(tables.magatamaParam, group.mgtm_prm);
    // Unlike the tables above, these are overwritten even when the group lacks them, which clears
    // the earlier content.
    tables.devil_sale_data = std::move(group.devil_sale_data);
    tables.pvpTier = std::move(group.pvp_tier);
    tables.stamina = {group.stamina_item, &Item::SCBDStamina::id};
    tables.prize = std::move(group.prize);
    tables.piece_how_to_get = std::move(group.piece_how_to_get);
}

void install(Tables& tables, SCBD2&& group) {
    replace(tables.devil, group.dvl, &Devil::SCBD::id);
    replace(tables.devil_race, group.dvl_race, &SCData::id);
    replace(tables.devil_level, group.dvl_lv);
    replace(tables.fusion_recipe, group.fsn_recp);
    // Must come after the devils are in place, as the recipes are made from them. Recipes already
    // there, made ones included, are kept until a group brings its own.
    if (tables.fusion_recipe.empty()) tables.fusion_recipe = makeRecipes(tables.devil);
    tables.fusion_chart = std::move(group.fsn_chrt);
}

void install(Tables& tables, SCBD3&& group) {
    replace(tables.summoner, group.smn, &Summoner::SCBD::id);
    replace(tables.summoner_skill, group.smn_skl, &SummonerSkill::SCBD::id);
    replace(tables.ai_point_table, group.ai_ptbl, &Battle::SCAIPointTable::ai_type);
    replace(tables.devil_skill, group.dvl_skl, &DevilSkill::SCBD::id);
    replace(tables.devil_skill_level, group.skl_lv, &DevilSkill::SCBDSkillLevelAffect::type);
    replace(tables.devil_skill_attr, group.dvl_skl_attr, &SCData::id);
    replace(tables.gd_scheduel, group.gd_schedule);
    replace(tables.ai_name, group.ai_name);
    replace(tables.dvl_speak, group.dvl_speak);
    replace(tables.dvl_vo, group.dvl_vo);
    replace(tables.events, group.events);
    replace(tables.bad_status, group.skl_bad);
}

}  // namespace

// Defined here and not in the header, so another file can build a table from rows only for the
// types instantiated below.
template <class T>
Table<T>::Table(const Array<const T>& rows, int T::*key) {
    const auto content = std::make_shared<Content>();
    content->rows = rows.present();
    // Both the sort and the loop below dereference each row, so absent ones have to be gone by
    // now. Rows with equal keys keep their order, and find() gives the last of them: with keys 3,
    // 5, 5, 8, a search for 5 ends at index 2.
    std::ranges::stable_sort(content->rows, {}, [key](const Row& row) { return (*row).*key; });
    content->keys.reserve(rows.size());
    for (const Row& row : content->rows) content->keys.push_back((*row).*key);
    content_ = content;
}
template class Table<Devil::SCBD>;  // for those who bring their own devils to the rules

const Master& master() { return tablesInUse(); }

const Const::SCConst& consts() { return *tablesInUse().constants; }

// Returns a reference so that the caller can set the pointer and later put the old one back. The
// set must live as long as it is chosen.
const Tables*& tablesOfThisThread() { return otherTables; }

void SetBaseData(std::string_view type, std::string_view text) { clientTables.take(type, text); }

Tables::Tables() : constants(std::make_shared<Const::SCConst>()) {}

void Tables::take(std::string_view type, std::string_view text) {
    ZORNFW::Common::Json::Reader reader(text);
    // Each group is read to its end before install() starts, so an exception from the reader
    // leaves the tables untouched. Other types install nothing.
    if (type == "data1")
        install(*this, reader.read<SCBD1>());
    else if (type == "data2")
        install(*this, reader.read<SCBD2>());
    else if (type == "data3")
        install(*this, reader.read<SCBD3>());
}

std::shared_ptr<const Fusion::SCBDRecipe> FindMultiFusionRecipe(int id) {
    return master().fusion_recipe.find(&Fusion::SCBDRecipe::id, id);
}

std::shared_ptr<const Prize::SCBDPrize> FindPrize(int type, int id) {
    // Type and id identify a prize together, which a Table with its single key couldn't express.
    return master().prize.find([=](const Prize::SCBDPrize& prize) { return prize.type == type && prize.id == id; },
                               true);
}

std::string FindDevilRaceName(int id) { return nameOf(master().devil_race.find(id)); }
std::string FindSkillAttr(int id) { return nameOf(master().devil_skill_attr.find(id)); }
std::string GetMagatamaEffectName(int type) { return nameOf(FindMagatamaEffect(type)); }
std::string GetPrizeName(int type, int id) { return nameOf(FindPrize(type, id)); }

std::string GetPrizeDesc(int type, int id) {
    const auto prize = FindPrize(type, id);
    return prize ? prize->desc : std::string();
}

std::string GetAiTypeName(int id) { return nameOf(master().ai_name.find(&SCData::id, id)); }
std::string GetDevilVoice(int type) { return nameOf(master().dvl_vo.find(&Devil::SCBDVoice::type, type)); }

Array<std::string> GetSpeakMessages(int id) {
    const auto speak = master().dvl_speak.find(&Devil::SCSpeak::id, id);
    return speak ? speak->msgs : Array<std::string>();
}

int GetDevilRaceID(std::string_view name) {
    // Goes by ascending id, so the lowest id wins if races share a name.
    for (const auto& race : master().devil_race)
        if (race->name == name) return race->id;
    return 0;
}

// The start belongs to the term and the end doesn't: an event from 1000 to 2000 is open at 1999
// but not at 2000.
std::vector<std::shared_ptr<const Event::SCBD>> GetOpenEvent(int64_t time) {
    std::vector<std::shared_ptr<const Event::SCBD>> open;
    for (size_t i = 0; i < master().events.size(); ++i)
        if (const auto& event = master().events[i]; event && event->term_start <= time && time < event->term_end)
            open.push_back(event);
    return open;
}

}  // namespace Ashgrove::Common::Context
