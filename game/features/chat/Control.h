#pragma once

#include "engine/base/Action.h"
#include "engine/base/fields.h"
#include "game/common/words.h"
#include "game/features/chat/Scene.h"

namespace Ashgrove::Game::ChatLog {
class View;
}

namespace Ashgrove::Game::Chat {

class ChatNotice;

// The chat on a screen: one button, and the log that it opens. Framed screens get it with their frame. Like all else it
// takes no taps while the screen is held.
class Control : public engine::Component {
public:
    // Shows it for a user, until that closes it or is gone. The user hears when the log begins to explain itself.
    static void Create(Scene scene, Ref<engine::Component> user, engine::Action<> onTutorial = {});
    static void Close(const Ref<engine::Component>& user);
    static void ChangeRoot(Scene scene);
    static bool IsLogOpen();
    static void CloseChatLog();
    // Out of sight, while somebody speaks where the button is.
    static void Hide(bool isHidden);
    static bool IsEnableNoticeBtn();  // whether there is a button, and it takes taps now

protected:
    void update() override;

private:
    void end();

    std::vector<Ref<Node>> places;  // in the order of Scene
    FIELDS(places)

    Ref<ChatNotice> notice_;
    Ref<ChatLog::View> chatLog_;
    Ref<engine::Component> user_;
    engine::Action<> onTutorial_;
    int64_t shown_ = 0;  // for this user: the moment, as holds count
};

}  // namespace Ashgrove::Game::Chat
