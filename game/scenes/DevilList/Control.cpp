/*
 * Shows the devil box with its frame and banner, and leads a due lesson from the list into the
 * first devil's details.
 */
#include "game/scenes/DevilList/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::DevilList {

void Control::open() {
    const auto given = argument();
    // A place other than 0 that is already set is kept, and the argument's focus counts only
    // without one.
    if (focusIndex == 0) focusIndex = given->focus;
    openList();
    listView()->EnableCardCapacityUp(true);
    frame({.tab = Tab::Party,
           .background = Common::Background::party,
           .title = "devil_list_title",
           .banner = "devil_list_msg",
           .back = true});
    if (!given->msg.empty()) setBanner(given->msg);
}

// The lesson goes on in the first devil's details, and doesn't begin again on the way back.
Routine Control::begin() {
    const auto lesson = std::exchange(argument()->igt, {});
    if (!Game::Tutorial::isDue(lesson, Server::Define::Tutorial::INGAME_DEVIL_DETAIL)) co_return;
    // With an empty box there is nothing to point at, and the lesson ends here.
    const auto first = listView()->grid->icon(0);
    if (!first) co_return;
    const auto ending = co_await Game::Tutorial::step(lesson, 2, {first});
    // Any other ending than a tap leaves the player in the list.
    if (ending.how == Game::Tutorial::Ending::Tapped) showDetails(first->Devil(), lesson);
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::DevilList
