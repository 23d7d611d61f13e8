/*
 * Builds and drives the small effects of the result screen: the bonus balloon, the repeating
 * button, the colour gradient and the notice of a secret quest. The two views are created from
 * prefabs and start their own entry animation, while the button and the gradient do their work in
 * update() and modify().
 */
#include "game/scenes/Result/widgets.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/features/devil/badges.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Result {

// Returns an empty reference for 0 percent, so callers must test it. One title takes the small
// prefab, any other number the large one; at() throws if there are more titles than text fields.
Ref<BonusBalloonView> BonusBalloonView::Create(int percent, const std::vector<std::string>& titles,
                                               const Ref<Node>& parent) {
    if (percent == 0) return {};
    const auto view = ZORNFW::uGUI::Manager::Create<BonusBalloonView>(
        titles.size() == 1 ? "Prefabs/Result/result_bonus_s_balloon" : "Prefabs/Result/result_bonus_balloon",
        {.root = parent});
    for (size_t i = 0; i < titles.size(); ++i) view->txtBonus.at(i)->setText(GetText(titles[i]));
    view->txtPercent->setText(GetText("battle_result_bonus_value", percent));
    view->anim->trigger("entry");
    return view;
}

void BtnNextEvent::update() {
    constexpr int pressTime = 30, repeat_interval = 20;
    // Counts frames only while the button is held. The action first fires on frame 30 and then
    // every 20 frames: 50, 70, 90.
    if (framesHeld_ && ++*framesHeld_ >= pressTime && (*framesHeld_ - pressTime) % repeat_interval == 0)
        on_long_press_and_repeat();
}

void VerticalGradient::modify(std::vector<engine::CanvasVertex>& mesh) {
    if (mesh.empty()) return;
    const auto [low, high] =
        std::ranges::minmax(mesh | std::views::transform([](const auto& vertex) { return vertex.position.y; }));
    for (engine::CanvasVertex& vertex : mesh) {
        // With heights from 0 to 100, a vertex at 25 gets a quarter of the way from bottom to top.
        // A mesh without height takes the bottom colour, which avoids dividing by zero.
        const engine::Color tint =
            bottom + (top - bottom) * (high > low ? (vertex.position.y - low) / (high - low) : 0);
        // Multiplying keeps the vertex's own colour in play instead of replacing it.
        vertex.color = (engine::Color::fromBytes(vertex.color) * tint).bytes();
    }
}

Ref<ViewSecretDungeon> ViewSecretDungeon::Create(int devil_id, const std::string& message) {
    const auto view = ZORNFW::uGUI::Manager::Create<ViewSecretDungeon>("Prefabs/Result/secret_dungeon",
                                                                       {.layer = ZORNFW::uGUI::Layer::Overlay});
    view->txtMessage->setText(message);
    if (const auto& kind = Common::Context::FindDevil(devil_id))
        Common::UI::showPicture(view->rimg, GetImageFilePath(Common::Static::Icon::DevilMedium, kind->img));
    // An event from the animation and a touch both set the same flag, so whichever comes first
    // ends the wait.
    view->animEvent->onEvent = [view](int) { view->isDone_ = true; };
    view->touchArea->onClick.add([view] { view->isDone_ = true; });
    view->anim->trigger("entry");
    return view;
}

// Returns at once if the flag is already set.
Routine ViewSecretDungeon::waitForTouch() {
    touchArea->node().setActive(true);
    while (!isDone_) co_await engine::nextFrame;
}

}  // namespace Ashgrove::Scenes::Result
