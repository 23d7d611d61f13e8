#include "game/battle/hud/parts/Panel.h"

#include "engine/assets/Theme.h"
#include "engine/templates/Template.h"

namespace Ashgrove::Scenes::Battle::UI {

void Panel::show(bool isShown) {
    if (std::exchange(isShown_, isShown) == isShown) return;
    if (isShown) node().setActive(true);
    node().getOrAdd<engine::CanvasGroup>()->blocksRaycasts = isShown;
    if (!isShown && !node().isActive()) return node().setActive(false);  // nobody would see it go
    // One that is still on its way turns back from where it is.
    const bool turnsBack = animator->state() == (isShown ? "out" : "entry") && animator->normalizedTime() < 1;
    animator->play(isShown ? "entry" : "out", turnsBack ? std::min(1 - animator->normalizedTime(), 0.99f) : 0);
}

// It has gone with what it lies on, and must not come back with it.
void Panel::disabled() {
    if (!isShown_) node().setActive(false);
}

void Panel::heard(const engine::AnimationEvent&) {
    if (!isShown_) node().setActive(false);
}

Ref<Node> createPart(const std::string& name, const Ref<Node>& parent) {
    const auto layout = engine::Template::find("Prefabs/Battle/UI/" + name);
    if (!layout) throw std::runtime_error("the battle's HUD has no " + name);
    return layout->create(parent);
}

engine::Color colorOf(std::string_view name) { return engine::Theme::shared().color(name).value(); }

}  // namespace Ashgrove::Scenes::Battle::UI
