/*
 * Builds the master data once, for each group and language: the tables are joined, weekday rows
 * are spread out into dates, and the text of a language is both packed for clients and taken into
 * the server's own tables. Rules then points a thread at one set of those tables for as long as it
 * lives. MasterData::of() has to run before the first Rules, which finds the data through
 * masterDataRead.
 */
#include "server/MasterData.h"

#include "engine/base/digest.h"
#include "engine/base/gzip.h"
#include "game/http/BaseData.h"
#include "game/http/master/Tables.h"
#include "packer/tables.h"
#include "server/Clock.h"

namespace GameServer {

using Ashgrove::Common::Context::tablesOfThisThread;

namespace {
const MasterData* masterDataRead = nullptr;

// What happens on a "weekday", 0 for Monday, becomes a row for each such day of half a year, from this Monday on.
std::string spreadOverWeeks(std::string json) {
    constexpr std::string_view mark = "\"weekday\": ";
    // Day 0 was Friday, 2 January 1970 in Japan, four days after a Monday; day 10 gives (10 + 4) %
    // 7 = 0 and so is a Monday itself.
    const int today = Clock().today(), monday = today - (today + 4) % 7;
    for (size_t found; (found = json.find(mark)) != json.npos;) {
        // The row lies between the nearest braces, so it can't hold another object, and the
        // weekday is one digit.
        const size_t begin = json.rfind('{', found), end = json.find('}', found) + 1, day = found + mark.size();
        std::string rows;
        for (int week = 0; week < 26; ++week) {
            const int64_t start = (monday + 7 * week + json[day] - '0') * Clock::day + Clock::dayBegins;
            rows += (week == 0 ? "" : ", ") + json.substr(begin, found - begin) +
                    "\"term_start\": " + std::to_string(start) +
                    ", \"term_end\": " + std::to_string(start + Clock::day) + json.substr(day + 1, end - day - 1);
        }
        // The new rows have no weekday, so the search comes to an end.
        json.replace(begin, end - begin, rows);
    }
    return json;
}

}  // namespace

const MasterData& MasterData::of(const std::filesystem::path& folder) {
    static const MasterData data(folder);
    return *(masterDataRead = &data);
}

MasterData::MasterData(const std::filesystem::path& folder) {
    for (const Language language : languages) tables_[language] = std::make_shared<Ashgrove::Common::Context::Tables>();
    for (const char* group : {"data1", "data2", "data3"}) {
        const std::string both = spreadOverWeeks(Packing::joinTables(folder / group));
        for (const Language language : languages) {
            const std::string json = inLanguage(language, both);
            groups_[language][group] = engine::gzip(json);
            tables_[language]->take(group, json);
        }
    }
}

ZORNFW::Common::Array<Ashgrove::Http::SCBDVersion> MasterData::versions(Language language) const {
    ZORNFW::Common::Array<Ashgrove::Http::SCBDVersion> versions;
    // The digest is of the packed bytes, the same that packed() hands out.
    for (const auto& [name, packed] : groups_.at(language))
        versions.entries().push_back(std::make_shared<Ashgrove::Http::SCBDVersion>(
            Ashgrove::Http::SCBDVersion{name, engine::hex(engine::md5(packed))}));
    return versions;
}

const std::string* MasterData::packed(Language language, const std::string& group) const {
    const auto& groups = groups_.at(language);
    const auto found = groups.find(group);
    return found == groups.end() ? nullptr : &found->second;
}

Rules::Rules() : before_(tablesOfThisThread()) {
    if (!before_) tablesOfThisThread() = masterDataRead->tables_.at(Language::Japanese).get();
}

// Puts the former tables aside and the new ones in force. Nested Rules must end in reverse order,
// as each restores what it found.
Rules::Rules(Language language)
    : before_(std::exchange(tablesOfThisThread(), masterDataRead->tables_.at(language).get())) {}

Rules::~Rules() { tablesOfThisThread() = before_; }

}  // namespace GameServer
