/*
 * Creates the banner, fills in its text and opens or closes it. The button toggles, while the wall
 * and the back key only close; all go through setOpen, which keeps the flag, the wall, the
 * animation and the back key in step.
 */
#include "game/common/ui/InfoView.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/Wall.h"

namespace Ashgrove::Common::UI {

engine::Ref<InfoView> InfoView::Create(const std::string& msg, const std::string& group) {
    const auto view = ZORNFW::uGUI::Manager::Create<InfoView>("Prefabs/Common/UI/info", {.group = group});
    view->Setup(msg);
    return view;
}

void InfoView::Setup(const std::string& msg) {
    // Must be read before UpdateText moves the title. UpdateText starts from this place each time,
    // so repeated calls don't add up: a text 40 high puts the title 20 from it, whatever came
    // before.
    orgPos_ = rtrsTitle->rect()->anchoredPosition();
    UpdateText(msg);
    btnOpen->onClick.add([this] { setOpen(!open_); });
    wall->onClick = [this] { setOpen(false); };
}

void InfoView::UpdateText(const std::string& msg) {
    txt->setText(msg);
    rtrsTitle->rect()->setAnchoredPosition(orgPos_ + glm::vec2(0, txt->preferredHeight() / 2));
}

void InfoView::setOpen(bool open) {
    open_ = open;
    wall->node().setActive(open);
    anim->trigger(open ? "open" : "close");
    open ? ZORNFW::Scene::BackKey::Mount(*this) : ZORNFW::Scene::BackKey::Unmount(*this);
}

}  // namespace Ashgrove::Common::UI
