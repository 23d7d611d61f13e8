#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/tutorial/Course.h"
#include "game/http/growth/messages.h"
#include "game/scenes/Buildup/Argument.h"
#include "game/scenes/Buildup/View.h"

namespace Ashgrove::Scenes::Buildup {

// The altar's hall, from which every way of growing a devil is opened. Each is laid over it and uses its stage.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
    using Lesson = Game::Tutorial::Lesson;

    Task<bool> load() override;
    void open() override;
    void show() override;
    Routine begin() override { co_return resume(); }
    void resume() override;

    void setFrame(bool hasMenu);
    void setChoice(Choice choice);
    Routine follow(Way way);
    Routine explainLock(Way way);
    Routine raise(Lesson lesson = {});

    bool isOffered(const Lesson& lesson) const;
    bool beginLesson();
    Routine teach();
    Routine explain();
    // Plays a part that points at one of these buttons, and follows that when the player has tapped it.
    Routine leadTo(std::vector<Way> ways, int part);

    const std::shared_ptr<Game::Tutorial::Course> course_ = Game::Tutorial::Course::ofVisit();
    std::shared_ptr<Http::Buildup::BuildupResponse> hub_;
    Choice choice_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Buildup
