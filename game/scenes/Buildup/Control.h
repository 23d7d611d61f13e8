#pragma once

#include "game/common/ui/flytext/View.h"
#include "game/features/frame/Screen.h"
#include "game/features/tutorial/steps.h"
#include "game/http/growth/messages.h"
#include "game/scenes/Buildup/View.h"

namespace Ashgrove::Scenes::Buildup {

// The altar's hall, from which every way of growing a devil is opened. Each is laid over it and uses its stage.
class Control : public Game::Frame::Screen {
    using Lesson = Game::Tutorial::Lesson;

    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    void show() override;
    Routine begin() override { co_return resume(); }
    void resume() override { act(explain()); }
    void hide() override { Common::UI::FlyText::View::Clear(); }

    void setFrame(bool hasMenu);
    void setChoice(Choice choice);
    Routine follow(Way way, std::optional<Destination> to = {});
    Routine explainLock(Way way);
    Routine raise(Lesson lesson = {});

    bool hasLesson() const;
    Routine explain();
    // Plays a part that points at a button, and follows that when the player has tapped it.
    Routine leadTo(Way way, Lesson lesson, int part, std::optional<Destination> to = {});

    std::shared_ptr<Http::Facility::SCFacility> facility_;
    Lesson firstLesson_, evolveLesson_, upgradeLesson_, skillLesson_, stoneLesson_;  // that are still to be shown
    bool hasLearnedPoints_ = false;  // the skill tutorial goes on with learning
    Choice choice_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Buildup
