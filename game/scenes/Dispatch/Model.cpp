/*
 * Keeps the server's reply as the one record of the dispatch and passes devils on to the shared
 * devil box and the finish time on to Push. Initialize has to come first, since the other methods
 * reach through res unchecked.
 */
#include "game/scenes/Dispatch/Model.h"

#include "game/features/devillist/DevilBox.h"
#include "game/features/playerinfo/Push.h"

namespace Ashgrove::Scenes::Dispatch {

void Model::Initialize(std::shared_ptr<Http::Dispatch::DispatchResponse> reply) {
    res = std::move(reply);
    // An empty slot is a null entry. A negative slot_num counts as 0.
    res->selected.entries().resize(size_t(std::max(res->slot_num, 0)));
    Game::devilBox().SetOwnDevils(res->stock, res->devil_max);
    // Assigns info to itself, which is harmless; the call is there for the push time.
    setTask(res->info);
}

void Model::setTask(const Info& info) {
    res->info = info;
    if (info) Game::Push::UpdateDispatchComplete(info->comp_ts);
}

void Model::setSlot(int index, const Slot& slot) {
    res->selected.entries().at(size_t(index)) = std::make_shared<Slot>(slot);
}

void Model::UpdateDevil(const Http::Dispatch::DispatchDevilUpdateResponse& update) {
    setTask(update.info);
    // By now the task has been replaced, even by a null one.
    if (!update.devil) return;
    Game::devilBox().UpdateOwnDevils({update.devil});
    if (const int slot = slotOf(update.devil->uniq); slot >= 0 && update.dispt) setSlot(slot, *update.dispt);
}

std::vector<int64_t> Model::SelectedUniq() const {
    std::vector<int64_t> uniqs;
    for (const auto& slot : res->selected.entries()) uniqs.push_back(slot ? slot->uniq : 0);
    return uniqs;
}

std::vector<Game::DevilRef> Model::SelectedDevils() const {
    std::vector<Game::DevilRef> devils;
    for (const int64_t uniq : SelectedUniq()) devils.push_back(Game::devilBox().FindOwnDevil(uniq));
    return devils;
}

// Empty slots count as 0: with {7, 0, 9}, 9 gives 2, 5 gives -1 and 0 gives 1, the first empty
// slot.
int Model::slotOf(int64_t uniq) const {
    const auto uniqs = SelectedUniq();
    const auto found = std::ranges::find(uniqs, uniq);
    return found == uniqs.end() ? -1 : int(found - uniqs.begin());
}

}  // namespace Ashgrove::Scenes::Dispatch
