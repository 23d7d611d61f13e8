#pragma once

#include "game/features/sortfilter/Choices.h"
#include "game/http/friend/messages.h"

namespace Ashgrove::Scenes::Friend {

using Person = std::shared_ptr<Http::Friend::SCFriend>;
using People = std::vector<Person>;

enum class Tab { friend_, requested, requesting, search };
enum class Sort { UserLv, CoopLv, CoopGrade, LastLogin };
// What the player can do about somebody.
enum class Action { Accept, Refuse, Delete, Offer, DeleteOffer };

// Who is in the four lists. They share their records.
struct Model {
    People friend_list;      // as the server has them, behind those who have just been accepted
    People requested_list;   // who have asked the player
    People requesting_list;  // whom the player has asked
    People search_list;
    bool is_search = false;  // for a code, and not for whom the server recommends
    SortFilter::Choice order;

    // The friends in the chosen order, with equal ones as they were.
    People shown(Tab tab) const;
    int newFriends() const;
    void DeleteNewFlag();
    // When the server has agreed.
    void apply(Action action, const Person& person);
};

}  // namespace Ashgrove::Scenes::Friend
