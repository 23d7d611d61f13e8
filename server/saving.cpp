/*
 * Handles the marks between JSON values for the templates that read and write records.
 */
#include "server/saving.h"

namespace GameServer::Saving {

bool hasMore(Reader& reader, char end) {
    // The comma is optional, so one before the end mark is passed over too.
    reader.pass(',');
    if (reader.IsError || reader.peek() == '\0')
        throw std::runtime_error("the JSON text breaks off in line " + std::to_string(reader.line()));
    return !reader.pass(end);
}

void open(Reader& reader, char begin) {
    reader.pass(':');
    if (!reader.pass(begin))
        throw std::runtime_error(std::string(1, begin) + " is missing in line " + std::to_string(reader.line()));
}

void separate(std::string& json) {
    // The first entry follows the opening mark directly and takes no comma.
    if (json.back() != '{' && json.back() != '[') json += ',';
}

void writeKey(std::string& json, std::string_view key) {
    separate(json);
    ZORNFW::Common::Json::writeJson(json, std::string(key));
    json += ':';
}

}  // namespace GameServer::Saving
