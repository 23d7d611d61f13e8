/*
 * Shows a balloon with the sender and the beginning of a line when the chat's store reports an
 * update. The listener is added on creation and removed on destruction, because it points at this
 * component. Each arrival restarts the one routine that opens and closes the balloon.
 */
#include "game/features/chat/ChatNotice.h"

#include "engine/animation/waits.h"
#include "engine/base/utf8.h"
#include "engine/world/waits.h"
#include "game/common/sound/effects.h"
#include "game/common/sound/se/Player.h"
#include "game/features/chat/ChatManager.h"

namespace Ashgrove::Game::Chat {
namespace {

// The first ten 16-bit units, of whole characters.
std::string beginningOf(const std::string& words) {
    const std::u32string characters = engine::decodeUtf8(words);
    // A character above 0xffff counts as two units, so nine letters and an emoji make 11 and are
    // cut before the emoji. Exactly ten units stay whole, without dots.
    for (size_t i = 0, units = 0; i < characters.size(); ++i)
        if ((units += characters[i] > 0xffff ? 2 : 1) > 10) return engine::encodeUtf8(characters.substr(0, i)) + "...";
    return words;
}

}  // namespace

void ChatNotice::created() {
    btn_anime->trigger("entry");
    btn_notice->onClick.add([this] { onClickChatNotice(); });
    if (const auto manager = Sys::Chat::ChatManager::Instance())
        listener_ = manager->store.OnMessageUpdated.add([this] { showArrival(); });
}

void ChatNotice::destroyed() {
    if (const auto manager = Sys::Chat::ChatManager::Instance()) manager->store.OnMessageUpdated.remove(listener_);
}

void ChatNotice::showArrival() {
    const auto& arrivals = Sys::Chat::ChatManager::Instance()->store.MessageNewArrivalsList();
    if (arrivals.empty() || arrivals.front().uid == -1) return;
    balloon_name->setText(Literal(arrivals.front().user));
    balloon_text->setText(Literal(beginningOf(arrivals.front().msg)));
    // Otherwise the routine of the line before would go on and close the balloon too early for
    // this one.
    showing_.stop();
    showing_ = run(showBalloon());
}

Routine ChatNotice::showBalloon() {
    balloon_obj->setActive(true);
    balloon_anime->trigger("entry");
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::CHAT_WRITE_OTHERS);
    co_await engine::realSeconds(balloon_close_time);
    co_await engine::played(balloon_anime, "out");
    balloon_obj->setActive(false);
}

}  // namespace Ashgrove::Game::Chat
