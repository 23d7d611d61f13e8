/*
 * Checks that the world's tables fit together and fit the master data. visitWorld walks through
 * the JSON of content/world and hands each record to a test along with the name of its field,
 * since that name tells a reward from a price. The tests gather ids into sets on the way and
 * compare them when the walk is done.
 */
#include <gmock/gmock.h>

#include <functional>
#include <set>

#include "engine/base/files.h"
#include "framework/json/Data.h"
#include "game/http/define/Game.h"

using namespace Ashgrove::Server::Define::Game;
using testing::IsEmpty;
using ZORNFW::Common::Json::Data;

namespace {

Data tableIn(const std::filesystem::path& file) {
    return Data::CreateFromJsonText(engine::readFile(file).value()).value();
}

// A missing field reads as 0, so callers have to expect 0 among the ids they gather.
int number(Data& record, const char* field) {
    const Data* member = record.Find(field);
    return member ? int(member->GetLong()) : 0;
}

// Every record of the world's tables, with the name of the field that it stands in.
void visitWorld(std::initializer_list<const char*> tables,
                const std::function<void(Data&, const std::string&)>& visit) {
    // The items of a list are entered under the list's own name. A std::function is used because
    // the lambda calls itself.
    const std::function<void(Data&, const std::string&)> enter = [&](Data& data, const std::string& field) {
        if (data.JsonType() == Data::Type::Array)
            for (Data& item : data.List()) enter(item, field);
        if (data.JsonType() != Data::Type::Dictionary) return;
        visit(data, field);
        for (auto& [name, member] : data.Dict()) enter(member, name);
    };
    // An empty list of tables stands for all of them.
    for (const auto& file : engine::filesIn("content/world"))
        if (tables.size() == 0 || std::ranges::count(tables, file.stem()) > 0) {
            Data table = tableIn(file);
            enter(table, "");
        }
}

}  // namespace

// Every item and stone can be had somewhere, and the pieces of a devil are good for that devil.
TEST(WorldTest, GivesWhatItHasAndTakesThePiecesThatItGives) {
    std::set<std::pair<int, int>> given;
    std::set<int> found, taken;  // kinds of pieces
    visitWorld({}, [&](Data& record, const std::string& field) {
        const int type = number(record, "type"), id = number(record, "id");
        // A record with a number is something handed out, except under "material", where it is
        // what something costs.
        const bool isPrize = record.Find("num") && field != "material";
        if (isPrize) given.emplace(type, id);
        if (field == "get_item") given.emplace(PRIZE_TYPE_ITEM, id);
        given.emplace(PRIZE_TYPE_ITEM, number(record, "create_id"));
        // The same split for pieces: those among materials are taken, those elsewhere are found.
        if (type == PRIZE_TYPE_DEVIL_PIECE && record.Find("num")) (isPrize ? found : taken).insert(id);
    });
    std::vector<std::string> missing;
    const auto look = [&](const char* file, int type) {
        Data table = tableIn(file);
        for (Data& kind : table.List()) {
            // Items without an effect needn't be obtainable; of the other table every entry has to
            // be.
            const bool isThing = type != PRIZE_TYPE_ITEM || number(kind, "effect_type") != ITEM_EFFECT_NONE;
            if (isThing && !given.contains({type, number(kind, "id")})) missing.push_back(kind["name"].GetString());
        }
    };
    look("content/master/data1/item.json", PRIZE_TYPE_ITEM);
    look("content/master/data1/mgtm.json", PRIZE_TYPE_MAGATAMA);
    EXPECT_THAT(missing, IsEmpty());
    // Equality checks both directions: no piece is given that nothing takes, and none is asked for
    // that nothing gives.
    EXPECT_EQ(found, taken);
}

// Whatever waits for a quest waits for one that a screen lists.
TEST(WorldTest, ListsEveryQuestThatAConditionNames) {
    // Starts with 0 because a record without a condition adds 0 to the awaited ones.
    std::set<int> listed{0}, awaited;
    visitWorld({"map", "special_dungeons", "park", "fusion"}, [&](Data& record, const std::string& field) {
        if (field == "quests" || field == "rides") listed.insert(number(record, "id"));
        awaited.insert({number(record, "after"), number(record, "quest")});
    });
    std::vector<int> unlisted;
    // Needs both ranges in ascending order, which std::set provides.
    std::ranges::set_difference(awaited, listed, std::back_inserter(unlisted));
    EXPECT_THAT(unlisted, IsEmpty());
}
