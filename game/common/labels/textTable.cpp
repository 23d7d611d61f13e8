/*
 * Merges text files, in which each key has a list with one text per language, into a single JSON
 * object for one language. clientTexts reads the JSON files among the resources and passes their
 * contents, not their names, to textTable.
 */
#include "game/common/labels/textTable.h"

#include "engine/assets/Resources.h"
#include "framework/json/Data.h"
#include "framework/json/writing.h"

namespace Ashgrove::Common::Static {

std::string textTable(const std::vector<std::string>& files, std::string_view language) {
    namespace Json = ZORNFW::Common::Json;
    // Any language but "Zh_hant" gets the first column.
    const size_t column = language == "Zh_hant" ? 1 : 0;
    std::string table = "{";
    for (const std::string& file : files) {
        Json::Data texts = Json::Data::CreateFromJsonText(file).value();
        for (auto& [key, both] : texts.Dict()) {
            // Looks at the length, so commas stay right across files, even empty ones.
            if (table.size() > 1) table += ',';
            Json::writeJson(table, key);
            table += ':';
            Json::writeJson(table, both.List().at(column).GetString());
        }
    }
    return table + '}';
}

std::string clientTexts(std::string_view language) {
    std::vector<std::string> files;
    for (const std::string& name : engine::Resources::list("texts"))
        if (name.ends_with(".json")) files.push_back(engine::Resources::read(name).value());
    return textTable(files, language);
}

}  // namespace Ashgrove::Common::Static
