#pragma once

#include <string_view>

namespace GameServer {

struct Player;

// What players have done, for missions, orders and challenge tasks to count. A feature may add names of its own.
// Behind each stands its subject, where it has one.
namespace Deed {
constexpr std::string_view battleWon = "battle won",  // the summoner
    questCleared = "quest cleared",                   // the quest
    devilRecruited = "devil recruited",               // its kind
    devilGot = "devil got",                           // its kind
    stoneGot = "stone got",                           // its kind
    itemUsed = "item used",                           // the item
    tutorialEnded = "tutorial ended",                 // the tutorial
    summonerSkillLearned = "summoner skill learned",  // the summoner
    partyEdited = "party edited", helperSet = "helper set", helperUsed = "helper used", assisted = "assisted",
                           summoned = "summoned", fused = "fused", enhanced = "enhanced", evolved = "evolved",
                           awakened = "awakened", skillLearned = "skill learned", devilSold = "devil sold",
                           reviewed = "reviewed", stoneSet = "stone set", stoneEnhanced = "stone enhanced",
                           arenaFought = "arena fought", arenaWon = "arena won", floorCleared = "floor cleared",
                           harvested = "harvested", facilityRaised = "facility raised", bought = "bought",
                           blended = "blended", chatted = "chatted";
}  // namespace Deed

// Counts it, and tells Game::onDeed.
void note(Player& player, std::string_view deed, int subject = 0, int times = 1);
// How often the player has ever done it, to this subject or to any.
int tally(const Player& player, std::string_view deed, int subject = 0);

}  // namespace GameServer
