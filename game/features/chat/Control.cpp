/*
 * Keeps one chat button for the world, which screens take over from each other. Create builds it
 * if there is none, gives it to its new user, resumes the polling and moves it to the place for
 * the scene. Close, or update once the user is gone, leads to end, which undoes all this.
 */
#include "game/features/chat/Control.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Hold.h"
#include "engine/world/World.h"
#include "framework/ugui/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/features/chat/ChatManager.h"
#include "game/features/chat/ChatNotice.h"
#include "game/features/chat/log/View.h"

namespace Ashgrove::Game::Chat {
namespace {

struct TheChat {
    Ref<Control> control;
};
Ref<Control>& theChat() { return engine::World::current().part<TheChat>().control; }

}  // namespace

void Control::Create(Scene scene, Ref<engine::Component> user, engine::Action<> onTutorial) {
    using Ui = ZORNFW::uGUI::Manager;
    Ref<Control>& chat = theChat();
    if (!chat) {
        chat = Ui::Create<Control>("Prefabs/Chat/chat_notice_ui", {.group = "chat"});
        chat->notice_ = Ui::Create<ChatNotice>("Prefabs/Chat/chat_notice_item", {.root = &chat->node()});
        chat->notice_->onClickChatNotice = [self = chat] {
            if (self->chatLog_) return;
            self->chatLog_ = ChatLog::View::Create();
            // The log may still call this when the button or its user is gone, so both are
            // checked.
            self->chatLog_->onTutorial = [self] {
                if (self && self->user_) self->onTutorial_();
            };
        };
    }
    chat->onTutorial_ = std::move(onTutorial);
    // The same user asking again only replaces the tutorial callback; the button stays where it
    // is.
    if (std::exchange(chat->user_, user) == user) return;
    Sys::Chat::ChatManager::Pause(false);
    chat->node().get<engine::Canvas>()->renew();
    chat->shown_ = engine::Hold::now();
    ChangeRoot(scene);
}

void Control::Close(const Ref<engine::Component>& user) {
    // A screen that closes after another has taken over must not end the chat of the new one.
    if (theChat() && theChat()->user_ == user) theChat()->end();
}

void Control::ChangeRoot(Scene scene) {
    // The scene's value is the index into places, so the two must keep the same order.
    if (const auto& chat = theChat()) chat->notice_->node().setParent(chat->places.at(size_t(scene)), false);
}

bool Control::IsLogOpen() { return theChat() && theChat()->chatLog_; }

void Control::CloseChatLog() {
    if (theChat() && theChat()->chatLog_) theChat()->chatLog_->Close();
}

void Control::Hide(bool isHidden) {
    if (theChat()) theChat()->notice_->node().setActive(!isHidden);
}

bool Control::IsEnableNoticeBtn() { return theChat() && !engine::Hold::covers(theChat()->shown_); }

void Control::update() {
    if (!user_ && theChat().get() == this) end();
}

void Control::end() {
    // The log is found through theChat(), so it has to be closed before that is cleared below.
    CloseChatLog();
    Sys::Chat::ChatManager::Pause(true);
    Sys::Chat::ChatManager::Instance()->ChangeChannel();
    theChat() = {};
    node().destroy();
}

void list(Catalogue& all) { all.components<Control, ChatNotice>(); }

}  // namespace Ashgrove::Game::Chat
