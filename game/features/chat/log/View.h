#pragma once

#include "engine/canvas/InputField.h"
#include "framework/scene/BackKeyWindow.h"
#include "game/features/chat/log/rows.h"

namespace Ashgrove::Game::ChatLog {

// All that has been said, a field to say something, and the channel.
class View : public engine::Component, public ZORNFW::Scene::BackKeyWindow {
public:
    static Ref<View> Create();
    void Close();

    engine::Action<> onTutorial;  // it begins

protected:
    void destroyed() override;
    void closeByKey() override { Close(); }

private:
    void Setup();
    void listen();
    void post();
    void chooseChannel(const std::string& typed);
    void UpdateChat();
    Routine explain();

    Ref<engine::InputField> inpTalk, inpCh;
    Ref<engine::Button> btnSend;
    Ref<engine::Toggle> chfix;
    Ref<TableView> tableView;
    FIELDS(inpTalk, inpCh, btnSend, chfix, tableView)

    int listener_ = 0;
};

}  // namespace Ashgrove::Game::ChatLog
