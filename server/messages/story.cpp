/*
 * Answers a request for a story with the entry of the same path in stories.json, read anew each
 * time in the player's language. The path then joins the player's known stories.
 */
#include "engine/base/files.h"
#include "game/http/drama/messages.h"
#include "game/server/define/ResCode.h"
#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

using namespace Ashgrove::Http;

namespace {

// The path is only the key to search by: assigning a Story to the reply copies just its
// DramaResponse part.
struct Story : Drama::DramaResponse {
    std::string path;
    FIELDS_BEFORE(DramaResponse, path)
};

}  // namespace

void addStory(Server& server, Game& game) {
    server.on<Drama::DramaRequest>([&](Player& player, const Drama::DramaRequest& request,
                                       Drama::DramaResponse& reply) {
        const std::string text = inLanguage(player.language, engine::readFile(game.content / "stories.json").value());
        Array<Story> stories;
        ZORNFW::Common::Json::Reader(text).read(stories);
        const auto story = std::ranges::find(stories.entries(), request.path, &Story::path);
        // Refusing here, before the insert below, keeps paths without a story out of knownStories.
        if (story == stories.entries().end())
            throw Refusal{Ashgrove::Server::Define::ResCode::DATA_NOT_EXIST, "There is no such story."};
        reply = **story;
        player.knownStories.insert(request.path);
    });
}

}  // namespace GameServer
