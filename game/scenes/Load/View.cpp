/*
 * Builds the loading page on the overlay layer, fills in the tip's title and message, and starts
 * at 0 percent before the entry animation is triggered; later calls to SetPercent() put the number
 * into the text "game_percent".
 */
#include "game/scenes/Load/View.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Text.h"
#include "framework/text/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/http/load/records.h"

namespace Ashgrove::Scenes::Load {

engine::Ref<View> View::Create(const Http::Load::SCTipsData& tip) {
    const auto view =
        ZORNFW::uGUI::Manager::Create<View>("Prefabs/Load/load_ui", {.layer = ZORNFW::uGUI::Layer::Overlay});
    view->txtTitle->setText(tip.title);
    view->txtMsg->setText(tip.msg);
    view->SetPercent(0);
    view->anim->trigger("entry");
    return view;
}

void View::SetPercent(int percent) { txtPercent->setText(ZORNFW::Text::Manager::GetText("game_percent", percent)); }

}  // namespace Ashgrove::Scenes::Load
