/*
 * Instantiates readReply for the reply that carries the player's options.
 */
#include "game/http/setting/messages.h"

#include "game/http/replies.h"

REPLIES(Setting::SettingResponse)
