#pragma once

#include "game/features/devillist/ListScreen.h"
#include "game/scenes/Dispatch/Model.h"
#include "game/scenes/Dispatch/SelectDevil/Argument.h"

namespace Ashgrove::Scenes::Dispatch::SelectDevil {

// Which devil is to go away. A tap on one that is away calls it home.
class Control : public Common::Scene::With<Argument, Game::DevilList::ListScreen> {
public:
    Control() : With("DispatchDevilList") {}

protected:
    Task<bool> load() override;
    void open() override;
    void back() override { leave(dispatch_); }
    Game::Devils listed() override;
    void dress(Icon& icon) override;
    void tapped(const DevilRef& devil) override { act(send(devil->uniq)); }

private:
    Routine send(int64_t uniq);

    std::shared_ptr<Dispatch::Model> dispatch_;
};

}  // namespace Ashgrove::Scenes::Dispatch::SelectDevil
