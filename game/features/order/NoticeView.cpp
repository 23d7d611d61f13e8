/*
 * Shows one message, waits for a tap on the wall and returns after the exit animation, so that the
 * caller can then remove the notice.
 */
#include "game/features/order/NoticeView.h"

#include "engine/animation/waits.h"
#include "engine/base/Signal.h"

namespace Ashgrove::Game::Order {

Routine NoticeView::show(Http::Mission::SCMessage message) {
    txtName->setText(message.title);
    txtDesc->setText(message.desc);
    anim->trigger("entry");
    const engine::Signal tapped;
    btnWall->onClick.add(tapped);
    co_await tapped.wait();
    co_await engine::played(anim, "out");
}

}  // namespace Ashgrove::Game::Order
