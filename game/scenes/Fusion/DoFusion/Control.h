#pragma once

#include "game/features/devil/ProfileView.h"
#include "game/features/frame/Screen.h"
#include "game/scenes/Fusion/Argument.h"

namespace Ashgrove::Scenes::Fusion::DoFusion {

class View : public engine::Component {
public:
    Ref<engine::Button> btnSkip, btnNext;
    Ref<Node> trnSkit, trnTextRoot;
    Ref<Game::Devil::ProfileView> profileView;
    FIELDS(btnSkip, btnNext, trnSkit, trnTextRoot, profileView)
};

// The fusion itself: the server carries it out, the stage shows it, and the new devil greets the player.
class Control : public Common::Scene::With<Planned, Game::Frame::Screen> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override {}

private:
    Task<std::shared_ptr<Http::Fusion::MultiFusionExecResponse>> send();
    Routine greet();

    Planned planned_;
    std::vector<int> ingredients_;  // their kinds
    std::shared_ptr<Http::Fusion::MultiFusionExecResponse> reply_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Fusion::DoFusion
