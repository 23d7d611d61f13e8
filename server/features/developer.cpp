#include "framework/common/server/ResCode.h"
#include "game/http/dbg/messages.h"
#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/offers.h"
#include "server/people.h"
#include "server/session.h"

namespace GameServer {

void addDeveloperMessages(Server& server, Game& game) {
    using namespace Http::Dbg;
    using Session = Server::Session;

    server.on<DbgLoginRequest>([&game](Session& session, const DbgLoginRequest& request, DbgLoginResponse& reply) {
        Http::LoginRequest login;
        login.setFields(request.account, request.uuid, request.secure_id, request.check_code, request.lang,
                        request.platform, request.country);
        logIn(game, session, login, reply);
        reply.transfer_id = session.player->transferId;
        reply.ofr_gch = offerGachaOf(*session.player);
    });

    server.on<DbgRegistAccountRequest>(
        [&game](const DbgRegistAccountRequest& request, Http::RegistAccountResponse& reply) {
            if (request.dbg_account.empty() || game.players.contains(request.dbg_account))
                throw Refusal{Ashgrove::Server::Define::ResCode::PARAMETER, "This account can't be had."};
            const bool isSeasoned = request.dbg_account == "seasoned";  // each is another
            const auto player = isSeasoned ? game.addSeasonedPlayer() : game.addPlayer(request.dbg_account, newToken());
            reply.account_id = player->account;
            reply.uuid = player->uuid;
            reply.transfer_id = player->transferId;
        });

    server.on<DbgFriendRegistRequest>(
        [&game](Session& session, const DbgFriendRegistRequest&, Http::Party::HelperResponse&) {
            if (!session.player) throw Refusal{ZORNFW::Common::Server::ResCode::SESSION_TIMEOUT, "Please log in."};
            for (const Player* other : madeUpPlayers(game, session.language)) session.player->friends.insert(other->id);
        });

    server.on<DbgTutorialSkipRequest>([](Player& player, const DbgTutorialSkipRequest&, Http::Response&) {
        player.tutorialStep = Ashgrove::Server::Define::Tutorial::NONE;
        player.pendingTutorials.clear();
    });

    server.on<DbgTalkRequest>([](const DbgTalkRequest&, DbgTalkResponse&) {});
    server.on<DbgUserSearchRequest>([](const DbgUserSearchRequest&, Http::Response&) {});
}

}  // namespace GameServer
