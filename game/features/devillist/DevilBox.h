#pragma once

#include <span>

#include "game/common/words.h"
#include "game/features/devil/devils.h"
#include "game/http/prize/records.h"

namespace Ashgrove::Game {

// The player's devils, and the room for more. It has one record for each devil, which all screens hold: what the server
// tells later is written into that.
//
//     devilBox().SetOwnDevils(reply->stock, reply->devil_max);
//     if (devilBox().IsCapacityUp(10) == DevilBox::Safety) co_return true;
//     if (co_await DevilBox::expand()) go(Shop::Argument());
class DevilBox {
public:
    std::shared_ptr<Http::Devil::SCCapacityUp> capacity_up;  // how far it can grow next

    DevilBox() = default;
    // After a login, which tells no devils yet.
    DevilBox(int devilNum, std::shared_ptr<Http::Devil::SCCapacityUp> capacityUp)
        : capacity_up(std::move(capacityUp)), devilNum_(devilNum), devilMax_(capacity_up ? capacity_up->before : 0) {}

    const std::vector<DevilRef>& OrgDevils() const { return devils_; }  // as they came
    DevilRef FindOwnDevil(int64_t uniq) const;
    int DevilNum() const;
    bool isLent(const SCDevil& devil) const { return std::ranges::count(lent_, devil.uniq) > 0; }
    int DevilMax() const { return devilMax_; }

    // All that the player has; an absent array changes nothing. The array holds the box's own records afterwards. Those
    // that a lesson has lent take no room until they change.
    void SetOwnDevils(Devils devils, int devilMax, const Http::Array<int64_t>& lent = {});
    void AddOwnDevils(const Devils& devils);  // those that it doesn't have yet; one without a uniq is none
    // After they have changed: a reply about one devil says nothing of its lock or whether it is new.
    void UpdateOwnDevils(const Devils& devils);
    void RemoveOwnDevils(std::span<const int64_t> uniqs);
    void SetOwnDevilMax(int devilMax) { devilMax_ = devilMax; }
    void SetOwnDevilNum(int devilNum) { devilNum_ = devilNum, lent_ = {}; }
    // Recruits, and the devils among what the player has won or bought, whom only the next list shows. Those without
    // room have gone to the present box.
    void expect(int devils) { devilNum_ += std::min(devils, room()); }
    void expect(const Http::Prize::SCPrize& prize);
    void expect(const std::shared_ptr<const Http::Prize::SCPrize>& prize) {
        if (prize) expect(*prize);
    }
    template <std::derived_from<Http::Prize::SCPrize> Kind>
    void expect(const ZORNFW::Common::Array<Kind>& prizes) {
        for (const Http::Prize::SCPrize& prize : prizes) expect(prize);
    }

    int room() const;  // for so many more; without end as long as nobody has said how large it is
    enum IsCapacityUpResponse {
        NotExec,  // no room, and none to buy
        Safety,   // there is room
        Need      // no room, but the box can grow
    };
    IsCapacityUpResponse IsCapacityUp(int addCard) const;
    // Offers the next step, and takes its price if the player agrees. Yes when they are short of macca and want to get
    // some in the shop.
    static Task<bool> expand();

private:
    std::vector<DevilRef> devils_;
    Http::Array<int64_t> lent_;
    int devilNum_ = 0, devilMax_ = 0;
};

DevilBox& devilBox();

}  // namespace Ashgrove::Game
