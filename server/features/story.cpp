#include "engine/base/files.h"
#include "game/http/define/ResCode.h"
#include "game/http/drama/messages.h"
#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

using namespace Ashgrove::Http;

void addStory(Server& server, Game& game) {
    std::map<std::string, std::string> stories;  // by their path
    const auto folder = game.content / "stories";
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
        if (file.path().extension() == ".json")
            stories[file.path().lexically_relative(folder).replace_extension()] = engine::readFile(file).value();

    server.on<Drama::DramaRequest>([stories](Player& player, const Drama::DramaRequest& request,
                                             Drama::DramaResponse& reply) {
        const auto story = stories.find(request.path);
        if (story == stories.end())
            throw Refusal{Ashgrove::Server::Define::ResCode::DATA_NOT_EXIST, "There is no such story."};
        reply = ZORNFW::Common::Json::Reader(inLanguage(player.language, story->second)).read<Drama::DramaResponse>();
        player.knownStories.insert(request.path);
    });
}

}  // namespace GameServer
