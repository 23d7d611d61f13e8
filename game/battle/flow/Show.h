#pragma once

#include <glm/vec2.hpp>
#include <string>
#include <vector>

#include "game/battle/flow/Blows.h"
#include "game/battle/flow/StoryPlayer.h"
#include "game/battle/rules/ConditionalManager.h"
#include "game/common/words.h"
#include "game/http/battle/messages.h"
#include "game/http/drama/messages.h"

namespace Ashgrove::Scenes::Battle {

class ModelGroup;

// What players see of a battle, moment by moment. The battle waits for each routine to end before it goes on.
//
// This one shows nothing and answers every question by itself; the stage and its HUD are another.
class Show {
public:
    virtual ~Show() = default;
    using Routine = engine::Routine;

    // The battle and its waves
    virtual Routine loads() { return {}; }
    virtual Routine battleStarts() { return {}; }
    virtual bool skipsStart() { return true; }  // the player taps meanwhile: whether the rest is left out
    virtual Routine waveStarts() { return {}; }
    virtual Routine waveLoads() { return {}; }
    // Fallen enemies of a secret dungeon come back.
    virtual Routine enemiesReturn(const std::vector<ModelDevil*>&) { return {}; }

    // Turns
    virtual Routine turnStarts(bool /*isPlayer*/, bool /*isFirst*/) { return {}; }
    virtual void unitTurnStarts(ModelDevil&, bool /*hasBonus*/) {}
    virtual Routine heals(Action&) { return {}; }  // as the unit's turn comes
    // So many, of which one that has nearly all can't use every one.
    virtual void regainsMP(ModelDevil& /*own*/, int /*mp*/) {}
    virtual void turnEnds() {}  // buffs and statuses have counted down
    // A summoner who isn't in the battle helps.
    virtual Routine supporterHelps(int /*summoner*/, const SummonerSkill&) { return {}; }
    // Before a skill that is played by itself.
    virtual Routine conditionalSkill(const Conditional&) { return {}; }

    // Ends when the player has closed what lay over the battle. Nobody speaks to them before.
    virtual Routine comesToFront() { return {}; }
    // A tutorial lays its pages over the battle, from this one on, and lets go of it when the player has done what they
    // say. Their scripts have the tutorial's path and the page's number, or the path alone for 0. Whether they could be
    // told is said.
    virtual Task<bool> teaches(const Http::Tutorial::SCInGameTutorial&, int /*page*/) { co_return true; }
    // A page of the story that explains the very first battle. The sixth waits for the first number over an enemy.
    virtual void tutorialPage(int /*page*/) {}

    // Commands
    virtual void commandWanted(ModelDevil&, bool /*canTalk*/) {}
    virtual void commandEnds() {}
    virtual void targetWanted(bool /*isEnemy*/, bool /*isDead*/) {}
    virtual void aims(int /*enemy*/) {}
    virtual Routine charmed(ModelDevil&) { return {}; }

    // Where the player's finger comes down: on an enemy, if any, unless a menu, a window or a story covers the stage.
    virtual ModelDevil* enemyAt(glm::vec2 /*position*/) { return nullptr; }
    virtual bool isStageCovered() { return false; }
    // The summoner's menu, by the back key; nothing happens while it can't be used.
    virtual void opensMenu() {}
    virtual void closesMenu() {}

    // An action, with its banner. Blows that are not taken here come true afterwards.
    virtual Routine action(Action&, Blows&) { return {}; }
    virtual Routine assist(Action&, Blows&, const Http::Battle::SCAssist&) { return {}; }

    // Another party takes over: one unit takes its leave, unless the whole party has fallen.
    virtual Routine partyLeaves(ModelDevil*) { return {}; }
    virtual Routine partyComes() { return {}; }

    // The player helps a friend, and chooses one of the offers.
    struct AssistOffer {
        enum Type { None, Rescue, Yell } type = None;
        ModelDevil* unit = nullptr;
        const Skill* skill = nullptr;
    };
    virtual Task<AssistOffer> offersAssist(const std::vector<AssistOffer>&,
                                           const Http::Battle::BattleAssistSelectResponse&);
    virtual Routine assistSent(const Http::Battle::BattleAssistSendResponse&) { return {}; }

    // Other players hit the gatekeeper, each somewhere else: offset is from its middle, in metres.
    struct CoopHit {
        const Http::Battle::SCGateKeeperSupport& user;
        float offsetX, offsetY;
    };
    virtual Routine coopTurnStarts() { return {}; }
    // Up to the last hit, with which the whole damage comes true.
    virtual Routine coopHits(const std::vector<CoopHit>&, int64_t /*damage*/) { return {}; }
    virtual Routine coopTurnEnds() { return {}; }

    // One step of a negotiation. The player answers one of its questions, and can pay with a contract. Without a
    // question the answer that was given before stands.
    struct TalkAnswer {
        int select = 0;
        bool isContract = false;
    };
    virtual Task<TalkAnswer> talks(ModelDevil& enemy, const Http::Battle::BattleTalkResponse& reply, TalkAnswer given);
    virtual Routine talkEnds(Http::Battle::TalkResult) { return {}; }

    // A story before a wave or after the victory. Without a player the battle goes on as if it had been told.
    virtual std::unique_ptr<StoryPlayer> story(const std::string& /*path*/, const Http::Drama::DramaResponse&) {
        return nullptr;
    }
    virtual Routine storyBegins() { return {}; }  // the battle goes out of sight ...
    virtual void storyEnds() {}                   // ... and comes back

    // The end
    virtual Routine victory(const std::vector<ModelDevil*>& /*bosses*/) { return {}; }
    virtual Routine defeat() { return {}; }  // or the player has withdrawn, or run out of time
    virtual Routine fadesOut() { return {}; }
    // Whether the player has paid to go on.
    virtual Task<bool> offersContinue();
    // The story at the end of the tutorial's battle, and the one after which a lost tutorial goes on.
    virtual Routine tutorialEnds() { return {}; }
    virtual Routine tutorialLost() { return {}; }
    // After either, the fallen are back, and the battle comes into sight again.
    virtual Routine partyStandsUp() { return {}; }
};

}  // namespace Ashgrove::Scenes::Battle
