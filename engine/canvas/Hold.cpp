/*
 * Compares moments from one rising counter: a Hold made at 8 covers what came at 7, but not at 9.
 */
#include "engine/canvas/Hold.h"

#include "engine/world/World.h"

namespace engine {
namespace {

struct Holds {
    std::vector<std::weak_ptr<int64_t>> all;
};

}  // namespace

Hold::Hold() : since_(std::make_shared<int64_t>(now())) {
    auto& holds = World::current().part<Holds>().all;
    // Only weak pointers are listed, so a hold ends with its last owner; the dead entries are
    // swept out here.
    std::erase_if(holds, [](const auto& hold) { return hold.expired(); });
    holds.push_back(since_);
}

int64_t Hold::now() {
    static int64_t moment = 0;
    return ++moment;
}

bool Hold::covers(int64_t moment) {
    return std::ranges::any_of(World::current().part<Holds>().all, [=](const auto& hold) {
        const auto since = hold.lock();
        return since && moment < *since;
    });
}

}  // namespace engine
