#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Game::Chat {

// The chat button, and the balloon beside it that shows for a moment how a new line begins.
class ChatNotice : public engine::Component {
public:
    static constexpr float balloon_close_time = 3;  // seconds

    engine::Action<> onClickChatNotice;

protected:
    void created() override;
    void destroyed() override;

private:
    void showArrival();
    Routine showBalloon();

    Ref<engine::Button> btn_notice;
    Ref<engine::Animator> btn_anime, balloon_anime;
    Ref<Node> balloon_obj;
    Ref<engine::Text> balloon_name, balloon_text;
    FIELDS(btn_notice, btn_anime, balloon_anime, balloon_obj, balloon_name, balloon_text)
    static constexpr engine::Awaited awaited[] = {
        {"btn_anime", "entry"}, {"balloon_anime", "entry"}, {"balloon_anime", "out", engine::anyEvent}};

    int listener_ = 0;
    engine::RunningRoutine showing_;
};

}  // namespace Ashgrove::Game::Chat
