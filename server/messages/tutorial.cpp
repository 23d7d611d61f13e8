/*
 * Answers the loading screen's request and takes a new player through the tutorial. Creating the
 * user stores name and gender and moves the step to BATTLE; entering the battle moves it on to
 * NONE. The step is kept in the player, so it outlasts the single request.
 */
#include "engine/files.h"
#include "game/http/load/messages.h"
#include "game/http/tutorial/messages.h"
#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

using namespace Ashgrove::Http;
namespace Step = Ashgrove::Server::Define::Tutorial;

void addTutorial(Server& server, Game& game) {
    // What the artists wrote is the reply.
    server.on<Load::LoadInfoRequest>([&](const Load::LoadInfoRequest& request, Load::LoadInfoResponse& reply) {
        // Only 3 chooses Zh_hant; every other number falls back to Ja.
        const char* language = request.lang == 3 ? "Zh_hant" : "Ja";
        const auto text = engine::readFile(game.content / "texts" / language / "loading.json");
        reply = ZORNFW::Common::Json::Reader(text.value()).read<Load::LoadInfoResponse>();
    });

    server.on<Tutorial::TutorialUserCreateRequest>([](Player& player, const auto& request, auto& reply) {
        player.name = request.name;
        player.gender = request.gender;
        player.tutorialStep = Step::BATTLE;
        reply.tutorial_quest_name = "Tutorial";
        reply.tutorial_quest_id = 1;
    });
    // The first battle ends the tutorial in this world.
    server.on<Tutorial::TutorialBattleEntryRequest>([](Player& player, const auto&, auto& reply) {
        player.tutorialStep = Step::NONE;
        reply.stage_name = "btl_stg_akiba_00";
        // Wave 1 of 1: the first wave is also the last.
        reply.wave = reply.wave_max = 1;
    });
}

}  // namespace GameServer
