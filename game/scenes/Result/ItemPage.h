#pragma once

#include "game/scenes/Result/report.h"
#include "game/scenes/Result/rows.h"

namespace Ashgrove::Scenes::Result {

// The last page: a list whose rows depend on the kind of battle.
class ItemPage : public engine::Component {
public:
    using Assist = Http::Result::SCResultUser;
    engine::Action<const Assist&> onClickFriendOffer, onAssistDevil;
    engine::Action<const std::shared_ptr<Http::Magatama::SCMagatama>&, const Ref<DropView>&> onClickMagatama;

    // Fills it, and ends when all that the player must wait for has been shown.
    Routine present(Outcome outcome, std::shared_ptr<const Battle::GameManager> battle);
    // Nothing but what was found.
    void showDrops(const Outcome& outcome) { addDrops(outcome, "battle_result_title_item", false); }
    void SetFriendOfferDone(int userId);

    // For tutorials to point at; none when there is no such.
    Ref<DropView> firstDrop(const std::function<bool(const Http::Prize::SCPrize&)>& fits) const;
    Ref<RowAssistView> firstAssist() const { return assists_.empty() ? Ref<RowAssistView>() : assists_.front(); }

private:
    Ref<Node> addRow(const std::string& name, const Ref<Node>& parent = {});
    void addTitle(const char* key);
    void addDrops(const Outcome& outcome, const char* title, bool canSell);
    void addRewards(const Outcome& outcome);
    Routine presentArena(Outcome outcome);

    Ref<Node> trsContainsRoot;
    FIELDS(trsContainsRoot)

    std::vector<Ref<DropView>> drops_;
    std::vector<Ref<RowAssistView>> assists_;
};

}  // namespace Ashgrove::Scenes::Result
