#pragma once

#include "engine/world/ComponentTable.h"
#include "framework/ugui/TableViewController.h"
#include "game/common/ui/parts.h"
#include "game/features/chat/Store.h"

namespace Ashgrove::Game::ChatLog {

using Sys::Chat::ChatData;

// What somebody has said, beside their picture. A tap on that opens their card, one on a summoned devil its details.
class BalloonView : public engine::Component {
public:
    void Setup(const ChatData& line);

protected:
    void created() override;

private:
    void showDevil() const;

    Ref<engine::Text> txtName, txtMsg, txtTime, txtLevel;
    Ref<engine::RawImage> rimg;
    Ref<Node> goSystem;  // in the picture's place when nobody has said it
    Ref<engine::Button> user_btn, btn_gacha_devil;
    FIELDS(txtName, txtMsg, txtTime, txtLevel, rimg, goSystem, user_btn, btn_gacha_devil)

    ChatData line_;
};

// A row of the log: somebody else's balloon, the player's own, or a change of channel.
class ItemView : public ZORNFW::uGUI::TableViewCell<ChatData> {
public:
    void UpdateContent(const ChatData& line, int index) override;
    void Entry() { anim->trigger("entry"); }

private:
    Ref<engine::Animator> anim;
    Ref<BalloonView> balloonOther, balloonUser;
    Ref<Node> changeChannelView;
    Ref<engine::Text> txtChannel;
    FIELDS(anim, balloonOther, balloonUser, changeChannelView, txtChannel)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

// The rows, the newest at the bottom.
class TableView : public ZORNFW::uGUI::TableViewController<ChatData> {
public:
    // Follows the new ones, unless the player is reading further up.
    void append(const std::vector<ChatData>& lines);

protected:
    float CellSizeAtIndex(int index) const override;

    float boxSize = 0, chSize = 0;  // the heights of a balloon and of a change of channel
    FIELDS_BEFORE(TableRows, boxSize, chSize)
};

}  // namespace Ashgrove::Game::ChatLog
