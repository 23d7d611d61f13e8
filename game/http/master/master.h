#pragma once

#include <algorithm>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "framework/common/Array.h"
#include "game/http/master/records.h"

// The tables that describe the game's world: every kind of devil, skill and item. The server sends them after the
// login; until then they are empty.
//
//     if (const auto& devil = Context::FindDevil(id)) title.setText(devil->name);
//
// What a search gives is shared and never changes. Keep a copy of the pointer, not the reference.
namespace Ashgrove::Common::Context {

using ZORNFW::Common::Array;

// A table whose rows go by a number, in the order of these numbers. It never changes, so its copies share the rows.
template <class T>
class Table {
public:
    using Row = std::shared_ptr<const T>;

    Table() = default;
    Table(const Array<const T>& rows, int T::*key);

    // None when there is no such row.
    const Row& find(int key) const {
        static const Row none;
        const auto& [keys, rows] = *content_;
        const auto next = std::upper_bound(keys.begin(), keys.end(), key);
        return next != keys.begin() && next[-1] == key ? rows[size_t(next - keys.begin() - 1)] : none;
    }

    auto begin() const { return content_->rows.begin(); }
    auto end() const { return content_->rows.end(); }
    size_t size() const { return content_->rows.size(); }

private:
    struct Content {
        std::vector<int> keys;
        std::vector<Row> rows;
    };
    std::shared_ptr<const Content> content_ = std::make_shared<Content>();
};

struct Master {
    Table<Http::Item::SCBD> items;
    Table<Http::Item::SCBDStamina> stamina;
    Table<Http::Magatama::SCBD> magatama;
    Table<Http::Magatama::SCBDMagatamaEffect> magatamaEffect;
    Table<Http::Magatama::SCBDMagatamaSeries> magatamaSeries;
    std::shared_ptr<const Http::Magatama::SCBDMagatamaParam> magatamaParam;
    std::shared_ptr<const Http::DevilSale::SCDevilSaleData> devil_sale_data;
    Array<const Http::Pvp::SCBDPvpTier> pvpTier;
    Array<const Http::Prize::SCBDPrize> prize;
    std::string piece_how_to_get;

    Table<Http::Devil::SCBD> devil;
    Table<Http::SCData> devil_race;
    Array<int> devil_level;  // the experience at which each level begins
    Array<const Http::Fusion::SCBDRecipe> fusion_recipe;
    std::shared_ptr<const Http::Fusion::SCChart> fusion_chart;

    Table<Http::Summoner::SCBD> summoner;
    Table<Http::SummonerSkill::SCBD> summoner_skill;
    Table<Http::Battle::SCAIPointTable> ai_point_table;
    Table<Http::DevilSkill::SCBD> devil_skill;
    Table<Http::DevilSkill::SCBDSkillLevelAffect> devil_skill_level;
    Table<Http::SCData> devil_skill_attr;
    Array<const Http::Dungeon::SCGDSchedule> gd_scheduel;
    Array<const Http::SCData> ai_name;
    Array<const Http::Devil::SCSpeak> dvl_speak;
    Array<const Http::Devil::SCBDVoice> dvl_vo;
    Array<const Http::Event::SCBD> events;
    Array<const Http::Battle::SCBDBadStatus> bad_status;
};

const Master& master();
// All 0 before they arrive.
const Http::Const::SCConst& consts();

// Takes in one group of tables, "data1", "data2" or "data3", from its JSON text. Throws, and changes nothing, when the
// text isn't whole.
void SetBaseData(std::string_view type, std::string_view text);

inline const auto& FindDevil(int id) { return master().devil.find(id); }
inline const auto& FindDevilSkill(int id) { return master().devil_skill.find(id); }
inline const auto& FindDevilSkillLevel(int type) { return master().devil_skill_level.find(type); }
inline const auto& FindSummoner(int id) { return master().summoner.find(id); }
inline const auto& FindSummonerSkill(int id) { return master().summoner_skill.find(id); }
inline const auto& FindItem(int id) { return master().items.find(id); }
inline const auto& FindStaminaItem(int id) { return master().stamina.find(id); }
inline const auto& FindMagatama(int id) { return master().magatama.find(id); }
inline const auto& FindMagatamaEffect(int type) { return master().magatamaEffect.find(type); }
inline const auto& FindMagatamaSeries(int id) { return master().magatamaSeries.find(id); }
std::shared_ptr<const Http::Fusion::SCBDRecipe> FindMultiFusionRecipe(int id);
std::shared_ptr<const Http::Prize::SCBDPrize> FindPrize(int type, int id);

// Names, empty when there is none.
std::string FindDevilRaceName(int id);
std::string FindSkillAttr(int id);
std::string GetAiTypeName(int id);
std::string GetMagatamaEffectName(int type);
std::string GetPrizeName(int type, int id);
std::string GetPrizeDesc(int type, int id);
std::string GetDevilVoice(int type);
// What devils of this kind say; absent when they say nothing.
Array<std::string> GetSpeakMessages(int id);
// 0 when no race has this name.
int GetDevilRaceID(std::string_view name);

// The events that run at this time, in milliseconds of the game's clock.
std::vector<std::shared_ptr<const Http::Event::SCBD>> GetOpenEvent(int64_t time);

}  // namespace Ashgrove::Common::Context
