#pragma once

#include "game/features/frame/Screen.h"
#include "game/http/setting/records.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Setting {

class View;

// The player's options. They lie on the server, which gets them when the player leaves by a button; the back key leaves
// them as they were.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
private:
    Task<bool> load() override;
    void open() override;
    void end() override;

    Routine saveAnd(std::function<void()> goOn);

    std::shared_ptr<Http::Setting::SCSetting> account_;
    Http::Setting::SCSetting before_;
    Ref<View> view_;
    std::string voice_;  // of the player's summoner
};

}  // namespace Ashgrove::Scenes::Setting
