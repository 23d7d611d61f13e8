/*
 * Opens the detail pages on the argument's devils, teaches the detail lesson if it is due, and
 * hands the argument's party index and arg back on leaving.
 */
#include "game/scenes/Devil/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::Devil {

void Control::open() {
    const auto given = argument();
    // Looking only takes away both lock and stones, but not reviews: with isUnoperated and leadsOn
    // both true, only review is on.
    openDetails(
        given->devils, given->selected,
        {.lock = !given->isUnoperated, .equip = !given->isUnoperated && given->leadsOn, .review = given->leadsOn});
    frame({.tab = given->mainMenu ? std::optional(Tab::None) : std::nullopt,
           .title = "devil_title",
           .banner = "devil_msg",
           .back = true});
}

Routine Control::begin() {
    co_await watch();
    // Taken out of the argument, so that a later begin with the same argument finds no lesson.
    const auto lesson = std::exchange(argument()->igt, {});
    if (!Game::Tutorial::isDue(lesson, Server::Define::Tutorial::INGAME_DEVIL_DETAIL)) co_return;
    const Game::Tutorial::Targets parts{details()->StatusPage(), details()->TabBar(), details()->LockButton()};
    co_await Game::Tutorial::teach(lesson, parts, 3);
}

void Control::back() {
    const auto given = argument();
    leave(Result{given->partyIndex, given->arg});
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Devil
