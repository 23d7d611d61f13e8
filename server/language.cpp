/*
 * Brings a JSON text with Japanese and Chinese side by side into one language by searching it as
 * plain text: it copies up to each pair, writes the chosen words under the plain key and leaves
 * out the `_zh` member.
 */
#include "server/language.h"

namespace GameServer {
namespace {

// Behind the text, or the list of texts, that begins at this place.
size_t endOfWords(std::string_view json, size_t place) {
    if (json[place] == '[') {
        // Texts in a list are skipped whole, so that a bracket within one doesn't end the list.
        for (++place; json.at(place) != ']';) place = json[place] == '"' ? endOfWords(json, place) : place + 1;
    } else {
        for (++place; json.at(place) != '"';) place += json[place] == '\\' ? 2 : 1;
    }
    return place + 1;
}

}  // namespace

std::string inLanguage(Language language, const std::string& json) {
    constexpr std::string_view mark = "_zh\":";
    const auto valueAfter = [&](size_t colon) { return json.find_first_not_of(" \n", colon + 1); };
    std::string one;
    size_t done = 0;
    for (size_t found; (found = json.find(mark, done)) != json.npos;) {
        const size_t key = json.rfind('"', found), twin = json.rfind(json.substr(key, found - key) + "\":", key);
        // The twin has to lie behind `done`, for what comes before that is already written.
        if (twin == json.npos || twin < done) throw std::runtime_error(json.substr(key, 60) + " follows no Japanese");
        const size_t japanese = valueAfter(json.find(':', twin)), chinese = valueAfter(json.find(':', found));
        const size_t chosen = language == Language::Chinese ? chinese : japanese;
        one.append(json, done, japanese - done).append(json, chosen, endOfWords(json, chosen) - chosen);
        done = endOfWords(json, japanese);
        // Stops before the comma that parts the two members, so that none is left over.
        one.append(json, done, json.rfind(',', key) - done);
        done = endOfWords(json, chinese);
    }
    return one.append(json, done);
}

}  // namespace GameServer
