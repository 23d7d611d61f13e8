#pragma once

#include "framework/scene/Manager.h"
#include "game/common/scene/Screen.h"
#include "game/http/master/Tables.h"
#include "game/scenes/Result/View.h"

namespace Ashgrove::Tools {

// The result of a battle that nobody has fought, with names as long as they get, for those who lay it out. It needs no
// login, and begins again after its last page.
class ResultLayout : public Common::Scene::Screen {
public:
    struct Argument {
        static constexpr const char* scene = "ResultLayout";
    };

private:
    // What the battle was about, and so what the last page is.
    enum Kind { Drops, Quest, SecretDungeon, GateKeeper };

    // Master data of its own.
    struct SampleTables : Common::Context::Tables {
        SampleTables();
        ~SampleTables() { setUsed(false); }
        void setUsed(bool isUsed) const { Common::Context::tablesOfThisThread() = isUsed ? this : nullptr; }
    };

    void open() override;
    void show() override { tables_.setUsed(true); }
    // What lies over it shows the same things.
    void hide() override { tables_.setUsed(!ZORNFW::Scene::Manager::NextScene()); }

    void draw();
    void start();
    void turnPage();

    const SampleTables tables_;
    std::shared_ptr<Scenes::Battle::GameManager> battle_;
    Scenes::Result::Outcome outcome_;
    Ref<Scenes::Result::View> view_;
    int kind_ = Drops;
};

}  // namespace Ashgrove::Tools
