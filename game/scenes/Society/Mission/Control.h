#pragma once

#include "game/features/tutorial/steps.h"
#include "game/http/society/messages.h"
#include "game/scenes/Society/Mission/Argument.h"
#include "game/scenes/Society/Mission/View.h"
#include "game/scenes/Society/Room.h"

namespace Ashgrove::Scenes::Society::Mission {

// What the society asks of the player, and where they collect what it pays.
class Control : public Common::Scene::With<Argument, Room> {
protected:
    void receive(const Handover&) override { isBack_ = true; }
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override { leave(Result{given().is_tutorial}); }

private:
    // It holds no longer once the player has followed a mission elsewhere.
    Argument given() const { return isBack_ ? Argument() : *argument(); }
    Routine collect(SCSocietyMission mission);
    Routine introduce();
    Routine explain(Game::Tutorial::Lesson lesson);

    bool isBack_ = false;
    std::shared_ptr<Http::Society::MissionResponse> missions_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Society::Mission
