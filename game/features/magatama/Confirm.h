#pragma once

#include "game/features/growth/Confirm.h"
#include "game/features/magatama/Model.h"
#include "game/features/magatama/StoneGrid.h"

namespace Ashgrove::Game::Magatama {

// The argument of a confirmation, which changes the model as soon as the server has agreed.
struct Errand {
    std::shared_ptr<Model> model;
    Stones stones;  // one, but for a sale
    bool isDone = false;
};

// Before anything is done to a stone.
class Confirm : public Growth::Confirm {
protected:
    Errand& errand() const { return *argument<Errand>(); }
    Model& model() const { return *errand().model; }
    const StoneRef& stone() const { return errand().stones.front(); }

    void present(const std::string& banner, const Facility::Serif::Data& line);
    // A long press on the item shows the details of this stone.
    void showStone(MagaItemView& item, const StoneRef& shown);
    static void showMacca(const Ref<engine::Text>& text, std::optional<int> amount);
    static Growth::Refusal refuseIfDear(std::optional<int> price, const char* key);

    // After a refusal that leaves open what the player has.
    void giveUp() { change("Facility", Sys::Scene::Attribute::NoReturn()); }
};

}  // namespace Ashgrove::Game::Magatama
