/*
 * Builds the list of prizes as a dialog. Create adds one DialogItem for each prize, then stretches
 * the frame, then sets the title and the close button. Rows must come before the stretching, since
 * the height is taken from their number.
 */
#include "game/features/prize/PrizeDialog.h"

#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"

namespace Ashgrove::Game::PrizeDialog {

Common::UI::Dialog::Button closeButton() {
    auto button = Common::UI::Dialog::Button::Close();
    button.text = GetText("game_close");
    return button;
}

void DialogItem::Setup(const Http::Prize::SCPrizeText& prize) {
    using ZORNFW::uGUI::TextManager;
    icon->Setup(prize, {.isAnim = true, .numDisp = false});
    icon->setTouchable(Common::Context::PrizeToString(prize).has_value());
    // The server's own text replaces both name and number, whose labels are then not written.
    if (!prize.txt.empty()) return TextManager::SetTextRaw(txt_desc, prize.txt);

    // A copy, because PrizeToIconName is called for what it does to the count, while the name
    // comes from the prize as given.
    Http::Prize::SCPrize counted = prize;
    Common::Context::PrizeToIconName(counted);  // stamina is counted in points
    TextManager::SetTextRaw(txt_name, Common::Context::PrizeToName(prize));
    txt_num->setText(std::to_string(counted.num));
}

Ref<Dialog> Dialog::Create(const ZORNFW::Common::Array<Http::Prize::SCPrizeText>& prizes, const std::string& title) {
    using ZORNFW::uGUI::Manager;
    constexpr float linePitch = 96, mostLinesSeen = 6.5f;  // half a line tells that there are more

    const auto view =
        Manager::Create<Dialog>("Prefabs/PrizeDialog/prize_dialog", {.layer = ZORNFW::uGUI::Layer::Overlay});
    for (const auto& prize : prizes)
        Manager::Create<DialogItem>("Prefabs/PrizeDialog/prize_dialog_item", {.root = view->trs_item})->Setup(prize);
    engine::RectTransform& frame = *view->imgBase->rect();
    // Three rows add 288 to the height; ten are capped at 6.5 rows and add 624.
    frame.setSize(frame.size() +
                  glm::vec2(0, linePitch * std::min(float(view->trs_item->childCount()), mostLinesSeen)));
    view->Setup({.title = title, .buttons = {closeButton()}, .size = Common::UI::Dialog::Size::None});
    return view;
}

}  // namespace Ashgrove::Game::PrizeDialog
