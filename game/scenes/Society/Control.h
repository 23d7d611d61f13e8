#pragma once

#include "game/features/tutorial/steps.h"
#include "game/scenes/Society/Argument.h"
#include "game/scenes/Society/Room.h"
#include "game/scenes/Society/View.h"

namespace Ashgrove::Scenes::Society {

// The front of the headquarters, from where the player goes to missions, ranks and the exchange.
class Control : public Common::Scene::With<Argument, Room> {
protected:
    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;

private:
    bool isFirstVisit() const { return argument()->is_tutorial && !isBack_; }
    bool isFameLessonDue() const;
    Routine welcome();
    Routine sendOff();
    Routine explainFame();

    bool isBack_ = false, hasSeenMissions_ = false, hasSeenRanks_ = false, hasSeenExchange_ = false;
    bool is_clear_mission_ = false, is_rankup_ = false;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Society
