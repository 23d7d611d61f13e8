#pragma once

#include "game/battle/hud/Hud.h"
#include "game/battle/hud/talk/TalkView.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Scenes::Battle::UI {

// One negotiation as the player goes through it, from its announcement to its outcome.
class Talk {
public:
    using Reply = Http::Battle::BattleTalkResponse;

    Talk(Hud& hud, const ModelDevil& enemy);
    Talk(const Talk&) = delete;
    ~Talk();

    // Says who has begun; then the camera can turn to the enemy, which greets.
    Routine announce();
    Routine greet();
    Task<Show::TalkAnswer> play(const Reply& reply, Show::TalkAnswer given);
    // The stage lets the enemy go meanwhile.
    Routine end(Http::Battle::TalkResult result, Routine leaving);

private:
    Routine react(const Reply& reply);
    void showContract(const Reply& reply, bool isUsed);
    Task<bool> signsContract(const Reply& reply);
    Routine playLines(const Reply& reply, size_t first, int& select);
    Routine playLine(const Reply& reply, const Http::Battle::SCTalk& line, bool asks, int& select);

    Hud& hud_;
    const ModelDevil& enemy_;
    Ref<TalkView> view_;
    Game::Tutorial::Lesson lesson_;  // none for a player who knows how it goes
    int lessonPart_ = 2;
    size_t line_ = 0;  // of the reply, that is being played
    bool wantsContract_ = false, hasOfferedContract_ = false;
};

}  // namespace Ashgrove::Scenes::Battle::UI
