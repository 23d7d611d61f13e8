/*
 * Builds a dialog that starts with one refusing button and gains a priced button with each
 * addPrice. A button's answer is its position in the row, so the order of calls fixes the numbers
 * that callers compare with answerOf.
 */
#include "game/features/payment/DialogView.h"

#include "game/features/playerinfo/ResourceView.h"

namespace Ashgrove::Game::Payment {

Ref<DialogView> DialogView::Create(const Question& question, const std::string& path) {
    const auto view = ZORNFW::uGUI::Manager::Create<DialogView>(path, {.layer = ZORNFW::uGUI::Layer::Overlay});
    auto refusal = Common::UI::Dialog::Button::Cancel();
    if (!question.no.empty()) refusal.text = question.no;
    view->Setup({.title = question.title, .msg = question.msg, .buttons = {refusal}});
    return view;
}

Ref<Common::UI::ButtonResource> DialogView::addPrice(const std::string& label, const std::string& value,
                                                     Common::UI::ButtonResource::TextColor color) {
    // Counted before the button is created: with only the refusal there, this one answers 1.
    const auto choose = [this, index = buttonRow->childCount()] { Close(index); };
    const auto button = Common::UI::ButtonResource::Create(label.empty() ? GetText("common_ok") : label, value, color,
                                                           choose, {}, buttonRow);
    // Every new button narrows the others: three in a row 600 wide get 600 / 3 - 14 = 186 each.
    const float width = std::min(240.0f, buttonRow->rect()->size().x / float(buttonRow->childCount()) - 14);
    for (const Ref<Node>& each : buttonRow->children()) each->rect()->setSize({width, button->node().rect()->size().y});
    return button;
}

Ref<Common::UI::ButtonResource> DialogView::addPrice(const std::string& label, const Price& price) {
    if (price.currency()) PlayerInfo::ResourceView::CreateDialog(*price.currency(), &node());
    return addPrice(label, price.text(), price.type);
}

}  // namespace Ashgrove::Game::Payment
