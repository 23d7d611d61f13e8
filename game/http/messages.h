#pragma once

#include "game/http/BaseData.h"
#include "game/http/Message.h"

// What carries the client from its installation into a session.
namespace Ashgrove::Http {

// Where everything is, and whether this client is too old for it.
struct GetUrlResponse : Response {
    std::string asset_bundle_url, base_data_url, web_url, store_url;  // base_data_url: the game's server
    std::string asset_bundle_version, chat_url, sv_revision, sv_branch;
    std::string server_id;  // each server has accounts of its own
    int8_t is_need_version_up = 0;
    FIELDS_BEFORE(Response, asset_bundle_url, base_data_url, web_url, store_url, asset_bundle_version, chat_url,
                  sv_revision, sv_branch, server_id, is_need_version_up)
    NEEDS(base_data_url, asset_bundle_url)
};
struct GetUrlRequest : Message<GetUrlRequest, GetUrlResponse> {
    static constexpr Route route{.url = "common/GetUrl.do", .key = Key::Default, .server = "root"};
    std::string check_code;  // the client's version
    int platform = 0, lang = 0;
    std::string bundle_id;
    FIELDS(check_code, platform, lang, bundle_id)
};

// A new player.
struct RegistAccountResponse : Response {
    std::string account_id, uuid, transfer_id;
    FIELDS_BEFORE(Response, account_id, uuid, transfer_id)
    NEEDS(account_id, uuid)
};
struct RegistAccountRequest : Message<RegistAccountRequest, RegistAccountResponse> {
    static constexpr Route route{.url = "RegistAccount.do", .key = Key::Default};
    int platform = 0;
    std::string country;
    int lang = 0;
    FIELDS(platform, country, lang)
};

struct LoginResponse : Response {
    std::string sid;
    int user_id = 0;
    std::string user_name, rank_name;
    int gnd = 0;
    int tutorial_step = 0;  // decides which scene follows the title
    std::string tutorial_quest_name;
    int tutorial_quest_id = 0;
    Array<SCBDVersion> basedata_version;
    int tips_lv = 0;
    Array<int> igt_list;  // the in-game tutorials yet to be shown
    std::shared_ptr<Devil::SCCapacityUp> capacity_up;
    int devil_num = 0;
    Array<std::string> rand_names;  // for players who can't think of one
    std::string tutorial_prefix;
    std::string latest_version;  // of the client
    int64_t login_bonus_ts = 0;
    FIELDS_BEFORE(Response, sid, user_id, user_name, rank_name, gnd, tutorial_step, tutorial_quest_name,
                  tutorial_quest_id, basedata_version, tips_lv, igt_list, capacity_up, devil_num, rand_names,
                  tutorial_prefix, latest_version, login_bonus_ts)
    NEEDS(sid)
};
struct LoginRequest : Message<LoginRequest, LoginResponse> {
    static constexpr Route route{.url = "Login.do", .key = Key::Default};
    std::string account, uuid, secure_id, check_code;
    int lang = 0, platform = 0;
    std::string country;
    FIELDS(account, uuid, secure_id, check_code, lang, platform, country)
};

// Brings the player's account over from another device.
struct AccountTransferResponse : Response {
    std::string account_id, transfer_id, uuid;
    int year = 0, month = 0, day = 0;
    FIELDS_BEFORE(Response, account_id, transfer_id, uuid, year, month, day)
    NEEDS(account_id, uuid)
};
struct AccountTransferRequest : Message<AccountTransferRequest, AccountTransferResponse> {
    static constexpr Route route{.url = "common/AccountTransfer.do", .key = Key::Default};
    std::string transfer_id, password, secure_id;
    int platform = 0;
    FIELDS(transfer_id, password, secure_id, platform)
};

// Sets the password with which another device can ask for the account.
struct AccountTransferPasswordRegistRequest : Message<AccountTransferPasswordRegistRequest, Response> {
    static constexpr Route route{.url = "common/AccountTransferPasswordRegist.do", .key = Key::None, .post = true};
    std::string account, transfer_id, password, uuid, secure_id;
    FIELDS(account, transfer_id, password, uuid, secure_id)
};

// One group of the master data.
struct GetBaseDataResponse : Response {
    std::string data;  // Base64 of the packed JSON text
    FIELDS_BEFORE(Response, data)
    NEEDS(data)
};
struct GetBaseDataRequest : Message<GetBaseDataRequest, GetBaseDataResponse> {
    static constexpr Route route{.url = "GetBaseData.do", .timeout = 15};
    std::string type;
    FIELDS(type)
};

}  // namespace Ashgrove::Http
