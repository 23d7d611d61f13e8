#pragma once

#include "game/features/devil/devils.h"
#include "game/http/dispatch/messages.h"

namespace Ashgrove::Scenes::Dispatch {

// Who is away, and on which task. The dispatch's screens hand one on among them and change it together.
class Model {
public:
    using Slot = Http::Dispatch::SCDispatchDevil;
    using Info = std::shared_ptr<Http::Dispatch::SCDispatchInfo>;

    // Also fills the player's devil box.
    void Initialize(std::shared_ptr<Http::Dispatch::DispatchResponse> reply);
    void setTask(const Info& info);
    void setSlot(int index, const Slot& slot);
    void UpdateDevil(const Http::Dispatch::DispatchDevilUpdateResponse& update);

    std::vector<int64_t> SelectedUniq() const;           // by slot; 0 in an empty one
    std::vector<Game::DevilRef> SelectedDevils() const;  // none in an empty one
    int slotOf(int64_t uniq) const;                      // -1 for a devil that is at home

    std::shared_ptr<Http::Dispatch::DispatchResponse> res;
};

}  // namespace Ashgrove::Scenes::Dispatch
