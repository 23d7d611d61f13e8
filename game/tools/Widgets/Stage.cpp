/*
 * Puts a scene in space in place of a page and brings the page back when the stage is destroyed.
 * Show() hides the page, update() feeds the blurred picture, and a tap on the button ends it all.
 */
#include "game/tools/Widgets/Stage.h"

#include "engine/canvas/Canvas.h"
#include "engine/space/Material.h"
#include "engine/space/RenderTexture.h"
#include "engine/templates/Template.h"
#include "framework/ugui/Manager.h"
#include "game/common/animation/EventReceiverSet.h"
#include "game/common/ui/flytext/View.h"

namespace Ashgrove::Scenes::Widgets {

void Stage::Show(const View& page) {
    const auto stage = ZORNFW::uGUI::Manager::Create<Stage>("Prefabs/Widgets/stage", {.group = "widgets"});
    // Remembers the node of the outermost canvas, so that destroyed() can show it again.
    stage->page_ = &page.node().outermost<engine::Canvas>()->node();
    stage->page_->setActive(false);
}

void Stage::created() {
    scene_ = engine::Template::find("Prefabs/stage")->create();
    const auto figures = engine::Template::find("Prefabs/Widgets/figures")->create(scene_);
    figures->get<Common::Animation::EventReceiverSet>()->OnEvent = [](int event) {
        Common::UI::FlyText::View::Add(event == 0 ? "attack" : "blink");
    };
    btn->onClick.add([this] { node().destroy(); });
    blurred->setUvRect({{0, 0}, {1, 0.3f}});  // what lies behind it
}

void Stage::update() {
    // Fetched anew at each update, so a replaced texture is picked up.
    blurred->setTexture(engine::Material::common().get<std::shared_ptr<engine::RenderTexture>>("_BlurTex"));
}

void Stage::destroyed() {
    // The scene isn't created below this node, so it is destroyed by hand.
    if (scene_) scene_->destroy();
    if (page_) page_->setActive(true);
}

}  // namespace Ashgrove::Scenes::Widgets
