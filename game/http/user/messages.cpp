/*
 * Hands REPLIES the reply types defined for the profile; requests answered by a plain Response add
 * none.
 */
#include "game/http/user/messages.h"

#include "game/http/replies.h"

REPLIES(User::UserInfoResponse, User::UserDevilDetailResponse, User::RecoverResponse)
