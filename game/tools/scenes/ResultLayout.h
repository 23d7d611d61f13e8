#pragma once

#include <optional>

#include "game/common/context/Tables.h"
#include "game/common/scene/Screen.h"
#include "game/scenes/Result/View.h"

namespace Ashgrove::Tools {

// The result of a battle that nobody has fought, with names as long as they get, for those who lay it out. It needs no
// login, and begins again after its last page.
class ResultLayout : public Common::Scene::Screen {
private:
    // What the battle was about, and so what the last page is.
    enum Kind { Drops, Quest, SecretDungeon, GateKeeper };

    // Master data of its own, for as long as it is on screen.
    struct SampleTables : Common::Context::Tables {
        SampleTables();
        ~SampleTables();
    };

    void open() override;
    void show() override;
    void hide() override { tables_.reset(); }

    void draw();
    void start();
    void turnPage();

    std::optional<SampleTables> tables_;
    std::shared_ptr<Scenes::Battle::GameManager> battle_;
    Scenes::Result::Outcome outcome_;
    Ref<Scenes::Result::View> view_;
    int kind_ = Drops;
};

}  // namespace Ashgrove::Tools
