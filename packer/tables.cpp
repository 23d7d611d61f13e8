/*
 * Joins the JSON tables of each master data folder into one object and sets it as that group's
 * base data.
 */
#include "packer/tables.h"

#include "engine/base/files.h"
#include "game/http/master/master.h"

namespace Packing {

std::string joinTables(const std::filesystem::path& folder) {
    std::string group = "{";
    // A file ability.json holding [1] gives {"ability": [1]}; no files give {}.
    for (const auto& table : engine::filesIn(folder))
        group += (group.size() > 1 ? ",\"" : "\"") + table.stem().string() + "\": " + engine::readFile(table).value();
    return group + '}';
}

void loadMasterData(const std::filesystem::path& content) {
    for (const char* group : {"data1", "data2", "data3"})
        Ashgrove::Common::Context::SetBaseData(group, joinTables(content / "master" / group));
}

}  // namespace Packing
