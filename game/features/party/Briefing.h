#pragma once

#include "game/battle/Argument.h"
#include "game/features/party/BriefingView.h"
#include "game/features/party/Screen.h"
#include "game/http/quest/records.h"

namespace Ashgrove::Game::Party {

// The last screen before a battle. It remembers which party stood in each of its slots, lets the player change parties
// and devils, and sees that those who set out can.
//
//     Task<bool> Control::load() { return fetch(false); }
//     void Control::open() {
//         frameBriefing(Tab::Map, "bgm_map");
//         openBriefing(slotKeys("QuestHeroParty", quest.pty), helper);
//         view->showQuest(quest.name, quest.ap);
//     }
//     Routine Control::start() {
//         if (co_await areReady(warning)) co_await enterQuest(quest, {.areaName = name});
//     }
class Briefing : public Screen {
protected:
    // The preferences that hold the summoners of a quest's one or two slots.
    static std::vector<std::string> slotKeys(const std::string& prefix, int parties);

    // In open: the usual frame, and then a slot for each of these preferences.
    void frameBriefing(Tab tab, std::string music, std::string banner = "battle_party_msg");
    void openBriefing(std::vector<std::string> keys, HelperRef helper, bool takesHelper = true);
    virtual Routine start() = 0;  // the battle button

    // No, when the player has read what stands in the way, or has shrunk back from this warning.
    Task<bool> areReady(std::string warning);
    // Enters it with the parties and the helper on screen, and sets out through its story if there is one to tell. No,
    // when the server has refused.
    Task<bool> enterQuest(Http::Quest::SCQuestBase quest, Scenes::Battle::Argument battle, std::string story = {});
    // To a battle that the server has begun. Who comes back to this screen afterwards gets the parties anew.
    void setOut(const Scenes::Battle::Argument& battle, const std::string& story = {});

    void pickParty(int slot, Lesson lesson = {});
    void pickDevil(const PartyRef& party, int position, Lesson lesson = {});
    // The number of the party in a slot, or 0.
    int numberIn(size_t slot) const { return slot < parties.size() && parties[slot] ? parties[slot]->idx : 0; }

    void receive(const Handover& result) override;

    std::vector<PartyRef> parties;  // main and sub; a slot for which the player has none is empty
    Ref<BriefingView> view;
    std::vector<Ref<RowView>> rows;
    bool hidesLocks = false;  // while a tutorial edits what is still locked

private:
    struct Choice {
        size_t slot = 0;
        int before = 0, now = 0;  // summoners
    };
    void fillSlots(const std::vector<std::string>& keys);

    std::optional<Choice> choice_;
    HelperRef helper_;
};

}  // namespace Ashgrove::Game::Party
