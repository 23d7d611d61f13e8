#pragma once

#include <optional>
#include <unordered_map>

#include "game/features/devil/devils.h"

namespace Ashgrove::Game::Devil {

// What keeps a devil busy, or safe.
enum class Duty { Party, Dungeon, Defence, Dispatch, Helper, Lock };

// Where the player's devils are in use. A devil item is in use nowhere.
//
//     duties_ = Duties::of(*reply);
//     icon.SetDuty(duties_);
//     if (const auto key = duties_.refusal(devil, "sale_because_", {Duty::Lock}); !key.empty()) icon.Refuse(key);
class Duties {
public:
    using Order = std::initializer_list<Duty>;

    // From any reply with the lists of a StockResponse.
    template <class Reply>
    static Duties of(const Reply& reply) {
        Duties duties;
        duties.add(Duty::Party, reply.parties);
        duties.add(Duty::Dungeon, reply.dungeon_parties);
        duties.add(Duty::Defence, reply.defence_parties);
        duties.add(Duty::Dispatch, reply.dispatch_devils);
        duties.add(Duty::Helper, reply.helper);
        return duties;
    }
    void add(Duty duty, int64_t uniq);
    void add(Duty duty, const ZORNFW::Common::Array<int64_t>& uniqs);

    bool has(const SCDevil& devil, Duty duty) const;
    // The first of these that it has.
    std::optional<Duty> first(const SCDevil& devil, Order order) const;
    // The prefix and "party", "dungeon", "defence", "dispatch", "helper" or "lock" for that one; empty without any.
    std::string refusal(const SCDevil& devil, const std::string& prefix, Order order) const;

private:
    std::unordered_map<int64_t, unsigned> bits_;
};

}  // namespace Ashgrove::Game::Devil
