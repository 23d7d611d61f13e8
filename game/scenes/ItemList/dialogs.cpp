/*
 * Asks how many items to take and whether to use or sell them, each question being a coroutine
 * that builds its dialog and awaits the answer. The dialogs share the button pair from
 * closeOrDecide, and an answer means yes only when it equals decided. In the quantity dialog,
 * slider and buttons both end in show, which sets the number that howMany reads on closing.
 */
#include "game/scenes/ItemList/dialogs.h"

#include "engine/base/Signal.h"
#include "framework/ugui/TextManager.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/payment/Price.h"
#include "game/features/playerinfo/ResourceView.h"

namespace Ashgrove::Game::Item {
namespace {

using Common::UI::Dialog::Button;
using ZORNFW::uGUI::Layer;
using ZORNFW::uGUI::Manager;

// The decide button stands second in closeOrDecide, at index 1 counted from 0, so change the two
// together.
constexpr int decided = 1;

std::vector<Button> closeOrDecide() {
    Button decide = Button::Ok();
    decide.text = GetText("game_btn_decide");
    return {Button::Close(), decide};
}

// kind completes the prefab's name: "use_dialog" loads item_use_dialog. The count goes to
// txt_use_num for selling too.
Ref<ConfirmDialog> confirmation(const std::string& kind, const std::string& msg, const char* caption, int count) {
    const auto dialog = Manager::Create<ConfirmDialog>("Prefabs/ItemList/item_" + kind, {.layer = Layer::Overlay});
    dialog->Setup({.msg = msg, .buttons = closeOrDecide()});
    dialog->txt_caption->setText(GetText(caption));
    dialog->txt_use_num->setText(std::to_string(count));
    return dialog;
}

}  // namespace

Task<int> howMany(int max_num, std::string msg) {
    // Nothing to choose: 1 comes back as 1 and 0 as 0, without a dialog. This also keeps step from
    // dividing by max_ - 1 = 0.
    if (max_num <= 1) co_return max_num;
    const auto dialog = NumSelectDialog::Create(max_num, msg);
    const engine::Signal<int> chosen;
    dialog->onClosed.add([dialog, chosen](int) { chosen(dialog->value()); });
    co_return co_await answerOf(dialog) == decided ? co_await chosen.wait() : 0;
}

Task<bool> agreesToUse(std::string msg, const char* caption, int count) {
    co_return co_await answerOf(confirmation("use_dialog", msg, caption, count)) == decided;
}

Task<bool> agreesToSell(std::string msg, int count, int64_t macca) {
    const auto dialog = confirmation("sell_dialog", msg, "item_list_sell_num", count);
    ZORNFW::uGUI::TextManager::SetTextRaw(dialog->txt_get_num, Payment::Price::macca(macca).text());
    PlayerInfo::ResourceView::CreateSingle(PlayerInfo::ResourceType::Gold, &dialog->node());
    co_return co_await answerOf(dialog) == decided;
}

Ref<NumSelectDialog> NumSelectDialog::Create(int max_num, const std::string& msg) {
    const auto dialog =
        Manager::Create<NumSelectDialog>("Prefabs/ItemList/item_quantity_select_dialog", {.layer = Layer::System});
    dialog->Setup({.msg = msg, .buttons = closeOrDecide(), .openSE = Common::SE::Cue::None});
    dialog->max_ = max_num;
    dialog->txtMax->setText(std::to_string(max_num));
    dialog->show(1);
    dialog->slider->onChange.add([dialog](float share) { dialog->ChangeValue(share); });
    dialog->btn_inc->onClick.add([dialog] { dialog->step(1); });
    dialog->btn_dec->onClick.add([dialog] { dialog->step(-1); });
    return dialog;
}

void NumSelectDialog::ChangeValue(float share) {
    // With a maximum of 10, half way gives ceil(4.5) = 5. The left end would give 0 and is lifted
    // to 1.
    show(share == 1 ? max_ : std::max(1, int(std::ceil(float(max_ - 1) * share))));
}

void NumSelectDialog::step(int by) {
    const int value = std::clamp(value_ + by, 1, max_);
    slider->setValue(float(value - 1) / float(max_ - 1));
    // With a maximum of 3, stepping to 2 puts the slider at 0.5, which ChangeValue would read as
    // ceil(1.0) = 1. So this comes last.
    show(value);  // whatever the slider makes of its place
}

void NumSelectDialog::show(int value) {
    // A closing dialog keeps its number, so late slider changes can't alter the answer.
    if (IsClosing()) return;
    value_ = value;
    txtValue->setText(std::to_string(value));
}

}  // namespace Ashgrove::Game::Item
