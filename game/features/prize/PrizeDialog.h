#pragma once

#include "framework/common/Array.h"
#include "game/common/ui/dialog/View.h"
#include "game/features/prize/View.h"

namespace Ashgrove::Game::PrizeDialog {

// The button of every dialog that tells of prizes.
Common::UI::Dialog::Button closeButton();

// One prize of the list: its name and how many, or what the server says in their place.
class DialogItem : public engine::Component {
public:
    void Setup(const Http::Prize::SCPrizeText& prize);

private:
    Ref<Prize::View> icon;
    Ref<engine::Text> txt_desc, txt_name, txt_num;
    FIELDS(icon, txt_desc, txt_name, txt_num)
};

// Lists what the player has just got. Screens wait for it through showPrizes.
class Dialog : public Common::UI::Dialog::View {
public:
    static Ref<Dialog> Create(const ZORNFW::Common::Array<Http::Prize::SCPrizeText>& prizes, const std::string& title);

private:
    Ref<Node> trs_item;
    FIELDS_BEFORE(View, trs_item)
};

}  // namespace Ashgrove::Game::PrizeDialog
