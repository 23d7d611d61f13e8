/*
 * Confirms a sale of one or more stones. describe() shows them with their total value, and
 * carryOut() sends their ids, books the price from the reply and reports the sale before leaving.
 */
#include "game/scenes/Magatama/Sell/Control.h"

#include "game/common/ui/dialog/questions.h"

namespace Ashgrove::Scenes::Magatama::Sell {

void Control::describe() {
    using namespace Game::Facility::Serif;
    const auto& stones = errand().stones;
    const auto content = view->fill<View>("Prefabs/Magatama/Sell/magatama_sell");
    // Three stones fill items 0 to 2 and hide the other two. Of eight stones only five are shown,
    // but the number and the value below cover all eight.
    for (size_t i = 0; i < content->items.size(); ++i) {
        content->items[i]->node().setActive(i < stones.size());
        if (i < stones.size()) showStone(*content->items[i], stones[i]);
    }
    content->sell_multi->setText(GetText("magatama_sell_num", stones.size()));
    showMacca(content->txtValue, Game::Magatama::saleValue(stones));
    present("magatama_sell_msg", GetBuildupConfirm(MagatamaSell));
}

Routine Control::carryOut() {
    namespace Dialog = Common::UI::Dialog;
    Http::Array<int64_t> uniqs;
    for (const auto& sold : errand().stones) uniqs.entries().push_back(sold->uniq);
    const auto reply = co_await ask(Http::Magatama::MagatamaSellRequest::Create(uniqs), {.indicator = false});
    // After a failed request the errand stays undone and the model unchanged.
    if (!reply) co_return;
    model().OnMagaSold(errand().stones, reply->price);
    errand().isDone = true;
    co_await choice({.msg = GetText("magatama_sold"), .buttons = {Dialog::Button::Ok()}, .size = Dialog::Size::S});
    leave();
}

}  // namespace Ashgrove::Scenes::Magatama::Sell
