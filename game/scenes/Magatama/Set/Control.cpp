/*
 * Confirms fitting a stone to the devil. A stone already worn on the same part changes both the
 * picture and the question; carryOut() sends the request and updates the model from the reply.
 */
#include "game/scenes/Magatama/Set/Control.h"

#include "game/features/order/orders.h"

namespace Ashgrove::Scenes::Magatama::Set {

void Control::describe() {
    using namespace Game::Facility::Serif;
    // Null when the part is free, which hides the replaced stone and the warning.
    const auto worn = model().base_devil->equippedMaga(stone()->part);
    const auto content = view->fill<View>("Prefabs/Magatama/Set/magatama_set");
    showStone(*content->item, stone());
    if (worn) showStone(*content->replaced, worn);
    content->goReplaced->setActive(bool(worn));
    content->goWarning->setActive(bool(worn));
    present("magatama_set_msg", GetBuildupConfirm(worn ? MagatamaOverride : MagatamaEquip));
}

Routine Control::carryOut() {
    const auto reply =
        co_await ask(Http::Magatama::MagatamaSetRequest::Create(model().base_devil->uniq, stone()->part, stone()->uniq),
                     {.indicator = false});
    if (!reply) co_return;
    model().OnMagaSet(reply->result_devil, stone());
    errand().isDone = true;
    // Orders would get in the way of a running lesson, so they are left out then.
    if (!course->isOn()) co_await Game::Order::showNewest();
    leave();
}

}  // namespace Ashgrove::Scenes::Magatama::Set
