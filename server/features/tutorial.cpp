#include "game/common/context/master.h"
#include "game/http/load/messages.h"
#include "game/http/tutorial/messages.h"
#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

using namespace Ashgrove::Http;
namespace Context = Ashgrove::Common::Context;
namespace Step = Ashgrove::Server::Define::Tutorial;

void addTutorial(Server& server, Game& game) {
    // Tips, and the devils that a player may meet.
    server.on<Load::LoadInfoRequest>([&](Server::Session& session, const auto&, Load::LoadInfoResponse& reply) {
        game.texts.at(session.language)["waiting"].Load(reply);
        for (const auto& devil : Context::master().devil)
            if (devil->pictures_no > 0)
                reply.devils.entries().push_back(std::make_shared<Load::SCDevil>(
                    Load::SCDevil{devil->name, Context::FindDevilRaceName(devil->race), devil->desc, devil->img, {}}));
    });

    server.on<Tutorial::TutorialUserCreateRequest>([&](Player& player, const auto& request, auto& reply) {
        player.name = request.name;
        player.gender = request.gender;
        player.tutorialStep = Step::BATTLE;
        game.texts.at(player.language)["tutorial"].Load(reply);
    });
}

}  // namespace GameServer
