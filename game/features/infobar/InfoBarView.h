#pragma once

#include "engine/world/ComponentTable.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Game::Infobar {

// One line that tells the player what to pick. It lies beside the chat button, below the screen's work area.
class InfoBarView : public engine::Component {
public:
    static Ref<InfoBarView> Create(const std::string& text, const Ref<Node>& parent) {
        const auto bar = ZORNFW::uGUI::Manager::Create<InfoBarView>("Prefabs/InfoBar/info_bar", {.root = parent});
        bar->txt->setText(text);
        bar->anim->trigger("entry");
        return bar;
    }
    void Close() { node().destroy(); }

private:
    Ref<engine::Text> txt;
    Ref<engine::Animator> anim;
    FIELDS(txt, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Game::Infobar
