/*
 * Keeps the friend lists in memory and changes them the way the server has just done, so that they
 * needn't be fetched again after an action. Sorting happens on a copy when a list is asked for.
 * Since the lists share their records, a flag set on a person shows in whichever list has them.
 */
#include "game/scenes/Friend/Model.h"

#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Friend {
namespace {

int64_t sortKeyOf(const Http::Friend::SCFriend& person, Sort sort) {
    if (sort == Sort::LastLogin) return person.login_ts;
    // Besides UserLv, a value outside the enum ends here too and sorts by the player's level.
    if (sort != Sort::CoopLv && sort != Sort::CoopGrade) return person.lv;
    // Somebody without a helper, or with one the master data doesn't know, sorts as 0.
    if (!person.helper) return 0;
    if (sort == Sort::CoopLv) return person.helper->lv;
    const auto& kind = Common::Context::FindDevil(person.helper->id);
    return kind ? kind->grade : 0;
}

}  // namespace

People Model::shown(Tab tab) const {
    if (tab != Tab::friend_)
        return tab == Tab::requested ? requested_list : tab == Tab::requesting ? requesting_list : search_list;
    // A copy, so that friend_list keeps its own order for the next choice.
    People sorted = friend_list;
    std::ranges::stable_sort(sorted, {}, [this](const Person& person) {
        // Turning the sign makes the order descend while the sort stays stable. Levels 30, 50, 30
        // become -30, -50, -30: the 50 comes first, and the two 30s follow in their old order.
        return sortKeyOf(*person, Sort(order.sortIndex)) * (order.ascend ? 1 : -1);
    });
    return sorted;
}

int Model::newFriends() const { return int(std::ranges::count(friend_list, true, &Http::Friend::SCFriend::is_new)); }

void Model::DeleteNewFlag() {
    for (const Person& person : friend_list) person->is_new = false;
}

void Model::apply(Action action, const Person& person) {
    // Compares ids and not pointers, because the same player can come from two replies as two
    // records.
    const auto drop = [id = person->user_id](People& people) {
        std::erase_if(people, [id](const Person& other) { return other->user_id == id; });
    };
    // Dropping first keeps a player from standing in the list twice. The caller's person must not
    // be a reference into that same list, as the drop would destroy it before the insert.
    const auto putFirst = [&](People& people) {
        drop(people);
        people.insert(people.begin(), person);
    };
    switch (action) {
        case Action::Accept:
            // Makes newFriends() count them until DeleteNewFlag().
            person->is_new = true;
            putFirst(friend_list);
            return drop(requested_list);
        case Action::Refuse:
            return drop(requested_list);
        case Action::Delete:
            return drop(friend_list);
        case Action::Offer:
            // The record is shared with the search results, so the row there changes along with
            // it.
            person->is_offer = true;
            return putFirst(requesting_list);
        case Action::DeleteOffer:
            person->is_offer = false;
            return drop(requesting_list);
    }
}

}  // namespace Ashgrove::Scenes::Friend
