/*
 * Covers the profile: reading it, changing its comment, messages and name, looking at another
 * player's devil, and refilling points. The three edits are answered by a plain Response, so they
 * bring back no new profile, and whoever shows one has to update it or ask again. Every route here
 * sets its key to Key::None, which the routes of the tutorial and the society leave at the
 * default.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/devil/records.h"
#include "game/http/summoner/records.h"
#include "game/http/tutorial/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::User {

// The player's profile.
struct UserInfoResponse : Response {
    int usr_smn_id = 0;
    std::shared_ptr<SCUser> usr;
    std::string comment;
    std::shared_ptr<SCRecord> record;
    Array<SCMessage> msgs;
    // This and the two pointers after it are optional and can be null; only usr is required.
    std::shared_ptr<Devil::SCDevil> helper;
    std::shared_ptr<Summoner::SCSummoner> leader;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, usr_smn_id, usr, comment, record, msgs, helper, leader, igt)
    NEEDS(usr)
};
struct UserInfoRequest : Message<UserInfoRequest, UserInfoResponse> {
    static constexpr Route route{.url = "UserInfo.do", .key = Key::None};
};

struct UserCommentRequest : Message<UserCommentRequest, Response> {
    static constexpr Route route{.url = "UserComment.do", .key = Key::None};
    std::string msg;
    FIELDS(msg)
};

struct UserMessageEditRequest : Message<UserMessageEditRequest, Response> {
    static constexpr Route route{.url = "UserMessageEdit.do", .key = Key::None};
    // Says which of the messages is changed, as one request carries a single text.
    int type = 0;
    std::string msg;
    FIELDS(type, msg)
};

struct UserRenameRequest : Message<UserRenameRequest, Response> {
    static constexpr Route route{.url = "UserRename.do", .key = Key::None};
    std::string name;
    FIELDS(name)
};

// Another player's devil in full.
struct UserDevilDetailResponse : Response {
    std::shared_ptr<Devil::SCDevil> devil;
    FIELDS_BEFORE(Response, devil)
    NEEDS(devil)
};
// Takes the owner's id along with that of the card; card_id is 64 bits wide and user_id isn't.
struct UserDevilDetailRequest : Message<UserDevilDetailRequest, UserDevilDetailResponse> {
    static constexpr Route route{.url = "UserDevilDetail.do", .key = Key::None};
    int user_id = 0;
    int64_t card_id = 0;
    FIELDS(user_id, card_id)
};

// Refills AP or PP for CP.
struct RecoverResponse : Response {
    // The reply doesn't say which kind of points it counts, so the caller has to know it from the
    // request that it sent.
    int val = 0;     // points refilled
    int cp_num = 0;  // CP left
    FIELDS_BEFORE(Response, val, cp_num)
    NEEDS(val, cp_num)
};
// Carries no amount: how much is refilled is known only from val in the reply.
struct UserRecoverApRequest : Message<UserRecoverApRequest, RecoverResponse> {
    static constexpr Route route{.url = "UserRecoverAp.do", .key = Key::None};
};
// Shares its reply type with UserRecoverApRequest, so the two differ in their routes alone.
struct UserRecoverBpRequest : Message<UserRecoverBpRequest, RecoverResponse> {
    static constexpr Route route{.url = "UserRecoverBp.do", .key = Key::None};
};

}  // namespace Ashgrove::Http::User
