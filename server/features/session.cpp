/*
 * Answers the requests around an account: where the server's data lies, registration, login,
 * packed base data and the move to another device. A client proves itself by the account's secure
 * id together with the uuid of its current device, which checkIdentity compares. A move, by
 * transfer password or by social login, ends in handOver, which issues a new uuid; the new device
 * then goes through logIn, which finishes the move and fills the reply.
 */
#include "server/session.h"
#include "engine/base/digest.h"
#include "framework/common/Build.h"
#include "framework/common/server/ResCode.h"
#include "game/common/settings/identity.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/facebook/messages.h"
#include "game/http/messages.h"
#include "packer/content.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/devils.h"
#include "server/profile.h"

namespace GameServer {

using namespace Ashgrove::Http;
using namespace ZORNFW::Common::Server;
namespace Define = Ashgrove::Server::Define;
namespace Build = ZORNFW::Common::Build;
using Ashgrove::Common::Static::GetSecureID;

namespace {

void checkIdentity(const Player& player, const std::string& uuid, const std::string& secureId) {
    if (secureId != GetSecureID(player.account))
        throw Refusal{ResCode::SECURE_ID_CHECK_FAILURE, "This isn't your account."};
    // An empty uuid gets a code of its own, apart from one that a move has replaced.
    if (uuid.empty()) throw Refusal{ResCode::UUID_EMPTY, "The device is unknown."};
    if (uuid != player.uuid) throw Refusal{ResCode::UUID_CHECK_FAILURE, "The account has moved to another device."};
}

// From now on the other device is out. The password holds until this one is in: a client that was closed meanwhile has
// nothing else.
void handOver(Player& player, auto& reply) {
    player.uuid = newToken();
    // logIn reads this to know that the transfer password has served and can be cleared.
    player.isMoving = true;
    player.session.clear();
    reply.account_id = player.account;
    reply.uuid = player.uuid;
    reply.transfer_id = player.transferId;
}

struct SocialLogins {
    static constexpr const char* savedAs = "social logins";
    std::map<std::string, std::string> accounts;  // by the digest of the id at the social network
    FIELDS(accounts)
};

// A login leads to one account, and an account has one login.
void addSocialLogins(Server& server, Game& game) {
    using namespace Facebook;
    server.on<AccountTransferFacebookRegistRequest>(
        [&game](Player& player, const AccountTransferFacebookRegistRequest& request, Response&) {
            checkIdentity(player, request.uuid, request.secure_id);
            if (request.fb_user_id.empty()) throw Refusal{Define::ResCode::PARAMETER, "There is no login."};
            auto& accounts = game.state<SocialLogins>().accounts;
            if (accounts.contains(request.fb_user_id) && accounts.at(request.fb_user_id) != player.account)
                throw Refusal{Define::ResCode::SOCIAL_LOGIN_TAKEN, "The login leads to another account."};
            // Earlier ties go first: if login A led to this account and B is registered now, only
            // B leads to it afterwards.
            std::erase_if(accounts, [&](const auto& tie) { return tie.second == player.account; });
            accounts[request.fb_user_id] = player.account;
        });
    server.on<AccountTransferFacebookRequest>(
        [&game](const AccountTransferFacebookRequest& request, AccountTransferFacebookResponse& reply) {
            const auto& accounts = game.state<SocialLogins>().accounts;
            if (!accounts.contains(request.fb_user_id))
                throw Refusal{Define::ResCode::DATA_NOT_EXIST, "No account is tied to this login."};
            // at() throws if players lacks the account, so a tie must not outlive its account.
            handOver(*game.players.at(accounts.at(request.fb_user_id)), reply);
        });
}

}  // namespace

void logIn(Game& game, Server::Session& session, const LoginRequest& request, LoginResponse& reply) {
    if (request.account.empty()) throw Refusal{Define::ResCode::PARAMETER, "There is no account."};
    // Clients remember their players longer than the server does.
    const auto known = game.players.find(request.account);
    // An unknown account is added with the uuid it brings, so the comparison in checkIdentity
    // holds for it; an empty uuid is still refused.
    const auto player = known == game.players.end() ? game.addPlayer(request.account, request.uuid) : known->second;
    // Stands before the changes below, so a refused login leaves the password, the session and
    // loginTime as they were.
    checkIdentity(*player, request.uuid, request.secure_id);
    // Clears the password only after a move; an ordinary login keeps one that was set for later.
    if (std::exchange(player->isMoving, false)) player->transferPassword.clear();
    session.logIn(player);
    player->language = session.language;
    // Language and time are set before the listeners run, so that these see the new login.
    // loginTime also marks the login for the offers at home, which compare it with offeredTo.
    player->loginTime = game.clock.now();
    for (const auto& listener : game.onLogin) listener(*player);

    // Loaded first, so that the fields set from the player below have the last word.
    game.texts.at(session.language)["login"].Load(reply);
    reply.sid = session.id;
    reply.user_id = player->id;
    reply.user_name = player->name;
    reply.gnd = player->gender;
    reply.tutorial_step = player->tutorialStep;
    reply.basedata_version = game.masterData.versions(session.language);
    reply.tips_lv = player->level;
    reply.rank_name = rankOf(*player).name;
    reply.devil_num = int(player->devils.size());
    reply.capacity_up = nextCapacity(*player);
    reply.login_bonus_ts = Clock::dayBegins;
    // The dungeon tells of its points running out each time that they do.
    auto& tutorials = reply.igt_list.entries();
    std::ranges::remove_copy(player->pendingTutorials, std::back_inserter(tutorials),
                             Define::Tutorial::DUNGEON_DP_ZERO);
    if (player->tutorialStep != Define::Tutorial::NONE) game.texts.at(session.language)["tutorial"].Load(reply);
    reply.tutorial_prefix = "tutorial/";
    reply.latest_version = Build::version;
}

void addSession(Server& server, Game& game) {
    addSocialLogins(server, game);

    server.on<GetUrlRequest>([&](const GetUrlRequest& request, GetUrlResponse& reply) {
        reply.base_data_url = reply.chat_url = server.root() + "/socialsv/";
        reply.asset_bundle_url = server.root() + "/bundles";
        reply.asset_bundle_version = Packing::bundleVersion;
        // Language 3 gets the zh_hant pages, any other number the ja ones. store_url is built on
        // the result and has to follow it.
        reply.web_url = server.root() + (request.lang == 3 ? "/web/zh_hant/" : "/web/ja/");
        reply.store_url = reply.web_url + "store/";
        reply.server_id = "local";
        reply.sv_revision = Build::revision;
        reply.sv_branch = "main";
        // Any difference counts, so a client with a newer version is told to update as well.
        reply.is_need_version_up = request.check_code != Build::version;
    });

    server.on<RegistAccountRequest>([&](const RegistAccountRequest&, RegistAccountResponse& reply) {
        // The first token becomes the account and the second the uuid. No session is opened here;
        // the client logs in with them in a request of its own.
        const auto player = game.addPlayer(newToken(), newToken());
        reply.account_id = player->account;
        reply.uuid = player->uuid;
        reply.transfer_id = player->transferId;
    });

    server.on<LoginRequest>([&](Server::Session& session, const LoginRequest& request, LoginResponse& reply) {
        logIn(game, session, request, reply);
    });

    server.on<GetBaseDataRequest>(
        [&](Server::Session& session, const GetBaseDataRequest& request, GetBaseDataResponse& reply) {
            const std::string* packed = game.masterData.packed(session.language, request.type);
            if (!packed) throw Refusal{Define::ResCode::BASE_DATA_NOT_EXIST, "There is no such data."};
            reply.data = engine::toBase64(*packed);
        });

    server.on<AccountTransferPasswordRegistRequest>(
        [&](Player& player, const AccountTransferPasswordRegistRequest& request, Response&) {
            checkIdentity(player, request.uuid, request.secure_id);
            if (request.transfer_id != player.transferId)
                throw Refusal{Define::ResCode::INVALID_USER_TRANSFER, "The transfer id is wrong."};
            // Replaces an earlier password. An empty one counts as none when a transfer is asked
            // for.
            player.transferPassword = request.password;
        });

    server.on<AccountTransferRequest>([&](const AccountTransferRequest& request, AccountTransferResponse& reply) {
        for (const auto& [account, player] : game.players) {
            if (player->transferId != request.transfer_id) continue;
            // Asked before the comparison, because an empty password in the request would equal
            // one that was never set.
            if (player->transferPassword.empty())
                throw Refusal{ResCode::TRANSFER_PASSWORD_NOT_EXIST, "No password has been set."};
            if (player->transferPassword != request.password)
                throw Refusal{ResCode::TRANSFER_PASSWORD_DIFFER, "The password is wrong."};
            return handOver(*player, reply);
        }
        throw Refusal{Define::ResCode::INVALID_USER_TRANSFER, "The transfer id is wrong."};
    });
}

}  // namespace GameServer
