/*
 * Shows the list of helpers, a line for each, and passes taps on a line to the view's three
 * handlers along with the helper concerned. SetupHelper can be called again after each sort, as it
 * rebuilds all lines. Its entries must not be null; sorted drops those beforehand.
 */
#include "game/features/helper/View.h"

#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"

namespace Ashgrove::Game::Helper {

void ItemView::Setup(const Http::Party::SCHelper& helper) {
    ZORNFW::uGUI::TextManager::SetText(txtPoint, "game_icon_num", "item_ic_fame", helper.fame);
    goDecide->setActive(!helper.is_lock);
    goLock->setActive(helper.is_lock);
    person->node().setActive(helper.friend_ != nullptr);
    if (helper.friend_) person->Setup(*helper.friend_);
}

void View::SetupHelper(const Helpers& helpers, int helperMax, SortFilter::Choices& choices) {
    sortFilterButton->Show(choices);
    txtNum->setText(GetText("game_num_slash_max", int(helpers.size()), helperMax));
    // Empties lines_ before the new lines are made, since its size gives their names, which thus
    // start at "helper_0" again.
    for (const Ref<Node>& earlier : std::exchange(lines_, {})) earlier->destroyNow();
    for (const HelperRef& helper : helpers) {
        const auto line = ZORNFW::uGUI::Manager::Create<ItemView>(
            "Prefabs/Helper/helper_item", {.root = trsContentRoot, .name = "helper_" + std::to_string(lines_.size())});
        line->Setup(*helper);
        // The handlers copy the shared pointer, so a line's helper lives on even when the caller's
        // list is replaced.
        line->btn->onClick.add([=, this] { onClickHelper(helper); });
        line->person->onDevil = [=, this] { onDevil(helper); };
        line->person->onPlayer = [=, this] { onFriend(helper); };
        lines_.emplace_back(&line->node());
    }
}

}  // namespace Ashgrove::Game::Helper
