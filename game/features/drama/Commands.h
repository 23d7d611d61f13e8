#pragma once

#include <span>

#include "game/features/drama/DramaPlayer.h"
#include "game/features/tutorial/Wipe.h"

namespace Ashgrove::Game::Drama {

// Carries out the commands of a story. Every wait ends when the player skips, so what follows it tidies up in both
// cases.
class Commands {
public:
    explicit Commands(DramaPlayer& player) : player_(player), story_(player.story_), stage_(*player.stage) {}

    Routine playAll();
    Routine fade(std::string kind, int frames = 20);
    // The id of a command such as "TALK"; 0 for any other word.
    static int stringToCommand(std::string_view name);

    bool SysProc = false;  // waits run their course even while the player skips

private:
    struct Kind;
    static std::span<const Kind> kinds();  // by their ids
    static const Kind& kindOf(const Command& command);

    // The script outlives the routines that get its commands.
    using Step = const Command*;
    Routine nothing(Step) { return {}; }
    Routine background(Step), picture(Step), effect(Step), transition(Step), shake(Step), music(Step), sound(Step);
    void clearActor(int place = -1);
    Routine talk(Step), deleteTalk(Step), narration(Step), message(Step), addAnswer(Step), question(Step);
    Routine showEnemy(Step), enemyMotion(Step), enemyEffect(Step), summoner(Step), animation(Step);
    Ref<Node> nextTarget() const;
    Routine spotlight(Step), endFocus(Step), note(Step), pages(Step);
    Routine sendEvent(Step), idle(Step), checkGender(Step), autoTalk(Step);

    Routine until(std::function<bool()> isOver);
    Routine during(float seconds, std::function<void(float share)> show = {});
    bool isCutShort() const { return player_.isSkipping_ && !SysProc; }
    bool isAdvanced() const;
    void stopSkipping();

    DramaPlayer& player_;
    DramaContext& story_;
    Stage& stage_;
    Ref<Tutorial::Wipe> wipe_;
    Ref<DramaTutorialSYSMSG> note_;
    std::optional<glm::vec2> touch_;  // that has ended a note, perhaps on what its words ask for
    engine::RunningRoutine animation_;
    bool isAutoTalk_ = false;
    float talkSpeed_ = 1;
};

}  // namespace Ashgrove::Game::Drama
