#pragma once

#include "game/http/Message.h"

// A player's account can be tied to their login at the social network, instead of or beside a transfer id and password.
// The server knows them there by a digest of their id.
namespace Ashgrove::Http::Facebook {

// Ties the account to the login.
struct AccountTransferFacebookRegistRequest : Message<AccountTransferFacebookRegistRequest, Response> {
    static constexpr Route route{
        .url = "common/facebook/AccountTransferFacebookRegist.do", .key = Key::None, .post = true};
    std::string fb_user_id, uuid, secure_id;
    FIELDS(fb_user_id, uuid, secure_id)
};

// Brings the account that is tied to the login over from another device.
struct AccountTransferFacebookResponse : Response {
    std::string account_id, uuid, transfer_id;
    int year = 0, month = 0, day = 0;
    FIELDS_BEFORE(Response, account_id, uuid, transfer_id, year, month, day)
    NEEDS(account_id, uuid)
};
struct AccountTransferFacebookRequest : Message<AccountTransferFacebookRequest, AccountTransferFacebookResponse> {
    static constexpr Route route{.url = "common/facebook/AccountTransferFacebook.do", .key = Key::Default};
    std::string fb_user_id, secure_id;
    int platform = 0;
    FIELDS(fb_user_id, secure_id, platform)
};

}  // namespace Ashgrove::Http::Facebook
