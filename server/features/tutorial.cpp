#include "game/http/load/messages.h"
#include "game/http/tutorial/messages.h"
#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

using namespace Ashgrove::Http;
namespace Step = Ashgrove::Server::Define::Tutorial;

void addTutorial(Server& server, Game& game) {
    // Tips, and the devils that a player may meet.
    server.on<Load::LoadInfoRequest>([&](Server::Session& session, const auto&, Load::LoadInfoResponse& reply) {
        game.texts.at(session.language)["waiting"].Load(reply);
        const auto world = game.masterData.read<SCBD2>(session.language, "data2");
        for (const auto& devil : world.dvl) {
            const auto race = std::ranges::find(world.dvl_race, devil.race, &SCData::id);
            reply.devils.entries().push_back(
                std::make_shared<Load::SCDevil>(Load::SCDevil{devil.name, (*race).name, devil.desc, devil.img, {}}));
        }
    });

    server.on<Tutorial::TutorialUserCreateRequest>([&](Player& player, const auto& request, auto& reply) {
        player.name = request.name;
        player.gender = request.gender;
        player.tutorialStep = Step::BATTLE;
        game.texts.at(player.language)["tutorial"].Load(reply);
        reply.tutorial_quest_id = 1;
    });
}

}  // namespace GameServer
