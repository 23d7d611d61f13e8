/*
 * Pairs the debug requests with their replies. Each request passes itself and its reply type to
 * Message and carries a route whose URL begins with dbg/. Login and talk extend the ordinary
 * replies by inheritance, while the other requests take an existing reply type as it stands.
 */
#pragma once

#include "game/http/battle/messages.h"
#include "game/http/messages.h"
#include "game/http/offer/records.h"
#include "game/http/party/messages.h"

// What only a developers' server answers.
namespace Ashgrove::Http::Dbg {

struct DbgLoginResponse : LoginResponse {
    std::string transfer_id;
    std::shared_ptr<Offer::SCOfferGacha> ofr_gch;
    FIELDS_BEFORE(LoginResponse, transfer_id, ofr_gch)
};
struct DbgLoginRequest : Message<DbgLoginRequest, DbgLoginResponse> {
    static constexpr Route route{.url = "dbg/DbgLogin.do", .key = Key::None};
    std::string account, uuid, secure_id, check_code;
    int lang = 0, platform = 0;
    std::string country;
    FIELDS(account, uuid, secure_id, check_code, lang, platform, country)
};

// Answered with the same RegistAccountResponse type as it stands, so code that takes that reply
// can take this one too.
struct DbgRegistAccountRequest : Message<DbgRegistAccountRequest, RegistAccountResponse> {
    static constexpr Route route{.url = "dbg/DbgRegistAccount.do", .key = Key::None};
    std::string dbg_account;
    int platform = 0;
    std::string country;
    int lang = 0;
    FIELDS(dbg_account, platform, country, lang)
};

// Declares no fields of its own: the route alone tells the server what is wanted.
struct DbgFriendRegistRequest : Message<DbgFriendRegistRequest, Party::HelperResponse> {
    static constexpr Route route{.url = "dbg/DbgFriendRegist.do", .key = Key::None};
};

struct SCSpeakType {
    std::string name;
    int id = 0;
    FIELDS(name, id)
};
// Still a BattleTalkResponse, so it fits wherever a reply of that type is read; the list only
// comes on top.
struct DbgTalkResponse : Battle::BattleTalkResponse {
    Array<SCSpeakType> speak_list;
    FIELDS_BEFORE(Battle::BattleTalkResponse, speak_list)
};
struct DbgTalkRequest : Message<DbgTalkRequest, DbgTalkResponse> {
    static constexpr Route route{.url = "dbg/DbgTalk.do", .key = Key::None};
    int topic = 0, speak = 0, select = 0, talk_type = 0, is_contract = 0;
    FIELDS(topic, speak, select, talk_type, is_contract)
};

struct DbgTutorialSkipRequest : Message<DbgTutorialSkipRequest, Response> {
    // Names no key, so the default that Route gives its member holds, whereas the routes above all
    // state Key::None.
    static constexpr Route route{.url = "dbg/DbgTutorialSkip.do"};
    int skip = 0;
    FIELDS(skip)
};

struct DbgUserSearchRequest : Message<DbgUserSearchRequest, Response> {
    static constexpr Route route{.url = "dbg/DbgUserSearch.do", .key = Key::Default};
    std::string account_id;
    int type = 0;
    FIELDS(account_id, type)
};

}  // namespace Ashgrove::Http::Dbg
