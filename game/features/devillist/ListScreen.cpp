/*
 * Connects the list's view with its model and with what a particular screen overrides. openList
 * wires the callbacks and shows the list; later changes go through resort, which sorts anew, or
 * redress, which doesn't. The way to the details and back runs through ListFocus: showDetails
 * sends the index along, receive puts it into focusIndex, and openList scrolls there, so receive
 * has to come before openList.
 */
#include "game/features/devillist/ListScreen.h"

#include "game/http/define/Game.h"
#include "game/scenes/Devil/Argument.h"
#include "game/scenes/Fusion/Devil/Argument.h"
#include "game/scenes/ItemSimple/Argument.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Game::DevilList {
namespace {

// Goes to the details and comes back from them.
struct ListFocus {
    int index = 0;
};

}  // namespace

void ListScreen::openList(Ref<View> panel) {
    listView_ = panel ? panel : create("Prefabs/DevilList/devil_list_ui")->below<View>().front();
    // Focus 0 takes the list back to its first row after a new choice.
    listView_->onSort = [this] { act(chooseOrder(model.choices, [this](auto&) { resort(0); })); };
    listView_->onClickCardCapacityUp = [this] { act(enlargeBox()); };
    // The grid's hooks are set before resort, which makes the grid fill its lines and call dress.
    listView_->grid->dress = [this](Icon& icon) { dress(icon); };
    listView_->grid->onClick = [this](const DevilRef& devil) { tapped(devil); };
    listView_->grid->onLongPress = [this](const DevilRef& devil) { pressed(devil); };
    resort(focusIndex);
    listView_->OnEntry();
}

void ListScreen::resort(std::optional<int> focus) {
    model.SortAndFilter();
    listView_->Show(model, listed(), focus);
}

void ListScreen::receive(const Handover& result) {
    if (const auto details = result.as<Scenes::Devil::Result>())
        if (const auto focus = details->arg.as<ListFocus>()) focusIndex = focus->index;
}

void ListScreen::showDetails(const DevilRef& devil, std::shared_ptr<const Http::Tutorial::SCInGameTutorial> lesson) {
    if (devil->isItem)
        return add(Scenes::ItemSimple::Argument{{.type = Server::Define::Game::PRIZE_TYPE_ITEM,
                                                 .id = devil->itemId,
                                                 .param = std::to_string(devil->rarity)}});
    Devils devils = model.GetOrderedDevilsWith(devil);
    // This list is a new one, so dropping the items leaves the model's own order alone.
    std::erase_if(devils.entries(), [](const DevilRef& entry) { return entry->isItem; });
    if (staysUnderDetails) return add(Scenes::Fusion::Devil::Argument{devil->uniq, devils});
    // The index is sought in listed() and not in devils, because the grid's rows count the items
    // as well. A devil that isn't listed gives 0, the top.
    go(Scenes::Devil::Argument{.selected = devil->uniq,
                               .devils = devils,
                               .igt = std::move(lesson),
                               .arg = ListFocus{std::max(indexOf(listed(), devil->uniq), 0)}});
}

Routine ListScreen::enlargeBox() {
    if (co_await DevilBox::expand()) go(Scenes::Shop::Argument());
    redress();
}

}  // namespace Ashgrove::Game::DevilList
