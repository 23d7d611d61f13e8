#pragma once

#include "game/features/frame/Screen.h"
#include "game/http/home/messages.h"
#include "game/scenes/Home/Argument.h"
#include "game/scenes/Home/challenge/Control.h"

namespace Ashgrove::Scenes::Home {

class View;

// Where the player arrives, hears what is new, and from where they go everywhere else.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
public:
    void OnClickTutorialFacility();  // into the town, as on the first run

private:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override { act(askToLeave()); }
    void end() override;

    void setUpStage();
    void listen();
    Routine welcome();
    Routine showOffers();
    Routine tellOfInvitations();
    Routine askToLeave();
    Routine showOffer(std::shared_ptr<Http::Offer::SCOffer> offer);
    Routine showGrowupOffer(int64_t id);
    void moveToGateDungeon();

    std::shared_ptr<Http::Home::HomeResponse> home_;
    Ref<View> view_;
    Ref<Game::ChallengeTask::Control> challengeTask_;
};

}  // namespace Ashgrove::Scenes::Home
