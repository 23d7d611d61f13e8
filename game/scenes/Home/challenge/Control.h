#pragma once

#include "game/common/ui/parts.h"
#include "game/features/tutorial/steps.h"
#include "game/scenes/Home/challenge/views.h"

namespace Ashgrove::Game::ChallengeTask {

// The player's next goal, on a panel that folds into a small button. It fills what it is put into.
class Control : public engine::Component {
public:
    // None without a task.
    static Ref<Control> Create(const std::shared_ptr<SCChallengeTask>& task, int rewardNum, const Ref<Node>& parent);
    Tutorial::Targets tutorialTargets() const;

protected:
    void destroyed() override { closeList(); }

private:
    void listen();
    // The screen and the list wait until it has ended.
    void act(Routine action);
    Routine acting(Routine action);
    Routine openPanel();
    Routine closePanel();
    Routine fold(bool isFolded);
    Routine openList();
    void closeList();
    Routine receive(SCChallengeTask task);

    Ref<TaskView> taskView;
    Ref<engine::Button> btnOpen;
    Ref<Node> spotlight;  // the panel with the buttons on its edge
    FIELDS(taskView, btnOpen, spotlight)

    Model model_;
    Ref<ListView> list_;
    engine::RunningRoutine action_;
};

}  // namespace Ashgrove::Game::ChallengeTask
