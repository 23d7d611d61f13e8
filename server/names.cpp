/*
 * Throws a Refusal for blank names and overlong texts, measured in UTF-16 units, so that an emoji
 * counts as two.
 */
#include "server/names.h"

#include "engine/base/utf8.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "server/Refusal.h"

namespace GameServer {

void checkName(const std::string& name) {
    // An empty name also gives npos, so one test refuses both "" and mere blanks.
    if (engine::toUtf16(name).find_first_not_of(u" \t\r\n\u3000") == std::u16string::npos)
        throw Refusal{Code::USER_NAME_EMPTY, "The name is empty."};
    checkLength(name, Ashgrove::Server::Define::Game::USER_NAME_LENGTH_MAX, Code::USER_NAME_LENGTH);
}

void checkLength(const std::string& text, int most, int code) {
    if (engine::toUtf16(text).size() > size_t(most)) throw Refusal{code, "The text is too long."};
}

}  // namespace GameServer
