#pragma once

#include <array>

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// Explains a battle's rules, each when it first matters: before a unit's command, and after hits that came to nothing.
// The server says which ones the player still has to learn.
class Tutorials : public virtual Flow {
protected:
    bool TutorialPlayerTurn() override;
    bool TutorialDevilAnalyzeOther() override;
    bool keepsTeaching() override { return lesson_.next(); }
    void noteHits() override;

private:
    struct Lesson {
        std::shared_ptr<const Http::Tutorial::SCInGameTutorial> tutorial;
        int page = 1;
    };
    Lesson nextLesson() const;
    bool teach(std::vector<Lesson> lessons);
    engine::Routine explain(std::vector<Lesson> lessons);

    engine::Routine lesson_;
    bool isAnalyzing_ = false;         // the lesson about resistances goes on with the next command
    std::array<int, 3> hitLessons_{};  // about the last hits that were voided, drained and repelled
};

}  // namespace Ashgrove::Scenes::Battle
