/*
 * Queues short messages and shows them one after another in a single shared view. Add puts a text
 * into waiting_ and starts place if it isn't running; place moves the older items, then creates
 * the new one. Each item takes itself out of the list when it has faded, and the view is hidden
 * once both list and queue are empty.
 */
#include "game/common/ui/flytext/View.h"

#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Common::UI::FlyText {

engine::Ref<View> View::Create() {
    if (instance) return {};
    instance = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Common/UI/FlyText/flytext_view",
                                                   {.group = "flytext", .layer = ZORNFW::uGUI::Layer::System});
    instance->node().setActive(false);
    return instance;
}

void View::Add(const std::string& msg) {
    if (!instance || std::ranges::any_of(instance->list, [&](const auto& item) { return item->MsgText() == msg; }))
        return;
    instance->waiting_.push_back(msg);
    instance->node().setActive(true);
    // A running place picks up the new text by itself; a second one would move the same items and
    // take from the same queue.
    if (!instance->placing_.isRunning()) instance->placing_ = instance->run(instance->place());
}

engine::Routine View::place() {
    while (!waiting_.empty()) {
        // Leaves height 0 free for the newcomer: with two items the older goes to -80 and the
        // newer to -40. The wait below lasts as long as the 0.2 seconds of that slide.
        for (size_t i = 0; i < list.size(); ++i) list[i]->MoveTo(-40 * float(list.size() - i));
        if (!list.empty()) co_await engine::realSeconds(0.2f);
        const auto item = list.emplace_back(Item::Create(waiting_.front(), root));
        waiting_.pop_front();
        item->onDestroy = [this](const auto& gone) {
            std::erase(list, gone);
            hideWhenEmpty();
        };
    }
}

void View::hideWhenEmpty() {
    // While place waits for the slide, its next text is still in waiting_, so the view stays
    // active even if the last item fades just then.
    if (list.empty() && waiting_.empty()) node().setActive(false);
}

void View::Clear() {
    if (!instance) return;
    instance->placing_.stop();
    instance->waiting_.clear();
    // Destroying a node here doesn't go through onDestroy, so the list is emptied by hand before
    // hideWhenEmpty looks at it.
    for (const auto& item : std::exchange(instance->list, {})) item->node().destroy();
    instance->hideWhenEmpty();
}

}  // namespace Ashgrove::Common::UI::FlyText
