/*
 * Hands REPLIES the reply types that the tutorial header defines itself; the battle requests there
 * answer with types of the Battle namespace, which aren't named here.
 */
#include "game/http/tutorial/messages.h"

#include "game/http/replies.h"

REPLIES(Tutorial::TutorialUserCreateResponse, Tutorial::TutorialMapResponse, Tutorial::TutorialFacilityResponse,
        Tutorial::TutorialSocietyResponse, Tutorial::TutorialFinishResponse, Tutorial::IngameTutorialCheckResponse,
        Tutorial::IngameTutorialEndResponse)
