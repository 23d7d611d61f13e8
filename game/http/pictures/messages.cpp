/*
 * Instantiates readReply for the three replies of the compendium.
 */
#include "game/http/pictures/messages.h"

#include "game/http/replies.h"

REPLIES(Pictures::PicturesResponse, Pictures::PicturesBrowseExecResponse, Pictures::PicturesRegistrationLockResponse)
