#include "game/battle/hud/parts/Panel.h"

#include "engine/assets/Theme.h"
#include "engine/templates/Template.h"

namespace Ashgrove::Scenes::Battle::UI {

void Panel::show(bool isShown) {
    if (std::exchange(isShown_, isShown) == isShown) return;
    if (isShown) node().setActive(true);
    node().getOrAdd<engine::CanvasGroup>()->blocksRaycasts = isShown;
    if (!isShown && !node().isActive()) return node().setActive(false);  // nobody would see it go
    animator->play(isShown ? "entry" : "out");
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
