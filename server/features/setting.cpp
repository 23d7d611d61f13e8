/*
 * Hands out a copy of the player's settings on request, and on a save assigns the whole request
 * over them, without comparing or merging fields.
 */
#include "game/http/setting/messages.h"
#include "server/Game.h"
#include "server/Server.h"

namespace GameServer {

using namespace Ashgrove::Http::Setting;

void addSetting(Server& server, Game&) {
    server.on<SettingRequest>([](Player& player, const SettingRequest&, SettingResponse& reply) {
        reply.setting_data = std::make_shared<SCSetting>(player.setting);
    });
    server.on<SettingSaveRequest>(
        [](Player& player, const SettingSaveRequest& request, Ashgrove::Http::Response&) { player.setting = request; });
}

}  // namespace GameServer
