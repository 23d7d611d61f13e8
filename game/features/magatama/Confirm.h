#pragma once

#include "game/features/growth/Confirm.h"
#include "game/features/magatama/Model.h"
#include "game/features/magatama/StoneGrid.h"
#include "game/scenes/Facility/Argument.h"

namespace Ashgrove::Game::Magatama {

// The argument of a confirmation, which changes the model as soon as the server has agreed.
struct Errand {
    static constexpr const char *enhance = "Magatama.Enhance", *remove = "Magatama.Remove", *sell = "Magatama.Sell",
                                *set = "Magatama.Set";
    const char* scene = "";  // one of these
    std::shared_ptr<Model> model = {};
    Stones stones = {};  // one, but for a sale
    bool isDone = false;
};

// Before anything is done to a stone.
class Confirm : public Common::Scene::With<Errand, Growth::Confirm> {
protected:
    Errand& errand() const { return *argument(); }
    Model& model() const { return *errand().model; }
    const StoneRef& stone() const { return errand().stones.front(); }

    void present(const std::string& banner, const Facility::Serif::Data& line);
    // A long press on the item shows the details of this stone.
    void showStone(MagaItemView& item, const StoneRef& shown);
    // What work on the stone costs: nothing if it is lent.
    std::optional<int> charge(std::optional<int> usual) const { return course->isLent(*stone()) ? 0 : usual; }
    static void showMacca(const Ref<engine::Text>& text, std::optional<int> amount);
    // A discount can end while the player reads, who pays no more than what is shown.
    static Growth::Refusal refuseIfDear(std::optional<int> price, std::optional<int> shown, const char* key);

    // After a refusal that leaves open what the player has.
    void giveUp() { change(Attribute::NoReturn(Scenes::Facility::Argument())); }
};

}  // namespace Ashgrove::Game::Magatama
