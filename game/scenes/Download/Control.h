#pragma once

#include "engine/base/Signal.h"
#include "framework/ab/Manager.h"
#include "game/common/scene/Screen.h"
#include "game/scenes/Download/Argument.h"

namespace Ashgrove::Http::Load {
struct SCDevil;
}

namespace Ashgrove::Scenes::Download {

class View;

// Brings the files up to date while the player gets to know some devils. Every start leads through here with what it
// needs; all the rest comes when the player asks for it.
class Control : public Common::Scene::With<Argument> {
private:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override {}

    using Entries = ZORNFW::Ab::Manager::Entries;
    using DevilRef = std::shared_ptr<Http::Load::SCDevil>;
    // What is missing, and what must also be in memory
    struct Wanted {
        Entries download, load;
    };

    Routine bringUpToDate();
    Wanted findWanted() const;
    Task<bool> agreesToFetch(Wanted wanted);
    // Gives the key of the text that says what has gone wrong, or none.
    Task<const char*> fetch(Wanted wanted);
    void abort();
    Routine tellAndLeave(const char* text);
    void install();
    void showNextDevil();
    void chooseDevil(std::function<void()> loaded);

    Type type_ = Type::First;
    engine::Ref<View> view_;
    engine::Signal<> hasAppeared_;
    engine::RunningRoutine work_;
    bool isAllHere_ = false;  // since an earlier start

    engine::Ref<ZORNFW::Ab::Loader> pictures_;
    DevilRef shown_, next_;
};

}  // namespace Ashgrove::Scenes::Download
