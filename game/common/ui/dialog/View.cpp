/*
 * Fills a dialog from its Content and takes it through its life. Create() makes the view from the
 * template, and Setup() sets texts, buttons and height before it starts the entry animation. A
 * button's press ends in Close(), which stores the index and starts the out animation; the event
 * of that animation then calls onClosed and destroys the node.
 */
#include "game/common/ui/dialog/View.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/CanvasGroup.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/animation/EventReceiver.h"
#include "game/common/ui/Wall.h"

namespace Ashgrove::Common::UI::Dialog {

using engine::Ref;

Ref<View> View::Create(const Content& content, ZORNFW::uGUI::Layer layer) {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Dialog/dialog", {.layer = layer});
    if (view) view->Setup(content);
    return view;
}

void View::Setup(const Content& content) {
    if (txtTitle) txtTitle->setText(content.title);
    if (heading && content.title.empty()) dropHeading();
    if (!content.msg.empty()) SetMessage(content.msg);
    wall->onClick = [this] { onClickWall(); };
    closeSE_ = content.closeSE;
    // Reacts to whatever event arrives, so the entry animation must not send one: the dialog would
    // go at once and report -1.
    animEvent->onEvent = [this](int) {
        onClosed(index_);
        node().destroy();
    };
    // With more than three buttons in the list none is added, not even the first three.
    if (content.buttons.size() <= 3)
        for (const Button& button : content.buttons) addButton(button);
    for (const auto& button : buttons_) {  // three large ones must become narrower
        engine::RectTransform& rect = *button->node().rect();
        // In a row 900 wide, three buttons get at most 900 / 3 - 14 = 286 each; narrower ones keep
        // their width.
        rect.setSize(
            {std::min(rect.size().x, buttonRow->rect()->size().x / float(buttons_.size()) - 14), rect.size().y});
    }
    // Comes after the message is set and the heading dropped, because Auto measures the text
    // against its final rect.
    resize(content.size);
    SE::Play(content.openSE);
    anim->trigger("entry");
}

// Doesn't resize the dialog, so a message set after Setup() has to fit the height it finds.
void View::SetMessage(const std::string& msg) {
    if (txtMsg) ZORNFW::uGUI::TextManager::SetTextRaw(txtMsg, msg);
}

void View::addButton(const Button& button) {
    // The index is taken before the button is added, so the leftmost is 0. If click itself calls
    // Close(), that index stands and the one here is ignored.
    const auto press = [this, index = int(buttons_.size()), click = button.onClick, closes = button.isClose] {
        if (isClosing_) return;
        if (click) click();
        if (closes) Close(index);
    };
    buttons_.push_back(ButtonCommon::Create(button.size, button.color, button.text, press, buttonRow, "", button.cue));
    buttons_.back()->node().setTag(button.tag);
}

// The message takes its place.
void View::dropHeading() {
    heading->setActive(false);
    if (!txtMsg) return;
    engine::RectTransform& rect = *txtMsg->node().rect();
    const float height = heading->rect()->size().y;
    rect.setSizeDelta(rect.sizeDelta() + glm::vec2(0, height));
    // Growing by 60 around a pivot of 0.5 would lower the bottom edge by 30; moving up by 30 keeps
    // it in place, and the top gains the whole 60.
    rect.setAnchoredPosition(rect.anchoredPosition() + glm::vec2(0, height * rect.pivot().y));
}

void View::resize(Size size) {
    if (!imgBase || size == Size::None) return;
    engine::RectTransform& rect = *imgBase->rect();
    float height = rect.size().y;
    // S, M and L are the indices 0 to 2 of the array; None and Auto must not get there. Auto only
    // ever grows: a message 300 high in a rect of 240 adds 60, a shorter one adds nothing.
    if (size != Size::Auto)
        height = std::array{sizeS, sizeM, sizeL}[size_t(size)];
    else if (txtMsg)
        height += std::max(0.0f, txtMsg->preferredHeight() - txtMsg->node().rect()->size().y);
    rect.setSize({rect.size().x, height});
}

void View::Close(int index) {
    if (isClosing_) return;
    isClosing_ = true;
    index_ = index;
    if (imgBase) imgBase->getOrAdd<engine::CanvasGroup>()->blocksRaycasts = false;  // the wall takes the taps
    anim->trigger("out");
    SE::Play(closeSE_);
}

}  // namespace Ashgrove::Common::UI::Dialog
