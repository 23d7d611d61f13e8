/*
 * Shows the player's profile and lets them change its texts and name, look at a devil in detail
 * and buy back stamina. The profile is put together anew for each request from the player, the
 * master data and the usual messages of the language. The player's own messages are stored apart
 * in OwnMessages and laid over the usual ones only when shown. Texts and names are checked before
 * they are stored, so a refusal leaves the old ones in place.
 */
#include "game/http/const/records.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/master/master.h"
#include "game/http/user/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/devils.h"
#include "server/dungeons.h"
#include "server/map.h"
#include "server/names.h"
#include "server/people.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/stamina.h"
#include "server/summoners.h"
#include "server/tutorials.h"

namespace GameServer {

using namespace Http::User;

namespace {

// What others read of the player on the map, where the player has words of their own for it.
struct OwnMessages {
    static constexpr const char* savedAs = "profile messages";
    // Holds only what the player has edited; a type that isn't here shows the usual text.
    std::map<int, std::string> byType;
    FIELDS(byType)
};

const std::vector<SCMessage>& usualMessages(const Player& player) {
    return player.game->world<std::vector<SCMessage>>("profile_messages", player.language);
}

// Only devils with a positive pictures_no count, and a devil counts as had only in its basic
// archetype. With pictures_no of 0, 4 and 7, and the basic form of the second alone in the
// compendium, the record says 1 of 2.
std::shared_ptr<SCRecord> recordOf(const Player& player) {
    const auto record = std::make_shared<SCRecord>(int(player.clearedQuests.size()),
                                                   int(player.state<Gate::Progress>().cleared.size()));
    for (const auto& kind : Context::master().devil) {
        if (kind->pictures_no <= 0) continue;
        ++record->devil_max;
        const auto had = player.compendium.find(kind->id);
        record->devil_cur += had != player.compendium.end() && had->second.contains(Numbers::DEVIL_ARCHETYPE_BASIC);
    }
    record->summoner = int(player.summoners.size());
    return record;
}

void buyPoints(Player& player, Stamina kind, int cost, RecoverResponse& reply) {
    reply.val = refillWholly(player, kind);
    take(player, cp(cost));
    // Read after take, so that the reply shows what is left once the cost is paid.
    reply.cp_num = player.cp;
}

}  // namespace

void addUser(Server& server, Game&) {
    server.on<UserInfoRequest>([](Player& player, const auto&, UserInfoResponse& reply) {
        reply.usr_smn_id = heroOf(player);
        reply.usr = usr(player);
        reply.comment = player.comment;
        reply.record = recordOf(player);
        const auto& own = player.state<OwnMessages>().byType;
        // Each message is a copy, since the usual ones are shared and must not take on one
        // player's words.
        for (SCMessage message : usualMessages(player)) {
            if (own.contains(message.type)) message.msg = own.at(message.type);
            reply.msgs.entries().push_back(std::make_shared<SCMessage>(message));
        }
        reply.helper = findDevil(player, player.helper);
        reply.leader = findSummoner(player, leaderParty(player).summoner);
        reply.igt = igt(player, {Ashgrove::Server::Define::Tutorial::INGAME_PROFILE});
    });

    server.on<UserCommentRequest>([](Player& player, const UserCommentRequest& request, Http::Response&) {
        checkLength(request.msg, Numbers::USER_COMMENT_LENGTH_MAX, Code::USER_PROFILE_LENGTH);
        player.comment = request.msg;
    });

    server.on<UserMessageEditRequest>([](Player& player, const UserMessageEditRequest& request, Http::Response&) {
        // Only types among the usual messages are let in, because UserInfoRequest goes through
        // those and would not show another.
        if (std::ranges::count(usualMessages(player), request.type, &SCMessage::type) == 0)
            throw Refusal{Code::PARAMETER, "There is no such message."};
        // An own message can be replaced here but not taken back by sending an empty one.
        if (request.msg.empty()) throw Refusal{Code::MAP_ACTIVITY_MESSAGE_EMPTY, "The message is empty."};
        checkLength(request.msg, Numbers::USER_ACTIVITY_MESSAGE_LENGTH_MAX, Code::MAP_ACTIVITY_MESSAGE_COUNT_OVER);
        player.state<OwnMessages>().byType[request.type] = request.msg;
    });

    server.on<UserRenameRequest>([](Player& player, const UserRenameRequest& request, Http::Response&) {
        checkName(request.name);
        player.name = request.name;
    });

    server.on<UserDevilDetailRequest>(
        [](Player& player, const UserDevilDetailRequest& request, UserDevilDetailResponse& reply) {
            // A user_id of 0 stands for the player. An unknown user leaves the reply without a
            // devil and so meets the same refusal as an unknown card.
            const Player* owner = request.user_id == 0 ? &player : findPlayer(player, request.user_id);
            if (owner) reply.devil = findDevil(*owner, request.card_id);
            // Only the player's own request falls back on the enemies, and only when none of their
            // devils has this number.
            if (!reply.devil && request.user_id == 0) reply.devil = enemyByUniq(player, request.card_id);
            if (!reply.devil) throw Refusal{Code::FRIEND_USERS_AND_CARD_NOT_MATCH, "They have no such devil."};
        });

    server.on<UserRecoverApRequest>([](Player& player, const auto&, RecoverResponse& reply) {
        buyPoints(player, Stamina::AP, Context::consts().recover_ap_cost, reply);
    });
    server.on<UserRecoverBpRequest>([](Player& player, const auto&, RecoverResponse& reply) {
        buyPoints(player, Stamina::PP, Context::consts().recover_pp_cost, reply);
    });
}

}  // namespace GameServer
