#pragma once

#include "game/common/words.h"
#include "game/http/mission/records.h"

namespace Ashgrove::Game::Order {

using Orders = Http::Array<Http::Mission::SCOrder>;  // all that one reply has told of

// The orders that replies have told of, until a screen has a quiet moment to show them. They are the account's.
class Model : public engine::Component {
public:
    static void Push(const Orders& orders);
    // The newest; absent when none wait.
    static Orders Peek();
    static Orders Pop();

protected:
    void created() override;
    void destroyed() override;

private:
    int listener_ = 0;
};

// For each order: that it is achieved, its prizes, the orders that follow, and its story. Whoever comes while others
// are being shown waits for their turn. A routine that is stopped takes all of it along.
Routine show(Orders orders);
// The newest that wait, if any: co_await Order::showNewest();
inline Routine showNewest() { return show(Model::Pop()); }

}  // namespace Ashgrove::Game::Order
