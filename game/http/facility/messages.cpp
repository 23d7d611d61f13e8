/*
 * Hands REPLIES both facility replies; FacilityHarvestResponse is an alias and needs no entry.
 */
#include "game/http/facility/messages.h"

#include "game/http/replies.h"

REPLIES(Facility::FacilityResponse, Facility::FacilityLevelUpResponse)
