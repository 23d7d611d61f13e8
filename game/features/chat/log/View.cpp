/*
 * Shows the stored chat and passes on what the player types. Setup first appends the whole stock
 * and then listens to the store, so that UpdateChat has only the arrivals to add. Messages and
 * channel choices go to ChatManager, and the view hears of new lines through the store's event.
 * The manager is unpaused in Setup and paused again in Close.
 */
#include "game/features/chat/log/View.h"

#include "engine/base/numbers.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/HeaderButton.h"
#include "game/features/chat/ChatManager.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Game::ChatLog {

using Sys::Chat::ChatManager;

Ref<View> View::Create() {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/ChatLog/chat_log_ui",
                                                          {.group = "chat_log", .layer = ZORNFW::uGUI::Layer::Overlay});
    view->Setup();
    return view;
}

void View::Setup() {
    ChatManager& chat = *ChatManager::Instance();
    ChatManager::Pause(false);
    inpCh->setText(std::to_string(chat.Channel()));
    chfix->setOn(chat.ChannelFixed);
    tableView->append(chat.store.MessageList());
    listener_ = chat.store.OnMessageUpdated.add([this] { UpdateChat(); });
    listen();
    run(explain());
}

void View::listen() {
    mount();
    Common::UI::ButtonBack::Create(&node())->onClick = [this] { Close(); };
    chfix->onChange.add([](bool isOn) { ChatManager::Instance()->ChannelFixed = isOn; });
    // The input field's own submit and the button both end in post, which sends nothing while the
    // field is empty.
    inpTalk->onSubmit.add([this](const std::string&) { post(); });
    btnSend->onClick.add([this] { post(); });
    inpCh->onEndEdit.add([this](const std::string& typed) { chooseChannel(typed); });
}

void View::destroyed() {
    // The listener holds this view's pointer, so it must leave the store before the view is gone.
    // The manager may have gone first.
    if (const auto& chat = ChatManager::Instance()) chat->store.OnMessageUpdated.remove(listener_);
}

void View::Close() {
    ChatManager::Pause(true);
    node().destroy();
}

void View::post() {
    if (inpTalk->text().empty()) return;
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::CHAT_WRITE_MINE);
    ChatManager::Instance()->SubmitMessage(inpTalk->text());
    inpTalk->setText("");
}

void View::chooseChannel(const std::string& typed) {
    const auto channel = engine::parseNumber<int>(typed);
    // What isn't a number empties the field and leaves the channel as it is.
    if (!channel) return inpCh->setText("");
    if (const auto& chat = ChatManager::Instance()) chat->ChooseChannel(*channel);
}

void View::UpdateChat() {
    const ChatManager& chat = *ChatManager::Instance();
    tableView->append(chat.store.MessageNewArrivalsList());
    // A field in use is left alone, or an arriving line would overwrite the number being typed.
    if (!inpCh->isFocused()) inpCh->setText(std::to_string(chat.Channel()));
}

Routine View::explain() {
    const Tutorial::Lesson lesson = co_await Tutorial::check(Server::Define::Tutorial::INGAME_CHAT);
    // The owner hears of it only when there is a lesson to give, and before that begins.
    if (lesson) onTutorial();
    co_await Tutorial::teach(lesson, {inpTalk, inpCh, chfix});
}

}  // namespace Ashgrove::Game::ChatLog
